import { pickerTime, serviceTime } from '../../../records/dates';
import type { UmpireMatchReportAnswers, UmpireMatchReportRecord } from '../../../records/reports';

/** How the form holds one kind of answer, and how it is sent when `stored` was the value before. */
interface Kind<Held> {
  read(stored: unknown): Held;
  write(held: Held, stored: unknown): unknown;
}

/** A text that the user hasn't changed is sent as it came: missing, null or a number. */
const text: Kind<string> = {
  read: (stored) => String((stored as string | number | null | undefined) ?? ''),
  write: (held, stored) => (held === text.read(stored) ? stored : held),
};

const time: Kind<string> = {
  read: (stored) => pickerTime(text.read(stored)),
  write: (held) => serviceTime(held).toUpperCase() || undefined,
};

/** True when the incident is reported. The service gets its code, or nothing. The details are kept in both cases. */
const tick = (code: number): Kind<boolean> => ({
  read: (stored) => Number(stored) === code,
  write: (held) => (held ? `${code}` : ''),
});

const times = <Part>(count: number, part: (number: number) => Part) =>
  Array.from({ length: count }, (_, i) => part(i + 1));
const slot = () => ({ values1: time, values2: time });
const allowance = () => ({ values1: text });
const incident = (code: number) => ({
  incidentType: tick(code),
  name: text,
  team: text,
  time,
  over: text,
  offence: text,
  desc: text,
});

/** All fields of the report, in the order in which they are sent. */
const REPORT = {
  asses: text,
  asses1: text,
  asses2: text,
  asses3: text,
  asses4: text,
  asses5: text,
  asses6: text,
  asses7: text,
  otherMatters: text,
  groundCondition: text,
  innings1: slot(),
  innings2: slot(),
  interval1: times(3, slot),
  interval2: times(3, slot),
  Allowances1: times(6, allowance),
  Allowances2: times(6, allowance),
  interrupt1: times(6, slot),
  interrupt2: times(6, slot),
  incidents: times(10, incident),
};

type Held<Part> = Part extends Kind<infer Value> ? Value : { [Key in keyof Part]: Held<Part[Key]> };

/** The report in the form's own types: times as time fields have them, ticks as true or false. */
export type UmpireAnswers = Held<typeof REPORT>;

export const readAnswers = (stored?: UmpireMatchReportRecord) =>
  walk(REPORT, [stored], (kind, was) => kind.read(was)) as UmpireAnswers;

export const writeAnswers = (answers: UmpireAnswers, stored?: UmpireMatchReportRecord) =>
  walk(REPORT, [answers, stored], (kind, held, was) => kind.write(held, was)) as UmpireMatchReportAnswers;

/**
 * For a report that somebody else has replaced in the moment in which this umpire has saved his own: the stored report,
 * with the answers of this umpire that are missing there. Undefined when none is missing.
 *
 * @param before the report that both have begun with. What the other one has changed since then stays.
 */
export function rescued(sent: UmpireAnswers, before: UmpireAnswers, stored: UmpireAnswers): UmpireAnswers | undefined {
  const report = walk(REPORT, [sent, before, stored], (_kind, own, was, is) => (is === was ? own : is));
  return JSON.stringify(report) === JSON.stringify(stored) ? undefined : (report as UmpireAnswers);
}

type Take = (kind: Kind<unknown>, ...values: unknown[]) => unknown;

/**
 * Goes through the parts of the report, and at the same time through records of the same shape. These may lack parts.
 */
function walk(part: object, records: unknown[], take: Take): unknown {
  if ('read' in part) return take(part as Kind<unknown>, ...records);
  const entries = Object.entries(part).map(([key, inner]: [string, object]) => {
    const values = records.map((record) => (record as Record<string, unknown> | null | undefined)?.[key]);
    return [key, walk(inner, values, take)] as const;
  });
  return Array.isArray(part) ? entries.map(([, value]) => value) : Object.fromEntries(entries);
}
