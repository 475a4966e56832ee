import { computed, inject, InjectionToken, untracked } from '@angular/core';
import { Store } from '../device/store';
import { Messages } from '../navigation/messages';
import type { LeagueStatusReply, SportApiReply } from '../records/replies';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';
import { type Empty, type QueryKeys, request, unlessPlainSuccess, withQuery } from './request';

/** The league's own API: "<name>.do", its keys after the app's version. */
export const leagueApi = {
  get: <Reply>(name: string, keys: QueryKeys) => request<Reply>(leagueAddress(name, keys)),

  post: <Reply>(name: string, keys: QueryKeys, body: unknown = '', patience?: number) =>
    request<Reply>(leagueAddress(name, keys), { method: 'POST', body: text(body), patience }),

  /** The usual change, for `Changes.make`. */
  write: (name: string, keys: QueryKeys, body?: unknown) =>
    leagueApi.post<LeagueStatusReply>(name, keys, body).change(unlessPlainSuccess()),
};

const leagueAddress = (name: string, keys: QueryKeys) =>
  withQuery(`${SETTINGS.baseUrl}/${name}.do`, { v: SETTINGS.apiVersion, ...keys });

/** The sport API knows the app by its headers. */
export const sportApi = {
  get: <Data>(path: string, keys?: QueryKeys, { isRaw }: { isRaw?: boolean } = {}) =>
    request<SportApiReply<Data>>(sportAddress(path, keys), { headers: sportHeaders(), isRaw }),

  post: <Data>(path: string, keys: QueryKeys, body: unknown = '', type?: Record<string, string>) =>
    request<SportApiReply<Data>>(sportAddress(path, keys), {
      method: 'POST',
      headers: sportHeaders(type),
      body: text(body),
    }),

  /** As nearly all of its requests end: in the reply, false for an empty one, "error" for none. */
  read: <Data>(path: string, keys?: QueryKeys) => sportApi.get<Data>(path, keys).reply('error'),

  write: <Data>(path: string, keys: QueryKeys, body?: unknown, type?: Record<string, string>) =>
    sportApi.post<Data>(path, keys, body, type).reply('error'),

  /** As a form, without the app's headers. */
  upload: <Data>(path: string, keys: QueryKeys, file: File) => {
    const body = new FormData();
    body.append('file', file);
    return request<SportApiReply<Data>>(sportAddress(path, keys), { method: 'POST', body }).reply('error');
  },
};

const sportAddress = (path: string, keys?: QueryKeys) => withQuery(SETTINGS.sportApiUrl + path, keys);

export const sportHeaders = (type: Record<string, string> = { 'Content-Type': 'application/json' }) => ({
  ...type,
  consumerKey: SETTINGS.consumerKey,
  ApiKey: SETTINGS.apiKey,
  AppVersion: SETTINGS.apiVersion,
});

/** A text is sent as it is. */
const text = (body: unknown) => (typeof body === 'string' ? body : JSON.stringify(body));

/** The team that lists are narrowed to, if any: on all pages the same, except in the tabs of a host that has its own. */
export const LISTED_TEAM = new InjectionToken<() => number | undefined>('the team that lists are narrowed to', {
  providedIn: 'root',
  factory: () => {
    const { selectedTeamId } = inject(GlobalProvider);
    return computed(() => selectedTeamId() || undefined);
  },
});

/**
 * What the catalogue's requests are made of besides: the keys that are read when a request leaves. A list follows its
 * club and its team; a renewed session is no new question.
 */
export function sharedKeys() {
  const global = inject(GlobalProvider);
  const messages = inject(Messages);
  const store = inject(Store);
  const teamId = inject(LISTED_TEAM);
  const club = () => ({ clubId: global.curClubId() });
  const newName = () => `phone-${Date.now()}-${Math.random().toString(36).slice(2)}`;
  const phoneName = () => store.update<string>('phone', (name) => name ?? newName()).catch(() => undefined);
  return {
    club,
    /** The club as well, for what tells of results and captains: it is asked for again when one of them has changed. */
    results: () => {
      global.corrections();
      return club();
    },
    corrected: () => global.corrections.update((count) => count + 1),
    /** The club that the signed-in user plays for. */
    playerClub: () => ({ clubId: global.playerClubId() }),
    team: () => (teamId() ? { teamId: teamId() } : {}),
    user: () => ({ userId: untracked(global.userID) }),
    /** Where push messages go. Without a token for them the phone has a name, so that its choices are its own. */
    device: async () => ({ deviceToken: untracked(global.mobileNotificationToken) ?? (await phoneName()) }),
    /** The sport API calls it differently here and there. */
    token: (key: 'X-Auth-Token' | 'auth_token' | 'token' = 'X-Auth-Token') => ({ [key]: untracked(global.authToken) }),

    /** Tells the user of a failure, then delivers `value` for it. */
    alert:
      <const Value = Empty>(message?: string, value = {} as Value) =>
      () => {
        messages.showError('Oops!!!', message);
        return value;
      },
  };
}

export type SharedKeys = ReturnType<typeof sharedKeys>;
