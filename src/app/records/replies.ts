/**
 * The id of a club, series, team, player or user. It is a number in most replies, and a text where it is the key of a
 * record.
 */
export type Id = number | string;

/** Whether two ids are the same: 7 and "7" are. */
export const sameId = (one: Id | undefined, other: Id | undefined) => Number(one) === Number(other);

/** A player who was typed in has the time of entry as a temporary id, which has more digits than a real one. */
export const isTemporaryId = (id: Id) => String(id).length > 10;

/** The form of all replies of the sport API. */
export interface SportApiReply<Data = unknown> {
  /** 1 when the service did what the request asked, 0 when it refused. */
  responseState: 0 | 1 | boolean;
  data?: Data;
  errorMessage?: string;
  /** Why a report was refused. */
  MESSAGE?: string;
  /** "UNF403": the old password of a password change is wrong. */
  errorCode?: string;
}

/** The form in which the league API answers all writes and some reads. */
export interface LeagueStatusReply<Data = unknown> {
  STATUS?: 'SUCCESS' | 'FAILURE';
  MESSAGE?: string;
  ERROR?: unknown;
  DATA?: Data;
}
