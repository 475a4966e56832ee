import { inject, Injectable } from '@angular/core';
import { unsavedBalls } from '../../cricket/saving';
import { failed } from '../../records/given';
import { BallSender } from './ball-sender';
import { isAboutUser } from './outbox';
import { type LocalMatchRecord, matchKey, StoredMatches } from './stored-matches';
import { Writers } from './writers';

/** What matches have left on this phone when they were closed. */
@Injectable({ providedIn: 'root' })
export class LeftMatches {
  private readonly sender = inject(BallSender);
  private readonly stored = inject(StoredMatches);
  private readonly writers = inject(Writers);

  /**
   * The matches with unsent balls. Those that were scored since the last start of the app go on sending them. About others
   * only their scorer can decide: another phone may have scored the same balls.
   */
  async unsent(): Promise<LocalMatchRecord[]> {
    const matches = await this.stored.all();
    return matches.filter((match) => unsavedBalls(match.balls).length);
  }

  /**
   * Deletes undone balls at the service, except those of matches that do it themselves. When it refuses that, they count,
   * and it isn't asked again.
   */
  async takeBack(): Promise<void> {
    for (const name of await this.stored.withDeleted()) {
      if (this.writers.isHere(matchKey(name))) continue;
      const { deleted } = await this.stored.read(name);
      if (!deleted.length) continue;
      const reply = await this.sender.remove(deleted, false, name.clubId);
      if (!failed(reply) || (reply.reason && !isAboutUser(reply.reason))) {
        await this.stored.forgetDeleted(name, deleted).catch(() => undefined);
      }
    }
  }
}
