/** Today's date in the user's time zone, as a date field has it. */
export function today(): string {
  const now = new Date();
  return [now.getFullYear(), now.getMonth() + 1, now.getDate()].map((part) => `${part}`.padStart(2, '0')).join('-');
}

/** "2019-05-01" of a date field becomes "05/01/2019". */
export function serviceDate(day: string): string {
  const [year, month, date] = day.split('-');
  return date ? `${month}/${date}/${year}` : '';
}

/** "13:05" of a time field becomes "1:05 pm". */
export function serviceTime(time: string): string {
  const [hour, minutes] = time.split(':');
  return minutes ? `${Number(hour) % 12 || 12}:${minutes} ${Number(hour) < 12 ? 'am' : 'pm'}` : '';
}

/** "1:05 pm" of the service becomes "13:05" for a time field. */
export function pickerTime(time = ''): string {
  const [, hour, minutes, half] = /^([01]?\d|2[0-3]):([0-5]\d)\s*(am|pm)?$/i.exec(time.trim()) ?? [];
  if (!hour) return '';
  const hours = half ? (Number(hour) % 12) + (half.toLowerCase() === 'pm' ? 12 : 0) : Number(hour);
  return `${String(hours).padStart(2, '0')}:${minutes}`;
}

/** Reads a time that somebody typed: "19.30", "1930" and "7:30 pm" become "19:30", "7 pm" becomes "19:00". */
export function typedTime(text: string): string {
  const [, hour = '', minutes, half = ''] =
    /^(\d\d?)[:. ]?(\d\d)?\s*([ap]m?)?$/i.exec(text.trim().replaceAll('.m.', 'm')) ?? [];
  return minutes || half ? pickerTime(`${hour}:${minutes ?? '00'} ${half && `${half[0]}m`}`) : '';
}

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

/**
 * A day for people, like "9 Jul 2013", from any form that the service uses: "2013-07-09", "07/09/2013" or "07-09-2013".
 * Other texts stay as they are.
 */
export function readableDay(day = ''): string {
  const [, year, month, date] = /^(\d{4})-(\d\d?)-(\d\d?)/.exec(day) ?? [];
  const [, month2, date2, year2] = /^(\d\d?)[/-](\d\d?)[/-](\d{4})/.exec(day) ?? [];
  const name = MONTHS[Number(month ?? month2) - 1];
  return name ? `${Number(date ?? date2)} ${name} ${year ?? year2}` : day;
}

/** The time of a moment, like "5:30 pm", in every language of the phone. */
export const readableTime = (moment: number) => serviceTime(new Date(moment).toTimeString().slice(0, 5));

/** The present moment, like "9 Jul 2013, 5:30 pm". */
export const readableNow = () => `${readableDay(today())}, ${readableTime(Date.now())}`;

/** "5:30 pm - 7:00 pm"; an unknown time is left out. */
export const period = (from = '', to = '') => `${from}\u00a0- ${to}`;

/** The last day that date fields offer for the future: nobody plans more than three years ahead. */
export const latestDay = () => `${new Date().getFullYear() + 3}-12-31`;
