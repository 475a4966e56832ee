import { computed, inject, InjectionToken, untracked } from '@angular/core';
import { Store } from '../device/store';
import { Messages } from '../navigation/messages';
import { failed } from '../records/given';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';
import { LiveScores } from '../state/live-scores';
import { type QueryKeys, request, withQuery } from './request';

/** The league's own API. Addresses end in "<name>.do"; the app's version is the first key. */
export const leagueApi = {
  get: (name: string, keys: QueryKeys) => request(leagueAddress(name, keys)),

  post: (name: string, keys: QueryKeys, body: unknown = '', patience?: number) =>
    request(leagueAddress(name, keys), { method: 'POST', body: text(body), patience }),
};

const leagueAddress = (name: string, keys: QueryKeys) =>
  withQuery(`${SETTINGS.baseUrl}/${name}.do`, { v: SETTINGS.apiVersion, ...keys });

/** The sport API, which gets the app's version in headers. */
export const sportApi = {
  get: (path: string, keys?: QueryKeys, { isRaw }: { isRaw?: boolean } = {}) =>
    request(sportAddress(path, keys), { headers: sportHeaders(), isRaw }),

  post: (path: string, keys: QueryKeys, body: unknown = '', type?: Record<string, string>, patience?: number) =>
    request(sportAddress(path, keys), { method: 'POST', headers: sportHeaders(type), body: text(body), patience }),

  /** Sends a file as a form, without the app's headers. */
  upload: (path: string, keys: QueryKeys, file: File) => {
    const body = new FormData();
    body.append('file', file);
    return request(sportAddress(path, keys), { method: 'POST', body });
  },
};

const sportAddress = (path: string, keys?: QueryKeys) => withQuery(SETTINGS.sportApiUrl + path, keys);

export const sportHeaders = (type: Record<string, string> = { 'Content-Type': 'application/json' }) => ({
  ...type,
  consumerKey: SETTINGS.consumerKey,
  ApiKey: SETTINGS.apiKey,
  AppVersion: SETTINGS.apiVersion,
});

/** A text is sent as it is, anything else as JSON. */
const text = (body: unknown) => (typeof body === 'string' ? body : JSON.stringify(body));

/**
 * The team whose matches and players the lists show, if one is chosen. Pages with tabs can provide a team of their own.
 */
export const LISTED_TEAM = new InjectionToken<() => number | undefined>('the team that lists are narrowed to', {
  providedIn: 'root',
  factory: () => {
    const { selectedTeamId } = inject(GlobalProvider);
    return computed(() => selectedTeamId() || undefined);
  },
});

/**
 * The keys that requests share. They are read when a request is sent. A list loads again when the club or team changes,
 * but not when the session is renewed.
 */
export function sharedKeys() {
  const global = inject(GlobalProvider);
  const messages = inject(Messages);
  const scores = inject(LiveScores);
  const store = inject(Store);
  const teamId = inject(LISTED_TEAM);
  const club = () => ({ clubId: global.curClubId() });
  const newName = () => `phone-${Date.now()}-${Math.random().toString(36).slice(2)}`;
  const phoneName = () => store.update<string>('phone', (name) => name ?? newName()).catch(() => undefined);
  return {
    club,
    /** Like `club()`, for requests about results and captains: these load again when somebody has corrected one. */
    results: () => {
      global.corrections();
      return club();
    },
    corrected: () => global.corrections.update((count) => count + 1),
    /** The club that the signed-in user plays for. */
    playerClub: () => ({ clubId: global.playerClubId() }),
    team: () => (teamId() ? { teamId: teamId() } : {}),
    user: () => ({ userId: untracked(global.userID) }),
    /**
     * The address for push messages. A device without one gets a name, so that its settings are kept apart from others.
     */
    device: async () => ({ deviceToken: untracked(global.mobileNotificationToken) ?? (await phoneName()) }),
    /** For requests whose reply has the scores of matches. */
    scored: scores.note.bind(scores),
    /** The sport API has three names for the token. */
    token: (key: 'X-Auth-Token' | 'auth_token' | 'token' = 'X-Auth-Token') => ({ [key]: untracked(global.authToken) }),

    /**
     * For requests that tell the user of a failure, unless the service has refused with a reason. When a page repeats a
     * request by itself, its `Load` tells instead: that is silent without a network.
     */
    telling:
      (message: string) =>
      <Reply>(reply: Reply) => {
        if (failed(reply) && !reply.reason) messages.showError('Oops!!!', message);
        return reply;
      },
  };
}

export type SharedKeys = ReturnType<typeof sharedKeys>;
