/*
 * Opens the scorecard in a browser context of its own, unfolds the innings and turns the visible
 * tables back into `Scorecard` records. The page is read in one step inside the browser, and the
 * texts are converted to numbers afterwards in the test. `shownPart` cuts a scorecard from another
 * source down to the same fields, so that the two can be compared.
 */
import type { Browser } from '@playwright/test';
import { formulaOverToBalls } from '../../src/app/cricket/overs.ts';
import type { Scorecard } from './real-match.ts';

type Row = [name: string, ...figures: string[]];

/** Reads the scorecard of the match from a spectator's phone, innings by innings. `idOf` finds the players by name. */
export async function seenScorecards(
  browser: Browser,
  address: string,
  matchId: number,
  { ballsPerOver, idOf }: { ballsPerOver: number; idOf: (name: string) => number },
): Promise<Scorecard[]> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  // Any small document of the same origin will do here, because a page may only change the history
  // of its own origin. The state is stored without loading the app, and the reload then starts the
  // app with it on the scorecard.
  await page.goto(`${address}/favicon.svg`);
  await page.evaluate((matchId) => {
    const state = { page: 'ScorecardFullScorecardPage', params: { matchId } };
    history.replaceState({ id: '', state }, '', '/scorecard-full-scorecard');
  }, matchId);
  await page.reload();
  await page.locator('app-innings-head').first().waitFor();
  for (const head of await page.locator('app-innings-head button').all()) {
    if ((await head.getAttribute('aria-expanded')) === 'true') continue;
    await head.click();
    // A second tap would close it again.
    await head.and(page.locator('[aria-expanded="true"]')).waitFor();
  }
  const seen = await page.evaluate(() => {
    const text = (element: Element | null) => (element?.textContent || '').replace(/\s+/g, ' ').trim();
    const rows = (table: Element | undefined) =>
      [...(table?.querySelectorAll('tbody tr:not(.note)') ?? [])].map((row): Row => [
        text(row.querySelector('th')),
        ...[...row.querySelectorAll('td')].map(text),
      ]);
    return [...document.querySelectorAll('app-scorecard-full-scorecard-page section')].map((section) => {
      // The first table of a section is the batting and the second the bowling. If one is missing,
      // its rows are empty.
      const [batting, bowling] = section.querySelectorAll('table');
      return { score: text(section.querySelector('.score')), batting: rows(batting), bowling: rows(bowling) };
    });
  });
  await page.context().close();

  return seen.map(({ score, batting, bowling }) => {
    // "148/9 (19.4" gives total 148, wickets 9 and overs "19.4", which are 118 balls at six an
    // over. A score in another form makes this line throw.
    const [, total, wickets, overs] = /^(\d+)\/(\d+) \(([\d.]+)/.exec(score)!;
    return {
      total: Number(total),
      wickets: Number(wickets),
      balls: formulaOverToBalls(overs, ballsPerOver),
      batting: batting.map(([name, ...figures]) => {
        const [runs, balls, fours, sixes] = figures.map(Number) as [number, number, number, number];
        return { player: idOf(name), runs, balls, fours, sixes };
      }),
      bowling: bowling.map(([name, overs, ...figures]) => {
        // The overs stay text until they are converted, since the digit after the point counts
        // balls and not tenths.
        const [maidens, runs, wickets] = figures.map(Number) as [number, number, number];
        const balls = formulaOverToBalls(overs, ballsPerOver);
        return { player: idOf(name), balls, maidens, runs, wickets } as Scorecard['bowling'][number];
      }),
    };
  });
}

/** Leaves out what the tables of the scorecard don't show. */
export function shownPart({ batting, bowling, ...sum }: Scorecard): Scorecard {
  return {
    ...sum,
    batting: batting.map(({ player, runs, balls, fours, sixes }) => ({ player, runs, balls, fours, sixes })),
    bowling: bowling.map(
      ({ player, balls, maidens, runs, wickets }) =>
        ({ player, balls, maidens, runs, wickets }) as Scorecard['bowling'][number],
    ),
  };
}
