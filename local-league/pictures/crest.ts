/*
 * Draws the round and shield-shaped emblems of teams and clubs as SVG strings. The same shield
 * outline clips a crest's pattern, forms its border and fills the blank crest, so a change to it
 * shows in all three places.
 */
import type { Team } from '../league/teams.ts';
import { svg, text } from './svg.ts';

const SHIELD = 'M64 6 L114 18 V62 C114 94 92 112 64 122 C36 112 14 94 14 62 V18 Z';

const PATTERNS = [
  '<path d="M0 0 H64 V128 H0 Z"/>',
  '<path d="M0 92 L92 0 H128 L0 128 Z M60 128 L128 60 V128 Z"/>',
  '<path d="M0 28 H128 V46 H0 Z M0 82 H128 V100 H0 Z"/>',
  '<path d="M0 0 H64 V64 H0 Z M64 64 H128 V128 H64 Z"/>',
  '<path d="M0 12 L64 44 L128 12 V40 L64 72 L0 40 Z M0 76 L64 108 L128 76 V128 H0 Z"/>',
  '<path d="M54 0 H74 V128 H54 Z M0 50 H128 V70 H0 Z"/>',
  '<path d="M24 0 H40 V128 H24 Z M88 0 H104 V128 H88 Z"/>',
  '<path d="M0 0 H128 V34 H0 Z"/>',
];

/** A shield in the team's colours with its letters in the middle, readable at the size of a fingertip. */
export function crest({ teamId, initials, colours: [shirt, trim] }: Team): string {
  // Neighbouring ids get different patterns: 101 takes the first, 108 the last, and 109 starts
  // again. Math.abs keeps the index from going negative for ids below 101.
  const pattern = PATTERNS[Math.abs(teamId - 101) % PATTERNS.length]!;
  const size = initials.length > 2 ? 27 : 36;
  return svg(
    128,
    128,
    `<clipPath id="s"><path d="${SHIELD}"/></clipPath>
    <g clip-path="url(#s)"><path d="M0 0H128V128H0Z" fill="${shirt}"/><g fill="${trim}">${pattern}</g></g>
    <path d="${SHIELD}" fill="none" stroke="${shirt}" stroke-width="7" stroke-linejoin="round"/>
    <circle cx="64" cy="60" r="34" fill="${shirt}" stroke="${trim}" stroke-width="4"/>
    ${text(initials, 64, 60 + size * 0.36, size, trim)}`,
  );
}

/** For a team that isn't known yet. */
export function blankCrest(): string {
  return svg(128, 128, `<path d="${SHIELD}" fill="#cbd5e1"/>${text('?', 64, 84, 60, '#64748b')}`);
}

export function clubLogo(name: string): string {
  // Anything but a plain letter splits the name, and empty pieces add nothing. "St. Mary's Club"
  // gives S, M, s and C, cut to "SMs".
  const letters = name
    .split(/[^A-Za-z]+/)
    .map((word) => word.charAt(0))
    .join('')
    .slice(0, 3);
  return svg(
    128,
    128,
    `<circle cx="64" cy="64" r="62" fill="#d25e24"/><circle cx="64" cy="64" r="52" fill="none" stroke="#fff" stroke-width="3"/>
    <path d="M30 84 Q64 104 98 84" fill="none" stroke="#fff" stroke-width="3" stroke-dasharray="5 5"/>
    ${text(letters, 64, 76, 38, '#fff')}`,
  );
}
