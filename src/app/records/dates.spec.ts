/*
 * Checks the conversions of days and times between fields, service and people, with unreadable
 * texts among the cases.
 */
import { pickerTime, readableDay, serviceDate, serviceTime, typedTime } from './dates';

// Midnight and noon are the edges: hours 0 and 12 both leave 0 after `% 12` and are written as 12.
it.each([
  ['00:00', '12:00 am'],
  ['09:30', '9:30 am'],
  ['12:05', '12:05 pm'],
  ['13:05', '1:05 pm'],
  ['', ''],
])('writes the time %s as "%s", and reads it back', (picked, written) => {
  expect(serviceTime(picked)).toBe(written);
  expect(pickerTime(written)).toBe(picked);
});

it('writes a day as month, day and year, and no day as none', () => {
  expect([serviceDate('2019-05-01'), serviceDate('')]).toEqual(['05/01/2019', '']);
});

it.each(['24:00', '12:60', 'noon', '5'])('takes "%s" for no time', (text) => {
  expect(pickerTime(text)).toBe('');
});

// Month 13 has no name and the text with a weekday fits no pattern, so both come back unchanged,
// as does the empty text.
it('reads a day however it was written', () => {
  const days = ['2013-07-09', '07/09/2013', '7-9-2013', 'Sat 26 Dec 2026', '13/13/2013', ''];
  expect(days.map(readableDay)).toEqual(['9 Jul 2013', '9 Jul 2013', '9 Jul 2013', ...days.slice(3)]);
});

// A bare 7 has neither minutes nor a half of the day and is refused. 730 PM splits into 7 and 30
// because minutes need two digits.
it.each([
  ['19:30', '19:30'],
  ['19.30', '19:30'],
  ['1930', '19:30'],
  ['730 PM', '19:30'],
  ['7.30 p.m.', '19:30'],
  ['7 pm', '19:00'],
  ['12 am', '00:00'],
  ['12:05', '12:05'],
  ['7', ''],
  ['25:10', ''],
  ['half seven', ''],
])('"%s" is typed for "%s"', (text, time) => {
  expect(typedTime(text)).toBe(time);
});
