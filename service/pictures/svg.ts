/**
 * Builds pictures as SVG strings: `text` makes escaped labels, `choose` picks a repeatable option,
 * and `svg` wraps the finished markup, which it inserts unescaped.
 */
export function svg(width: number, height: number, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`;
}

/** Centred on `x`. */
export function text(words: string, x: number, y: number, size: number, colour: string, weight = 800): string {
  // The ampersand goes first; otherwise the one in `&lt;` would be escaped again.
  const safe = words.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
  const font = `font-family="system-ui,'Segoe UI',Roboto,Arial,sans-serif" font-size="${size}" font-weight="${weight}"`;
  return `<text x="${x}" y="${y}" text-anchor="middle" fill="${colour}" ${font}>${safe}</text>`;
}

/** The same choice for the same number, spread evenly over neighbouring numbers. */
export function choose<T>(options: readonly T[], number: number, question: number): T {
  let mixed = Math.imul(number ^ (question * 0x9e3779b1), 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
  // `>>> 0` makes the number unsigned, since a negative remainder would find no option.
  return options[((mixed ^ (mixed >>> 16)) >>> 0) % options.length]!;
}
