import { type Id, isTemporaryId } from './ids.ts';
import type { RoleCode } from './users';

/** The service names people by one of these two pairs of fields. */
interface PersonNames {
  firstName?: string;
  lastName?: string;
  fName?: string;
  lName?: string;
}

/** The full name. Some people have only one name. */
export function nameOf({ firstName, lastName, fName = firstName, lName = lastName }: PersonNames): string {
  return [fName, lName].filter(Boolean).join(' ');
}

/**
 * Whether the name contains the typed text. Accents, and blanks that a keyboard adds, don't matter, nor do apostrophes:
 * an iPhone writes "O’Brien". The same holds for invisible signs, which only some keyboards put between the letters of
 * Persian or Bengali names.
 */
export function isNamed(name: string, typed: string): boolean {
  return plain(name).includes(plain(typed));
}

const plain = (text: string) =>
  text
    .trim()
    .normalize('NFD')
    .replace(/[\p{M}\p{Cf}'’]/gu, '')
    .toLowerCase();

/** Whether the name is in the list more than once. */
export function isShared(name: string, names: readonly string[]): boolean {
  return names.indexOf(name) !== names.lastIndexOf(name);
}

/**
 * For lists of players to choose from: their names by id, in which namesakes have their id too, "Ravi Patel (3102)". Who
 * was typed in has none yet. For a list, first make such names of it: `Object.fromEntries(list.map(…))`.
 */
export function toldApart(names: Readonly<Record<string, string>>): Record<string, string> {
  const seen = new Set<string>();
  const shared = new Set<string>();
  for (const name of Object.values(names).map(plain)) (seen.has(name) ? shared : seen).add(name);
  return Object.fromEntries(
    Object.entries(names).map(([id, name]) => [
      id,
      shared.has(plain(name)) && !isTemporaryId(id) ? `${name} (${id})` : name,
    ]),
  );
}

export interface PlayerInfoRecord {
  playerID: number;
  firstName: string;
  lastName: string;
  teamName: string;
  playingRole: string;
  battingStyle: string;
  bowlingStyle: string;
  /** Empty or absent when the player has no picture. */
  profilepic_file_path?: string;
  email?: string;
  contactNo?: string;
}

export interface SeriesBattingRecord {
  seriesType: string;
  matches: number;
  innings: number;
  runsScored: number;
  ballsFaced: number;
  highestScore: number;
  notOuts: number;
  fours: number;
  sixers: number;
  ducks: number;
  points: number;
  twentyFives: number;
  fifties: number;
  seventyFives: number;
  hundreds: number;
}

export interface SeriesBowlingRecord {
  seriesType: string;
  matches: number;
  innings: number;
  balls: number;
  runs: number;
  maidens: number;
  wickets: number;
  catches: number;
  fiveWickets: number;
  fourWickets: number;
  hattricks: number;
  noBalls: number;
  points: number;
  wides: number;
}

/** A player's profile and career, one row for each type of series. */
export interface PlayerDetailsRecord {
  player?: PlayerInfoRecord;
  playerBatting?: SeriesBattingRecord[];
  playerBowling?: SeriesBowlingRecord[];
}

export interface PlayerChartsRecord {
  runsChart?: { runs: number; matchDate: string }[];
  wicketsChart?: { wickets: number; matchDate: string }[];
  /** How often the player got out in each way. */
  battingDismissalChart?: Record<string, number>;
  bowlingDismissalChart?: Record<string, number>;
}

export interface PlayerClubRecord {
  clubId: number;
  name: string;
  logoURL: string;
  country: string;
  isAcademy: boolean;
}

/** A player as the pages of a match pass him on. */
export interface ListedPlayer {
  playerId: Id;
  playerName: string;
}

export const namesById = (players: readonly ListedPlayer[]): Record<string, string> =>
  Object.fromEntries(players.map(({ playerId, playerName }) => [playerId, playerName]));

/** A player of the club as its search lists them. */
export interface ClubPlayerRecord {
  playerID: number;
  firstName: string;
  lastName: string;
}

/** The names of these players by id; namesakes are told apart. */
export const namesOf = (players: readonly ClubPlayerRecord[]) =>
  toldApart(Object.fromEntries(players.map((player) => [player.playerID, nameOf(player)])));

/** Contains only the fields that the user has filled in. */
export interface PlayerSearchQueryRecord {
  firstName?: string;
  teamName?: string;
  playerID?: string;
  email?: string;
  /** "1" active, "3" inactive. */
  isActive?: '' | '1' | '3';
}

export interface FoundPlayerRecord extends ClubPlayerRecord {
  teamName: string;
  isActive?: number;
}

export interface PendingPlayerRecord extends ClubPlayerRecord {
  playingRole: string;
  email: string;
  profilepic_file_path: string;
}

export interface ProfileClaimRecord {
  playerId: number;
  playerName: string;
  profilepic_file_path: string;
}

export interface PlayerRegistrationRecord {
  playerId: 0;
  firstName: string;
  lastName: string;
  gender: 'M' | 'F';
  email: string;
  password: string;
  teamId?: number;
  series?: number;
  /** 05/31/1999 */
  dateOfBirth?: string;
  phoneNo?: string;
  isActive: '1';
}

type Flag = 0 | 1;

interface ProfileNotifications<On> {
  news: On;
  articles: On;
  scorecard: On;
  documents: On;
  comments: On;
  album: On;
  weeklySummary: On;
}

interface ProfilePlayer {
  firstName: string;
  lastName: string;
  gender: string;
  playingRole?: string;
  battingStyle?: string;
  bowlingStyle?: string;
  /** "1999-05-31" when it is read, "05/31/1999" when it is saved. */
  dateOfBirth?: string;
}

/** A player's profile as its editor reads it. */
export interface PlayerProfileRecord {
  User?: {
    userName: string;
    /** Sent back unchanged when the user types no new one; never shown. */
    password?: string;
    email: string;
    roles?: RoleCode[];
    /** 1: hidden from search engines. */
    playerProfileSearch: number;
  };
  Player?: ProfilePlayer;
  Notifications?: Partial<ProfileNotifications<Flag | boolean>>;
}

export interface ProfileUpdateRecord extends ProfilePlayer, ProfileNotifications<Flag> {
  playerID: number;
  userName: string;
  password?: string;
  email: string;
  /** One place for each of the roles 1 to 4: its code, or 0. */
  roles: number[];
  playerProfileSearch: Flag;
}

export interface CricketCountryRecord {
  id: number;
  name: string;
  imagePath: string;
}
