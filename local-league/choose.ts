/** The same number always gets the same choice; neighbouring numbers get different ones. */
export function choose<T>(options: readonly T[], number: number, question: number): T {
  let mixed = Math.imul(number ^ (question * 0x9e3779b1), 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
  return options[((mixed ^ (mixed >>> 16)) >>> 0) % options.length]!;
}
