import { Records, remember } from '../records.ts';
import type { Store } from '../store.ts';
import { FIRST_PLAYERS, FIRST_TEAMS, type Player, type Team } from './teams.ts';

export interface NewPlayer {
  firstName: string;
  lastName: string;
  email?: string;
  phone?: string;
}

/** Shirt and trim of the teams that people add. */
const COLOURS: [string, string][] = [
  ['#1e3a5f', '#fde68a'],
  ['#7f1d1d', '#fecaca'],
  ['#166534', '#fef9c3'],
  ['#6b21a8', '#e9d5ff'],
  ['#9a3412', '#e0f2fe'],
  ['#334155', '#a7f3d0'],
];

/** Everybody who plays, and for whom. */
export class Roster {
  readonly players: Records<Player>;
  readonly teams: Records<Team>;
  private readonly store: Store;
  /** Whom each player plays for, by his id. */
  private readonly sides = remember((teams: ReadonlyMap<number, Team>) => {
    const sides = new Map<number, Team>();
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

  team(teamId: number): Team | undefined {
    return this.teams.get(teamId);
  }

  teamOf(playerId: number): Team | undefined {
    return this.sides(this.teams.all()).get(playerId);
  }

  teamsOf(playerId: number): number[] {
    return [...this.teams.all().values()].flatMap(({ teamId, squad }) => (squad.includes(playerId) ? teamId : []));
  }

  fullName(playerId: number): string {
    const player = this.player(playerId);
    return player ? `${player.firstName} ${player.lastName}` : '';
  }

  addPlayer(clubId: number, { firstName, lastName, email, phone }: NewPlayer): Player {
    const playerId = this.store.newId();
    const skills = { playingRole: '', battingStyle: '', bowlingStyle: '' };
    const player = { playerId, clubId, firstName, lastName, email, phone, ...skills, photo: '' };
    this.players.save(playerId, player);
    return player;
  }

  addToSquad(team: Team, players: number[]) {
    this.teams.save(team.teamId, { ...team, squad: [...new Set([...team.squad, ...players])] });
  }

  addTeam(clubId: number, name: string, squad: number[] = [], captain = 0): Team {
    const teamId = this.store.newId();
    const initials = name
      .split(/\s+/)
      .map((word) => word.charAt(0).toUpperCase())
      .join('')
      .slice(0, 3);
    const team = { teamId, clubId, name, initials, colours: COLOURS[teamId % COLOURS.length]!, captain, squad };
    this.teams.save(teamId, team);
    return team;
  }
}
