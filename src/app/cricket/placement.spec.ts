/*
 * Checks the exact texts stored for a pitch map and for a direction, and that reading them gives
 * back what was written. The maps are built by taps, so their cases also show what a later tap
 * replaces.
 */
import { describe, expect, it } from 'vitest';
import { readDirection, STRIKER, tapGround, writeDirection } from './direction.ts';
import { NO_PITCH_MAP, readPitchMap, releasePoint, tapArrival, tapPitch, writePitchMap } from './pitch-map.ts';

describe('a pitch map', () => {
  const pitched = tapPitch(NO_PITCH_MAP, 8, { x: 150, y: 350.5 });
  const arrived = tapArrival(NO_PITCH_MAP, 5, { x: 146, y: 150 });

  // In the last row the pitch is tapped after the arrival: the arrival point moves along with it,
  // but its cell stays 5.
  it.each([
    [NO_PITCH_MAP, 'undefined-undefined-200;680-200;680', { x: 200, y: 680 }],
    [pitched, 'undefined-8-150;350.5-150;350.5', { x: 150, y: 540 }],
    [arrived, '5-undefined-200;680-146;150', { x: 200, y: 680 }],
    [tapArrival(pitched, 5, { x: 146, y: 150 }), '5-8-150;350.5-146;150', { x: 150, y: 540 }],
    [tapPitch(arrived, 9, { x: 230, y: 350 }), '5-9-230;350-230;350', { x: 273, y: 540 }],
  ])('%o is written and read as %s', (map, text, release) => {
    expect(writePitchMap(map)).toBe(text);
    expect(readPitchMap(text)).toEqual(map);
    expect(releasePoint(map)).toEqual(release);
  });

  // The last text fits the pattern, but 1.2.3 is no number, so it is the NaN test that rejects it.
  it.each(['', undefined, 'wide of off', '1-2-x;y-3;4', '1-2-1.2.3;4-3;4'])('is none in %s', (text) => {
    expect(readPitchMap(text)).toBeUndefined();
  });
});

describe('a direction', () => {
  // For 1500,400 the shot goes 505 right and 495 up: atan2 gives -44.4 degrees, rounded up to -44,
  // and adding 90 makes 46. The distance 707.1 becomes 708, which is 70 percent of 1024 after
  // rounding up.
  it.each([
    [STRIKER, '90;0;0-995.00,895.00'],
    [{ x: 995, y: 100 }, '0;795;78-995.00,100.00'],
    [{ x: 1900, y: 895 }, '90;905;89-1900.00,895.00'],
    [{ x: 995, y: 1900 }, '180;1005;99-995.00,1900.00'],
    [{ x: 100, y: 895 }, '270;895;88-100.00,895.00'],
    [{ x: 1500, y: 400 }, '46;708;70-1500.00,400.00'],
    [{ x: 2101, y: 2101 }, '138;1637;160-2101.00,2101.00'],
    [{ x: 994.9, y: 885 }, '0;11;2-994.90,885.00'],
  ])('to %o is %s', (shot, text) => {
    expect(writeDirection(shot)).toBe(text);
    expect(readDirection(text)).toEqual(shot);
  });

  it('is measured on a card of any width', () => {
    // The padding is taken off the width first: 171.5 * 2101 / (343 - 16) = 1101.90.
    expect(writeDirection(tapGround({ x: 171.5, y: 171.5 }, 343))).toBe('153;233;23-1101.90,1101.90');
    expect(writeDirection(tapGround({ x: 160, y: 40 }, 343))).toBe('3;639;63-1028.01,257.00');
  });

  it('may be missing', () => {
    expect(writeDirection()).toBe('undefined;undefined;undefined-995.00,895.00');
    // The striker's own point is written even without a tap, so reading gives that point and not
    // undefined.
    expect(readDirection(writeDirection())).toEqual(STRIKER);
    for (const none of ['undefined;undefined;undefined', '::', '', null]) expect(readDirection(none)).toBeUndefined();
  });
});
