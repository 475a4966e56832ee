/*
 * Follows a report from the stored record to the form's answers and back, and merges the answers
 * of two umpires. Answers are read first, then changed as a user would, then written or merged.
 * `sent` compares what is left after JSON, which drops undefined fields, so an unanswered field
 * shows as a missing key.
 */
import type { UmpireMatchReportRecord } from '../../../records/reports';
import { readAnswers, rescued, writeAnswers } from './umpire-answers';

/** The report, as it is sent. */
const sent = (...given: Parameters<typeof writeAnswers>) =>
  JSON.parse(JSON.stringify(writeAnswers(...given))) as object;
const empty = (count: number) => Array.from({ length: count }, () => ({}));
/**
 * Unlike an empty time, an incident that isn't ticked is written as an empty string, so its key
 * survives JSON.
 */
const unticked = (count: number) => Array.from({ length: count }, () => ({ incidentType: '' }));

test('a first report holds what was answered and nothing else, in its place', () => {
  const answers = readAnswers({ division: 'Spring T20' });
  answers.asses = '3';
  answers.innings1 = { values1: '12:15', values2: '14:05' };
  answers.interrupt2[0]!.values1 = '00:30';
  // An allowance is held as plain text and goes out as typed, while the 00:30 above becomes 12:30
  // AM.
  answers.Allowances1[0]!.values1 = '5:00 PM';
  // The code comes from the place in the list: index 3 is sent as '4'.
  answers.incidents[3] = { ...answers.incidents[3]!, incidentType: true, name: 'J. Pell', time: '23:59' };
  expect(sent(answers)).toEqual({
    asses: '3',
    innings1: { values1: '12:15 PM', values2: '2:05 PM' },
    innings2: {},
    interval1: empty(3),
    interval2: empty(3),
    Allowances1: [{ values1: '5:00 PM' }, ...empty(5)],
    Allowances2: empty(6),
    interrupt1: empty(6),
    interrupt2: [{ values1: '12:30 AM' }, ...empty(5)],
    incidents: [...unticked(3), { incidentType: '4', name: 'J. Pell', time: '11:59 PM' }, ...unticked(6)],
  });
});

test('what nobody touched goes back as it came, but for times that are none', () => {
  const stored = {
    asses: 3,
    otherMatters: null,
    groundCondition: 'Damp',
    innings1: { values1: '12:05 AM', values2: 'soon' },
    interval1: [{ values1: null, values2: '' }],
    Allowances1: null,
    // The second incident has the code of another one.
    incidents: [
      { incidentType: 1, over: 12, name: null },
      { incidentType: '1', desc: 'Late' },
    ],
  } as unknown as UmpireMatchReportRecord;
  const answers = readAnswers(stored);
  // The second place accepts only code 2, so the stored '1' reads as not ticked there.
  expect(answers.incidents.map(({ incidentType }) => incidentType).slice(0, 3)).toEqual([true, false, false]);
  answers.groundCondition = '';
  expect(sent(answers, stored)).toMatchObject({
    asses: 3,
    otherMatters: null,
    groundCondition: '',
    innings1: { values1: '12:05 AM' },
    interval1: empty(3),
    Allowances1: empty(6),
    incidents: [{ incidentType: '1', over: 12, name: null }, { incidentType: '', desc: 'Late' }, ...unticked(8)],
  });
  // `toMatchObject` tolerates extra keys, so the dropped 'soon' needs its own check.
  expect(writeAnswers(answers, stored).innings1.values2).toBeUndefined();
});

test('when two umpires save in the same moment, both keep their answers', () => {
  const before = readAnswers({ groundCondition: 'Dry', otherMatters: 'None' });
  const own = { ...before, groundCondition: 'Damp', otherMatters: 'A dog' };
  const theirs = { ...before, asses: '3', otherMatters: 'Two dogs' };
  // Both changed `otherMatters`, so the stored 'Two dogs' wins; `groundCondition` is still 'Dry'
  // there and takes 'Damp'.
  expect(rescued(own, before, theirs)).toEqual({ ...theirs, groundCondition: 'Damp' });
  expect(rescued(own, before, { ...own, asses: '3' })).toBeUndefined();
});
