/** Within this time a second tap is the same one, from a nervous thumb or a wet screen. */
export const ONE_TAP = 250;

export const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
