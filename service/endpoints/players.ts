/*
 * Looks players up in the roster and shapes them for the app: one profile, filtered lists, and the
 * saving of a photo. The handlers take ids and search text from the call, and the two functions at
 * the end build the records. An unknown player gives an empty object in the reads and a failure
 * status in the photo upload.
 */
import type { ClubPlayerRecord, PlayerInfoRecord } from '../../src/app/services/records/players.ts';
import { type Call, type Endpoints, success } from '../http/call.ts';
import { pictureFrom } from '../http/uploads.ts';
import { isAdmin } from '../sessions.ts';
import { playerFields } from '../league/scorecards.ts';
import type { Player } from '../league/teams.ts';

export const PLAYERS: Endpoints = {
  getPlayerNew: (call) => {
    const player = call.league.roster.player(call.id('playerId'));
    return player ? { player: playerRecord(call, player) } : {};
  },

  getUserPlayerProfile: (call) => {
    const player = call.league.roster.player(call.id('playerId'));
    return success(player ? { Player: { ...playerRecord(call, player), gender: player.woman ? 'F' : 'M' } } : {});
  },

  /** For a team, those who aren't in it yet. */
  getClubPlayers: (call) => {
    // An unknown team counts as an empty squad, so nobody is left out of the list.
    const squad = call.league.roster.team(call.id('teamId'))?.squad ?? [];
    const found = clubPlayers(call, call.text('searchStr'));
    // The cut to 50 comes after the squad is taken out, so its members use up no places.
    return found.filter(({ playerID }) => !squad.includes(playerID)).slice(0, 50);
  },

  getAllPlayerByClub: (call) => clubPlayers(call),

  'POST savePlayerProfilePhoto': (call) => {
    const user = call.signedIn();
    const player = call.league.roster.player(call.id('playerId'));
    const picture = pictureFrom(call.request.body.toString());
    // Players may change their own photo, an admin those of the club's players. An unknown id
    // leaves this undefined, which the next line refuses too.
    const allowed = player && (user.playerId === player.playerId || isAdmin(user, player.clubId));
    if (!allowed || !picture) return { status: 'failure' };
    // Stored after the checks, so a refused upload leaves no file behind. The record gets the path
    // with a leading slash, the reply without.
    const path = `files/${call.store.addFile(picture)}`;
    call.league.roster.players.save(player.playerId, { ...player, photo: `/${path}` });
    return { status: 'success', path };
  },
};

/** By name, those who play for one of the club's teams or series included. */
function clubPlayers({ league, clubId }: Call, search = ''): ClubPlayerRecord[] {
  const { roster } = league;
  const teams = league.series(clubId).flatMap((series) => series.teams);
  // A set, because a team may play in several series and a player in several teams.
  const visitors = new Set(teams.flatMap((teamId) => roster.team(teamId)?.squad ?? []));
  // A blank search becomes "", which every name includes, so nobody is filtered out.
  const wanted = search.trim().toLowerCase();
  return [...roster.players.all().values()]
    .filter((player) => player.clubId === clubId || visitors.has(player.playerId))
    .map(({ playerId, firstName, lastName }) => ({ playerID: playerId, firstName, lastName }))
    .filter(({ firstName, lastName }) => `${firstName} ${lastName}`.toLowerCase().includes(wanted))
    .sort((a, b) => a.firstName.localeCompare(b.firstName) || a.lastName.localeCompare(b.lastName));
}

function playerRecord(call: Call, player: Player): PlayerInfoRecord {
  const { roster } = call.league;
  const { playerId, playingRole, battingStyle, bowlingStyle } = player;
  const teamName = roster.teamOf(playerId)?.name ?? '';
  return { ...playerFields(roster, playerId), teamName, playingRole, battingStyle, bowlingStyle };
}
