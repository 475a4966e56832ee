import { battingSide } from '../../src/app/cricket/match-rules.ts';
import { decision, type Result, wicketsOf } from '../../src/app/cricket/result.ts';
import {
  type InningsKey,
  inningsKey,
  inningsNumber,
  type WrittenScore,
  type WrittenScores,
  writtenInnings,
} from '../../src/app/cricket/written-scores.ts';
import type { AbandonType } from '../../src/app/records/scoring.ts';
import { figuresOf, type LeagueMatch } from './match.ts';
import type { FigureName, OldSummary, Said, TypedFigure } from './scored-matches.ts';
import type { Team } from './teams.ts';

/*
 * How a match stands and who won it, for every list, card, table and report. Nothing of it is stored: it follows from
 * the balls and from what people have said, each time.
 */

/** What the balls alone come to. */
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

/**
 * The figures that stand as somebody typed them, until the innings goes on. Where the match was ended before the balls
 * came to its end, they are the result, and balls that arrive late don't change it.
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

/** What was played out has ended as long as the balls say so; what was called off, until somebody bowls on. */
export function hasEnded({ said: { ended }, ...match }: Pick<LeagueMatch, 'said' | 'balls' | 'rules'>): boolean {
  if (ended === undefined) return false;
  return !!figuresOf(match).decision || (ended > 0 && latestBall(match) <= ended);
}

/** It was called off, but there are balls now that go on from there or decide it. What was said of its end is void. */
function isPlayedOn({ said: { ended }, ...match }: LeagueMatch): boolean {
  return !!ended && (!!figuresOf(match).decision || latestBall(match) > ended);
}

/** Why a match wasn't played out. */
export function howEnded(match: LeagueMatch): AbandonType | undefined {
  return match.ended && !isPlayedOn(match) ? match.said.how : undefined;
}

/** What to note of a match that ends now. */
export function endNow(match: Pick<LeagueMatch, 'balls' | 'rules'>): number {
  return figuresOf(match).decision ? 0 : momentOf(match);
}

/** Now, and not before its latest ball, whatever the clock of the phone says. */
export function momentOf(match: Pick<LeagueMatch, 'balls'>): number {
  return Math.max(Date.now(), latestBall(match));
}

/** Phones name a ball by the moment of its entry. */
function latestBall({ balls }: Pick<LeagueMatch, 'balls'>): number {
  return balls.reduce((latest, { clientId }) => Math.max(latest, clientId), 0);
}

/** What the score decides. Nothing in a match that was called off or given away. */
export function decisionOf(match: LeagueMatch): Result | 'level' | undefined {
  const isCalledOff = !['superover', undefined].includes(howEnded(match));
  return isCalledOff ? undefined : decision(match.rules, inningsScores(match));
}

/** The innings that have begun, and which of them are over. */
export function inningsScores(match: LeagueMatch): (ReturnType<typeof writtenInnings>[number] & { allOut: boolean })[] {
  const { innings, scores } = figuresOf(match);
  return writtenInnings(match.rules, scoresOf(match)).map((score, index, { length }) => {
    const { number, wickets } = score;
    const side = battingSide(number, match.rules.followOn);
    const isOver = match.ended || index < length - 1;
    // Who retired hurt could have come back until then.
    const gone = innings.find((played) => played.number === number)?.batting.filter(({ out }) => out).length ?? 0;
    const allOut = Math.max(wickets, isOver ? gone : 0) >= wicketsOf(match.rules, side);
    const closedByBalls = scores.some(({ closed, number }) => closed && number === score.number);
    const closedByHand = match.said.closed && index === length - 1;
    return { ...score, allOut, closed: score.closed || allOut || closedByBalls || !!closedByHand };
  });
}

/** The team that the score names; 0 when it names none. */
export function leaderOf(match: LeagueMatch): number {
  const decided = decisionOf(match);
  return decided && decided !== 'level' ? match.teams[decided.winner - 1]!.teamId : 0;
}

/** Whom somebody gave the match to, in place of what the score says: a team, 0, -1 or -2. */
export function chosenWinner(match: LeagueMatch): number | undefined {
  const { winner } = match.said;
  // That nobody gets anything, or that they play again, doesn't hang on the score.
  if (!winner || isPlayedOn(match)) return undefined;
  return winner.is < 0 || winner.insteadOf === leaderOf(match) ? winner.is : undefined;
}

export function winnerOf(match: LeagueMatch): Team | undefined {
  if (!match.ended) return undefined;
  const winner = chosenWinner(match) ?? leaderOf(match);
  return match.teams.find(({ teamId }) => teamId === winner);
}

/** Won, tied or drawn by play: only such a match has a run rate. */
export function hasResult(match: LeagueMatch): boolean {
  const isDrawn = match.series.seriesType === 'Test' && !howEnded(match);
  return match.ended && (chosenWinner(match) ?? 1) > 0 && (isDrawn || !!decisionOf(match));
}

/** "Mill Lane won by 6 wickets" */
export function resultText(match: LeagueMatch): string {
  if (!match.ended) return '';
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
  // By how much nobody knows where the score says something else.
  if (!decided || match.teams[decided.winner - 1] !== winner) return `${winner.name} won`;
  // Whoever wrote down that a side won all out was mistaken in the wickets.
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

/** The figures of an old summary stand for the balls that there are now; its winner, unless the score names one. */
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
