/** How many overs an innings may have. */
export const OVERS = Array.from({ length: 100 }, (_, i) => i + 1);
