/**
 * Turns the short codes of series and matches into the labels that people read, and offers the
 * same two tables as lists of choices. Both lookups share one helper, which gives undefined for a
 * missing or unknown code.
 */
const SERIES_LABELS = {
  Twenty20: 'Twenty20 (16-25 overs)',
  'One Day': 'One Day (26-50 overs)',
  Ten10: 'Ten10 (2-15 overs)',
  Test: 'Test',
  Youth: 'Youth',
  Women: 'Women',
  '2X': '2X Innings (Beta)',
  '100b': '100 Ball (Beta)',
} as const;

export type SeriesType = keyof typeof SERIES_LABELS;

const MATCH_LABELS = {
  l: 'League',
  p: 'Practice',
  q: 'Quarter Final',
  s: 'Semi Final',
  sl: 'Super League',
  f: 'Final',
  e: 'Eliminator',
  ql: 'Qualifier',
  '3p': '3rd Position',
} as const;

/** For lists to choose from. */
export const SERIES_TYPES = choices(SERIES_LABELS);
export const MATCH_TYPES = choices(MATCH_LABELS);

/**
 * Anything but '100b', a missing type too, counts as six.
 */
export function ballsPerOver(seriesType: string | undefined): number {
  return seriesType === '100b' ? 5 : 6;
}

export function getSeriesType(code: string | undefined): string | undefined {
  return label(SERIES_LABELS, code);
}

export function getMatchType(code: string | undefined): string | undefined {
  return label(MATCH_LABELS, code);
}

/**
 * Only own keys count: otherwise "toString" would find what every object inherits.
 */
function label(labels: Readonly<Record<string, string>>, code = ''): string | undefined {
  return Object.hasOwn(labels, code) ? labels[code] : undefined;
}

function choices<Code extends string>(labels: Readonly<Record<Code, string>>) {
  return (Object.keys(labels) as Code[]).map((value) => ({ value, label: labels[value] }));
}
