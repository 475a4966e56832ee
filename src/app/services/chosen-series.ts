import { keepText, keptText } from '../device/browser-memory';
import type { SeriesRecord } from '../records/series';

/* The series that people have chosen last, in each club. The stored user record names it too, but would be read too late:
   this memory of the browser answers at once, so that src/early.ts asks for the right matches. */

type Listed = readonly Pick<SeriesRecord, 'leagueId'>[];

const keyOf = (clubId: number | undefined) => `series-${clubId}`;
const choice = (leagueId: number, listed: Listed) => `${leagueId} of ${listed[0]?.leagueId}`;

/** @param listed the series that everybody may see, as the club lists them */
export const keepChoice = (clubId: number | undefined, leagueId: number, listed: Listed) =>
  keepText('localStorage', keyOf(clubId), choice(leagueId, listed));

export const keptChoice = (clubId: number | undefined) => keptText('localStorage', keyOf(clubId));

/**
 * The series with which the app opens: the chosen one, or the first. A choice holds until the club lists another series
 * first: then a new season has begun, and everybody sees that one.
 */
export function seriesToOpen(kept: string | null, listed: Listed): number | undefined {
  return (listed.find(({ leagueId }) => choice(leagueId, listed) === kept) ?? listed[0])?.leagueId;
}
