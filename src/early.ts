/**
 * Runs while the app itself is still being loaded, and asks for what its first page shows: the league's series, and the
 * matches of the one with which it opens. The app's own requests then use these replies.
 */
import type { SeriesRecord } from './app/records/series';
import { isSet } from './app/cricket/flag';
import { keptChoice, seriesToOpen } from './app/services/chosen-series';
import { askEarly } from './app/services/early-replies';
import { type QueryKeys, withQuery } from './app/services/request';
import { SETTINGS } from './app/settings/settings';

const { isCustomApp, baseUrl, apiVersion, customAppClubId } = SETTINGS;

const ask = (name: string, keys?: QueryKeys, then?: (reply: string) => void) =>
  void askEarly(withQuery(`${baseUrl}/${name}.do`, { v: apiVersion, clubId: customAppClubId, ...keys }), {}, then);

if (isCustomApp && ['/', '/overview'].includes(location.pathname)) {
  ask('getSeries', {}, (reply) => {
    const listed = (JSON.parse(reply) as SeriesRecord[]).filter(({ hideSeries }) => !isSet(hideSeries));
    const league = seriesToOpen(keptChoice(customAppClubId), listed);
    if (!league) return;
    for (const name of ['getAllResults', 'getAllScheduleApi']) ask(name, { league, limit: 3 });
  });
}
