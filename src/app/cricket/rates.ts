import { formulaOverToBalls } from './overs.ts';

/**
 * The figures as the screens show them. They are rounded by `toFixed` and computed in exactly this
 * order: 7 runs off 40 balls are a run rate of "1.0" but an economy of "1.1", as in the league's tables.
 */
type Count = number | string | null | undefined;

const NOTHING = '0.00';
const NO_RATE = '--.--';

/** The strike rate. Runs without a ball have none: a bowler who bowled only a wide, for example. */
export function formulaSR(runs: Count, balls: Count): string {
  return Number(runs) && !Number(balls) ? NO_RATE : ratio(runs, balls, (r, b) => (r / b) * 100);
}

/** Run rate. */
export function formulaRR(runs: Count, balls: Count, ballsPerOver: number): string {
  return ratio(runs, balls, (r, b) => (r / b) * ballsPerOver);
}

export function formulaRRfromOvers(runs: Count, overs: Count, ballsPerOver: number): string {
  return formulaRR(runs, formulaOverToBalls(overs, ballsPerOver), ballsPerOver);
}

/** Economy. */
export function formulaEcon(runs: Count, balls: Count, ballsPerOver: number): string {
  return ratio(runs, balls, (r, b) => (r * ballsPerOver) / b);
}

/** Batting average. */
export function formulaAve(runs: Count, innings: Count, notOuts: Count): string {
  return average(runs, Number(innings) - Number(notOuts));
}

export function formulaBowlingAve(runs: Count, wickets: Count): string {
  return average(runs, wickets);
}

export function floatfix2(value: Count): string {
  return Number(value).toFixed(2);
}

/** Share of the runs `all` that came in boundaries. */
export function avgRunsInBoundaries(boundaryRuns: Count, all: Count): string {
  return share(boundaryRuns, all, 100);
}

export function xBallForBoundaries(balls: Count, fours: Count, sixes: Count): string {
  return share(balls, Number(fours) + Number(sixes));
}

/** Share of the runs `total` that came from no balls and wides. */
export function avgExtraRuns(noBalls: Count, wides: Count, total: Count): string {
  return share(Number(noBalls) + Number(wides), total, 100);
}

/** How many matches the player needed for each hundred. */
export const xMatchHundredPlus = (matches: Count, hundreds: Count): string => share(matches, hundreds);
/** How many matches the player needed for each fifty. */
export const xMatchFiftyPlus = (matches: Count, fifties: Count): string => share(matches, fifties);
export const xBallForWkt = (balls: Count, wickets: Count): string => share(balls, wickets);
export const avgPlayersPerTeam = (players: Count, teams: Count): string => share(players, teams);
export const avgPartnership = (runs: Count, wickets: Count): string => share(runs, wickets);

function ratio(runs: Count, balls: Count, formula: (runs: number, balls: number) => number): string {
  return Number(runs) && Number(balls) ? formula(Number(runs), Number(balls)).toFixed(1) : NOTHING;
}

function average(runs: Count, dismissals: Count): string {
  if (!Number(runs)) return NOTHING;
  return Number(dismissals) ? (Number(runs) / Number(dismissals)).toFixed(1) : NO_RATE;
}

function share(part: Count, all: Count, times = 1): string {
  return floatfix2(Number(part) && Number(all) ? (Number(part) / Number(all)) * times : 0);
}
