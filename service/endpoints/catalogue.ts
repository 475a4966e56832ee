import type { Endpoints } from '../http/call.ts';
import { CLUBS_LEAGUE, CLUBS_SPORT } from './clubs.ts';
import { FIXTURES } from './fixtures.ts';
import { MATCHES } from './matches.ts';
import { MEDIA } from './media.ts';
import { PLAYERS } from './players.ts';
import { SEASONS_LEAGUE, SEASONS_SPORT } from './seasons.ts';
import { USERS_LEAGUE, USERS_SPORT } from './users.ts';

/** `<league root>/<name>.do` */
export const LEAGUE_API: Endpoints = {
  ...CLUBS_LEAGUE,
  ...FIXTURES,
  ...MATCHES,
  ...PLAYERS,
  ...SEASONS_LEAGUE,
  ...USERS_LEAGUE,
};

/** `<sport root><name>` */
export const SPORT_API: Endpoints = { ...CLUBS_SPORT, ...MEDIA, ...SEASONS_SPORT, ...USERS_SPORT };
