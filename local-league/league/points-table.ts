import { formulaOverToBalls } from '../../src/app/cricket/overs.ts';
import type { PointsTableRecord, PointsTableRow } from '../../src/app/records/series.ts';
import { groupName, groupOf } from './groups.ts';
import { counters, crestOf } from './match-records.ts';
import { type LeagueMatch, winnerOf } from './match.ts';
import type { Roster } from './roster.ts';
import type { Series } from './series.ts';

/** Nothing yet of one that will be played again, and never of a practice match. */
const isRated = ({ ended, fixture, winner }: LeagueMatch) => ended && fixture.matchType !== 'p' && winner !== -2;

/** What a match is worth to one of its teams. Without a winner both have half the points, or none. */
export function pointsOf(match: LeagueMatch, teamId: number): number | undefined {
  if (!isRated(match)) return undefined;
  const { winPoints } = match.series;
  const winner = winnerOf(match);
  if (winner) return winner.teamId === teamId ? winPoints : 0;
  return match.winner === -1 ? 0 : winPoints / 2;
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

/** Runs an over made, less those conceded. A side that is bowled out is taken to have batted all its overs. */
function netRunRate(matches: LeagueMatch[], teamId: number): number {
  const made = { runs: 0, overs: 0 };
  const conceded = { runs: 0, overs: 0 };
  for (const match of matches) {
    const score = counters(match);
    for (const innings of ['t1_1', 't2_1', 't1_2', 't2_2'] as const) {
      const sum = match.teams[innings.startsWith('t1') ? 0 : 1].teamId === teamId ? made : conceded;
      sum.runs += score[`${innings}total`] ?? 0;
      sum.overs += oversFaced(match, innings, score[`${innings}wickets`], score[`${innings}balls`]);
    }
  }
  const rate = ({ runs, overs }: typeof made) => (overs ? runs / overs : 0);
  return Math.round((rate(made) - rate(conceded)) * 1000) / 1000;
}

function oversFaced({ rules }: LeagueMatch, innings: string, wickets = 0, balls = 0): number {
  const { ballsPerOver, overs, players, revised } = rules;
  const isAllOut = wickets >= Math.min(11, players[innings.startsWith('t1') ? 0 : 1]) - 1;
  const length = (innings === 't2_1' && revised?.overs) || overs;
  return (isAllOut && length ? formulaOverToBalls(length, ballsPerOver) : balls) / ballsPerOver;
}
