/**
 * Builds SVG pictures as strings: `content` goes in as markup, just as it is, while `text` escapes
 * the words that it gets.
 */
export function svg(width: number, height: number, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`;
}

/** Centred on `x`. */
export function text(words: string, x: number, y: number, size: number, colour: string, weight = 800): string {
  // Ampersands go first, or the one in a new `&lt;` would be escaped again.
  const safe = words.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
  const font = `font-family="system-ui,'Segoe UI',Roboto,Arial,sans-serif" font-size="${size}" font-weight="${weight}"`;
  return `<text x="${x}" y="${y}" text-anchor="middle" fill="${colour}" ${font}>${safe}</text>`;
}
