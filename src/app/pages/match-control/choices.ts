import type { PlayerId } from '../../cricket/ball-record';
import type { PlayerNames } from '../../cricket/player-names';
import type { Choice } from '../../navigation/messages';

/** The numbers from 1 to `last`. */
export function upTo(last: number): number[] {
  return Array.from({ length: Math.max(0, last) }, (_, index) => index + 1);
}

export function numberChoices(numbers: readonly number[]): Choice<number>[] {
  return numbers.map((value) => ({ label: String(value), value }));
}

/** The players of a side, sorted by id. */
export function playerChoices(players: PlayerNames): Choice<PlayerId>[] {
  return Object.entries(players).map(([id, label]) => ({ label, value: Number(id) }));
}
