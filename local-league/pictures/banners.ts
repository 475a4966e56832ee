/*
 * Builds a wide sponsor banner and a small country badge as SVG strings, leaving the outer element
 * and the lettering to the helpers of svg.ts.
 */
import { COUNTRY_COLOURS } from '../league/countries.ts';
import type { Sponsor } from '../league/news.ts';
import { svg, text } from './svg.ts';

export function sponsorBanner({ name, line, colours: [dark, light] }: Sponsor): string {
  // Long names shrink to stay within the width of 640: 10 letters would give 88 and are held at
  // 64, while 20 letters give 44.
  const size = Math.min(64, 880 / name.length);
  return svg(
    640,
    320,
    `<rect width="640" height="320" fill="${light}"/><path d="M0 250 Q320 190 640 250 V320 H0 Z" fill="${dark}"/>
    <circle cx="560" cy="54" r="90" fill="${dark}" opacity=".08"/><circle cx="70" cy="40" r="60" fill="${dark}" opacity=".08"/>
    ${text(name, 320, 144, size, dark)}${text(line, 320, 192, 26, dark, 500)}${text('proud to back Larkmoor cricket', 320, 288, 22, light, 600)}`,
  );
}

/** The country's colours with its letters; a flag in full is not needed to tell them apart. */
export function countryBadge(code: string): string | undefined {
  const colours = COUNTRY_COLOURS.find(([candidate]) => candidate === code)?.[2];
  if (!colours) return undefined;
  // The bands share the height equally: with two colours each is 32 high, and they start at 0 and
  // 32.
  const height = 64 / colours.length;
  const bands = colours.map(
    (colour, index) => `<rect y="${index * height}" width="96" height="${height}" fill="${colour}"/>`,
  );
  return svg(
    96,
    64,
    `${bands.join('')}<rect x="20" y="18" width="56" height="28" rx="14" fill="#17202c"/>${text(code, 48, 38.5, 18, '#fff')}
    <rect x=".5" y=".5" width="95" height="63" fill="none" stroke="#000" stroke-opacity=".15"/>`,
  );
}
