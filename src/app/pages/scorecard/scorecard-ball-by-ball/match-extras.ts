/*
 * Holds what a match shows besides its balls: media, the player of the match and his figures. Both
 * loading methods return at once, and each reply fills its own signal whenever it arrives, so
 * users watch the signals instead of waiting. An instance must be created where Angular allows
 * `inject`.
 */
import { inject, signal, type WritableSignal } from '@angular/core';
import { nameOf } from '../../../records/players';
import { type Id, sameId, type SportApiReply } from '../../../records/replies';
import type { MatchInfo, PerformerRecord } from '../../../records/scorecard';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import type { BallMedia } from '../innings/over-card';
import type { PlayerOfTheMatch } from '../innings/player-of-the-match';

export type TeamMedia = BallMedia & { teamId?: number };

/** What comes with a match in replies of its own. One that fails leaves what the one before it brought. */
export class MatchExtras {
  readonly photos = signal<readonly TeamMedia[]>([]);
  readonly videos = signal<readonly TeamMedia[]>([]);
  readonly manOftheMatch = signal<PlayerOfTheMatch | undefined>(undefined);
  /** His figures. */
  readonly performance = signal<PerformerRecord | undefined>(undefined);

  private readonly match = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);

  load({ matchID, manOfTheMatch }: MatchInfo) {
    // With 0 as the player nothing is requested, and what is already held stays.
    if (manOfTheMatch !== 0) void this.getManOftheMatchDetails(manOfTheMatch, matchID);
  }

  loadMedia(matchId: Id) {
    void this.match.getMatchPictures(matchId).then((reply) => keep(this.photos, reply));
    void this.match.getMatchVideos(matchId).then((reply) => keep(this.videos, reply));
  }

  private async getManOftheMatchDetails(playerId: Id, matchId: number) {
    // For the same player the old details stay visible during a reload; for another one they go
    // first, so that his name never stands beside the figures of the one before.
    if (!sameId(this.manOftheMatch()?.playerId, playerId)) {
      this.manOftheMatch.set(undefined);
      this.performance.set(undefined);
    }
    // Started before the wait for the performers, so that both requests run side by side.
    const details = this.match.getPlayerDetails(playerId, this.global.curClubId());
    const performers = await this.match.getManOfTheMatchInfo(matchId);
    // A list without this player clears his figures; a reply that isn't a list leaves them.
    if (Array.isArray(performers)) this.performance.set(performers.find((one) => sameId(one.playerId, playerId)));
    const { player } = await details;
    if (player) this.manOftheMatch.set({ ...player, playerId, name: nameOf(player) });
  }
}

function keep(
  media: WritableSignal<readonly TeamMedia[]>,
  reply: SportApiReply<readonly TeamMedia[]> | false | 'error',
) {
  // The text 'error' is truthy, so it needs a test of its own. An empty list passes and clears the
  // media.
  if (reply && reply !== 'error' && reply.responseState && reply.data) media.set(reply.data);
}
