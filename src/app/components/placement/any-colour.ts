/** A random colour for each ball, never white. */
export function anyColour(): string {
  const colour = Math.floor(Math.random() * 0xffffff);
  return `#${colour.toString(16).padStart(6, '0')}`;
}
