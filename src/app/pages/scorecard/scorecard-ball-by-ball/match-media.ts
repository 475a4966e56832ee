import { inject, Injectable, signal, type WritableSignal } from '@angular/core';
import { type Delivered, failed } from '../../../records/given';
import { type Id, sameId } from '../../../records/ids';
import { MatchProvider } from '../../../services/match-provider';
import type { BallMedia } from '../innings/over-card';

export type TeamMedia = BallMedia & { teamId?: number };

/** In milliseconds: new balls wait this long for the reply about their pictures. */
const MOMENT = 200;

/**
 * The pictures and videos of the current match. They move the balls below them down, so they should be there before the
 * balls are shown. Those of the last match stay here, in case it is opened again.
 */
@Injectable({ providedIn: 'root' })
export class MatchMedia {
  readonly photos = signal<readonly TeamMedia[]>([]);
  readonly videos = signal<readonly TeamMedia[]>([]);

  private readonly matches = inject(MatchProvider);
  private matchId?: Id;
  private requests: Promise<unknown> = Promise.resolve();

  /** When a request fails, the earlier pictures stay. */
  load(matchId: Id) {
    if (!sameId(matchId, this.matchId)) for (const media of [this.photos, this.videos]) media.set([]);
    this.matchId = matchId;
    const keep = (media: WritableSignal<readonly TeamMedia[]>) => (reply: Delivered<TeamMedia[]>) => {
      if (!failed(reply) && this.matchId === matchId) media.set(reply ?? []);
    };
    this.requests = Promise.all([
      this.matches.getMatchPictures(matchId).then(keep(this.photos)),
      this.matches.getMatchVideos(matchId).then(keep(this.videos)),
    ]);
  }

  /** Resolves when the pictures are there, or after a short time. */
  arrived(): Promise<unknown> {
    return Promise.race([this.requests, new Promise((resolve) => setTimeout(resolve, MOMENT))]);
  }
}
