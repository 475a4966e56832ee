import type { PageName, PageState } from './page-types';

/** "ScorecardMvpPage" stands at "/scorecard-mvp". */
export const pathOf = (page: string) => `/${words(page).join('-').toLowerCase()}`;

export const words = (page: string) => page.replace(/Page$/, '').split(/(?=[A-Z])/);

/** Pages that open with a record, of which a link has only the id: the parameter, and the record's field. */
const RECORDS: Partial<Record<PageName, [param: string, id: string]>> = {
  ScorecardInfoPage: ['match', 'matchID'],
  SeriesInfoPage: ['series', 'leagueId'],
  TeamInformationPage: ['team', 'teamId'],
};
const NONE = ['', ''] as const;

/**
 * What the browser's history keeps of an open page, so that a reload opens it again. Its address also has the ids, with
 * their club: people copy it, and others open the same page with it.
 */
export function historyOf(state: PageState, clubId?: number) {
  const [param, id] = RECORDS[state.page] ?? NONE;
  const params: Record<string, unknown> = { clubId, ...state.params };
  const record = params[param] as Record<string, unknown> | undefined;
  const ids = idsIn(Object.entries({ ...params, [id]: record?.[id] }));
  const query = ids.some(([name]) => name !== 'clubId') ? `?${ids.map((pair) => pair.join('=')).join('&')}` : '';
  return { state, path: pathOf(state.page) + query };
}

/**
 * The ids in a link like "/scorecard-info?matchId=42". Only numbers are read, so that a link can't put texts into a
 * page.
 */
export function linkedIds(page: PageName): object | undefined {
  const [param, id] = RECORDS[page] ?? NONE;
  const ids = Object.fromEntries(idsIn([...new URLSearchParams(location.search)]));
  if (ids[id]) return { ...ids, [param]: { [id]: ids[id] } };
  return Object.keys(ids).length ? ids : undefined;
}

/** The club that a link names. After a reload it is undefined: then the club that was on screen counts. */
export const linkedClub = () =>
  history.state ? undefined : Number(new URLSearchParams(location.search).get('clubId')) || undefined;

const idsIn = (fields: [name: string, value: unknown][]) =>
  fields
    .filter(([name, value]) => /I[dD]$/.test(name) && /^\d+$/.test(String(value)))
    .map(([name, value]) => [name, Number(value)] as const);
