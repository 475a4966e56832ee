/*
 * Runs the list and stats functions over one small set of balls, then the batsman pair over
 * undefined.
 */
import { getBatsmanList, getBatsmanStats, getBowlersList, getBowlersStats } from './ball-tallies';

const ball = (striker: number | string, bowler: number, ballType: string, runs: number) =>
  ({ striker, bowler, ballType, runs }) as never;

it('tallies the balls of a map by batsman and bowler', () => {
  const balls = [
    ball(7, 4, 'Good Ball', 2),
    ball(0, 4, 'Auto Comment Ball', 0),
    ball(9, 4, 'No Ball', 5),
    ball('7', 3, 'Wide', 1),
    ball('7', 4, 'Bye', 1),
  ];
  // The wide is left out for batsmen, and '7' matches 7: the good ball and the bye give 2 + 1 = 3.
  expect(getBatsmanStats(balls, getBatsmanList(balls))).toEqual([
    { playerId: 7, balls: 2, runs: 3 },
    { playerId: 9, balls: 1, runs: 5 },
  ]);
  expect(getBowlersStats(balls, getBowlersList(balls))).toEqual([
    { playerId: 4, balls: 3, runs: 8 },
    { playerId: 3, balls: 1, runs: 1 },
  ]);
  expect(getBatsmanStats(undefined, getBatsmanList(undefined))).toEqual([]);
});
