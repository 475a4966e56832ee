/*
 * Answers a path and its query with the HTML of a page, or with undefined when no page has that
 * path. Scorecards are handed on to the practice or match page, which look into the league; the
 * other pages wrap fixed words in webPage and need neither league nor store.
 */
import type { Store } from '../store.ts';
import type { League } from './league.ts';
import { matchPage } from './match-page.ts';
import { practicePage } from './practice-page.ts';
import { webPage } from './web-page.ts';

const joining = (whom: string, firstPlan: string) => `
<p>Every ${whom} begins with the ${firstPlan}, and can change at any time.</p>
<a href="/register">Register your ${whom}</a>
<a href="/pricing-management">Plans and prices</a>
<p>Only a few friends and a bat? A practice league is there at once.</p>
<a href="/register-practice">Register a practice league</a>`;

/** The pages of the league's web site that the app links to, by path. */
export function sitePage(
  { league, store }: { league: League; store: Store },
  path: string,
  query: URLSearchParams,
): string | undefined {
  switch (path) {
    case '/viewScorecard.do':
      // A sessionId wins over a matchId. Without either, Number(null) asks for match 0.
      return query.has('sessionId')
        ? practicePage(league, store, Number(query.get('sessionId')))
        : matchPage(league, Number(query.get('matchId')));
    case '/pricing.do':
      // Nothing but the exact text "true" leads to the academy's page; "academy=1" shows the one
      // for leagues.
      return query.get('academy') === 'true'
        ? webPage('Bring your academy', joining('academy', 'Essentials plan'))
        : webPage('Bring your league', joining('league', 'Basic plan, which costs nothing'));
    case '/terms.do':
      // The title is markup too, hence the written-out ampersand.
      return webPage(
        'Terms &amp; Conditions',
        `<p>What your scorers, captains and umpires enter belongs to your league. You can take it with you when you go.</p>
<p>Who registers a league answers for what is published there, and names somebody who can be reached.</p>
<p>Paid plans run from month to month. You can end yours on any day; it lasts until the month is over.</p>`,
      );
    case '/privacy.do':
      return webPage(
        'Privacy Policy',
        `<p>We keep what you tell us about yourself to run your league, and give it to nobody else.</p>
<p>Names and figures in scorecards are public. The e-mail address and phone number of a player are seen only by himself and by those who run his league or academy.</p>
<p>Ask your league admin to have your player page taken down; scorecards keep the name.</p>`,
      );
  }
  return undefined;
}
