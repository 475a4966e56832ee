import type { Id } from './ids';

export interface TeamRecord {
  teamId: number;
  teamName: string;
  logoFilePath: string;
  captain?: string;
  viceCaptain?: string;
  captainName?: string;
  viceCaptainName?: string;
  /** Teams with the same key are in the same group of their series. */
  group: string;
  groupName?: string;
}

export interface TeamPlayerRecord {
  playerId: number;
  firstName: string;
  lastName: string;
  playingRole: string;
  profilepicFilePath: string;
}

/** What the team form sends; `teamID` 0 makes a new team. */
export interface TeamFormResult {
  teamID: number;
  teamName: string;
  /** Empty while the club has no series. */
  leagueId: Id;
}

/** A player typed in by hand. */
export interface NewTeamPlayerRecord {
  /** The time of entry, used as a temporary id. */
  tempId: number;
  fName: string;
  lName: string;
  email: string;
}

export interface TeamPlayersSaveRecord {
  teamId: number;
  clubId: number;
  leagueId: number;
  playerIds: number[];
  newPlayers: NewTeamPlayerRecord[];
}

/** The players whom an admin has chosen for a team. */
export type TeamPlayersResult = Pick<TeamPlayersSaveRecord, 'playerIds' | 'newPlayers'>;

export interface GroundRecord {
  groundId: number;
  name: string;
}
