import { computed, linkedSignal, type Signal, signal } from '@angular/core';
import type { Tickable } from '../../../components/players/player-ticks';
import { playersByName } from '../../../cricket/player-names';
import { type Id, sameId } from '../../../records/ids';
import { type ListedPlayer, nameOf } from '../../../records/players';
import type { LiveScoringSetupRecord, NewPlayerRecord } from '../../../records/scoring';

export const ELEVEN = 11;

/** What a scorer has entered for one team. */
export interface SideEntries {
  chosen: readonly Id[];
  newPlayers: readonly NewPlayerRecord[];
  clubPlayers: readonly ListedPlayer[];
  /** Only when it isn't the team's own captain. */
  captain?: Id;
}

/** The players of one team, while the match is being set up. */
export class MatchSide {
  readonly newPlayers = signal<readonly NewPlayerRecord[]>([]);
  private readonly clubPlayers = signal<readonly ListedPlayer[]>([]);
  /** All chosen players, in the order in which they were chosen. */
  readonly chosen = signal<Id[]>([]);
  /**
   * True when eleven are chosen: then no more players of the squad can be ticked, until one of them is taken out. A
   * twelfth player can still be typed in or added from the club.
   */
  readonly isFull = signal(false);

  readonly name = computed(() => this.setup()?.[`${this.team}Name`] ?? '');
  /** The players whom the captain has chosen. When there are any, nothing can be ticked. */
  readonly finalized = computed(() => this.setup()?.[`${this.team}PlayingXI`] ?? []);
  private readonly ownCaptain = computed(() => this.setup()?.[`${this.team}Captain`]);
  readonly captain = linkedSignal<Id | undefined>(() => this.ownCaptain());
  readonly count = computed(() => this.finalized().length || this.chosen().length);

  private readonly squad = computed(() => {
    const names = this.setup()?.[`${this.team}Players`] ?? {};
    return playersByName(names).map((id): Tickable<Id> => ({ id, name: names[id]! }));
  });
  readonly players = computed((): Tickable<Id>[] => [
    ...this.newPlayers().map((player) => ({ id: player.newPlayerId, name: nameOf(player) })),
    ...this.clubPlayers().map(({ playerId, playerName }) => ({ id: playerId, name: playerName })),
    ...this.squad(),
  ]);

  /** Undefined while nothing has been entered. */
  readonly entered = computed((): SideEntries | undefined => {
    const captain = sameId(this.captain(), this.ownCaptain()) ? undefined : this.captain();
    if (!this.chosen().length && captain === undefined) return undefined;
    return { chosen: this.chosen(), newPlayers: this.newPlayers(), clubPlayers: this.clubPlayers(), captain };
  });

  constructor(
    private readonly setup: Signal<LiveScoringSetupRecord | undefined>,
    private readonly team: 'team1' | 'team2',
  ) {}

  /** The ids for the request; players who were typed in are sent separately. */
  ids(): Id[] {
    const isNew = (id: Id) => this.newPlayers().some(({ newPlayerId }) => newPlayerId === id);
    return this.finalized().length ? this.finalized() : this.chosen().filter((id) => !isNew(id));
  }

  has(player: Id): boolean {
    return this.ids().some((id) => sameId(id, player));
  }

  /** Adds a player of the squad, or removes a chosen player. */
  toggle(id: Id): void {
    if (this.chosen().includes(id)) {
      this.chosen.update((chosen) => chosen.filter((other) => other !== id));
      if (this.isOfSquad(id)) this.isFull.set(false);
      else this.forget(id);
    } else if (!this.isFull()) {
      this.chosen.update((chosen) => [...chosen, id]);
      if (this.count() === ELEVEN) this.isFull.set(true);
    }
  }

  addNewPlayer(player: NewPlayerRecord): void {
    this.newPlayers.update((players) => [...players, player]);
    this.chosen.update((chosen) => [...chosen, player.newPlayerId]);
  }

  /** Adds players of the club. Those who are in the squad are ticked there. */
  addClubPlayers(players: readonly ListedPlayer[]): void {
    if (this.finalized().length) return;
    for (const player of players) {
      if (this.chosen().some((id) => sameId(id, player.playerId))) continue;
      const known = this.squad().find(({ id }) => sameId(id, player.playerId));
      if (known) this.toggle(known.id);
      else {
        this.clubPlayers.update((all) => [...all, player]);
        this.chosen.update((chosen) => [...chosen, player.playerId]);
      }
    }
  }

  /** Adds earlier entries to those made since. Players who have left the squad meanwhile are left out. */
  restore({ chosen, newPlayers, clubPlayers, captain }: SideEntries): void {
    if (this.finalized().length) return;
    const listed = (id?: Id) => this.players().find((player) => sameId(player.id, id))?.id;
    this.newPlayers.update((since) => [...newPlayers.filter((player) => !listed(player.newPlayerId)), ...since]);
    this.clubPlayers.update((since) => [...clubPlayers.filter((player) => !listed(player.playerId)), ...since]);
    this.chosen.update((since) => [...new Set([...chosen.flatMap((id) => listed(id) ?? []), ...since])]);
    this.isFull.set(this.chosen().length >= ELEVEN);
    if (this.captain() === this.ownCaptain()) this.captain.set(listed(captain) ?? this.ownCaptain());
  }

  private isOfSquad(id: Id) {
    return this.squad().some((player) => player.id === id);
  }

  /** Removes a player who isn't in the squad. If he was captain, the team's own captain replaces him. */
  private forget(id: Id) {
    this.newPlayers.update((players) => players.filter(({ newPlayerId }) => newPlayerId !== id));
    this.clubPlayers.update((players) => players.filter(({ playerId }) => playerId !== id));
    if (this.captain() === id) this.captain.set(this.ownCaptain());
  }
}

/** A player whom the scorer has to take out of one team. When both captains have chosen their players, he can't. */
export function playerInBoth(one: MatchSide, two: MatchSide): Tickable<Id> | undefined {
  if (one.finalized().length && two.finalized().length) return undefined;
  return one.players().find(({ id }) => one.has(id) && two.has(id));
}
