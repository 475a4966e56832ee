import type { PlayerInfoRecord } from '../../src/app/services/records/players.ts';
import { type Endpoints, success } from '../http/call.ts';
import { pictureFrom } from '../http/uploads.ts';
import { isAdmin } from '../sessions.ts';
import { playerFields } from '../league/scorecards.ts';
import { findPlayer, type Player } from '../league/teams.ts';

export const PLAYERS: Endpoints = {
  getPlayerNew: (call) => {
    const player = findPlayer(call.id('playerId'));
    return player ? { player: playerRecord(player) } : {};
  },

  getUserPlayerProfile: (call) => {
    const player = findPlayer(call.id('playerId'));
    return success(player ? { Player: { ...playerRecord(player), gender: player.woman ? 'F' : 'M' } } : {});
  },

  'POST savePlayerProfilePhoto': (call) => {
    const user = call.signedIn();
    const player = findPlayer(call.id('playerId'));
    const picture = pictureFrom(call.request.body.toString());
    const allowed = player && (user.playerId === player.playerId || isAdmin(user, player.team.clubId));
    if (!allowed || !picture) return { status: 'failure' };
    const path = `files/${call.store.addFile(picture)}`;
    call.league.setPhoto(player, `/${path}`);
    return { status: 'success', path };
  },
};

function playerRecord({ playerId, team, playingRole, battingStyle, bowlingStyle }: Player): PlayerInfoRecord {
  return { ...playerFields(playerId), teamName: team.name, playingRole, battingStyle, bowlingStyle };
}
