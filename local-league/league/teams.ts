import { PEOPLE } from '../people.ts';
import { ACADEMY, INTERNATIONAL, LEAGUE } from './clubs.ts';
import { inventedName, type Origin } from './names.ts';

export interface Player {
  playerId: number;
  clubId: number;
  firstName: string;
  lastName: string;
  playingRole: string;
  battingStyle: string;
  bowlingStyle: string;
  /** His picture under /resource, "" for none. */
  photo: string;
  woman?: boolean;
  /** A child: the portrait has no beard and no grey hair. */
  young?: boolean;
  /** Set for invented players: the league draws their portraits. */
  origin?: Origin;
  email?: string;
  phone?: string;
  /** "1999-05-31" */
  born?: string;
  /** Has registered, and waits for the admin's approval. */
  pending?: boolean;
  /** The team that he joins after the approval. */
  wantedTeam?: number;
  /** No longer plays. Nothing sets this, but a league that is stored on the disk may have such players. */
  left?: boolean;
}

export interface Team {
  teamId: number;
  clubId: number;
  name: string;
  initials: string;
  /** The colours of shirt and trim. */
  colours: [string, string];
  /** The player's id; 0 until somebody is chosen. */
  captain: number;
  /** The ids of its players, in batting order. */
  squad: number[];
}

const SQUAD = 14;

/** `origins` decides which names the team's players get. */
const TEAMS: (Team & { origins: Origin[] })[] = [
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

/** Ada and all other players of the academy; they play for no team yet. */
const ACADEMY_PLAYERS = Array.from({ length: 84 }, (_, index) => 601 + index);
/** Academy players from this id on are adults. */
const FIRST_ADULT = 673;

/** The teams and players that the league begins with. */
export const FIRST_TEAMS: ReadonlyMap<number, Team> = new Map(TEAMS.map((team) => [team.teamId, team]));
export const FIRST_PLAYERS: ReadonlyMap<number, Player> = new Map([
  ...TEAMS.flatMap(({ clubId, squad, origins }) =>
    squad.map((playerId, index) => [playerId, player(playerId, clubId, index, origins)] as const),
  ),
  ...ACADEMY_PLAYERS.map(
    (playerId, index) =>
      [playerId, player(playerId, ACADEMY, index, ['british', 'indian', 'pakistani', 'caribbean'])] as const,
  ),
]);

function team(
  teamId: number,
  name: string,
  initials: string,
  colours: [string, string],
  origins: Origin[],
  captain: number,
): Team & { origins: Origin[] } {
  const clubId = teamId > 200 ? INTERNATIONAL : LEAGUE;
  const squad = Array.from({ length: SQUAD }, (_, index) => teamId * 100 + index + 1);
  return { teamId, clubId, name, initials, colours, captain: squad[captain - 1]!, squad, origins };
}

function player(playerId: number, clubId: number, index: number, origins: Origin[]): Player {
  const user = PEOPLE.find((person) => {
    const { userType, userTypeId } = person.user;
    return person.user.playerId === playerId || (userType === 'player' && userTypeId === playerId);
  })?.user;
  const isPupil = clubId === ACADEMY;
  const woman = isPupil ? index % 5 === 0 || index % 5 === 3 : clubId === LEAGUE && (index % 5 === 2 || index === 10);
  const origin = origins[index % origins.length]!;
  return {
    playerId,
    clubId,
    ...inventedName(origin, woman),
    ...(user && { firstName: user.fName, lastName: user.lName }),
    ...skills(index, playerId),
    photo: `/players/${playerId}.svg`,
    woman,
    young: isPupil && playerId < FIRST_ADULT,
    origin,
  };
}

function skills(index: number, playerId: number): Pick<Player, 'playingRole' | 'battingStyle' | 'bowlingStyle'> {
  const hand = playerId % 4 ? 'Right' : 'Left';
  const bowling = index % 2 ? 'Medium' : playerId % 3 ? 'Off Spin' : 'Leg Spin';
  const playingRole = index < 5 ? 'Batsman' : index === 5 ? 'Wicket Keeper' : index < 9 ? 'All Rounder' : 'Bowler';
  return { playingRole, battingStyle: `${hand} Handed Batsman`, bowlingStyle: `${hand} Arm ${bowling}` };
}
