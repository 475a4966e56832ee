import { InjectionToken } from '@angular/core';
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
import { sharedKeys } from './web-service';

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
    ...registrationRequests(keys),
  };
};

/** The web service's catalogue. Every request brings one value and never fails: its type names what may come. */
export type MatchProvider = ReturnType<typeof requests>;
export const MatchProvider = new InjectionToken<MatchProvider>('MatchProvider', {
  providedIn: 'root',
  factory: requests,
});
