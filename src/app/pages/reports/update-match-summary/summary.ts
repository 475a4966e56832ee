import { isSet } from '../../../cricket/flag';
import type { MatchRules, Side } from '../../../cricket/match-rules';
import { ballsToOvers, formulaOverToBalls } from '../../../cricket/overs';
import { inningsLength } from '../../../cricket/result';
import { ballsPerOver, type SeriesType } from '../../../cricket/series';
import { INNINGS_KEYS, type InningsKey, type WrittenScores } from '../../../cricket/written-scores';
import type { Id } from '../../../records/replies';
import type { MatchInfo, ScorecardRecord } from '../../../records/scorecard';
import type { AbandonType, MatchSummaryRecord } from '../../../records/scoring';

/** The facts of a match that the summary needs; every list of matches has them. */
export interface SummarisedMatch {
  /** 0 for a fixture whose match hasn't been set up. */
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

export const FIGURES = ['total', 'wickets', 'overs'] as const;
export type Figure = (typeof FIGURES)[number];

/** The contents of the form. Figures are the typed texts, since 7.10 overs aren't 7.1. */
export interface Summary extends Record<`${InningsKey}${Figure}`, string> {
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
export function knownSummary(match: Partial<MatchInfo>, ballsPerOver: number): Partial<Summary> {
  return {
    tossWon: match.tossWon || null,
    // Before the toss, the first figures belong to the team that is listed first.
    battingFirst: match.battingFirst || (match.teamOne ?? null),
    overs: match.overs ?? null,
    isFollowon: !!match.isFollowon,
    live_streaming_link: match.live_streaming_link ?? '',
    ...figures((innings, figure) => {
      const count = match[`${innings}${figure === 'overs' ? 'balls' : figure}`];
      if (count === undefined) return '';
      return figure === 'overs' ? ballsToOvers(count, ballsPerOver) : String(count);
    }),
    comment: match.comment ?? '',
    isComplete: match.isComplete,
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
 */
export function summaryRecord(
  { fixtureId, matchID }: SummarisedMatch,
  summary: Summary,
  ballsPerOver: number,
  stored?: Partial<MatchInfo>,
  isTouched: (name: keyof Summary) => boolean = () => false,
): MatchSummaryRecord {
  const scores = summaryScores(summary, ballsPerOver, stored?.counted);
  const balls = (innings: InningsKey) => scores[innings]!.balls;
  // A match that was called off must not go on because the service didn't tell that.
  const isUnknown = !!stored && stored.isAbandoned === undefined && !isTouched('isAbandoned');
  const record = {
    tossWon: summary.tossWon,
    battingFirst: summary.battingFirst,
    overs: summary.overs,
    isFollowon: summary.isFollowon ? 1 : 0,
    live_streaming_link: summary.live_streaming_link,
    t1_1total: summary.t1_1total,
    t2_1total: summary.t2_1total,
    t1_1balls: balls('t1_1'),
    t2_1balls: balls('t2_1'),
    t1_1wickets: summary.t1_1wickets,
    t2_1wickets: summary.t2_1wickets,
    t1_2total: summary.t1_2total,
    t2_2total: summary.t2_2total,
    t1_2balls: balls('t1_2'),
    t2_2balls: balls('t2_2'),
    t1_2wickets: summary.t1_2wickets,
    t2_2wickets: summary.t2_2wickets,
    isMatchSummary: true,
    isAbandoned: isUnknown ? null : summary.isAbandoned ? 1 : 0,
    abandoneType: summary.abandoneType,
    // A match that goes on again has no winner any more.
    winner: summary.isComplete || isTouched('winner') ? summary.winner : null,
    comment: summary.comment,
    isComplete: summary.isComplete ? 1 : 0,
  };
  const isSaid = ([name, value]: [string, unknown]) =>
    value !== null && (value !== '' || isTouched(name as keyof Summary));
  const said = Object.entries(record).filter(isSaid);
  return { fixtureId, matchID, ...Object.fromEntries(said) } as MatchSummaryRecord;
}

/** The fields of that record which the user has changed. For overs in the form, the record has balls. */
export function changedFields(summary: Summary, isTouched: (name: keyof Summary) => boolean): string[] {
  const names = (Object.keys(summary) as (keyof Summary)[]).filter(isTouched);
  return names.map((name) => name.replace(/_(\d)overs$/, '_$1balls'));
}

const FIGURE_NAMES = INNINGS_KEYS.flatMap((innings) => FIGURES.map((figure) => `${innings}${figure}` as const));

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
  isTouched: (name: keyof Summary) => boolean,
): boolean {
  const touched = FIGURE_NAMES.filter(isTouched);
  if (!touched.length) return false;
  // The figures were typed before anybody knew which side had batted first.
  if (!before) return !!now;
  const isTheirs = (figure: (typeof touched)[number]) =>
    before[figure] !== now?.[figure] && Number(now?.[figure]) !== Number(typed[figure]);
  return before.battingFirst !== now?.battingFirst || touched.some(isTheirs);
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
  const figure = (innings: InningsKey, name: 'total' | 'wickets') =>
    Number(summary[`${innings}${name}`] || (counted[`${innings}${name}`] ?? 0));
  return Object.fromEntries(
    INNINGS_KEYS.map((innings) => {
      const overs = summary[`${innings}overs`];
      const balls = overs ? formulaOverToBalls(overs, perOver) : (counted[`${innings}balls`] ?? 0);
      return [innings, { total: figure(innings, 'total'), wickets: figure(innings, 'wickets'), balls }];
    }),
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
export function faultOf(figure: Figure, text: string, rules: MatchRules, side: Side): string | undefined {
  if (!text) return undefined;
  if (text.startsWith('-')) return 'Not below 0';
  if (!(figure === 'overs' ? /^\d+(\.\d*)?$/ : /^\d+$/).test(text)) return 'Not a number';
  const most = Math.max(1, rules.players[side - 1]! - 1);
  if (figure === 'wickets' && Number(text) > most) return `At most ${most}`;
  const length = figure === 'overs' && inningsLength(rules, side);
  const isTooLong = length && formulaOverToBalls(text, rules.ballsPerOver) > length;
  return isTooLong ? `At most ${ballsToOvers(length, rules.ballsPerOver).replace('.0', '')}` : undefined;
}

function figures(of: (innings: InningsKey, figure: Figure) => string): Pick<Summary, `${InningsKey}${Figure}`> {
  const all = INNINGS_KEYS.flatMap((innings) =>
    FIGURES.map((figure) => [`${innings}${figure}`, of(innings, figure)] as const),
  );
  return Object.fromEntries(all) as Pick<Summary, `${InningsKey}${Figure}`>;
}
