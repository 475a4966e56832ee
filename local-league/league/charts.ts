/*
 * Turns the first two innings of a match into the lists that the app draws as charts. `oversOf`
 * gathers the balls into overs with a running total, from which `bars` and `worm` make their
 * lists; the kinds of runs, the extras and the partnerships are read from the innings directly. An
 * innings that hasn't been played is allowed throughout and gives zeros and empty lists.
 */
import { credits, isWicket } from '../../src/app/cricket/ball-record.ts';
import { partnerships } from '../../src/app/cricket/partnerships.ts';
import type { ChartsDataRecord } from '../../src/app/records/charts.ts';
import { dismissal, plainText } from './dismissals.ts';
import { figuresOf, type InningsFigures, type LeagueMatch } from './match.ts';
import { scoresOf } from './outcome.ts';

/**
 * `bars` makes this many lists of heights and as many of texts: the first for the first wicket of
 * each over, the second for the second, and so on.
 */
const WICKETS_OF_AN_OVER = 9;
/**
 * The order matters: a hit for n runs is looked up at place n - 1.
 */
const RUNS = ['singles', 'doubles', 'threes', 'fours', 'fives', 'sixers'] as const;

interface Over {
  runs: number;
  /**
   * The innings total at the end of this over, with all the overs before it.
   */
  totalRuns: number;
  /** "Asha Rye c Penhale b Garside" */
  wickets: string[];
}

/** The first innings of both sides, as the charts draw them. */
export function charts(match: LeagueMatch): ChartsDataRecord {
  const [one, two] = figuresOf(match).innings;
  const { t1_1: score1, t2_1: score2 } = scoresOf(match);
  const [overs1, overs2] = [oversOf(match, one), oversOf(match, two)];
  // Both sides are stretched to the longer innings, so that their bars share one axis: with 20 and
  // 18 overs, both get 21 values, over 0 included.
  const length = Math.max(overs1.length, overs2.length);
  const [name1, name2] = match.teams.map(({ name }) => name) as [string, string];
  const isTest = match.series.seriesType === 'Test';
  const first = bars(overs1, length);
  const second = bars(overs2, length);
  return {
    team1Name: name1,
    team2Name: name2,
    team1TotalRuns: score1?.total ?? 0,
    team2TotalRuns: score2?.total ?? 0,
    team1TotalWickets: score1?.wickets ?? 0,
    team2TotalWickets: score2?.wickets ?? 0,
    // The list begins with over 0, so that an over's number is its place in every list.
    oversChartData: Array.from({ length: length + 1 }, (_, over) => over),
    team1RunsChartData: first.runs,
    team2RunsChartData: second.runs,
    team1WicketsChartData: first.wickets,
    team2WicketsChartData: second.wickets,
    team1WicketRunsData: first.heights,
    team2WicketRunsData: second.heights,
    team1WicketTPData: first.texts,
    team2WicketTPData: second.texts,
    overAndWorm: { team1: worm(overs1), team2: worm(overs2) },
    typeOfRuns: { team1: typesOfRuns(one), team2: typesOfRuns(two) },
    extras: { team1: extras(one), team2: extras(two) },
    partnershipResponse: {
      // These name the innings, as the scorecard does: in a Test each team has two.
      team1Name: isTest ? `${name1} - 1` : name1,
      team2Name: isTest ? `${name2} - 1` : name2,
      team1Partnership: pairs(match, one),
      team2Partnership: pairs(match, two),
    },
  };
}

function oversOf({ roster }: LeagueMatch, innings: InningsFigures | undefined): Over[] {
  const overs: Over[] = [];
  let totalRuns = 0;
  for (const ball of innings?.balls ?? []) {
    // `over` counts from 0. The loop also fills in overs without a ball, which carry the total so
    // far, so that the worm runs flat there instead of breaking off.
    while (overs.length <= ball.over) overs.push({ runs: 0, totalRuns, wickets: [] });
    const over = overs[ball.over]!;
    const runs = credits(ball).total;
    totalRuns += runs;
    over.runs += runs;
    // Written anew after each ball, so the last ball of the over leaves the final value.
    over.totalRuns = totalRuns;
    if (isWicket(ball)) over.wickets.push(`${roster.fullName(ball.outPerson)} ${plainText(dismissal(ball, roster))}`);
  }
  return overs;
}

/** For each wicket that an over may bring, a list with one value an over. */
function bars(overs: Over[], length: number) {
  // Place 0 asks for `overs[-1]`, and places past the end of a shorter innings find nothing
  // either. That is why every `value` must accept undefined.
  const along = <T>(value: (over: Over | undefined) => T) =>
    Array.from({ length: length + 1 }, (_, over) => value(overs[over - 1]));
  const slots = Array.from({ length: WICKETS_OF_AN_OVER }, (_, slot) => slot);
  // An over with 7 runs and two wickets puts 7 into the first two lists of heights and 0 into the
  // other seven. The texts hold only the overs in which that wicket fell, keyed by the over's
  // number from 1.
  return {
    runs: along((over) => over?.runs ?? 0),
    wickets: along((over) => over?.wickets.length ?? 0),
    // A wicket in an over without runs needs some height to be drawn.
    heights: slots.map((slot) => along((over) => (over?.wickets[slot] ? over.runs || 0.1 : 0))),
    texts: slots.map((slot) =>
      Object.fromEntries(overs.flatMap(({ wickets }, over) => (wickets[slot] ? [[over + 1, wickets[slot]]] : []))),
    ),
  };
}

/**
 * Unlike the bars, this has no over 0 and stops at the side's own last over.
 */
function worm(overs: Over[]) {
  return overs.map(({ runs, totalRuns, wickets }, over) => {
    return { over: over + 1, runs, totalRuns, wickets: wickets.length, wicketsData: wickets };
  });
}

/** How many runs came in ones, in twos and so on. */
function typesOfRuns(innings: InningsFigures | undefined) {
  // These are runs, not hits: two fours add 8 to `fours`.
  const types = { singles: 0, doubles: 0, threes: 0, fours: 0, fives: 0, sixers: 0 };
  for (const ball of innings?.balls ?? []) {
    const { bat } = credits(ball);
    // With nothing off the bat, or runs taken off, there is no such place in the list, and the
    // ball is passed over.
    const type = RUNS[bat - 1];
    if (type) types[type] += bat;
  }
  // The extras are taken from the innings total, so that all the kinds together add up to it.
  return { ...types, extras: innings?.total.extras.total ?? 0 };
}

function extras(innings: InningsFigures | undefined) {
  // The defaults serve an innings that is missing.
  const { byes = 0, legByes = 0, wides = 0, noBalls = 0 } = innings?.total.extras ?? {};
  return { byes, lbyes: legByes, wides, noballs: noBalls };
}

/**
 * `total` includes the extras, since the totals of all pairs add up to the innings.
 */
function pairs({ roster }: LeagueMatch, innings: InningsFigures | undefined) {
  return partnerships(innings?.balls ?? []).map(({ partners: [one, two], runs }) => ({
    player1Name: roster.fullName(one.player),
    player1Runs: one.runs,
    player1Balls: one.balls,
    player2Name: roster.fullName(two.player),
    player2Runs: two.runs,
    player2Balls: two.balls,
    total: runs,
  }));
}
