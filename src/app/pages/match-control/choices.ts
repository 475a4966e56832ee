/*
 * Turns a map of player ids and names into the choices of a prompt.
 */
import type { PlayerId } from '../../cricket/ball-record';
import type { PlayerNames } from '../../cricket/player-names';
import type { Choice } from '../../navigation/messages';
import { toldApart } from '../../records/players';

/** The players of a side, sorted by id. */
export function playerChoices(players: PlayerNames): Choice<PlayerId>[] {
  // Object.entries lists integer keys in ascending order, so 702 and 701 come out as 701, 702. It
  // gives them as strings, hence the conversion.
  return Object.entries(toldApart(players)).map(([id, label]) => ({ label, value: Number(id) }));
}
