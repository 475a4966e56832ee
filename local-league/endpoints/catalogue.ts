import type { Endpoints } from '../http/call.ts';
import { ACADEMIES } from './academy.ts';
import { AVAILABILITY } from './availability.ts';
import { BALLS } from './balls.ts';
import { CLUB_INFO } from './clubs.ts';
import { FIXTURES } from './fixtures.ts';
import { MATCH_SETUP } from './match-setup.ts';
import { MATCH_SUMMARY } from './match-summary.ts';
import { MATCHES } from './matches.ts';
import { MEDIA } from './media.ts';
import { OTHER_SITES } from './other-sites.ts';
import { PLAYERS } from './players.ts';
import { PRACTICE } from './practice.ts';
import { REGISTRATION } from './registration.ts';
import { REPORTS } from './reports.ts';
import { REVISED_TARGETS } from './revised-targets.ts';
import { SEASONS } from './seasons.ts';
import { STATISTICS } from './statistics.ts';
import { TEAMS } from './teams.ts';
import { USERS } from './users.ts';

/** Everything the service answers. */
export const ENDPOINTS: Endpoints = {
  ...ACADEMIES,
  ...AVAILABILITY,
  ...BALLS,
  ...CLUB_INFO,
  ...FIXTURES,
  ...MATCH_SETUP,
  ...MATCH_SUMMARY,
  ...MATCHES,
  ...MEDIA,
  ...OTHER_SITES,
  ...PLAYERS,
  ...PRACTICE,
  ...REGISTRATION,
  ...REPORTS,
  ...REVISED_TARGETS,
  ...SEASONS,
  ...STATISTICS,
  ...TEAMS,
  ...USERS,
};
