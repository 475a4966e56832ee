/*
 * Builds the teams and their players once, when the module loads, and answers lookups by id from
 * then on. `team` makes a squad from a few settings, deriving ids, roles and styles from the
 * position in the squad, so the ids and skills are the same after every start. Players and teams
 * point at each other, and the lookups hand out these shared objects, not copies.
 */
import { PEOPLE } from '../people.ts';
import { INTERNATIONAL, LEAGUE } from './clubs.ts';
import { inventedName, type Origin } from './names.ts';

export interface Player {
  playerId: number;
  firstName: string;
  lastName: string;
  woman: boolean;
  origin: Origin;
  playingRole: string;
  battingStyle: string;
  bowlingStyle: string;
  /** His picture under /resource. */
  photo: string;
  /**
   * Points back to the team whose `squad` holds this player. The pair forms a cycle, so
   * `JSON.stringify` throws on a whole player or team.
   */
  team: Team;
}

export interface Team {
  teamId: number;
  clubId: number;
  name: string;
  initials: string;
  /** Shirt and trim. */
  colours: [string, string];
  /**
   * A player id, not a position: captain 4 of team 103 becomes 10304.
   */
  captain: number;
  /** In batting order. */
  squad: Player[];
}

/**
 * Must stand above `TEAMS`, whose initialiser calls `team` and reads this at once.
 */
const SQUAD = 14;

const TEAMS: Team[] = [
  team(101, 'Harbour Kites', 'HK', ['#0f766e', '#fde68a'], ['british', 'indian'], 1),
  team(102, 'Mill Lane', 'ML', ['#8b1e3f', '#f5e6d3'], ['caribbean', 'british'], 2),
  team(103, 'Northgate Foxes', 'NF', ['#c2410c', '#ffedd5'], ['pakistani', 'british'], 4),
  team(104, 'Saltmarsh Herons', 'SH', ['#1d4e89', '#bfe3f5'], ['british', 'southAfrican'], 3),
  team(105, 'Copper Beech', 'CB', ['#7c3f1d', '#d9f0c4'], ['indian', 'caribbean'], 1),
  team(106, 'Old Quarry', 'OQ', ['#3f4756', '#facc15'], ['british', 'pakistani'], 5),
  team(107, 'Windle Park', 'WP', ['#5b2a86', '#f0d9ff'], ['caribbean', 'indian'], 2),
  team(108, 'Station Road', 'SR', ['#14532d', '#fca5a5'], ['british', 'pakistani'], 6),

  team(201, 'India', 'IND', ['#1c6dd0', '#ffb366'], ['indian'], 3),
  team(202, 'England', 'ENG', ['#1b2a55', '#f5b5bd'], ['british'], 3),
  team(203, 'Australia', 'AUS', ['#0b6b3a', '#ffcd00'], ['australian'], 3),
  team(204, 'West Indies', 'WI', ['#7b0d2a', '#f2c14e'], ['caribbean'], 3),
  team(205, 'South Africa', 'RSA', ['#00664b', '#ffb81c'], ['southAfrican'], 3),
  team(206, 'Pakistan', 'PAK', ['#0a5c36', '#d9f2dd'], ['pakistani'], 3),
];

const PLAYERS = new Map(TEAMS.flatMap((team) => team.squad).map((player) => [player.playerId, player]));

export function findTeam(teamId: number): Team | undefined {
  return TEAMS.find((team) => team.teamId === teamId);
}

export function findPlayer(playerId: number): Player | undefined {
  return PLAYERS.get(playerId);
}

export function fullName(playerId: number): string {
  const player = findPlayer(playerId);
  return player ? `${player.firstName} ${player.lastName}` : '';
}

function team(
  teamId: number,
  name: string,
  initials: string,
  colours: [string, string],
  origins: Origin[],
  captain: number,
): Team {
  // Ids above 200 mark the national teams, which get another club and no women in the squad.
  const national = teamId > 200;
  const clubId = national ? INTERNATIONAL : LEAGUE;
  const squad: Player[] = [];
  // Made before the players, so that each can refer to it; `squad` is the array that the loop then
  // fills.
  const result: Team = { teamId, clubId, name, initials, colours, captain: teamId * 100 + captain, squad };
  for (let index = 0; index < SQUAD; index++) {
    // Team 101 has the players 10101 to 10114.
    const playerId = teamId * 100 + index + 1;
    const user = PEOPLE.find((person) => person.user.playerId === playerId)?.user;
    // Positions 2, 7, 12 and 10, counted from 0, make four women in a squad of 14.
    const woman = !national && (index % 5 === 2 || index === 10);
    const origin = origins[index % origins.length]!;
    // The order of the spreads matters: a user with this player id replaces the invented name with
    // his own.
    squad.push({
      playerId,
      ...inventedName(origin, woman),
      ...(user && { firstName: user.fName, lastName: user.lName }),
      woman,
      origin,
      ...skills(index, playerId),
      photo: `/players/${playerId}.svg`,
      team: result,
    });
  }
  return result;
}

function skills(index: number, playerId: number): Pick<Player, 'playingRole' | 'battingStyle' | 'bowlingStyle'> {
  // Player 10104 is divisible by 4 and by 3: left-handed, with leg spin as his spin. His index 3
  // is odd, though, so he bowls 'Left Arm Medium'.
  const hand = playerId % 4 ? 'Right' : 'Left';
  const spin = playerId % 3 ? 'Off Spin' : 'Leg Spin';
  const playingRole = index < 5 ? 'Batsman' : index === 5 ? 'Wicket Keeper' : index < 9 ? 'All Rounder' : 'Bowler';
  return { playingRole, battingStyle: `${hand} Handed Batter`, bowlingStyle: index % 2 ? `${hand} Arm Medium` : spin };
}
