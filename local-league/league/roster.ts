/*
 * Keeps the players and teams, starting from the built-in lists, and answers who plays where.
 * Membership is held in the squads of the teams alone; the way from a player to his team is
 * derived from them. Changes are saved through the two record collections, and new ids come from
 * the store.
 */
import { Records, remember } from '../records.ts';
import type { Store } from '../store.ts';
import { FIRST_PLAYERS, FIRST_TEAMS, type Player, type Team } from './teams.ts';

interface NewPlayer {
  firstName: string;
  lastName: string;
  email?: string;
  phone?: string;
}

/** Shirt and trim for the teams that people add. */
const COLOURS: [string, string][] = [
  ['#1e3a5f', '#fde68a'],
  ['#7f1d1d', '#fecaca'],
  ['#166534', '#fef9c3'],
  ['#6b21a8', '#e9d5ff'],
  ['#9a3412', '#e0f2fe'],
  ['#334155', '#a7f3d0'],
];

/** All teams and players, and who plays for which team. */
export class Roster {
  readonly players: Records<Player>;
  readonly teams: Records<Team>;
  private readonly store: Store;
  /** The team of each player, by the player's id. */
  private readonly sides = remember((teams: ReadonlyMap<number, Team>) => {
    const sides = new Map<number, Team>();
    // A player in several squads belongs to the first team that lists him; `teamsOf` finds the
    // others too.
    for (const team of teams.values()) for (const player of team.squad) if (!sides.has(player)) sides.set(player, team);
    return sides;
  });

  constructor(store: Store) {
    this.store = store;
    this.players = new Records(store.collection('player'), () => FIRST_PLAYERS);
    this.teams = new Records(store.collection('team'), () => FIRST_TEAMS);
  }

  player(playerId: number): Player | undefined {
    return this.players.get(playerId);
  }

  /** Every team has a captain: when the chosen one isn't in the squad, the first player is captain. */
  team(teamId: number): Team | undefined {
    const team = this.teams.get(teamId);
    // The replacement is a copy for the reader, and the stored team keeps its captain. With an
    // empty squad the captain is 0.
    return !team || team.squad.includes(team.captain) ? team : { ...team, captain: team.squad[0] ?? 0 };
  }

  teamOf(playerId: number): Team | undefined {
    return this.sides(this.teams.all()).get(playerId);
  }

  teamsOf(playerId: number): number[] {
    // An empty array adds nothing to the result of flatMap, so teams without the player drop out.
    return [...this.teams.all().values()].flatMap(({ teamId, squad }) => (squad.includes(playerId) ? teamId : []));
  }

  fullName(playerId: number): string {
    const player = this.player(playerId);
    return player ? `${player.firstName} ${player.lastName}` : '';
  }

  /**
   * The new player is in no squad yet: `teamOf` finds him only after a team's squad has been
   * changed.
   */
  addPlayer(clubId: number, { firstName, lastName, email, phone }: NewPlayer): Player {
    const playerId = this.store.newId();
    const skills = { playingRole: '', battingStyle: '', bowlingStyle: '' };
    const player = { playerId, clubId, firstName, lastName, email, phone, ...skills, photo: '' };
    this.players.save(playerId, player);
    return player;
  }

  /**
   * The team must exist already, since the change is laid over its stored record. A squad given
   * here replaces the old one entirely.
   */
  changeTeam(teamId: number, change: Partial<Team>): void {
    this.teams.save(teamId, { ...this.teams.get(teamId)!, ...change });
  }

  /** Does nothing when the team's captain is in its squad. */
  nameCaptain(teamId: number, captain: number): void {
    // Reads the stored team, not `team()`, which would already have put the first player in place
    // of a missing captain and so hide that one is needed.
    const team = this.teams.get(teamId);
    if (team?.squad.includes(captain) && !team.squad.includes(team.captain)) this.changeTeam(teamId, { captain });
  }

  addTeam(clubId: number, name: string): Team {
    const teamId = this.store.newId();
    // The first letters of up to three words: "Vale Park Cricket Club" becomes "VPC".
    const initials = name
      .split(/\s+/)
      .map((word) => word.charAt(0).toUpperCase())
      .join('')
      .slice(0, 3);
    const team = { teamId, clubId, name, initials, colours: COLOURS[teamId % COLOURS.length]!, captain: 0, squad: [] };
    this.teams.save(teamId, team);
    return team;
  }
}
