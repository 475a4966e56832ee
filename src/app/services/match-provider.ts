import { InjectionToken, type Provider } from '@angular/core';
import { academyRequests } from './catalogue/academy';
import { mediaRequests } from './catalogue/media';
import { matchRequests } from './catalogue/matches';
import { playerRequests } from './catalogue/players';
import { registrationRequests } from './catalogue/registration';
import { reportRequests } from './catalogue/reports';
import { scorecardRequests } from './catalogue/scorecard';
import { scoringRequests } from './catalogue/scoring';
import { seriesRequests } from './catalogue/series';
import { teamRequests } from './catalogue/teams';
import { LISTED_TEAM, sharedKeys } from './web-service';

const requests = () => {
  const keys = sharedKeys();
  return {
    ...seriesRequests(keys),
    ...teamRequests(keys),
    ...matchRequests(keys),
    ...scorecardRequests(keys),
    ...scoringRequests(keys),
    ...reportRequests(keys),
    ...playerRequests(keys),
    ...mediaRequests(keys),
    ...academyRequests(keys),
    ...registrationRequests(),
  };
};

/**
 * All requests to the web service. Each one delivers one value and never rejects; its type names all possible values.
 */
export type MatchProvider = ReturnType<typeof requests>;
export const MatchProvider = new InjectionToken<MatchProvider>('MatchProvider', {
  providedIn: 'root',
  factory: requests,
});

/**
 * For the `providers` of a page with tabs: the lists in its tabs show only this team. The page itself asks with
 * `inject(MatchProvider, { skipSelf: true })`.
 */
export const listsOf = (team: () => () => number): Provider[] => [
  { provide: LISTED_TEAM, useFactory: team },
  { provide: MatchProvider, useFactory: requests },
];
