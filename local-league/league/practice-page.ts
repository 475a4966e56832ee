/*
 * Renders one practice session as an HTML page, or gives undefined for an unknown id. The heading
 * and date come from the session record, the rows from figures worked out anew from the stored
 * balls.
 */
import type { Store } from '../store.ts';
import { escapeMarkup } from './dismissals.ts';
import type { League } from './league.ts';
import { practiceBalls, practiceFigures, type PracticeSession, sessionRecord } from './practice.ts';
import { webPage } from './web-page.ts';

/** The web page behind the link of a practice session: who batted, and with which figures. */
export function practicePage({ roster }: League, store: Store, sessionId: number): string | undefined {
  const session = store.collection<PracticeSession>('practice session').get(sessionId);
  if (!session) return undefined;
  const { programName, createTime } = sessionRecord(session, roster);
  const { batting } = practiceFigures(practiceBalls(store, sessionId).all(), roster);
  // The keys are numeric player ids, so the rows come in ascending order of id, not in batting
  // order.
  const rows = Object.values(batting).map(
    ({ name, runs, balls }) => `<li><b>${escapeMarkup(name)}</b><span>${runs} (${balls})</span></li>`,
  );
  return webPage(
    escapeMarkup(programName || 'Practice'),
    `${createTime}
<ul>${rows.join('')}</ul>
<a href="/">Open the league’s app</a>`,
  );
}
