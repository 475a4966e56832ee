import { inject, Injectable, signal, type WritableSignal } from '@angular/core';
import { type Id, sameId, type SportApiReply } from '../../../records/replies';
import { MatchProvider } from '../../../services/match-provider';
import type { BallMedia } from '../innings/over-card';

export type TeamMedia = BallMedia & { teamId?: number };

/** So long new balls wait to hear whether there are pictures of them. */
const MOMENT = 200;

/**
 * The pictures and videos of the balls of the match in front. They push the balls below them down, and so should be
 * known before these show. Those of the match that was opened last stay, for whoever opens it again.
 */
@Injectable({ providedIn: 'root' })
export class MatchMedia {
  readonly photos = signal<readonly TeamMedia[]>([]);
  readonly videos = signal<readonly TeamMedia[]>([]);

  private readonly matches = inject(MatchProvider);
  private matchId?: Id;
  private asked: Promise<unknown> = Promise.resolve();

  /** A request that fails leaves what the one before it brought. */
  load(matchId: Id) {
    if (!sameId(matchId, this.matchId)) for (const media of [this.photos, this.videos]) media.set([]);
    this.matchId = matchId;
    const keep =
      (media: WritableSignal<readonly TeamMedia[]>) => (reply: SportApiReply<TeamMedia[]> | false | 'error') => {
        if (reply && reply !== 'error' && reply.responseState && reply.data && this.matchId === matchId)
          media.set(reply.data);
      };
    this.asked = Promise.all([
      this.matches.getMatchPictures(matchId).then(keep(this.photos)),
      this.matches.getMatchVideos(matchId).then(keep(this.videos)),
    ]);
  }

  /** Resolves when they are known, or can't be awaited any longer. */
  known(): Promise<unknown> {
    return Promise.race([this.asked, new Promise((resolve) => setTimeout(resolve, MOMENT))]);
  }
}
