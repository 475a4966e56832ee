import { inject, Injectable } from '@angular/core';
import { Messages } from '../../../navigation/messages';
import { failed, type RequestFailure } from '../../../records/given';
import { AuthProvider } from '../../../services/auth-provider';
import { LiveMatch } from '../../../services/scoring/live-match';

/**
 * Changes that need the network, because the service works out their results: the end of the match, and targets after
 * rain.
 */
@Injectable()
export class MatchUpdates {
  private readonly live = inject(LiveMatch);
  private readonly auth = inject(AuthProvider);
  private readonly messages = inject(Messages);

  /** True when the change was made. Then the match is read from the service again. */
  async run(request: () => Promise<true | RequestFailure>): Promise<boolean> {
    const user = this.auth.user();
    const hide = this.messages.presentLoading('Loading...');
    const reply = await request();
    if (!failed(reply)) await this.live.reload();
    hide();
    if (!failed(reply)) return true;
    if (this.auth.hasEnded(reply.reason)) return (await this.auth.offerSignIn(user)) && this.run(request);
    this.messages.showError('Oops !!!', reply.reason || 'Please check your network connection and try again!');
    return false;
  }
}
