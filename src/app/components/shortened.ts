/** The beginning of a longer text. */
export function shortened(text = '', length: number): string {
  return text.length < length ? text : `${text.slice(0, length)} ...`;
}
