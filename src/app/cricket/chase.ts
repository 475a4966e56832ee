import { ballsToOvers } from './overs.ts';

/** A chase as it stands, with its length in balls. */
interface Chase {
  /** The runs that win it. */
  target: number;
  length: number;
  runs: number;
  balls: number;
  wickets: number;
  /** How many play for the side. */
  players: number;
}

/** What is left of it: the runs still needed, and the balls and wickets to get them with. */
export function leftOfChase({ target, length, runs, balls, wickets, players }: Chase) {
  return {
    runs: Math.max(0, target - runs),
    balls: Math.max(0, length - balls),
    wickets: Math.min(11, players) - 1 - wickets,
  };
}

/** A par score tells something once two fifths of the chase are over. */
export function parScoreTells(balls: number, overs: number, perOver: number): boolean {
  return overs > 0 && Number(ballsToOvers(balls, perOver)) >= 0.4 * overs;
}
