/** Within this time a second tap is the same one, from a nervous thumb or a wet screen. */
export const ONE_TAP = 250;

/** After the last ball of a match "End Match" lies where the keys lay. Its result is published with one tap. */
export const AFTER_THE_LAST_BALL = 1000;

export const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
