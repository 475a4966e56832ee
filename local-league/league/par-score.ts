import { formulaOverToBalls } from '../../src/app/cricket/overs.ts';
import type { ParScoreRow } from '../../src/app/records/scoring.ts';
import { figuresOf, type LeagueMatch } from './match.ts';

/** A side that chases: the runs that it needs to win, and its overs. */
export interface Chase {
  target: number;
  overs: number;
}

/** The target of the side that bats second; unset before its innings, and in a match without a limit of overs. */
export function chaseOf(match: LeagueMatch): Chase | undefined {
  const { overs, revised } = match.rules;
  const [first, second] = figuresOf(match).innings;
  if (!first || !second || !overs) return undefined;
  return { target: revised?.target ?? first.total.runs + 1, overs: Number(revised?.overs ?? overs) };
}

/** A simple rule: with half the overs the side chases half the runs. */
export function shorten({ target, overs }: Chase, left: number): Chase {
  return { target: Math.floor(((target - 1) * left) / overs) + 1, overs: left };
}

/** The runs that a chasing side should have by now, by the overs and wickets that it has used. */
export function parScore(chase: Chase, balls: number, wickets: number, ballsPerOver: number): number {
  const left = Math.max(0, 1 - balls / formulaOverToBalls(chase.overs, ballsPerOver));
  return Math.round((chase.target - 1) * (1 - left * (1 - wickets / 10)));
}

/** The par score after each over, for 0 to 9 wickets. */
export function parScoreChart(chase: Chase, ballsPerOver: number): ParScoreRow[] {
  return Array.from({ length: chase.overs + 1 }, (_, over) => ({
    oversBowled: over,
    oversRemaining: chase.overs - over,
    data: Array.from({ length: 10 }, (_, wickets) => parScore(chase, over * ballsPerOver, wickets, ballsPerOver)),
  }));
}
