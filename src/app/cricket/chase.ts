import { ballsToOvers } from './overs.ts';

/** The present state of a chase; `length` and `balls` are counted in balls. */
interface Chase {
  /** The runs that the side needs to win. */
  target: number;
  length: number;
  runs: number;
  balls: number;
  wickets: number;
  /** The number of players in the side. */
  players: number;
}

/** The runs still needed, and the balls and wickets that are left for them. */
export function leftOfChase({ target, length, runs, balls, wickets, players }: Chase) {
  return {
    runs: Math.max(0, target - runs),
    balls: Math.max(0, length - balls),
    wickets: Math.min(11, players) - 1 - wickets,
  };
}

/** A par score is shown once two fifths of the overs have been bowled. */
export function parScoreTells(balls: number, overs: number, perOver: number): boolean {
  return overs > 0 && Number(ballsToOvers(balls, perOver)) >= 0.4 * overs;
}
