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
  f: 'Final',
  s: 'Semi Final',
  q: 'Quarter Final',
  e: 'Eliminator',
  l: 'League',
  p: 'Practice',
  ql: 'Qualifier',
  sl: 'Super League',
  '3p': '3rd Position',
} as const;

export function ballsPerOver(seriesType: string | undefined): number {
  return seriesType === '100b' ? 5 : 6;
}

export function getSeriesType(code: string | undefined): string | undefined {
  return label(SERIES_LABELS, code);
}

export function getMatchType(code: string | undefined): string | undefined {
  return label(MATCH_LABELS, code);
}

function label(labels: Readonly<Record<string, string>>, code = ''): string | undefined {
  return Object.hasOwn(labels, code) ? labels[code] : undefined;
}
