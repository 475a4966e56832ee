import { type BallRecord, PLACES, playersIn } from '../../cricket/ball-record';
import type { Crease } from '../../cricket/crease';
import type { PlayerNames } from '../../cricket/player-names';
import { type Id, isTemporaryId, sameId } from '../../records/ids';
import { nameOf } from '../../records/players';
import type { LiveMatchInfoRecord, TypedInRecord } from '../../records/scoring';

/**
 * What the scorer has changed about a match, except its balls. It shows at once, and waits on the device until it is
 * sent. It holds only what he has changed: another phone may change the rest, so it is added to the newest state.
 */
export type MatchChange =
  | { tossWon: number; battingFirst: number }
  | { overs: string }
  | { isFollowon: 0 | 1 }
  | { joining: readonly Joining[] }
  | { leaving: readonly Id[] };

export interface Joining {
  teamId: number;
  /** A temporary one until the service has sent the id of a player who was typed in. */
  playerId: Id;
  name: string;
  typedIn?: TypedInRecord;
}

export const typedIn = (teamId: number, player: TypedInRecord): Joining => ({
  teamId,
  playerId: 'newPlayerId' in player ? player.newPlayerId : player.playerID,
  name: nameOf(player),
  typedIn: player,
});

/** The match with a change that hasn't been sent yet. */
export function withChange(info: LiveMatchInfoRecord, change: MatchChange): LiveMatchInfoRecord {
  const { teamOne, players1, teamTwo, players2 } = info;
  if ('battingFirst' in change) {
    return { ...(change.battingFirst === teamTwo ? turned(info) : info), tossWon: change.tossWon };
  }
  if ('joining' in change) {
    // Nobody plays for both teams: another phone may have added him to the other one.
    const joined = (teamId: number, others: PlayerNames) =>
      Object.fromEntries(
        change.joining.flatMap((player) =>
          player.teamId === teamId && !others[player.playerId] ? [[player.playerId, player.name]] : [],
        ),
      ) as PlayerNames;
    return {
      ...info,
      players1: { ...joined(teamOne, players2), ...players1 },
      players2: { ...joined(teamTwo, players1), ...players2 },
    };
  }
  if ('leaving' in change) {
    const left = (players: PlayerNames) =>
      Object.fromEntries(Object.entries(players).filter(([id]) => !change.leaving.some((other) => sameId(other, id))));
    return { ...info, players1: left(players1), players2: left(players2) };
  }
  return 'overs' in change ? { ...info, overs: change.overs } : { ...info, isFollowon: !!change.isFollowon };
}

/** What the service gets. It takes only whole lists of players, so these are made from the newest ones. */
export function updateFor(info: LiveMatchInfoRecord, change: MatchChange) {
  if (!('joining' in change || 'leaving' in change)) return change;
  const { teamOne, players1, teamTwo, players2 } = withChange(info, change);
  const ids = (players: PlayerNames) => Object.keys(players).filter((id) => !isTemporaryId(id));
  const update = { players1: ids(players1), players2: ids(players2) };
  if ('leaving' in change) return update;
  const typed = (teamId: number) =>
    change.joining.flatMap((player) => (player.teamId === teamId && player.typedIn ? [player.typedIn] : []));
  return { ...update, newPlayers1: typed(teamOne), newPlayers2: typed(teamTwo) };
}

/**
 * What is left of the changes that wait, by the newest `balls` of all phones: whoever is named by a ball stays in the
 * match, and the team that batted first stays the first one.
 */
export function stillPossible(
  changes: readonly MatchChange[],
  info: LiveMatchInfoRecord,
  balls: readonly BallRecord[],
): MatchChange[] {
  const named = playersIn(balls);
  const isNamed = (id: Id) => named.has(Number(id));
  const left = changes.map((change) =>
    'leaving' in change && change.leaving.some(isNamed)
      ? { leaving: change.leaving.filter((id) => !isNamed(id)) }
      : change,
  );
  const { teamTwo, players2 } = left.reduce(withChange, info);
  const first = balls.find(({ inningsNumber, batsman }) => inningsNumber === 1 && batsman);
  if (!first || !players2[first.batsman]) return left;
  // The toss was entered on two phones, in different ways.
  const others = left.filter((change) => !('battingFirst' in change));
  return info.teamOne === teamTwo ? others : [...others, { tossWon: Number(info.tossWon), battingFirst: teamTwo }];
}

/** Exchanges the teams: team one is always the side that bats first. */
const turned = (info: LiveMatchInfoRecord): LiveMatchInfoRecord => ({
  ...info,
  teamOne: info.teamTwo,
  teamOneName: info.teamTwoName,
  players1: info.players2,
  teamTwo: info.teamOne,
  teamTwoName: info.teamOneName,
  players2: info.players1,
});

/** For comparing names: the service leaves out the blanks that a keyboard adds. */
export const letters = (name: string) => name.replace(/\s/g, '').toUpperCase();

const SIDES = ['players1', 'players2'] as const;

/** Whether the match has a player with a temporary id: the service would refuse his balls. */
export const hasTypedIn = (info: LiveMatchInfoRecord | undefined) =>
  !!info && SIDES.some((side) => Object.keys(info[side]).some(isTemporaryId));

/**
 * Finds the ids of players who were typed in: the service's record has their names, but not their temporary ids.
 * @param before what the scorer has seen until now, with the players who aren't sent yet
 * @param isSent whether the service has taken a player already: then a name that it has changed tells, too
 */
export function givenIds(
  before: LiveMatchInfoRecord,
  now: LiveMatchInfoRecord,
  isSent: (temporaryId: string) => boolean,
): Map<number, number> {
  const ids = new Map<number, number>();
  if (!hasTypedIn(before)) return ids;
  const inOrder = before.teamOne === now.teamOne ? before : turned(before);
  for (const side of SIDES) {
    const added = Object.keys(now[side]).filter((id) => !(id in inOrder[side]));
    for (const temporary of Object.keys(inOrder[side]).filter(isTemporaryId).toSorted()) {
      const isSame = (id: string) => letters(now[side][id]!) === letters(inOrder[side][temporary]!);
      // Two players may have the same name: their new ids are in the order in which they were typed in.
      const isFree = (id: string) => ![...ids.values()].includes(Number(id));
      const id =
        added.find((id) => isFree(id) && isSame(id)) ??
        (isSent(temporary) && added.length === 1 ? added[0] : undefined);
      if (id) ids.set(Number(temporary), Number(id));
    }
  }
  return ids;
}

/** Replaces temporary ids in a change that was made before the service had sent the new ones. */
export function changeWithGivenIds(change: MatchChange, ids: ReadonlyMap<number, number>): MatchChange {
  const idOf = (id: Id) => ids.get(Number(id));
  if ('leaving' in change) return { leaving: change.leaving.map((id) => idOf(id) ?? id) };
  if (!('joining' in change)) return change;
  return {
    joining: change.joining.map((player) => {
      const playerId = idOf(player.playerId);
      return playerId ? { ...player, playerId, typedIn: undefined } : player;
    }),
  };
}

/** Replaces temporary ids in a ball, or in the players at the crease. */
export function withGivenIds<Players extends BallRecord | Crease>(
  players: Players,
  ids: ReadonlyMap<number, number>,
): Players {
  const changed = PLACES.flatMap((place) => {
    const id = ids.get((players as BallRecord)[place]);
    return id ? [[place, id] as const] : [];
  });
  return changed.length ? { ...players, ...Object.fromEntries(changed) } : players;
}
