import { effect, signal, untracked, type WritableSignal } from '@angular/core';
import { given } from '../../../records/given';
import type { Id } from '../../../records/replies';
import { Load } from '../../../state/load';

interface Read {
  match: string;
  figures: unknown;
  /** Counts the requests, since a reply may come after that to a later request. */
  turn: number;
}

let turns = 0;

/** The newest reply to each of the service's requests. */
const replies = new WeakMap<object, WritableSignal<Read | undefined>>();

function lastReply(ask: object) {
  const last = replies.get(ask) ?? signal<Read | undefined>(undefined);
  replies.set(ask, last);
  return last;
}

/**
 * Loads the figures of a match. Until the reply comes, the last figures of the same match are shown, also when another
 * page has loaded them. An empty reply doesn't replace them.
 *
 * When one tab of a match loads newer figures, the other tabs show them too, so that all have the same score.
 */
export class MatchLoad<Reply> extends Load<Reply> {
  /** @param arrived the reply is shown when its promise resolves */
  constructor(ask: (matchId: Id) => Promise<Reply>, matchId: () => Id, arrived?: () => Promise<void>) {
    const last = lastReply(ask);
    const nameOfMatch = () => `${this.global.curClubId()}/${matchId()}`;
    super(
      async () => {
        const match = nameOfMatch();
        const turn = ++turns;
        const asked = ask(matchId());
        const show = this.standIn();
        const before = untracked(last);
        if (before?.match === match) queueMicrotask(() => show(before.figures as never));
        const reply = await asked;
        const newest = untracked(last);
        const isLate = newest?.match === match && newest.turn > turn;
        if (given(reply) && !isLate) last.set({ match, figures: reply, turn });
        await arrived?.();
        return isLate ? (newest.figures as Reply) : reply;
      },
      'we are unable to load Scorecard Data, please try again',
      true,
    );
    effect(() => {
      const newest = last();
      untracked(() => {
        const shown = this.value();
        if (shown === undefined || shown === newest?.figures || this.loading()) return;
        if (newest?.match === nameOfMatch()) this.set(newest.figures as never);
      });
    });
  }
}
