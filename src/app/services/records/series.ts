/** A series (league) of a club, as the service lists it. */
export interface SeriesRecord {
  leagueId: number;
  name: string;
  hideSeries?: number | boolean;
}
