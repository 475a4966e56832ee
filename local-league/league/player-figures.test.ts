/*
 * Scores a short innings with a retirement and a run out, then checks the summed figures and
 * fielding points, with a second match that has no balls.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { A, B, F, G, score, TWENTY20, X } from '../../src/app/cricket/scoring.testing.ts';
import type { LeagueMatch } from './match.ts';
import { performancePoints, playerFigures } from './player-figures.ts';

test('who retires hurt has no duck, both fielders of a run out have their points, and no ball is no match', () => {
  const { balls } = score('0 rt:A C ro:B');
  const sides: LeagueMatch['sides'] = [
    [A, B],
    [X, F, G],
  ];
  // `teams` can be left out because `playerFigures` reads it only when given a team id.
  const match = { balls, rules: TWENTY20, sides, said: {} } as LeagueMatch;
  const figures = playerFigures([match, { ...match, balls: [] }]);
  const of = (player: number) => figures.find((one) => one.player === player)!;
  // A's single match shows that the copy without balls was dropped.
  assert.deepEqual([of(A).ducks, of(A).notOuts, of(B).ducks, of(A).matches], [0, 1, 1, 1]);
  assert.deepEqual([performancePoints(of(F)).fieldingPoints, performancePoints(of(G)).fieldingPoints], [10, 10]);
});
