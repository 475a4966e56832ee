import { inject, Injectable } from '@angular/core';
import { Messages } from '../../../navigation/messages';
import type { LiveMatchUpdate } from '../../../records/scoring';
import { MatchProvider } from '../../../services/match-provider';
import { refusal } from '../../../services/request';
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

  async run(request: () => Promise<Parameters<typeof refusal>[0]>): Promise<boolean> {
    this.messages.presentLoading('Loading...');
    const reason = refusal(await request());
    if (reason === undefined) await this.live.reload();
    this.messages.hideLoading();
    if (reason === undefined) return true;
    this.messages.showError('Oops !!!', reason || 'Please check your network connection and try again!');
    return false;
  }
}
