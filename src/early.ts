/**
 * Runs while the app itself is still on its way, and asks for what its first page shows first: the league's series, and
 * the matches of the one that the home opens with. The app's own requests then take these replies.
 */
import type { SeriesRecord } from './app/records/series';
import { isSet } from './app/cricket/flag';
import { earlyReplies, fetchText } from './app/services/early-replies';
import { type QueryKeys, withQuery } from './app/services/request';
import { SETTINGS } from './app/settings/settings';

const { isCustomApp, baseUrl, apiVersion, customAppClubId } = SETTINGS;
/** Later the app asks anew. */
const FRESH = 30_000;

function ask(name: string, keys?: QueryKeys, then?: (reply: string) => void) {
  const address = withQuery(`${baseUrl}/${name}.do`, { v: apiVersion, clubId: customAppClubId, ...keys });
  const reply = async () => {
    const read = await fetchText(address, { signal: AbortSignal.timeout(FRESH) });
    // A reply that failed is not kept, or "Try again" would get it once more.
    if (!read.ok) return undefined;
    then?.(read.text);
    return read;
  };
  earlyReplies.set(
    address,
    reply().catch(() => undefined),
  );
}

if (isCustomApp && ['/', '/overview'].includes(location.pathname)) {
  ask('getSeries', {}, (reply) => {
    const league = (JSON.parse(reply) as SeriesRecord[]).find(({ hideSeries }) => !isSet(hideSeries))?.leagueId;
    if (!league) return;
    for (const name of ['getAllResults', 'getAllScheduleApi']) ask(name, { league, limit: 3 });
  });
  setTimeout(() => earlyReplies.clear(), FRESH);
}
