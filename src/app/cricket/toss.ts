/*
 * Puts the result of the toss into a sentence; ids may be numbers or numeric texts, so they are
 * compared as numbers.
 */
import type { ScoreInfo } from './scorecard.ts';

type TossInfo = Pick<ScoreInfo, 'teamOne' | 'teamTwo' | 'teamOneName' | 'teamTwoName'> & {
  /** The ids of teams. */
  tossWon?: number | string;
  battingFirst?: number | string;
};

/** Unset until somebody has won the toss. */
export function getTossText(info: TossInfo): string {
  // A winner that is missing or 0 becomes -1, so it can't match a team whose id is 0.
  const winner = Number(info.tossWon) || -1;
  const name = winner === Number(info.teamOne) ? info.teamOneName : info.teamTwoName;
  if (![info.teamOne, info.teamTwo].some((team) => Number(team) === winner)) return '';
  return `${name} won the Toss and elected to ${Number(info.battingFirst) === winner ? 'Bat' : 'Bowl'}`;
}
