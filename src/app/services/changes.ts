import { inject, Injectable } from '@angular/core';
import { Messages } from '../navigation/messages';
import { Unsaved } from '../navigation/unsaved';
import { type Delivered, failed as hasFailed, isRefused, RequestFailure } from '../records/given';
import { GlobalProvider } from '../state/global-provider';
import { AuthProvider } from './auth-provider';

interface Words {
  /** The question that is asked first. */
  sure?: string;
  /** Shown once the change is made. */
  done?: string;
  /** Shown when the service can't be reached, or refuses without a reason. */
  failed?: string;
  /**
   * Offers to try again. For a picture and the like, which would otherwise be lost; a form stays open and can be saved
   * again.
   */
  retry?: true;
}

const OFFLINE = 'No Network Connection, please try again';

/** Sends every change that a user makes at the service. */
@Injectable({ providedIn: 'root' })
export class Changes {
  private readonly auth = inject(AuthProvider);
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly unsaved = inject(Unsaved);

  /**
   * Asks `sure`, if there is one, sends the change and tells how it went. When the session has ended, the sign-in opens
   * over the page, and then the change is sent again. Delivers what the service sends with it, or true; undefined when
   * the user doesn't want the change, and false when it failed. A list then loads again, since only the reply may have
   * been lost.
   *
   *     const isGone = await this.changes.make('Delete Team', () => this.match.deleteTeam(teamId), {
   *       sure: 'Are you sure you want to delete Team?',
   *       failed: 'we are unable to Delete Team, please try again',
   *     });
   */
  async make<Value>(
    title: string,
    send: () => Promise<Delivered<Value>>,
    { sure, done, failed = 'Something went wrong, please try again', retry }: Words = {},
  ): Promise<Value | false | undefined> {
    if (sure && !(await this.messages.confirm(title, sure, 'Ok', 'Cancel'))) return undefined;
    for (;;) {
      const reply = await this.send(send);
      // The user didn't sign in. A form is still open, so nothing more is to do; a picture would be lost, so this goes
      // on.
      if (reply === undefined && !retry) return false;
      if (reply !== undefined && !hasFailed(reply)) {
        this.unsaved.saved();
        if (done) this.messages.showToast(done);
        return reply;
      }
      // When a load that the change needs has failed, its words are for the status card only.
      const reason = !hasFailed(reply) ? 'Please Login' : isRefused(reply) ? reply.reason : '';
      if (!(await this.tell(title, reason, failed, retry))) return false;
    }
  }

  /**
   * For a page that shows the result in its own words. Offers the sign-in like `make`; undefined when the user doesn't
   * sign in.
   */
  async send<Value>(send: () => Promise<Delivered<Value>>): Promise<Delivered<Value>> {
    const user = this.auth.user();
    const reply = (await send()) ?? new RequestFailure();
    if (!hasFailed(reply) || !this.auth.hasEnded(reply.reason)) return reply;
    // When the service refuses the new session too, its reason is shown.
    return (await this.auth.offerSignIn(user)) ? ((await send()) ?? new RequestFailure()) : undefined;
  }

  /** True when the user taps "Try again". */
  private async tell(title: string, reason: string, failed: string, retry = false): Promise<boolean> {
    const message = reason ? `Oops!!! Error: ${reason}` : this.global.isOnline() ? failed : OFFLINE;
    if (retry) return this.messages.confirm(title, message, 'Try again', 'Cancel');
    this.messages.showError(reason ? title : 'Oops!!!', message);
    return false;
  }
}
