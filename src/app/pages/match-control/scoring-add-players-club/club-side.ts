import { signal } from '@angular/core';
import type { ClubPlayerRecord } from '../../../services/records/players';
import type { Id } from '../../../services/records/replies';

export interface ClubPlayer {
  playerId: Id;
  playerName: string;
}

/** One side's search, and whom it has brought. */
export class ClubSide {
  readonly text = signal('');
  readonly found = signal<readonly ClubPlayerRecord[]>([]);
  readonly chosen = signal<ClubPlayer[]>([]);
  private searches = 0;

  constructor(
    readonly name: string,
    private readonly ask: (text: string) => Promise<unknown>,
  ) {}

  /** Each letter asks anew; what comes back for an earlier text is no longer wanted. */
  async search(text: string) {
    this.text.set(text);
    const search = ++this.searches;
    const reply = await this.ask(text);
    if (search === this.searches) this.found.set(Array.isArray(reply) ? (reply as ClubPlayerRecord[]) : []);
  }

  clear() {
    this.searches++;
    this.text.set('');
    this.found.set([]);
  }

  /** False when somebody of that name is there already. */
  add(player: ClubPlayer): boolean {
    if (this.chosen().some(({ playerName }) => playerName === player.playerName)) return false;
    this.chosen.update((chosen) => [...chosen, player]);
    return true;
  }

  remove(player: ClubPlayer) {
    this.chosen.update((chosen) => chosen.filter((other) => other !== player));
  }
}
