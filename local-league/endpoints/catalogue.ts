import type { Endpoints } from '../http/call.ts';
import { ACADEMIES } from './academy.ts';
import { AVAILABILITY } from './availability.ts';
import { CLUB_INFO } from './clubs.ts';
import { FIXTURES } from './fixtures.ts';
import { MATCHES } from './matches.ts';
import { MEDIA } from './media.ts';
import { OTHER_SITES } from './other-sites.ts';
import { PLAYERS } from './players.ts';
import { PRACTICE } from './practice.ts';
import { REGISTRATION } from './registration.ts';
import { REPORTS } from './reports.ts';
import { SCORING } from './scoring.ts';
import { SEASONS } from './seasons.ts';
import { STATISTICS } from './statistics.ts';
import { TEAMS } from './teams.ts';
import { USERS } from './users.ts';

/** Everything the service answers. */
export const ENDPOINTS: Endpoints = {
  ...ACADEMIES,
  ...AVAILABILITY,
  ...CLUB_INFO,
  ...FIXTURES,
  ...MATCHES,
  ...MEDIA,
  ...OTHER_SITES,
  ...PLAYERS,
  ...PRACTICE,
  ...REGISTRATION,
  ...REPORTS,
  ...SCORING,
  ...SEASONS,
  ...STATISTICS,
  ...TEAMS,
  ...USERS,
};
