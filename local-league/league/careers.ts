/*
 * Works out a player's career from the matches of one club's series. Both exported functions start
 * from `matchesOf`, which finds his matches and puts them in order. `career` then groups them by
 * type of series and adds up each group, while `careerCharts` goes through them innings by
 * innings, so that its run and wicket charts follow the calendar.
 */
import { isBowlersWicket } from '../../src/app/cricket/ball-record.ts';
import type { WicketType } from '../../src/app/cricket/wickets.ts';
import type { PlayerChartsRecord, SeriesBattingRecord, SeriesBowlingRecord } from '../../src/app/records/players.ts';
import type { League } from './league.ts';
import { byMoment } from './dates.ts';
import { figuresOf, type LeagueMatch } from './match.ts';
import { performancePoints, playerFigures } from './player-figures.ts';

/** The names that the app's charts have for the kinds of dismissal. */
const DISMISSALS: Record<WicketType | 'rt', string> = {
  ctw: 'WktKpr Catch',
  rt: 'Retired Hurt',
  st: 'Stumped',
  lbw: 'LBW',
  b: 'Bowled',
  ct: 'Caught',
  ro: 'Run Out',
  ht: 'Hit Wicket',
  hdb: 'Handled Ball',
  hbt: 'Hit Ball Twice',
  to: 'Timed Out',
  mk: 'Mankading',
  rto: 'Retired Out',
  obf: 'Obstructing The Field',
};

/** His matches in a club's series, the oldest first. Practice in the nets doesn't count. */
function matchesOf(league: League, clubId: number, playerId: number): LeagueMatch[] {
  // A place in one of the sides is enough, even if he neither batted nor bowled. The sort is
  // stable, so matches with the same day and time stay in the reversed order of the list.
  // Reversing in place is harmless to the league's own lists, since `filter` has made a new array.
  return league
    .series(clubId)
    .flatMap(({ leagueId }) => league.matches(leagueId))
    .filter(({ sides }) => sides.some((side) => side.includes(playerId)))
    .reverse()
    .sort((a, b) => byMoment(a.fixture, b.fixture));
}

/** A row for each type of series. */
export function career(league: League, clubId: number, playerId: number) {
  const playerBatting: SeriesBattingRecord[] = [];
  const playerBowling: SeriesBowlingRecord[] = [];
  // The groups come in the order in which he first played each type, and so do the rows.
  const types = Map.groupBy(matchesOf(league, clubId, playerId), ({ series }) => series.seriesType);
  for (const [seriesType, matches] of types) {
    const figures = playerFigures(matches).find(({ player }) => player === playerId);
    // Without figures for him the type is missing from both lists, so batting and bowling rows
    // always come in pairs.
    if (!figures) continue;
    const { battingPoints, bowlingPoints } = performancePoints(figures);
    playerBatting.push({
      ...figures,
      seriesType,
      runsScored: figures.runs,
      sixers: figures.sixes,
      points: battingPoints,
    });
    // The named fields must follow the spread: `runs` in the figures are those he scored, and here
    // the runs he gave away have to replace them.
    playerBowling.push({
      ...figures,
      seriesType,
      innings: figures.inningsBowled,
      balls: figures.ballsBowled,
      runs: figures.runsGiven,
      points: bowlingPoints,
    });
  }
  return { playerBatting, playerBowling };
}

export function careerCharts(league: League, clubId: number, playerId: number): PlayerChartsRecord {
  const runsChart: NonNullable<PlayerChartsRecord['runsChart']> = [];
  const wicketsChart: NonNullable<PlayerChartsRecord['wicketsChart']> = [];
  const out: string[] = [];
  const taken: string[] = [];
  for (const match of matchesOf(league, clubId, playerId)) {
    // "2027-04-09" becomes "04/09/2027".
    const [year, month, day] = match.fixture.day.split('-');
    const matchDate = `${month}/${day}/${year}`;
    // A match in which he bats twice adds two entries with the same date.
    for (const { batting, bowling, balls } of figuresOf(match).innings) {
      const innings = batting.find(({ player }) => player === playerId);
      if (innings) {
        runsChart.push({ runs: innings.runs, matchDate });
        // An innings without a dismissal still counts, as "Not Out", so this chart adds up to the
        // innings he batted.
        out.push(innings.out?.outMethod ? DISMISSALS[innings.out.outMethod] : 'Not Out');
      }
      const bowled = bowling.find(({ player }) => player === playerId);
      // A spell without a wicket is entered as 0; an innings in which he didn't bowl is left out.
      if (bowled) wicketsChart.push({ wickets: bowled.wickets, matchDate });
      for (const ball of balls) {
        // The bowler's id alone isn't enough, because a wicket may fall to his bowling without
        // being credited to him.
        if (ball.bowler === playerId && isBowlersWicket(ball) && ball.outMethod) taken.push(DISMISSALS[ball.outMethod]);
      }
    }
  }
  return { runsChart, wicketsChart, battingDismissalChart: counted(out), bowlingDismissalChart: counted(taken) };
}

/**
 * "Caught", "Bowled", "Caught" gives 2 for Caught and 1 for Bowled. Kinds that never occurred are
 * absent, not 0.
 */
function counted(names: string[]): Record<string, number> {
  return Object.fromEntries([...Map.groupBy(names, (name) => name)].map(([name, all]) => [name, all.length]));
}
