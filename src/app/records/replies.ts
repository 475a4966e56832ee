/** A club, series, team, player or user: the service writes them as numbers, keys of records as text. */
export type Id = number | string;

/** 7 and "7" are the same id. */
export const sameId = (one: Id | undefined, other: Id | undefined) => Number(one) === Number(other);

/** The sport API's envelope. */
export interface SportApiReply<Data = unknown> {
  /** 1 when the service did what it was asked, 0 when it refused. */
  responseState: 0 | 1 | boolean;
  data?: Data;
  errorMessage?: string;
  /** Why a report was refused. */
  MESSAGE?: string;
  /** "UNF403": the old password of a password change is wrong. */
  errorCode?: string;
}

/** The league API's envelope around its writes and some of its reads. */
export interface LeagueStatusReply<Data = unknown> {
  STATUS?: 'SUCCESS' | 'FAILURE';
  MESSAGE?: string;
  ERROR?: unknown;
  DATA?: Data;
}
