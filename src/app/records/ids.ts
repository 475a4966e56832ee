/**
 * The id of a club, series, team, player or user. It is a number in most replies, and a text where it is the key of a
 * record.
 */
export type Id = number | string;

/** Whether two ids are the same: 7 and "7" are. */
export const sameId = (one: Id | undefined, other: Id | undefined) => Number(one) === Number(other);

/** A player who was typed in has the time of entry as a temporary id, which has more digits than a real one. */
export const isTemporaryId = (id: Id) => String(id).length > 10;
