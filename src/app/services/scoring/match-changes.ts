import type { BallRecord } from '../../cricket/ball-record';
import type { Crease } from '../../cricket/crease';
import type { PlayerNames } from '../../cricket/player-names';
import { nameOf } from '../../records/players';
import type { Id } from '../../records/replies';
import type { LiveMatchInfoRecord, LiveMatchUpdate, NewPlayerRecord, PoolPlayerRecord } from '../../records/scoring';

type Update<Of = LiveMatchUpdate> = Of extends { winner: number } ? never : Omit<Of, 'matchID' | 'fixtureId'>;

/**
 * What a scorer changes in a match beside its balls: the toss, who plays, the overs. It shows at once, and waits on the
 * device until the service has it.
 */
export interface MatchChange {
  update: Update;
  /** Of players who haven't been in the match. */
  names?: PlayerNames;
}

/** The service's record with a change that it doesn't know yet. */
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
        ...typedIn.map((player) => [passingId(player), nameOf(player)]),
      ]) as Record<string, string>;
    return {
      ...info,
      players1: side(update.players1, update.newPlayers1),
      players2: side(update.players2, update.newPlayers2),
    };
  }
  return 'overs' in update ? { ...info, overs: update.overs } : { ...info, isFollowon: !!update.isFollowon };
}

/** Team one bats first. */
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

/** Until the service has given one: the time of entry, which is longer than any id. */
const passingId = (player: TypedIn) => ('newPlayerId' in player ? player.newPlayerId : player.playerID);
const isPassing = (id: Id) => String(id).length > 10;

const SIDES = ['players1', 'players2'] as const;

/** Whether somebody plays whom the service doesn't know yet: it can't take his balls. */
export const hasTypedIn = (info: LiveMatchInfoRecord | undefined) =>
  !!info && SIDES.some((side) => Object.keys(info[side]).some(isPassing));

/** Which ids the players who were typed in have got: the service's record names them, but doesn't say whose they are. */
export function givenIds(told: LiveMatchInfoRecord | undefined, now: LiveMatchInfoRecord): Map<number, number> {
  const ids = new Map<number, number>();
  if (!hasTypedIn(told)) return ids;
  const before = told!.teamOne === now.teamOne ? told! : turned(told!);
  for (const side of SIDES) {
    const added = Object.keys(now[side]).filter((id) => !(id in before[side]));
    for (const passing of Object.keys(before[side]).filter(isPassing)) {
      const isSame = (id: string) => now[side][id]!.toUpperCase() === before[side][passing]!.toUpperCase();
      const id = added.find(isSame) ?? (added.length === 1 ? added[0] : undefined);
      if (id) ids.set(Number(passing), Number(id));
    }
  }
  return ids;
}

/** One that was entered before the service had given the ids. */
export function changeWithGivenIds(change: MatchChange, ids: ReadonlyMap<number, number>): MatchChange {
  if (!('players1' in change.update)) return change;
  const known = (players: readonly Id[]) => players.map((id) => ids.get(Number(id)) ?? id);
  const { players1, players2 } = change.update;
  return { ...change, update: { ...change.update, players1: known(players1), players2: known(players2) } };
}

const PLACES = ['batsman', 'runner', 'bowler', 'outPerson', 'wicketTaker1', 'wicketTaker2'] as const;

/** A ball, or who is at the crease, with the ids that the service has given. */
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
