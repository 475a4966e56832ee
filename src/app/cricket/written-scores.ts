import type { InningsNumber } from './ball-record.ts';
import { battingSide, type MatchRules, type Side } from './match-rules.ts';
import { inningsLength, type InningsScore, wicketsOf } from './result.ts';

/** Where an innings stands in a match's records: "t1_2" is the second of the side that batted first. */
export type InningsKey = 't1_1' | 't2_1' | 't1_2' | 't2_2';
export const INNINGS_KEYS: readonly InningsKey[] = ['t1_1', 't2_1', 't1_2', 't2_2'];

const NUMBERS: readonly InningsNumber[] = [1, 2, 3, 4];

export function inningsKey(number: InningsNumber, followOn?: boolean): InningsKey {
  return `t${battingSide(number, followOn)}_${number > 2 ? 2 : 1}`;
}

export function inningsNumber(key: InningsKey, followOn?: boolean): InningsNumber {
  return NUMBERS.find((number) => inningsKey(number, followOn) === key)!;
}

export interface WrittenScore {
  total: number;
  wickets: number;
  balls: number;
}

export const FIGURES = ['total', 'wickets', 'balls'] as const;
/** "t1_2total": the runs of side one in its second innings. */
export type FigureName = `${InningsKey}${(typeof FIGURES)[number]}`;
export const FIGURE_NAMES = INNINGS_KEYS.flatMap((innings) => FIGURES.map((figure) => `${innings}${figure}` as const));

/** The scores of the innings that somebody has written down. */
export type WrittenScores = Partial<Record<InningsKey, WrittenScore>>;

/** The highest figures that a side can have in an innings. Nothing limits its runs. */
export function mostOf(match: MatchRules, side: Side): Omit<WrittenScore, 'total'> {
  return { wickets: Math.max(1, match.players[side - 1]! - 1), balls: inningsLength(match, side) || Infinity };
}

/** The innings that have begun, in the order in which they were played, for `decision()`. */
export function writtenInnings(match: MatchRules, scores: WrittenScores): (InningsScore & { balls: number })[] {
  // When each side bats in two parts, its second part goes on with the score of the first.
  const isSplit = match.seriesType === '2X';
  const numbers = match.seriesType === 'Test' ? NUMBERS : NUMBERS.slice(0, 2);
  return numbers.flatMap((number) => {
    const side = battingSide(number, match.followOn);
    const parts = isSplit ? [scores[`t${side}_1`], scores[`t${side}_2`]] : [scores[inningsKey(number, match.followOn)]];
    const sum = (figure: keyof WrittenScore) => parts.reduce((all, part) => all + (part?.[figure] ?? 0), 0);
    const [runs, wickets, balls] = [sum('total'), sum('wickets'), sum('balls')];
    if (!runs && !wickets && !balls) return [];
    const length = inningsLength(match, number);
    const closed = wickets >= wicketsOf(match, side) || (length > 0 && balls >= length);
    return { number, runs, wickets, balls, closed };
  });
}
