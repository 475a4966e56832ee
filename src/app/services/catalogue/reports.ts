/*
 * Reads and saves the match reports of umpires and captains through `sportApi`. An umpire's report
 * is found by a fixture or a match, which `fixtureOrMatch` settles for both reading and saving; a
 * captain's report is found by its match alone. When a lookup has no id to go by, a
 * `RequestFailure` is returned and no request is made.
 */
import { RequestFailure } from '../../records/given';
import type { Id } from '../../records/ids';
import type {
  CaptainMatchReportRecord,
  UmpireMatchReportAnswers,
  UmpireMatchReportRecord,
} from '../../records/reports';
import { type SharedKeys, sportApi } from '../web-service';

export const reportRequests = ({ club, token }: SharedKeys) => ({
  getUmpireMatchReport: async (matchId?: Id | null, fixtureId?: Id | null) => {
    const match = fixtureOrMatch(matchId, fixtureId);
    // `fixtureOrMatch` gives false when both ids are missing. As the method is async, the caller
    // gets this failure through a promise, just like a reply.
    if (!match) return new RequestFailure();
    const keys = { ...club(), ...match, ...token('auth_token') };
    // Read with `isRaw`, so that fields which the umpire doesn't change go back exactly as they came.
    return sportApi.get('app/scorecard/getUmpireMatchReport', keys, { isRaw: true }).read<UmpireMatchReportRecord>();
  },

  saveUmpireMatchReport: async (report: UmpireMatchReportAnswers, matchId?: Id | null, fixtureId?: Id | null) => {
    const match = fixtureOrMatch(matchId, fixtureId);
    if (!match) return new RequestFailure();
    const keys = { ...club(), ...match, ...token('auth_token') };
    return sportApi.post('app/scorecard/saveUmpireMatchReport', keys, report).change();
  },

  getCaptainMatchReport: async (matchId?: Id | null) => {
    if (matchId == null) return new RequestFailure();
    return sportApi
      .get('app/scorecard/getCaptainMatchReport', { ...club(), matchId, ...token('token') })
      .read<CaptainMatchReportRecord>();
  },

  saveCaptainMatchReport: (report: CaptainMatchReportRecord) =>
    sportApi
      .post('app/scorecard/saveCaptainMatchReport', { ...club(), matchId: report.matchId, ...token('token') }, report)
      .change(),
});

/** An umpire may write his report before the match exists, so a known fixture's id is used. */
function fixtureOrMatch(matchId?: Id | null, fixtureId?: Id | null) {
  // `!= null` rules out null and undefined but lets an id of 0 through. With match 7 and fixture
  // 12 the result is `{ fixtureId: 12 }`; with match 7 alone it is `{ matchId: 7 }`.
  if (fixtureId != null) return { fixtureId };
  return matchId != null && { matchId };
}
