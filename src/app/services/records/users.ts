/**
 * Holds a user's identity, session token and roles; any field may be absent.
 */
export interface UserRecord {
  userId?: number;
  userName?: string;
  token?: string;
  email?: string;
  fName?: string;
  lName?: string;
  playerId?: number;
  userType?: string;
  userTypeId?: number;
  rolesMapping?: Record<string, number[]>;
  curClubId?: number;
  leagueId?: number;
  img?: string;
}
