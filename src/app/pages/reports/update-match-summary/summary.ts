import { ballsToOvers, formulaOverToBalls } from '../../../cricket/overs';
import type { SeriesType } from '../../../cricket/series';
import type { Id } from '../../../records/replies';
import type { MatchInfo } from '../../../records/scorecard';
import type { AbandonType, MatchSummaryRecord } from '../../../records/scoring';

/** What the editor needs of a match, whichever list it comes from. */
export interface SummarisedMatch {
  /** 0 for a fixture whose match nobody has set up. */
  matchID: number;
  fixtureId?: number;
  seriesType: SeriesType;
  date?: string;
  matchDate?: string;
  teamOne: number;
  teamOneName: string;
  teamTwo: number;
  teamTwoName: string;
}

const INNINGS = ['t1_1', 't2_1', 't1_2', 't2_2'] as const;
type InningsKey = (typeof INNINGS)[number];

/** As the form holds it: figures are the text that was typed, since 7.10 overs are not 7.1. */
export interface Summary extends Record<`${InningsKey}${'total' | 'wickets' | 'overs'}`, string> {
  tossWon: Id | null;
  battingFirst: Id | null;
  overs: number | null;
  live_streaming_link: string;
  isAbandoned: boolean;
  abandoneType: AbandonType | null;
  winner: number | null;
  comment: string;
  isComplete: boolean;
}

export function newSummary({ teamOne }: SummarisedMatch): Summary {
  return {
    tossWon: teamOne,
    battingFirst: teamOne,
    overs: 20,
    live_streaming_link: '',
    ...figures(() => ''),
    isAbandoned: false,
    abandoneType: null,
    winner: null,
    comment: '',
    isComplete: false,
  };
}

/** What the service knows of the match. It may not say how a match ended: then that is as it was. */
export function knownSummary(match: Partial<MatchInfo>, ballsPerOver: number): Partial<Summary> {
  const { isAbandoned, abandoneType, winner } = match;
  return {
    tossWon: match.tossWon ?? null,
    battingFirst: match.battingFirst ?? null,
    overs: match.overs ?? null,
    live_streaming_link: match.live_streaming_link ?? '',
    ...figures((innings, figure) => {
      const count = match[`${innings}${figure === 'overs' ? 'balls' : figure}`];
      if (count === undefined) return '';
      return figure === 'overs' ? ballsToOvers(count, ballsPerOver) : String(count);
    }),
    comment: match.comment ?? '',
    isComplete: match.isComplete,
    ...(isAbandoned !== undefined && { isAbandoned: isAbandoned === 1 }),
    ...(abandoneType && { abandoneType }),
    ...(winner !== undefined && { winner }),
  };
}

/** @param isSaid whether an empty text means that there is none, not that nobody knows */
export function summaryRecord(
  { fixtureId, matchID }: SummarisedMatch,
  summary: Summary,
  ballsPerOver: number,
  isSaid: (name: 'live_streaming_link' | 'comment') => boolean,
): MatchSummaryRecord {
  const text = (name: 'live_streaming_link' | 'comment') => summary[name] || (isSaid(name) ? '' : undefined);
  const balls = (innings: InningsKey) => formulaOverToBalls(summary[`${innings}overs`], ballsPerOver);
  return {
    fixtureId,
    matchID,
    tossWon: summary.tossWon ?? undefined,
    battingFirst: summary.battingFirst ?? undefined,
    overs: summary.overs ?? undefined,
    live_streaming_link: text('live_streaming_link'),
    t1_1total: summary.t1_1total || undefined,
    t2_1total: summary.t2_1total || undefined,
    t1_1balls: balls('t1_1'),
    t2_1balls: balls('t2_1'),
    t1_1wickets: summary.t1_1wickets || undefined,
    t2_1wickets: summary.t2_1wickets || undefined,
    t1_2total: summary.t1_2total || undefined,
    t2_2total: summary.t2_2total || undefined,
    t1_2balls: balls('t1_2'),
    t2_2balls: balls('t2_2'),
    t1_2wickets: summary.t1_2wickets || undefined,
    t2_2wickets: summary.t2_2wickets || undefined,
    isMatchSummary: true,
    isAbandoned: summary.isAbandoned ? 1 : 0,
    abandoneType: summary.abandoneType ?? undefined,
    winner: summary.winner ?? undefined,
    comment: text('comment'),
    isComplete: summary.isComplete ? 1 : 0,
  };
}

type Figures = Pick<Summary, `${InningsKey}${'total' | 'wickets' | 'overs'}`>;

function figures(of: (innings: InningsKey, figure: 'total' | 'wickets' | 'overs') => string): Figures {
  const all = INNINGS.flatMap((innings) =>
    (['total', 'wickets', 'overs'] as const).map((figure) => [`${innings}${figure}`, of(innings, figure)] as const),
  );
  return Object.fromEntries(all) as Figures;
}
