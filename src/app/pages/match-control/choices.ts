import type { PlayerId } from '../../cricket/ball-record';
import type { PlayerNames } from '../../cricket/player-names';
import type { Choice } from '../../navigation/messages';
import { type ListedPlayer, toldApart } from '../../records/players';

/** The players of a side, sorted by id. */
export function playerChoices(players: PlayerNames): Choice<PlayerId>[] {
  return Object.entries(toldApart(players)).map(([id, label]) => ({ label, value: Number(id) }));
}

/** The players' names by id, with which namesakes can be told apart. */
export function namesOf(players: readonly ListedPlayer[]): Record<string, string> {
  return toldApart(Object.fromEntries(players.map(({ playerId, playerName }) => [playerId, playerName])));
}
