/*
 * Pins down what the summary form sends, when its figures count as outdated, and which figures it
 * accepts. The cases share one match and one filled-in summary, and vary the stored record and the
 * list of touched fields, since these two decide whether an empty or unknown value is sent, left
 * out or counted from the balls.
 */
import { describe, expect, it } from 'vitest';
import type { WrittenScore } from '../../../cricket/written-scores';
import { countedBeside, faultOf, isOvertaken, newSummary, summaryRules, type Summary, summaryRecord } from './summary';

const MATCH = {
  matchID: 7,
  fixtureId: 9,
  seriesType: 'Twenty20',
  teamOne: 101,
  teamOneName: 'Harbour Kites',
  teamTwo: 102,
  teamTwoName: 'Mill Lane',
} as const;
/**
 * 7.10 overs are 7 × 6 + 10 = 52 balls; as a decimal number the text would lose its last digit.
 */
const SUMMARY: Summary = { ...newSummary(MATCH), t1_1total: '151', t1_1wickets: '6', t1_1balls: '7.10' };

describe('a summary', () => {
  it('of a match that nobody knows is sent whole, without what is empty', () => {
    // Without a stored record nothing is unknown, so `isAbandoned` goes out as 0, and the id of -1
    // is raised to 0.
    const record = summaryRecord({ ...MATCH, matchID: -1 }, SUMMARY);
    expect(record).toMatchObject({
      matchID: 0,
      overs: 20,
      t1_1total: '151',
      t1_1balls: 52,
      t2_1balls: 0,
      isAbandoned: 0,
    });
    expect(Object.keys(record)).not.toContain('t2_1total');
  });

  it('of a known match is sent whole too, with what was emptied', () => {
    const touched = ['t2_1total', 't2_1balls', 'comment'];
    const stored = { isAbandoned: 1, counted: { t2_1total: 148, t2_1wickets: 9, t2_1balls: 118 } } as const;
    const summary = { ...SUMMARY, isAbandoned: true, isComplete: true };
    const record = summaryRecord(MATCH, summary, stored, touched);
    // The emptied total stays empty although 148 is counted, but balls are always sent as a
    // number, so the emptied overs fall back to the counted 118.
    expect(record).toMatchObject({ t1_1total: '151', t1_1balls: 52, t2_1total: '', t2_1balls: 118, comment: '' });
    expect(record).toMatchObject({ isAbandoned: 1, isComplete: 1 });
    expect(Object.keys(record)).not.toContain('live_streaming_link');
  });

  it('names no former winner of a match that goes on again', () => {
    const sent = (isComplete: boolean) =>
      summaryRecord(MATCH, { ...SUMMARY, winner: -2, isComplete }, {}, ['isComplete']).winner;
    expect([sent(true), sent(false)]).toEqual([-2, undefined]);
  });

  it('leaves open whether a match was abandoned that the service tells nothing about', () => {
    const sent = (touched: string) => summaryRecord(MATCH, SUMMARY, {}, [touched]).isAbandoned;
    // A null flag is filtered out of the record; touching the switch makes its 0 deliberate.
    expect([sent('comment'), sent('isAbandoned')]).toEqual([undefined, 0]);
  });

  it('is overtaken when somebody else changes what was typed over', () => {
    const before = { battingFirst: 101, t1_1total: '30', t2_1total: '0' };
    const typed = { ...before, t1_1total: '36' };
    const touched = ['t1_1total'];
    expect(isOvertaken(before, { ...before, t2_1total: '4' }, typed, touched)).toBe(false);
    expect(isOvertaken(before, { ...before, t1_1total: '34' }, typed, touched)).toBe(true);
    // The stored 36 equals the typed one, as after a save whose reply was lost.
    expect(isOvertaken(before, { ...before, t1_1total: '36' }, typed, touched)).toBe(false);
    // The form has taken over their batting order, since nobody has touched it here.
    expect(isOvertaken(before, { ...before, battingFirst: 102 }, { ...typed, battingFirst: 102 }, touched)).toBe(true);
    expect(isOvertaken(before, { ...before, battingFirst: 102 }, typed, [])).toBe(false);
    // The stored match couldn't be read before: the figures may stand at the wrong team.
    expect(isOvertaken(undefined, before, typed, touched)).toBe(true);
    expect(isOvertaken(undefined, undefined, typed, touched)).toBe(false);
  });

  it('tells what the balls come to beside other figures', () => {
    const counted = { t1_1total: 151, t1_1wickets: 6, t1_1balls: 52 };
    // Texts are compared: 7.10 and 8.4 are both 52 balls, yet the counted score is shown.
    expect(countedBeside(SUMMARY, 't1_1', 6, counted)).toBe('151/6 (8.4)');
    expect(countedBeside({ ...SUMMARY, t1_1balls: '8.4' }, 't1_1', 6, counted)).toBeUndefined();
  });
});

it.each<[keyof WrittenScore, string, string | undefined]>([
  ['total', '0', undefined],
  ['total', '-5', 'Not below 0'],
  ['total', '1e3', 'Not a number'],
  ['wickets', '10', undefined],
  ['wickets', '15', 'At most 10'],
  ['balls', '20', undefined],
  ['balls', '19.6', undefined],
  ['balls', '20.1', 'At most 20'],
])('%s of %s: %s', (figure, text, fault) => {
  // The limits follow from 11 players and 20 overs: 19.6 is exactly 120 balls and passes, 20.1 is
  // 121.
  expect(faultOf(figure, text, summaryRules(MATCH, SUMMARY), 1)).toBe(fault);
});
