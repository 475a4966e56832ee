/*
 * Plays a recorded match through the app's own scoring and lists where the figures part from the
 * real scorecard. A scorer enters every delivery of an innings; the app's balls are then summed up
 * and compared with the card after the house rules have changed it. The scorer and its book last
 * for the whole match, because later innings, targets and the result rest on the earlier ones. The
 * result is compared once, at the end.
 */
import { inningsOf } from '../../src/app/cricket/innings.ts';
import { battingSide, type MatchRules } from '../../src/app/cricket/match-rules.ts';
import { formulaOverToBalls } from '../../src/app/cricket/overs.ts';
import { result, standing } from '../../src/app/cricket/result.ts';
import type { SeriesType } from '../../src/app/cricket/series.ts';
import type { RealInnings, RealMatch } from './real-match.ts';
import { differences, HOUSE_RULES, scorecardOf } from './scorecards.ts';
import { Scorer } from './scorer.ts';

interface Replay {
  differences: string[];
  /** How often each house rule made a figure differ from the Laws of cricket. */
  houseRules: Record<string, number>;
  /** How often the scorer had to correct the batsman on strike without being asked. */
  swaps: number;
}

/**
 * Types that aren't listed here are scored as Twenty20.
 */
const SERIES: Partial<Record<string, SeriesType>> = {
  '100b': '100b',
  ODI: 'One Day',
  ODM: 'One Day',
  Test: 'Test',
  MDM: 'Test',
};

/** Scores a real match ball by ball and compares every figure with its scorecard. */
export function replay(real: RealMatch): Replay {
  const scorer = new Scorer(conditions(real));
  const found: string[] = [];
  const houseRules: Record<string, number> = {};

  real.innings.forEach((innings, index) => {
    const number = (index + 1) as 1 | 2 | 3 | 4;
    const { followOn } = scorer.match;
    const report = (...texts: string[]) => found.push(...texts.map((text) => `innings ${number}: ${text}`));
    // The app knows the order of batting, the file knows the sides. So both are asked the same
    // question: is this the side that batted first? In a second innings both normally say no.
    if ((battingSide(number, followOn) === battingSide(1)) !== (innings.batting === real.innings[0]!.batting)) {
      report('the other side is in');
    }

    scorer.startInnings(number, revisedTarget(real, innings));
    const [batting, fielding] = [innings.batting, 3 - innings.batting].map((side) => team(real, side as 1 | 2));
    for (const ball of innings.deliveries) scorer.watch(ball, batting!, fielding!);
    // The rules write into the card, so they get a copy and the match stays as it was read.
    const expected = structuredClone(innings.scorecard);
    for (const [rule, apply] of Object.entries(HOUSE_RULES)) {
      const times = apply(expected, innings, real.ballsPerOver);
      if (times) houseRules[rule] = (houseRules[rule] ?? 0) + times;
    }
    // The adjusted card is used, because the house rules change the number of balls, and with it
    // the moment when the overs are used up.
    if (isDone(real, { ...innings, scorecard: expected }) && !scorer.isOver()) {
      report('it is over in the middle, but not for the scorer');
    }
    const records = inningsOf(scorer.book.balls, number);
    report(...differences(scorecardOf(records, real.ballsPerOver), expected));
  });
  return {
    differences: [...found, ...scorer.problems, ...resultDifferences(real, scorer)],
    houseRules,
    swaps: scorer.swaps,
  };
}

function conditions(real: RealMatch): MatchRules {
  const [first, , third] = real.innings;
  const { type, overs, ballsPerOver, players } = real;
  return {
    seriesType: seriesOf(type),
    ballsPerOver,
    overs: overs ?? undefined,
    players: first?.batting === 2 ? [players[1], players[0]] : players,
    followOn: third !== undefined && third.batting !== first?.batting,
  };
}

function seriesOf(type: string): SeriesType {
  return SERIES[type] ?? 'Twenty20';
}

function team({ players }: RealMatch, side: 1 | 2): number[] {
  // These must be the ids that readMatch gives: side 2 with three players is 201, 202, 203.
  return Array.from({ length: players[side - 1]! }, (_, index) => 100 * side + index + 1);
}

function revisedTarget({ overs, innings }: RealMatch, { target }: RealInnings): MatchRules['revised'] {
  if (!target || !overs) return undefined;
  // After 180 in 20 overs a target of 181 in 20 is the usual one, and the app finds it by itself.
  // 181 in 15 or 150 in 20 must be handed over as revised. The overs may be a text, hence
  // Number().
  const isPlain = target.runs === innings[0]!.scorecard.total + 1 && Number(target.overs) === overs;
  return isPlain ? undefined : { target: target.runs, overs: target.overs };
}

/** Whether the innings is complete, so that no more balls are possible. */
function isDone(
  { type, overs, ballsPerOver, players }: RealMatch,
  { batting, target, scorecard }: RealInnings,
): boolean {
  const { total, wickets, balls } = scorecard;
  // The last batsman has no partner: with 11 players the tenth wicket ends the innings.
  const allOut = wickets >= players[batting - 1]! - 1;
  // Without a limit of overs neither balls nor this target are looked at.
  if (!overs || seriesOf(type) === 'Test') return allOut;
  return (
    allOut ||
    balls >= formulaOverToBalls(target?.overs ?? overs, ballsPerOver) ||
    (target !== undefined && total >= target.runs)
  );
}

function resultDifferences(real: RealMatch, { book }: Scorer): string[] {
  const { state, superOver } = standing(book);
  // While the app doesn't take the match for ended there is nothing to compare.
  if (state !== 'GameEnded') return [];
  const found = result(book);
  // A tie has no winner in the app. With limited overs it must also ask for a super over.
  if (real.outcome === 'tie') return (superOver || !real.overs) && !found ? [] : ['the tie is none'];
  // Other outcomes than a win have no margin and pass without a check.
  if (!['won', 'D/L'].includes(real.outcome)) return [];

  // The file names the side, the app the place in the order of batting. If side 2 batted first and
  // won, the winner is 1.
  const winner = real.winner === real.innings[0]!.batting ? 1 : 2;
  // Both become texts to be compared, so the fields must stand in the same order; fields that are
  // undefined drop out.
  const [is, should] = [
    { winner: found?.winner, ...found?.by },
    { winner, ...real.by },
  ].map((one) => JSON.stringify(one));
  return is === should ? [] : [`the result is ${is}, not ${should}`];
}
