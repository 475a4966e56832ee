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
