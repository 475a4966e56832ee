import { inject, Injectable } from '@angular/core';
import { Messages } from '../../../navigation/messages';
import { type ChangeReply, isMade, reasonOf } from '../../../records/given';
import type { LiveMatchUpdate } from '../../../records/scoring';
import { MatchProvider } from '../../../services/match-provider';
import { LiveMatch } from '../../../services/scoring/live-match';
import { ScoredMatch } from './scored-match';

type Change<Update = LiveMatchUpdate> = Update extends unknown ? Omit<Update, 'matchID' | 'fixtureId'> : never;

/** Changes of the match beside its balls. They need the network, since the service works out what follows. */
@Injectable()
export class MatchUpdates {
  private readonly live = inject(LiveMatch);
  private readonly scored = inject(ScoredMatch);
  private readonly matches = inject(MatchProvider);
  private readonly messages = inject(Messages);

  /** True when the change was made; the match then shows as the service has it. */
  async send(change: Change): Promise<boolean> {
    const { matchID, fixtureId } = this.scored.match();
    const update = { matchID, fixtureId, ...change } as LiveMatchUpdate;
    return this.run(() => this.matches.setMatchData(update));
  }

  async run(request: () => Promise<ChangeReply>): Promise<boolean> {
    this.messages.presentLoading('Loading...');
    const reply = await request();
    if (isMade(reply)) await this.live.reload();
    this.messages.hideLoading();
    if (isMade(reply)) return true;
    this.messages.showError('Oops !!!', reasonOf(reply) || 'Please check your network connection and try again!');
    return false;
  }
}
