/*
 * Opens the app's pages one after another and checks that a tap in the middle of each visible
 * control would reach that control. The page names are read from the source folder when the file
 * loads, so a new page is covered without being listed. They are split into groups, each a test
 * with a single login whose pages are opened in the same browser page. `forgetNewer` and
 * `tapsAstray` run inside the browser, so they can't use this file's variables and get what they
 * need as arguments. Faults are gathered by page name, so one run reports them for the whole
 * group.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { expect } from '../league.ts';
import { logIn, tap } from '../steps.ts';
import { test } from './web-view.ts';

const LEAD_ON = ['home-page', 'practice-scoring-page', 'scoring-page'];
/** All pages except dialogs, and pages that only open others. */
const PAGES = readdirSync('src/app/pages', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('-page.ts') && !readFileSync(`src/app/pages/${file}`, 'utf8').includes('answers<'))
  .map((file) => basename(file, '.ts'))
  .filter((name) => !LEAD_ON.includes(name))
  .sort();
/**
 * The size of a group: 40 pages, for example, would give tests of 19, 19 and 2.
 */
const AT_ONCE = 19;

const MATCH = {
  ...{ matchID: 170202, matchId: 170202, fixtureId: 70202, clubId: 8936, seriesType: 'Twenty20', overs: 20, balls: [] },
  ...{ teamOne: 102, teamOneName: 'Mill Lane', teamTwo: 107, teamTwoName: 'Windle Park' },
};

/** The parameters of all pages. A new page whose parameter is missing here fails with the error NG0950. */
const PARAMS = {
  ...{ matchId: 170202, teamId: 101, team: { teamId: 101 }, series: { leagueId: 702, name: 'Spring T20' } },
  ...{ playerId: 10101, clubId: 8936, newsId: 1, albumID: 1 },
  ...{ coachId: 501, programId: 1, batchId: 11, sessionData: { sessionId: 1 } },
  ...{ match: MATCH, matchIdDetails: MATCH, fixtureId: 70202, players: [], status: 'new', playerInfo: {} },
  ...{ teamInfo: { teamName: 'Mill Lane', teamDetails: [] } },
  ...{ schedule: { ...MATCH, playerId: 10101 }, data: 'Runs', videoUrl: '' },
  ...{ photos: [{ id: 1, path: '/scenes/pavilion.svg' }] },
};

for (let first = 0; first < PAGES.length; first += AT_ONCE) {
  const pages = PAGES.slice(first, first + AT_ONCE);
  test(`a tap reaches what it is meant for, and no script fails: ${pages[0]} and more`, async ({ page }) => {
    // An init script takes effect from the next navigation, so it is added before the login.
    await page.addInitScript(forgetNewer);
    let errors: string[] = [];
    page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
    await logIn(page, 'asha');
    await tap(page, 'Skip');

    const faults: Record<string, string[]> = {};
    for (const name of pages) {
      // The console listener reads this variable at each message, so a new array is enough to
      // count later errors towards the page about to open.
      errors = [];
      const astray = await page.evaluate(tapsAstray, [name, PARAMS] as const);
      if (astray.length || errors.length) faults[name] = [...astray, ...errors];
    }
    expect(faults).toEqual({});
  });
}

/** Removes functions that the oldest supported iPhones don't have. */
function forgetNewer() {
  const newer = [
    [URL, 'canParse'],
    [Promise, 'withResolvers'],
    [Object, 'groupBy'],
    [AbortSignal, 'any'],
    [HTMLElement.prototype, 'showPopover'],
  ] as const;
  // `Reflect.deleteProperty` doesn't throw where the engine lacks the function already.
  for (const [owner, name] of newer) Reflect.deleteProperty(owner, name);
}

/** Opens the page as the browser's "forward" does, and lists the controls that are covered by something else. */
async function tapsAstray([name, params]: readonly [string, object]): Promise<string[]> {
  // A notice left by the page before would cover the controls of this one.
  for (const notice of document.querySelectorAll('ion-alert, ion-loading')) notice.remove();
  // Turns `player-details-page` into `PlayerDetailsPage`.
  const page = name.replace(/(?:^|-)(.)/g, (_, letter: string) => letter.toUpperCase());
  dispatchEvent(new PopStateEvent('popstate', { state: { id: name, state: { page, params } } }));
  let shown: Element | undefined;
  // Looks once per frame for at most five seconds. If loading hasn't ended by then, the page is
  // checked as it stands.
  for (const start = performance.now(); performance.now() - start < 5000;) {
    await new Promise(requestAnimationFrame);
    // Earlier pages may still be in the document, so the last one that isn't hidden counts.
    shown = [...document.querySelectorAll(`app-${name}`)].findLast((one) => !one.closest('.ion-page-invisible'));
    if (shown && !document.querySelector('.tap-shield, [aria-label="Loading"]:not([inert] *)')) break;
  }
  if (!shown) return ['The page does not open.'];

  const CONTROLS = ':is(button, a[href], input, select, textarea):not([inert] *)';
  const TYPED = 'select, textarea, input:not([type=checkbox], [type=radio], [type=file])';
  const nameOf = (element?: Element | null) => element?.getAttribute('aria-label') ?? element?.textContent.trim();
  return [...shown.querySelectorAll(CONTROLS)].flatMap((control) => {
    const { pointerEvents, fontSize } = getComputedStyle(control);
    if (!control.checkVisibility({ visibilityProperty: true }) || pointerEvents === 'none') return [];
    // Safari on iPhones zooms in when a field with letters under 16 pixels gets the focus.
    if (control.matches(TYPED) && parseFloat(fontSize) < 16) return [`"${nameOf(control)}" has letters of ${fontSize}`];
    // `elementFromPoint` finds nothing outside the viewport, and a smooth scroll would still be
    // moving when the boxes are measured.
    control.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' });
    // A link that goes over two lines has two boxes, and nothing of it between them.
    const { x, y, width, height } = control.getClientRects()[0]!;
    const hit = document.elementFromPoint(x + width / 2, y + height / 2);
    // The hit may be an icon inside the button, or a label, which passes the tap on to its own
    // control.
    const reached = hit?.closest(CONTROLS) ?? hit?.closest('label')?.control;
    if (reached === control || hit?.closest('ion-alert, ion-loading, ion-toast')) return [];
    return [`"${nameOf(control)}" lies under "${nameOf(reached ?? hit)}"`];
  });
}
