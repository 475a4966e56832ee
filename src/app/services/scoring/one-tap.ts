/** In milliseconds: a second tap within this time counts as the same one. Nervous or wet fingers make them. */
export const ONE_TAP = 250;

/**
 * In milliseconds: the same for a key of the match. Who copies two equal balls from a paper scorebook takes a little
 * longer.
 */
export const ONE_BALL = 150;

/**
 * In milliseconds: a pause after the last ball of a match. "End Match" then lies where the keys were, and one tap on it
 * publishes the result.
 */
export const AFTER_THE_LAST_BALL = 1000;
