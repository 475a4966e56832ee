export interface TeamRecord {
  teamId: number;
  teamName: string;
  logoFilePath: string;
  captain: string;
  viceCaptain: string;
  captainName: string;
  viceCaptainName: string;
  /** Teams of one series that share a key stand in one group. */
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
  leagueId: number;
}

/** A player typed in by hand. */
export interface NewTeamPlayerRecord {
  /** The time of entry. */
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

export interface GroundRecord {
  groundId: number;
  name: string;
}
