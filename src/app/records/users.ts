import type { Id } from './ids';

/**
 * The numbers in `rolesMapping`: league admin, team admin, team scorer, league scorer of the key's club.
 * 99 is a global admin and stands only under the key "0".
 */
export type RoleCode = 1 | 2 | 3 | 4 | 99;

/** The signed-in user: the reply to the login, stored whole under "user". Empty while nobody is signed in. */
export interface UserRecord {
  userId?: number;
  userName?: string;
  token?: string;
  email?: string;
  fName?: string;
  lName?: string;
  /** 0 for a user who is no player of the league. */
  playerId?: number;
  /** "player", "coach" or "staff" of an academy; empty for league users. */
  userType?: string;
  /** The id of that person in the academy's own records. */
  userTypeId?: number;
  /** Roles by club id. */
  rolesMapping?: Record<string, RoleCode[]>;

  /** Added by the app: the club and series last looked at, and the address of the user's picture. */
  curClubId?: number;
  leagueId?: number;
  img?: string;
}

/** Whether the user gives an academy's lessons. */
export const teaches = ({ userType }: Pick<UserRecord, 'userType'>) => userType === 'coach' || userType === 'staff';

export interface ClubRecord {
  clubId: Id;
  name: string;
  country: string;
  /** A full address. */
  logoURL: string;
  isAcademy?: boolean;
  canScorerAddPlayer?: boolean;
  isPracticeClub?: boolean;
  clubStructureEnabled?: boolean;
  allowRegister?: boolean;
  /** Added by the app to the favourite and recent clubs that it keeps. */
  isFavorite?: boolean;
}

export interface UserSearchRecord {
  userID: number;
  fname: string;
  lname: string;
}

export interface PasswordChange {
  clubId: number;
  userId: number;
  userName: string;
  oldPwd: string;
  newPwd: string;
}
