import type { BallRecord } from '../../cricket/ball-record';
import type { Crease } from '../../cricket/crease';
import type { PlayerNames } from '../../cricket/player-names';
import { type Id, isTemporaryId } from '../../records/ids';
import { nameOf } from '../../records/players';
import type { LiveMatchInfoRecord, LiveMatchUpdate, NewPlayerRecord, PoolPlayerRecord } from '../../records/scoring';

type Update<Of = LiveMatchUpdate> = Of extends { winner: number } ? never : Omit<Of, 'matchID' | 'fixtureId'>;

/**
 * A scorer's change to a match, except its balls: toss, players or overs. It shows at once, and waits on the device
 * until it is sent.
 */
export interface MatchChange {
  update: Update;
  /** The names of players who are new in the match. */
  names?: PlayerNames;
}

/** The service's record with a change that hasn't been sent yet. */
export function withChange(info: LiveMatchInfoRecord, { update, names }: MatchChange): LiveMatchInfoRecord {
  if ('tossWon' in update) {
    const { tossWon, battingFirst } = update;
    return { ...(battingFirst === info.teamTwo ? turned(info) : info), tossWon };
  }
  if ('players1' in update) {
    const known: PlayerNames = { ...names, ...info.players1, ...info.players2 };
    const side = (ids: readonly Id[], typedIn: readonly TypedIn[] = []) =>
      Object.fromEntries([
        ...ids.map((id) => [id, known[id] ?? '']),
        ...typedIn.map((player) => [temporaryId(player), nameOf(player)]),
      ]) as Record<string, string>;
    return {
      ...info,
      players1: side(update.players1, update.newPlayers1),
      players2: side(update.players2, update.newPlayers2),
    };
  }
  return 'overs' in update ? { ...info, overs: update.overs } : { ...info, isFollowon: !!update.isFollowon };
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

type TypedIn = NewPlayerRecord | PoolPlayerRecord;

const temporaryId = (player: TypedIn) => ('newPlayerId' in player ? player.newPlayerId : player.playerID);

const SIDES = ['players1', 'players2'] as const;

/** Whether the match has a player with a temporary id: the service would refuse his balls. */
export const hasTypedIn = (info: LiveMatchInfoRecord | undefined) =>
  !!info && SIDES.some((side) => Object.keys(info[side]).some(isTemporaryId));

/**
 * Finds the new ids of players who were typed in. The service's record has their names, but not their temporary ids.
 */
export function givenIds(before: LiveMatchInfoRecord | undefined, now: LiveMatchInfoRecord): Map<number, number> {
  const ids = new Map<number, number>();
  if (!hasTypedIn(before)) return ids;
  const inOrder = before!.teamOne === now.teamOne ? before! : turned(before!);
  for (const side of SIDES) {
    const added = Object.keys(now[side]).filter((id) => !(id in inOrder[side]));
    for (const temporary of Object.keys(inOrder[side]).filter(isTemporaryId)) {
      const isSame = (id: string) => letters(now[side][id]!) === letters(inOrder[side][temporary]!);
      // Two players may have the same name: their new ids are in the order in which they were typed in.
      const isFree = (id: string) => ![...ids.values()].includes(Number(id));
      const id = added.find((id) => isFree(id) && isSame(id)) ?? (added.length === 1 ? added[0] : undefined);
      if (id) ids.set(Number(temporary), Number(id));
    }
  }
  return ids;
}

/** The service leaves out the blanks that a keyboard adds to a name. */
const letters = (name: string) => name.replace(/\s/g, '').toUpperCase();

/** Replaces temporary ids in a change that was made before the service had sent the new ones. */
export function changeWithGivenIds(change: MatchChange, ids: ReadonlyMap<number, number>): MatchChange {
  if (!('players1' in change.update)) return change;
  const withIds = (players: readonly Id[]) => players.map((id) => ids.get(Number(id)) ?? id);
  const { players1, players2 } = change.update;
  return { ...change, update: { ...change.update, players1: withIds(players1), players2: withIds(players2) } };
}

const PLACES = ['batsman', 'runner', 'bowler', 'outPerson', 'wicketTaker1', 'wicketTaker2'] as const;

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
