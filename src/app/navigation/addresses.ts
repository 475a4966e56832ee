import type { PageState } from './page-types';

/** "ScorecardMvpPage" stands at "/scorecard-mvp". */
export const pathOf = (page: string) => `/${words(page).join('-').toLowerCase()}`;

export const words = (page: string) => page.replace(/Page$/, '').split(/(?=[A-Z])/);

/** What the browser's history keeps of an open page, so that a reload opens it again. */
export const historyOf = (state: PageState) => ({ state, path: pathOf(state.page) });

/**
 * The ids in a link like "/scorecard-info?matchId=42". Only numbers are read, so that a link can't put texts into a
 * page.
 */
export function linkedIds(): object | undefined {
  const ids = [...new URLSearchParams(location.search)].filter(([name, id]) => name.endsWith('Id') && /^\d+$/.test(id));
  return ids.length ? Object.fromEntries(ids.map(([name, id]) => [name, Number(id)])) : undefined;
}
