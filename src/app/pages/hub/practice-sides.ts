import { computed, linkedSignal, signal, type WritableSignal } from '@angular/core';
import { byName } from '../../cricket/player-names';
import { isTemporaryId } from '../../records/ids';
import { isNamed, nameOf, namesOf, toldApart } from '../../records/players';
import type { PoolPlayerRecord } from '../../records/scoring';

export type SideNumber = 1 | 2;

/** In letters. */
const WIDTH = 17;

/** What a scorer has entered for a practice match. */
export interface PracticeEntries {
  /** Everybody in the sides, and the players who were typed in and are in neither. */
  players: readonly PoolPlayerRecord[];
  sides: readonly { players: readonly number[]; captain?: number }[];
}

/** The two sides of a practice match, and the pool of players who are in neither. */
export class PracticeSides {
  private readonly pool: WritableSignal<readonly PoolPlayerRecord[]>;
  readonly searchString = signal('');
  readonly found = computed(() => this.pool().filter((player) => isNamed(nameOf(player), this.searchString())));
  private readonly sides: Record<SideNumber, PracticeSide>;
  readonly isFilled = computed(() => [1, 2].some((side) => this.side(side as SideNumber).players().length > 0));

  private readonly all = computed(() => [...this.pool(), ...this.side(1).joined(), ...this.side(2).joined()]);
  readonly names = computed(() => namesOf(this.all()));
  /** The names cut to the width of a line, but whole where two would then look the same. */
  readonly shortNames = computed(() => {
    const cut = this.all().map((player) => [player.playerID, nameOf(player).slice(0, WIDTH)] as const);
    const names = Object.entries(toldApart(Object.fromEntries(cut)));
    return Object.fromEntries(names.map(([id, name]) => [id, name.length > WIDTH ? this.names()[id]! : name]));
  });

  /** Undefined while nothing has been entered. */
  readonly entered = computed((): PracticeEntries | undefined => {
    const both = [this.side(1), this.side(2)];
    const players = [this.pool().filter(isTypedIn), ...both.map((side) => side.joined())].flat();
    const sides = both.map((side) => ({
      players: side.joined().map(({ playerID }) => playerID),
      captain: side.captain(),
    }));
    return players.length ? { players, sides } : undefined;
  });

  /** @param listed the players to choose from; undefined while the club's list is missing */
  constructor(
    private readonly listed: readonly PoolPlayerRecord[] | undefined,
    names = ['Team 1', 'Team 2'],
  ) {
    this.pool = signal(listed ?? []);
    this.sides = { 1: new PracticeSide(names[0]!), 2: new PracticeSide(names[1]!) };
  }

  side(number: SideNumber): PracticeSide {
    return this.sides[number];
  }

  /** Adds a player who was typed in. The search is cleared, and he comes last in the pool. */
  add(firstName: string, lastName: string): void {
    this.searchString.set('');
    this.pool.update((pool) => [...pool, { playerID: Date.now(), firstName, lastName }]);
  }

  /**
   * Adds earlier entries to those made since. Players who have left the club meanwhile are left out, unless its list is
   * missing.
   */
  restore({ players, sides }: PracticeEntries): void {
    const unlisted = players.filter((player) => !this.listed || isTypedIn(player));
    this.pool.update((pool) => [...pool, ...unlisted]);
    for (const [i, { players, captain }] of sides.entries()) {
      const number = (i + 1) as SideNumber;
      for (const id of players) {
        const player = this.pool().find(({ playerID }) => playerID === id);
        if (player) this.move(player, number);
      }
      const side = this.side(number);
      if (side.joined().some(({ playerID }) => playerID === captain)) side.captain.set(captain);
    }
  }

  move(player: PoolPlayerRecord, to: SideNumber): void {
    if (!this.pool().includes(player)) return;
    this.pool.update((pool) => pool.filter((other) => other !== player));
    this.side(to).add(player);
  }

  remove(player: PoolPlayerRecord, from: SideNumber): void {
    if (this.side(from).remove(player)) this.pool.update((pool) => byFirstName([...pool, player]));
  }
}

class PracticeSide {
  readonly players = signal<readonly PoolPlayerRecord[]>([]);
  /** The players in the order in which they joined, which is also the order in the request. */
  readonly joined = signal<readonly PoolPlayerRecord[]>([]);
  /** Unset again when he leaves the side. */
  readonly captain = linkedSignal<readonly PoolPlayerRecord[], number | undefined>({
    source: this.joined,
    computation: (players, before) => players.find(({ playerID }) => playerID === before?.value)?.playerID,
  });

  constructor(readonly name: string) {}

  add(player: PoolPlayerRecord): void {
    this.joined.update((joined) => [...joined, player]);
    this.players.update((players) => (isTypedIn(player) ? [...players, player] : byFirstName([...players, player])));
  }

  remove(player: PoolPlayerRecord): boolean {
    if (!this.joined().includes(player)) return false;
    const others = (players: readonly PoolPlayerRecord[]) => players.filter((other) => other !== player);
    this.joined.update(others);
    this.players.update(others);
    return true;
  }

  ids(): number[] {
    return this.joined()
      .filter((player) => !isTypedIn(player))
      .map(({ playerID }) => playerID);
  }

  newPlayers(): PoolPlayerRecord[] {
    return this.joined()
      .filter(isTypedIn)
      .map(({ playerID, firstName, lastName }) => ({ playerID, firstName, lastName }));
  }
}

const isTypedIn = ({ playerID }: PoolPlayerRecord) => isTemporaryId(playerID);

export function byFirstName(players: readonly PoolPlayerRecord[]): PoolPlayerRecord[] {
  return players.toSorted((one, other) => byName(nameOf(one), nameOf(other)));
}
