import { battingSide } from '../../src/app/cricket/match-rules.ts';
import { inningsLength } from '../../src/app/cricket/result.ts';
import type { PointsTableRecord, PointsTableRow } from '../../src/app/records/series.ts';
import { groupName, groupOf } from './groups.ts';
import { crestOf } from './match-records.ts';
import type { LeagueMatch } from './match.ts';
import { chosenWinner, hasResult, inningsOutcomes, winnerOf } from './outcome.ts';
import type { Roster } from './roster.ts';
import type { Series } from './series.ts';

/**
 * League matches and the like: only these count for the table. Finals have winners of their own, and practice matches
 * have nothing to win.
 */
const LEAGUE_MATCHES = ['l', 'sl'];

/** A match that will be played again doesn't count yet. */
const isRated = (match: LeagueMatch) =>
  match.ended && LEAGUE_MATCHES.includes(match.fixture.matchType) && chosenWinner(match) !== -2;

/** The points that a team gets for a match. Without a winner both teams get half the points, or none. */
export function pointsOf(match: LeagueMatch, teamId: number): number | undefined {
  if (!isRated(match)) return undefined;
  const { winPoints } = match.series;
  const winner = winnerOf(match);
  if (winner) return winner.teamId === teamId ? winPoints : 0;
  return chosenWinner(match) === -1 ? 0 : winPoints / 2;
}

/** The standings, a table for each group. */
export function pointsTable(series: Series, matches: LeagueMatch[], roster: Roster): PointsTableRecord[] {
  const rated = matches.filter(isRated);
  const groups = Map.groupBy(series.teams, (teamId) => groupOf(series, teamId));
  const inOrder = [...groups].sort(([one], [other]) => one - other);
  return inOrder.map(([group, teams]) => ({
    groupName: groupName(group),
    teams: teams.map((teamId) => standing(rated, teamId, roster)).sort(byPoints),
  }));
}

function byPoints({ team: one }: PointsTableRow, { team: other }: PointsTableRow): number {
  return other.points - one.points || other.netRunRate - one.netRunRate;
}

function standing(all: LeagueMatch[], teamId: number, roster: Roster): PointsTableRow {
  const matches = all.filter(({ teams }) => teams.some((team) => team.teamId === teamId));
  const winners = matches.map((match) => winnerOf(match)?.teamId);
  const won = winners.filter((winner) => winner === teamId).length;
  const noResult = winners.filter((winner) => !winner).length;
  const team = roster.team(teamId);
  return {
    teamID: teamId,
    teamName: team?.name ?? '',
    team: {
      logo_file_path: crestOf(team),
      matches: matches.length,
      won,
      lost: matches.length - won - noResult,
      noResult,
      points: matches.reduce((sum, match) => sum + (pointsOf(match, teamId) ?? 0), 0),
      netRunRate: netRunRate(matches, teamId),
    },
  };
}

/** Runs an over made, less runs an over conceded, in the matches that came to a result. */
function netRunRate(matches: LeagueMatch[], teamId: number): number {
  const made = { runs: 0, overs: 0 };
  const conceded = { runs: 0, overs: 0 };
  for (const match of matches.filter(hasResult)) {
    const { rules, teams } = match;
    for (const { number, runs, balls, allOut } of inningsOutcomes(match)) {
      const side = battingSide(number, rules.followOn);
      const sum = teams[side - 1]!.teamId === teamId ? made : conceded;
      // A side that was bowled out counts as having batted all its overs.
      const charged = allOut ? Math.max(balls, inningsLength(rules, number)) : balls;
      sum.runs += runs;
      sum.overs += charged / rules.ballsPerOver;
    }
  }
  const rate = ({ runs, overs }: typeof made) => (overs ? runs / overs : 0);
  return rate(made) - rate(conceded);
}
