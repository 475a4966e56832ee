/** The numbers of overs to choose from. */
export const OVERS = Array.from({ length: 100 }, (_, i) => i + 1);
