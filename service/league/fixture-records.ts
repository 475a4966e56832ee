/*
 * Flattens a fixture into one record by looking up its series, teams and ground by id. A lookup
 * that finds nothing never fails the record: the names fall back to a placeholder or "".
 */
import { shortDate } from './dates.ts';
import { findGround } from './grounds.ts';
import { crestOf } from './match-records.ts';
import type { Fixture } from './programme.ts';
import { SERIES } from './series.ts';
import { findTeam } from './teams.ts';

/** A fixture as the schedules show it. */
export function fixtureRecord(fixture: Fixture): Record<string, unknown> {
  const { fixtureId, leagueId, matchId, teamOne, teamTwo, matchType, day, time, groundId, umpires } = fixture;
  const series = SERIES.find((candidate) => candidate.leagueId === leagueId);
  // Either may be undefined while the opponents aren't known. The name then reads "TBD", and
  // crestOf is handed the undefined team as well.
  const [one, two] = [findTeam(teamOne), findTeam(teamTwo)];
  return {
    fixtureId,
    matchID: matchId,
    leagueId,
    leagueName: series?.name ?? '',
    seriesType: series?.seriesType ?? '',
    teamOne,
    teamTwo,
    teamOneName: one?.name ?? 'TBD',
    teamTwoName: two?.name ?? 'TBD',
    t1_logo_file_path: crestOf(one),
    t2_logo_file_path: crestOf(two),
    matchType,
    date: shortDate(day),
    fixedFormatDate: day,
    time,
    groundId,
    location: findGround(groundId)?.name ?? '',
    umpire1: '',
    umpire1Name: umpires[0]?.name ?? '',
    umpire2: '',
    umpire2Name: umpires[1]?.name ?? '',
  };
}
