import { battingSide } from '../../src/app/cricket/match-rules.ts';
import { decision, type Result, wicketsOf } from '../../src/app/cricket/result.ts';
import {
  type FigureName,
  type InningsKey,
  inningsKey,
  inningsNumber,
  type WrittenScore,
  type WrittenScores,
  writtenInnings,
} from '../../src/app/cricket/written-scores.ts';
import type { AbandonType } from '../../src/app/records/scoring.ts';
import { figuresOf, isLive, type LeagueMatch } from './match.ts';
import type { OldSummary, Said, TypedFigure } from './scored-matches.ts';
import type { Team } from './teams.ts';

/* How a match stands and who won it, for every list, card, table and report. None of it is stored: it is worked out
   each time, from the balls and from what people have said. */

/** The scores that the balls alone give. */
export function countedScores(match: Pick<LeagueMatch, 'balls' | 'rules'>): WrittenScores {
  return Object.fromEntries(
    figuresOf(match).innings.map(({ number, total: { runs, wickets, balls } }) => [
      inningsKey(number, match.rules.followOn),
      { total: runs, wickets, balls },
    ]),
  );
}

export function scoresOf(match: LeagueMatch): WrittenScores {
  const scores = countedScores(match);
  for (const [name, { is }] of corrections(match)) {
    const key = name.slice(0, 4) as InningsKey;
    scores[key] = { total: 0, wickets: 0, balls: 0, ...scores[key], [name.slice(4)]: is };
  }
  return scores;
}

/** Whether an innings has begun: a match can also end before its first ball. */
export function wasPlayed(match: LeagueMatch): boolean {
  return Object.keys(scoresOf(match)).length > 0;
}

/**
 * The typed figures that still hold. Each one holds until a later ball is bowled, or until the balls come to another
 * figure than when it was typed. When somebody ended the match early, only a later ball counts.
 */
function corrections(match: LeagueMatch): [FigureName, TypedFigure][] {
  const counted = countedScores(match);
  const isEndedByHand = match.ended && !figuresOf(match).decision;
  const typed = Object.entries(match.said.figures ?? {}) as [FigureName, TypedFigure][];
  return typed.filter(([name, { insteadOf, at }]) => {
    if (!isEndedByHand && figureOf(counted, name) !== insteadOf) return false;
    const innings = inningsNumber(name.slice(0, 4) as InningsKey, match.rules.followOn);
    return latestBall({ balls: match.balls.filter((ball) => ball.inningsNumber <= innings) }) <= at;
  });
}

export function figureOf(scores: WrittenScores, name: FigureName): number {
  return scores[name.slice(0, 4) as InningsKey]?.[name.slice(4) as keyof WrittenScore] ?? 0;
}

/**
 * A match that was played out has ended as long as its balls decide it. One that was called off has ended until
 * somebody bowls on.
 */
export function hasEnded({ said: { ended }, ...match }: Pick<LeagueMatch, 'said' | 'balls' | 'rules'>): boolean {
  if (ended === undefined) return false;
  return !!figuresOf(match).decision || (ended > 0 && latestBall(match) <= ended);
}

/**
 * The match was called off, but later balls go on or decide it. Then the reason and the winner that somebody chose no
 * longer hold.
 */
function isPlayedOn({ said: { ended }, ...match }: LeagueMatch): boolean {
  return !!ended && (!!figuresOf(match).decision || latestBall(match) > ended);
}

/** Why a match ended early; unset when it was played out. */
export function howEnded(match: LeagueMatch): AbandonType | undefined {
  return match.ended && !isPlayedOn(match) ? match.said.how : undefined;
}

/** The value for `ended` when somebody ends the match now. */
export function endNow(match: Pick<LeagueMatch, 'balls' | 'rules'>): number {
  return figuresOf(match).decision ? 0 : momentOf(match);
}

/** The present moment, or the time of the latest ball when the phone's clock is ahead. */
export function momentOf(match: Pick<LeagueMatch, 'balls'>): number {
  return Math.max(Date.now(), latestBall(match));
}

/** A ball's `clientId` is the moment of its entry on the phone. */
export function latestBall({ balls }: Pick<LeagueMatch, 'balls'>): number {
  return balls.reduce((latest, { clientId }) => Math.max(latest, clientId), 0);
}

/** The result by the score; unset when the match was called off or forfeited. */
function decisionOf(match: LeagueMatch): Result | 'level' | undefined {
  const isCalledOff = !['superover', undefined].includes(howEnded(match));
  return isCalledOff ? undefined : decision(match.rules, inningsOutcomes(match));
}

/** The innings that have begun, and which of them are over. */
export function inningsOutcomes(
  match: LeagueMatch,
): (ReturnType<typeof writtenInnings>[number] & { allOut: boolean })[] {
  const { innings, scores } = figuresOf(match);
  return writtenInnings(match.rules, scoresOf(match)).map((score, index, { length }) => {
    const { number, wickets } = score;
    const side = battingSide(number, match.rules.followOn);
    const isOver = match.ended || index < length - 1;
    // A batsman who retired hurt could bat again until the innings was over; from then on he counts as out.
    const gone = innings.find((played) => played.number === number)?.batting.filter(({ out }) => out).length ?? 0;
    const allOut = Math.max(wickets, isOver ? gone : 0) >= wicketsOf(match.rules, side);
    const closedByBalls = scores.some(({ closed, number }) => closed && number === score.number);
    const closedByHand = match.said.closed && index === length - 1;
    return { ...score, allOut, closed: score.closed || allOut || closedByBalls || !!closedByHand };
  });
}

/** The id of the team that wins by the score; 0 when there is none. */
export function leaderOf(match: LeagueMatch): number {
  const decided = decisionOf(match);
  return decided && decided !== 'level' ? match.teams[decided.winner - 1]!.teamId : 0;
}

/** The winner that somebody chose against the score: the id of a team, 0, -1 or -2. */
export function chosenWinner(match: LeagueMatch): number | undefined {
  const { winner } = match.said;
  // -1 (no points) and -2 (played again) hold whatever the score is; a chosen team holds until the score changes.
  if (!winner || isPlayedOn(match)) return undefined;
  return winner.is < 0 || winner.insteadOf === leaderOf(match) ? winner.is : undefined;
}

export function winnerOf(match: LeagueMatch): Team | undefined {
  if (!match.ended) return undefined;
  const winner = chosenWinner(match) ?? leaderOf(match);
  return match.teams.find(({ teamId }) => teamId === winner);
}

/** Won, tied or drawn by play: only such a match counts for the run rate. */
export function hasResult(match: LeagueMatch): boolean {
  const isDrawn = match.series.seriesType === 'Test' && !howEnded(match);
  return match.ended && (chosenWinner(match) ?? 1) > 0 && (isDrawn || !!decisionOf(match));
}

/** "Mill Lane won by 6 wickets"; empty as long as the match is live. */
export function resultText(match: LeagueMatch): string {
  if (!match.ended) return isLive(match) ? '' : 'Result not entered';
  const how = howEnded(match);
  const decided = decisionOf(match);
  const winner = winnerOf(match);
  if (chosenWinner(match) === -2) return 'Match will be rescheduled';
  if (!winner) {
    if (how === 'abandoned') return 'Match abandoned';
    if (decided === 'level') return 'Match tied';
    return match.series.seriesType === 'Test' && !how && !decided ? 'Match drawn' : 'No result';
  }
  if (how === 'forefeit') return `${winner.name} won by forfeit`;
  if (decided === 'level') return `Match tied (${winner.name} won the super over)`;
  // When the score names another winner or none, nobody knows the margin.
  if (!decided || match.teams[decided.winner - 1] !== winner) return `${winner.name} won`;
  // A side that is all out can't have won by wickets: the typed wickets are wrong, so the text has no margin.
  if (decided.by.wickets !== undefined && decided.by.wickets <= 0) return `${winner.name} won`;
  return `${winner.name} won by ${margin(decided)}${isRevised(match) ? ' (revised target)' : ''}`;
}

function margin({ by: { innings, runs, wickets } }: Result): string {
  const by = wickets === undefined ? count(runs ?? 0, 'run') : count(wickets, 'wicket');
  return innings ? `an innings and ${by}` : by;
}

function count(number: number, noun: string): string {
  return `${number} ${noun}${number === 1 ? '' : 's'}`;
}

function isRevised(match: LeagueMatch): boolean {
  const target = match.rules.revised?.target;
  return !!target && target !== (scoresOf(match).t1_1?.total ?? 0) + 1;
}

/**
 * Converts a summary that an older version stored. Its figures hold for the balls that exist now; its winner holds when
 * the score names none.
 */
export function saidBefore(match: Pick<LeagueMatch, 'balls' | 'rules'>, old: OldSummary): Said {
  const counted = countedScores(match);
  const figures = Object.entries(old.entered ?? {}) as [FigureName, number][];
  return {
    ended: old.ended || old.abandoned ? endNow(match) : undefined,
    how: old.abandoned,
    winner: old.winner === undefined ? undefined : { is: old.winner, insteadOf: 0 },
    figures: Object.fromEntries(
      figures.map(([name, is]) => [name, { is, insteadOf: figureOf(counted, name), at: momentOf(match) }]),
    ),
  };
}
