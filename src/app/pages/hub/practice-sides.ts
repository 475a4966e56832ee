import { computed, signal, type WritableSignal } from '@angular/core';
import { nameOf } from '../../records/players';
import type { PoolPlayerRecord } from '../../records/scoring';

export type SideNumber = 1 | 2;

/** The two sides of a practice match, and the pool of players who are in neither. */
export class PracticeSides {
  private readonly pool: WritableSignal<readonly PoolPlayerRecord[]>;
  readonly searchString = signal('');
  readonly found = computed(() => {
    const wanted = this.searchString().toUpperCase();
    return this.pool().filter((player) => nameOf(player).toUpperCase().includes(wanted));
  });
  private readonly sides: Record<SideNumber, PracticeSide>;
  readonly isFilled = computed(() => [1, 2].some((side) => this.side(side as SideNumber).players().length > 0));

  constructor(players: readonly PoolPlayerRecord[], names = ['Team 1', 'Team 2']) {
    this.pool = signal(players);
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
  private joined: readonly PoolPlayerRecord[] = [];

  constructor(readonly name: string) {}

  add(player: PoolPlayerRecord): void {
    this.joined = [...this.joined, player];
    this.players.update((players) => (isTypedIn(player) ? [...players, player] : byFirstName([...players, player])));
  }

  remove(player: PoolPlayerRecord): boolean {
    if (!this.joined.includes(player)) return false;
    const others = (players: readonly PoolPlayerRecord[]) => players.filter((other) => other !== player);
    this.joined = others(this.joined);
    this.players.update(others);
    return true;
  }

  ids(): number[] {
    return this.joined.filter((player) => !isTypedIn(player)).map(({ playerID }) => playerID);
  }

  newPlayers(): PoolPlayerRecord[] {
    return this.joined
      .filter(isTypedIn)
      .map(({ playerID, firstName, lastName }) => ({ playerID, firstName, lastName }));
  }
}

/** A player who was typed in has the time of entry as a temporary id, which has more digits than a real one. */
const isTypedIn = ({ playerID }: PoolPlayerRecord) => String(playerID).length > 10;

export function byFirstName(players: readonly PoolPlayerRecord[]): PoolPlayerRecord[] {
  const key = (player: PoolPlayerRecord) => nameOf(player).toUpperCase();
  return [...players].sort((one, other) => (key(one) < key(other) ? -1 : key(one) > key(other) ? 1 : 0));
}
