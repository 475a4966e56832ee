/*
 * Joins a fixture with its series, teams and ground into one flat record.
 */
import type { FixtureRecord } from '../../src/app/records/matches.ts';
import { longDate } from './dates.ts';
import { findGround } from './grounds.ts';
import type { League } from './league.ts';
import { teamFields } from './match-records.ts';
import type { Fixture } from './programme.ts';

/** A fixture as the schedules show it. */
export function fixtureRecord(league: League, fixture: Fixture): FixtureRecord {
  // The series must still exist. `League.fixture` and `League.fixtures` hold back the fixtures of
  // a deleted series, so take fixtures from there.
  const { leagueId, name, seriesType, overs } = league.findSeries(fixture.leagueId)!;
  const { fixtureId, matchId, matchType, day, time, groundId, umpires } = fixture;
  // Overs of 0 become `undefined`, and a ground that isn't found gives an empty location.
  return {
    fixtureId,
    matchID: matchId,
    leagueId,
    leagueName: name,
    seriesType,
    overs: overs || undefined,
    ...teamFields([league.roster.team(fixture.teamOne), league.roster.team(fixture.teamTwo)]),
    matchType,
    date: longDate(day),
    fixedFormatDate: day,
    time,
    groundId,
    location: findGround(groundId)?.name ?? '',
    umpire1Name: umpires[0]?.name,
    umpire2Name: umpires[1]?.name,
  };
}
