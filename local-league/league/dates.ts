const DAY = 24 * 60 * 60 * 1000;

/** "2027-04-09", in the time zone of the league. */
export function dayFromToday(days: number, now = new Date()): string {
  const noon = new Date(now.getFullYear(), now.getMonth(), now.getDate(), 12).getTime();
  return isoDay(new Date(noon + days * DAY));
}

export function isoDay(date: Date): string {
  const [month, day] = [date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0'));
  return `${date.getFullYear()}-${month}-${day}`;
}

export function mondayOf(day: string): string {
  const date = new Date(`${day}T12:00:00`);
  return dayFromToday(-((date.getDay() + 6) % 7), date);
}

/** From "4/9/2027", as the app sends days; unset for a day that doesn't exist. */
export function dayFrom(text: string): string | undefined {
  const [, month, day, year] = /^(\d\d?)\/(\d\d?)\/(\d{4})$/.exec(text) ?? [];
  const date = new Date(Number(year), Number(month) - 1, Number(day), 12);
  return date.getDate() === Number(day) && date.getMonth() === Number(month) - 1 ? isoDay(date) : undefined;
}

const LONG = new Intl.DateTimeFormat('en-GB', { weekday: 'short', day: 'numeric', month: 'short', year: 'numeric' });
const PLAIN = new Intl.DateTimeFormat('en-GB', { day: 'numeric', month: 'short', year: 'numeric' });

/** "Fri 9 Apr 2027" */
export function longDate(day: string): string {
  return format(day, LONG);
}

/** "9 Apr 2027" */
export function plainDate(day: string): string {
  return format(day, PLAIN);
}

function format(day: string, formatter: Intl.DateTimeFormat): string {
  return day && formatter.format(new Date(`${day}T12:00:00`)).replaceAll(',', '');
}

/** A moment rounded to five minutes, as fixtures have it: "2027-04-09" and "1:30 pm". */
export function dayAndTime(moment: number): { day: string; time: string } {
  const date = new Date(moment);
  const minutes = date.getHours() * 60 + date.getMinutes();
  return { day: isoDay(date), time: clockTime(minutes - (minutes % 5)) };
}

/** "1:30 pm" and 185 minutes are "4:35 pm". */
export function timeLater(time: string, minutes: number): string {
  const start = minutesOf(time);
  return start === undefined ? '' : clockTime(start + minutes);
}

/** Minutes since midnight: 810 for "1:30 pm". */
function minutesOf(time: string): number | undefined {
  const [, hour, minute, half] = /^(\d+):(\d+) (am|pm)$/.exec(time) ?? [];
  return hour ? ((Number(hour) % 12) + (half === 'pm' ? 12 : 0)) * 60 + Number(minute) : undefined;
}

/** Sorts by day and time; an entry without a time comes last on its day. */
export function byMoment(one: { day: string; time: string }, other: typeof one): number {
  const minutes = ({ time }: typeof one) => minutesOf(time) ?? 24 * 60;
  return one.day.localeCompare(other.day) || minutes(one) - minutes(other);
}

/** Today, or within three hours of now: around midnight a match may belong to the day before or after. */
export function isNear({ day, time }: { day: string; time: string }, now = new Date()): boolean {
  const minutes = minutesOf(time);
  const start = minutes === undefined ? NaN : new Date(`${day}T00:00:00`).getTime() + minutes * 60_000;
  return day === isoDay(now) || Math.abs(start - now.getTime()) <= 3 * 60 * 60_000;
}

function clockTime(minutes: number): string {
  const hours = Math.floor(minutes / 60) % 24;
  return `${hours % 12 || 12}:${String(minutes % 60).padStart(2, '0')} ${hours < 12 ? 'am' : 'pm'}`;
}

/** "just now", "3 minutes ago" */
export function timeSince(moment: number): string {
  const minutes = Math.floor((Date.now() - moment) / 60_000);
  if (minutes < 1) return 'just now';
  if (minutes < 60) return minutes === 1 ? '1 minute ago' : `${minutes} minutes ago`;
  const hours = Math.floor(minutes / 60);
  return hours === 1 ? '1 hour ago' : `${hours} hours ago`;
}
