import type { RoleCode, UserRecord } from '../src/app/records/users.ts';
import { ACADEMY, LEAGUE, PRACTICE_CLUB } from './league/clubs.ts';

/** `rolesMapping` codes. A role for club 0 holds in every club. */
export const ROLES = { leagueAdmin: 1, teamAdmin: 2, teamScorer: 3, leagueScorer: 4, globalAdmin: 99 } as const;

/** A user's account, as the app keeps it while he is signed in. */
export type User = Required<Omit<UserRecord, 'token' | 'curClubId' | 'leagueId' | 'img'>>;

export interface Person {
  role: string;
  /** For trying the app, so it is no secret. The data file holds only its hash. */
  password: string;
  user: User;
}

/** Who can sign in to the local league. The README and the start message quote this list. */
export const PEOPLE: Person[] = [
  person(1, 'asha', 'tea&cake#1+1', 'league admin', 'Asha', 'Merriweather', { roles: [ROLES.leagueAdmin] }),
  person(2, 'sol', 'maiden-over', 'scorer', 'Sol', 'Pennington', { roles: [ROLES.leagueScorer], practises: true }),
  person(3, 'uma', 'not-out', 'umpire', 'Uma', 'Fairbrook', {}),
  person(4, 'cal', 'heads-we-bat', 'captain', 'Cal', 'Thornbury', { roles: [ROLES.teamAdmin], playerId: 10101 }),
  person(5, 'pia', 'cover-drive', 'player', 'Pia', 'Lindqvist', { playerId: 10203 }),
  person(6, 'cody', 'nets-at-six', 'coach', 'Cody', 'Marchbank', { userType: 'coach', userTypeId: 501 }),
  person(7, 'ada', 'late-cut', 'academy player', 'Ada', 'Quill', { userType: 'player', userTypeId: 601 }),
  person(8, 'stan', 'tea-urn', 'academy staff', 'Stan', 'Hobday', { userType: 'staff', userTypeId: 701 }),
];

interface Details {
  roles?: RoleCode[];
  /** Has the same roles in the practice club. */
  practises?: boolean;
  playerId?: number;
  /** Set for the academy's people: what they are there, and under which id. */
  userType?: string;
  userTypeId?: number;
}

function person(
  userId: number,
  userName: string,
  password: string,
  role: string,
  fName: string,
  lName: string,
  { roles = [], practises, playerId = 0, userType = '', userTypeId = 0 }: Details,
): Person {
  const email = `${userName}@larkmoor.example`;
  const clubs = [LEAGUE, ...(practises ? [PRACTICE_CLUB] : []), ...(userType ? [ACADEMY] : [])];
  const rolesMapping = Object.fromEntries(clubs.map((club) => [club, roles]));
  const user = { userId, userName, fName, lName, email, playerId, userType, userTypeId, rolesMapping };
  return { role, password, user };
}
