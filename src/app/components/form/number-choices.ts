import type { Choice } from '../../navigation/messages';

/** All numbers from the first to the last. */
export const numbers = (first: number, last: number): number[] =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index);

/** Numbers to choose from: `numberChoices(numbers(1, 100))`. */
export const numberChoices = (of: readonly number[]): Choice<number>[] =>
  of.map((value) => ({ label: String(value), value }));
