/*
 * Pins the texts that the overs and rate formulas give, down to the last digit, since the rounding
 * depends on the order of multiplying and dividing.
 */
import { describe, expect, it } from 'vitest';
import { ballsToOvers, formulaOverToBalls } from './overs.ts';
import * as rates from './rates.ts';

describe('overs', () => {
  it('are written as overs and balls, by the balls of an over', () => {
    expect([0, 5, 6, 13, undefined].map((balls) => ballsToOvers(balls, 6))).toEqual([
      '0.0',
      '0.5',
      '1.0',
      '2.1',
      '0.0',
    ]);
    expect(ballsToOvers(13, 5)).toBe('2.3');
  });

  it('are read back to balls', () => {
    const texts = ['12.3', '12', '12.', '.3', '', '12.10', 7, undefined];
    // The part after the point is a number of balls and no decimal fraction: "12.10" is 72 + 10 =
    // 82.
    expect(texts.map((text) => formulaOverToBalls(text, 6))).toEqual([75, 72, 72, 3, 0, 82, 42, 0]);
    expect(formulaOverToBalls('2.3', 5)).toBe(13);
  });
});

describe('rates', () => {
  it('round as the league does, in the order of its formulas', () => {
    expect(rates.formulaSR(7, 4)).toBe('175.0');
    // On paper this is 108.75, but dividing first leaves the product just below it, so it rounds
    // down.
    expect(rates.formulaSR(87, 80)).toBe('108.7');
    expect(rates.formulaRR(7, 40, 6)).toBe('1.0');
    expect(rates.formulaEcon(7, 40, 6)).toBe('1.1');
    expect(rates.formulaEcon(9, 24, 6)).toBe('2.3');
    expect(rates.formulaRRfromOvers('100', '16.4', 6)).toBe('6.0');
    expect(rates.xBallForWkt(100, 8)).toBe('12.50');
    expect(rates.avgRunsInBoundaries(3, 8)).toBe('37.50');
    // The texts become numbers before they are added: 10 of 80 is 12.50, while "55" would give
    // 68.75.
    expect(rates.avgExtraRuns('5', '5', 80)).toBe('12.50');
    expect(rates.floatfix2(201 / 200)).toBe('1.00');
  });

  it('have a text for nothing to rate', () => {
    expect([rates.formulaSR(0, 0), rates.formulaSR(4, 0), rates.formulaRR(4, 0, 6)]).toEqual(['0.00', '--.--', '0.00']);
    // Five innings with five not outs leave no dismissal to divide by.
    expect([rates.formulaAve(120, 5, 5), rates.formulaAve(0, 5, 5), rates.formulaAve(100, 5, 1)]).toEqual([
      '--.--',
      '0.00',
      '25.0',
    ]);
    expect([rates.formulaBowlingAve(30, 0), rates.formulaBowlingAve(0, 0)]).toEqual(['--.--', '0.00']);
    expect([rates.xBallForBoundaries(120, 0, 0), rates.avgExtraRuns(5, 5, 0)]).toEqual(['0.00', '0.00']);
  });
});
