import type { BallRecord } from '../../cricket/ball-record';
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
  { tossWon: number; battingFirst: number } | { overs: string } | { isFollowon: 0 | 1 } | PlayerChange;

export interface PlayerChange {
  joining: readonly Joining[];
  leaving: readonly Id[];
}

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
  if ('battingFirst' in change) {
    return { ...(change.battingFirst === info.teamTwo ? turned(info) : info), tossWon: change.tossWon };
  }
  if ('overs' in change) return { ...info, overs: change.overs };
  if ('isFollowon' in change) return { ...info, isFollowon: !!change.isFollowon };
  const { joining, leaving } = change;
  // Nobody plays for both teams: another phone may have added him to the other one.
  const side = (teamId: number, players: PlayerNames, others: PlayerNames) => {
    const added = joining.filter((player) => player.teamId === teamId && !others[player.playerId]);
    const all = { ...Object.fromEntries(added.map(({ playerId, name }) => [playerId, name])), ...players };
    return Object.fromEntries(Object.entries(all).filter(([id]) => !leaving.some((other) => sameId(other, id))));
  };
  const { teamOne, players1, teamTwo, players2 } = info;
  return { ...info, players1: side(teamOne, players1, players2), players2: side(teamTwo, players2, players1) };
}

/** What the service gets. It takes only whole lists of players, so these are made from the newest ones. */
export function updateFor(info: LiveMatchInfoRecord, change: MatchChange) {
  if (!('joining' in change)) return change;
  const { teamOne, players1, teamTwo, players2 } = withChange(info, change);
  const ids = (players: PlayerNames) => Object.keys(players).filter((id) => !isTemporaryId(id));
  const update = { players1: ids(players1), players2: ids(players2) };
  if (!change.joining.length) return update;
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
  const named = new Set(balls.flatMap((ball) => PLACES.map((place) => ball[place])));
  const isNamed = (id: Id) => named.has(Number(id));
  const left = changes.map((change) =>
    'leaving' in change && change.leaving.some(isNamed)
      ? { ...change, leaving: change.leaving.filter((id) => !isNamed(id)) }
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

/** What somebody else has changed, in words for the scorer: "Kites bat first, Ann Bell plays for Mill Lane". */
export function newsSince(before: LiveMatchInfoRecord, now: LiveMatchInfoRecord): string {
  const [known, facts] = [factsOf(before), factsOf(now)];
  const names = ({ players1, players2 }: LiveMatchInfoRecord) => Object.values({ ...players1, ...players2 });
  const left = names(now).map(letters);
  const gone = names(before).filter((name) => !left.includes(letters(name)));
  return [
    ...[...facts].flatMap(([fact, text]) => (known.has(fact) ? [] : text)),
    ...gone.map((name) => `${name} no longer plays`),
  ].join(', ');
}

/** Players by their names: those who were typed in get other ids. */
function factsOf({ teamOne, teamOneName, players1, teamTwo, teamTwoName, players2, overs }: LiveMatchInfoRecord) {
  const playing = (teamId: number, team: string, players: PlayerNames) =>
    Object.values(players).map((name) => [`${teamId} ${letters(name)}`, `${name} plays for ${team}`] as const);
  return new Map([
    [`first ${teamOne}`, `${teamOneName} bat first`],
    [`overs ${overs}`, `${overs} overs`],
    ...playing(teamOne, teamOneName, players1),
    ...playing(teamTwo, teamTwoName, players2),
  ]);
}

const SIDES = ['players1', 'players2'] as const;

/** Whether the match has a player with a temporary id: the service would refuse his balls. */
export const hasTypedIn = (info: LiveMatchInfoRecord | undefined) =>
  !!info && SIDES.some((side) => Object.keys(info[side]).some(isTemporaryId));

/**
 * Finds the ids of players who were typed in: the service's record has their names, but not their temporary ids.
 * @param before what the scorer has seen until now, with the players who aren't sent yet
 * @param isSent whether the service has answered to some of them, so that a name that it has changed tells, too
 */
export function givenIds(
  before: LiveMatchInfoRecord | undefined,
  now: LiveMatchInfoRecord,
  isSent: boolean,
): Map<number, number> {
  const ids = new Map<number, number>();
  if (!hasTypedIn(before)) return ids;
  const inOrder = before!.teamOne === now.teamOne ? before! : turned(before!);
  for (const side of SIDES) {
    const added = Object.keys(now[side]).filter((id) => !(id in inOrder[side]));
    for (const temporary of Object.keys(inOrder[side]).filter(isTemporaryId)) {
      const isSame = (id: string) => letters(now[side][id]!) === letters(inOrder[side][temporary]!);
      // Two players may have the same name: their new ids are in the order in which they were typed in.
      const isFree = (id: string) => ![...ids.values()].includes(Number(id));
      const id = added.find((id) => isFree(id) && isSame(id)) ?? (isSent && added.length === 1 ? added[0] : undefined);
      if (id) ids.set(Number(temporary), Number(id));
    }
  }
  return ids;
}

/** The service leaves out the blanks that a keyboard adds to a name. */
const letters = (name: string) => name.replace(/\s/g, '').toUpperCase();

/** Replaces temporary ids in a change that was made before the service had sent the new ones. */
export function changeWithGivenIds(change: MatchChange, ids: ReadonlyMap<number, number>): MatchChange {
  if (!('joining' in change)) return change;
  const idOf = (id: Id) => ids.get(Number(id));
  return {
    joining: change.joining.map((player) => {
      const playerId = idOf(player.playerId);
      return playerId ? { ...player, playerId, typedIn: undefined } : player;
    }),
    leaving: change.leaving.map((id) => idOf(id) ?? id),
  };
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
