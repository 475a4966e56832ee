import type { PlayerNames } from '../../cricket/player-names';
import { type Id, sameId } from '../../records/ids';
import type { LiveMatchInfoRecord, TypedInRecord } from '../../records/scoring';
import { type MatchChange, typedIn, updateFor, withChange } from './match-changes';

/** As earlier versions of the app store a change: with all players of the match. */
interface OldChange {
  update:
    | Exclude<MatchChange, { joining: unknown } | { leaving: unknown }>
    | {
        players1: Id[];
        players2: Id[];
        newPlayers1?: TypedInRecord[];
        newPlayers2?: TypedInRecord[];
      };
  names?: PlayerNames;
}

/**
 * The changes to `info` as they are stored. Earlier versions of the app can read them, too: one may still be open in
 * another tab, or come back when a release is withdrawn.
 */
export function storedChanges(changes: readonly MatchChange[], info: LiveMatchInfoRecord): (MatchChange | OldChange)[] {
  let now = info;
  return changes.map((change) => {
    const before = now;
    now = withChange(now, change);
    if (!('joining' in change || 'leaving' in change)) return { update: change };
    // Whoever was typed in with this change is only among the new players, and with a later one in the lists, too.
    const typed = 'joining' in change ? change.joining.filter(({ typedIn }) => typedIn) : [];
    const ids = (players: PlayerNames) =>
      Object.keys(players).filter((id) => !typed.some(({ playerId }) => sameId(playerId, id)));
    const { players1, players2 } = now;
    const update = { ...updateFor(before, change), players1: ids(players1), players2: ids(players2) };
    return { ...change, update, names: { ...players1, ...players2 } };
  });
}

/** Reads the changes that wait on the device since they were made to `info`. */
export function readChanges(stored: readonly (MatchChange | OldChange)[], info: LiveMatchInfoRecord): MatchChange[] {
  let now = info;
  return stored.map((change) => {
    const isOld = 'update' in change && !('joining' in change || 'leaving' in change);
    const read = isOld ? readOld(change, now) : change;
    now = withChange(now, read);
    return read;
  });
}

function readOld({ update, names = {} }: OldChange, info: LiveMatchInfoRecord): MatchChange {
  if (!('players1' in update)) return update;
  const { teamOne, teamTwo } = info;
  const { players1, players2, newPlayers1 = [], newPlayers2 = [] } = update;
  const known = { ...info.players1, ...info.players2 };
  const joined = (teamId: number, ids: Id[]) =>
    ids.filter((id) => !known[id]).map((playerId) => ({ teamId, playerId, name: names[playerId] ?? '' }));
  const leaving = Object.keys(known).filter((id) => ![...players1, ...players2].some((other) => sameId(other, id)));
  if (leaving.length) return { leaving };
  return {
    joining: [
      ...joined(teamOne, players1),
      ...joined(teamTwo, players2),
      ...newPlayers1.map((player) => typedIn(teamOne, player)),
      ...newPlayers2.map((player) => typedIn(teamTwo, player)),
    ],
  };
}
