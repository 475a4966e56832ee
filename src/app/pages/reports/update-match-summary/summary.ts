import { isSet } from '../../../cricket/flag';
import type { MatchRules, Side } from '../../../cricket/match-rules';
import { ballsToOvers, formulaOverToBalls } from '../../../cricket/overs';
import { ballsPerOver, type SeriesType } from '../../../cricket/series';
import {
  FIGURE_NAMES,
  type FigureName,
  FIGURES,
  INNINGS_KEYS,
  type InningsKey,
  mostOf,
  type WrittenScore,
  type WrittenScores,
} from '../../../cricket/written-scores';
import type { Id } from '../../../records/ids';
import type { MatchInfo, ScorecardRecord } from '../../../records/scorecard';
import type { AbandonType, MatchSummaryRecord } from '../../../records/scoring';

/** The facts of a match that the summary needs; every list of matches has them. */
export interface SummarisedMatch {
  /** 0 or below for a fixture whose match hasn't been set up. */
  matchID: number;
  fixtureId?: number;
  seriesType: SeriesType;
  date?: string;
  matchDate?: string;
  /** "2027-04-09" */
  fixedFormatDate?: string;
  leagueId?: number;
  leagueName?: string;
  teamOne: number;
  teamOneName: string;
  teamTwo: number;
  teamTwoName: string;
  overs?: number;
}

/**
 * The contents of the form. Its fields have the names of the service's record. Figures are the typed texts, and those of
 * balls are overs: "7.10", which isn't 7.1.
 */
export interface Summary extends Record<FigureName, string> {
  tossWon: Id | null;
  battingFirst: Id | null;
  overs: number | null;
  isFollowon: boolean;
  live_streaming_link: string;
  isAbandoned: boolean;
  abandoneType: AbandonType | null;
  winner: number | null;
  comment: string;
  isComplete: boolean;
}

export function newSummary({ teamOne, overs }: SummarisedMatch): Summary {
  return {
    tossWon: teamOne,
    battingFirst: teamOne,
    overs: overs ?? 20,
    isFollowon: false,
    live_streaming_link: '',
    ...figures(() => ''),
    isAbandoned: false,
    abandoneType: null,
    winner: null,
    comment: '',
    isComplete: false,
  };
}

/** The summary by the service's record. */
export function knownSummary(match: Partial<MatchInfo>): Partial<Summary> {
  return {
    tossWon: match.tossWon || null,
    // Before the toss, the first figures belong to the team that is listed first.
    battingFirst: match.battingFirst || (match.teamOne ?? null),
    overs: match.overs ?? null,
    isFollowon: !!match.isFollowon,
    live_streaming_link: match.live_streaming_link ?? '',
    ...figures((name) => {
      const count = match[name];
      if (count === undefined) return '';
      return name.endsWith('balls') ? ballsToOvers(count, ballsPerOver(match.seriesType)) : String(count);
    }),
    comment: match.comment ?? '',
    isComplete: match.isComplete && !match.isLeftOpen,
    isAbandoned: isSet(match.isAbandoned),
    abandoneType: match.abandoneType ?? null,
    winner: match.winner ?? null,
  };
}

/**
 * The whole summary, since the service may read a missing field as 0. What is empty is left out, unless the user has
 * emptied it.
 *
 * @param stored the match as the service has it
 * @param touched the fields that the user has changed
 */
export function summaryRecord(
  { fixtureId, matchID, seriesType }: SummarisedMatch,
  summary: Summary,
  stored?: Partial<MatchInfo>,
  touched: readonly string[] = [],
): MatchSummaryRecord {
  const scores = Object.entries(summaryScores(summary, ballsPerOver(seriesType), stored?.counted));
  // A match that was called off must not go on because the service didn't tell that.
  const isUnknown = !!stored && stored.isAbandoned === undefined && !touched.includes('isAbandoned');
  const record = {
    ...summary,
    ...Object.fromEntries(scores.map(([innings, { balls }]) => [`${innings}balls`, balls])),
    isFollowon: summary.isFollowon ? 1 : 0,
    isMatchSummary: true,
    isAbandoned: isUnknown ? null : summary.isAbandoned ? 1 : 0,
    // A match that goes on has no winner.
    winner: summary.isComplete ? summary.winner : null,
    isComplete: summary.isComplete ? 1 : 0,
  };
  const said = Object.entries(record).filter(
    ([name, value]) => value !== null && (value !== '' || touched.includes(name)),
  );
  return { fixtureId, matchID: Math.max(0, matchID), ...Object.fromEntries(said) } as MatchSummaryRecord;
}

/**
 * Whether somebody else has changed the score meanwhile. Then the figures typed here were meant for an old score. When
 * the score is the one typed here, it was saved before and the reply was lost.
 *
 * @param before the summary when the user typed; unset when it couldn't be read
 */
export function isOvertaken(
  before: Partial<Summary> | undefined,
  now: Partial<Summary> | undefined,
  typed: Partial<Summary>,
  touched: readonly string[],
): boolean {
  const figures = FIGURE_NAMES.filter((name) => touched.includes(name));
  if (!figures.length) return false;
  // The figures were typed before anybody knew which side had batted first.
  if (!before) return !!now;
  const isTheirs = (figure: FigureName) =>
    before[figure] !== now?.[figure] && Number(now?.[figure]) !== Number(typed[figure]);
  return before.battingFirst !== now?.battingFirst || figures.some(isTheirs);
}

/** "119/8 and 126/7" */
export function summaryText(summary: Partial<Summary>): string {
  const innings = INNINGS_KEYS.filter((key) => summary[`${key}total`]);
  return innings.map((key) => `${summary[`${key}total`]}/${summary[`${key}wickets`]}`).join(' and ');
}

/**
 * The match rules that decide the winner by the figures of the form.
 *
 * @param side how many play on each side by the series. It counts when only the result was written down, since the
 * players are unknown then.
 */
export function summaryRules(
  { seriesType }: SummarisedMatch,
  { overs, isFollowon }: Summary,
  { matchInfo: info, team1Batting, team2Batting }: Partial<ScorecardRecord> = {},
  side = 11,
): MatchRules {
  const perOver = ballsPerOver(seriesType);
  const revised = { target: info?.t2Target ?? 0, overs: ballsToOvers(info?.t2RevisedOvers, perOver) };
  return {
    seriesType,
    ballsPerOver: perOver,
    overs: overs ?? undefined,
    players: [team1Batting?.length || side, team2Batting?.length || side],
    followOn: isFollowon,
    revised: info?.isDls ? revised : undefined,
  };
}

/** The scores of the form. An empty figure is counted from the balls. */
export function summaryScores(summary: Summary, perOver: number, counted: MatchInfo['counted'] = {}): WrittenScores {
  const count = (name: FigureName) => {
    if (!summary[name]) return counted[name] ?? 0;
    return name.endsWith('balls') ? formulaOverToBalls(summary[name], perOver) : Number(summary[name]);
  };
  return Object.fromEntries(
    INNINGS_KEYS.map((innings) => [
      innings,
      { total: count(`${innings}total`), wickets: count(`${innings}wickets`), balls: count(`${innings}balls`) },
    ]),
  );
}

/** "119/8 (20.0)": the score by the balls, when the form has another one. */
export function countedBeside(
  summary: Summary,
  innings: InningsKey,
  perOver: number,
  counted: MatchInfo['counted'] = {},
): string | undefined {
  const { [`${innings}total` as const]: total, [`${innings}wickets` as const]: wickets } = counted;
  if (total === undefined) return undefined;
  const byBalls = [total, wickets, ballsToOvers(counted[`${innings}balls`], perOver)].map(String);
  const isSame = FIGURES.every((figure, index) => summary[`${innings}${figure}`] === byBalls[index]);
  return isSame ? undefined : `${byBalls[0]}/${byBalls[1]} (${byBalls[2]})`;
}

/** Why an innings can't have this figure. */
export function faultOf(figure: keyof WrittenScore, text: string, rules: MatchRules, side: Side): string | undefined {
  if (!text) return undefined;
  if (text.startsWith('-')) return 'Not below 0';
  if (!(figure === 'balls' ? /^\d+(\.\d*)?$/ : /^\d+$/).test(text)) return 'Not a number';
  const { wickets, balls } = mostOf(rules, side);
  if (figure === 'wickets' && Number(text) > wickets) return `At most ${wickets}`;
  const isTooLong = figure === 'balls' && formulaOverToBalls(text, rules.ballsPerOver) > balls;
  return isTooLong ? `At most ${ballsToOvers(balls, rules.ballsPerOver).replace('.0', '')}` : undefined;
}

const figures = (of: (name: FigureName) => string) =>
  Object.fromEntries(FIGURE_NAMES.map((name) => [name, of(name)])) as Record<FigureName, string>;
