import { inject, Injectable } from '@angular/core';
import { Messages } from '../../navigation/messages';
import { AuthProvider } from '../auth-provider';
import type { LiveMatch } from './live-match';
import { isAboutSession } from './outbox';

/** Tells a scorer that the service refuses his balls. He can go on: the balls wait on the device. */
@Injectable({ providedIn: 'root' })
export class RefusedBalls {
  private readonly auth = inject(AuthProvider);
  private readonly messages = inject(Messages);
  private lastShown?: string;

  /**
   * Shows the reason, or offers the sign-in; true when the user has a new session. `turn` names the present over: the
   * same refusal is shown once in it, and after each tap on "N to send".
   */
  async tell(refusal: string, turn: string, question?: string): Promise<boolean> {
    const now = `${turn} ${refusal}`;
    if (this.lastShown === now) return false;
    this.lastShown = now;
    if (!refusal || isAboutSession(refusal)) return this.auth.offerSignIn(undefined, question);
    // The service may have other words for an ended session, so the sign-in is offered here, too.
    const reason = `The league doesn't take your balls: "${refusal}" They stay on this phone.`;
    return this.auth.offerSignIn(undefined, reason, 'Ok');
  }

  /** For a tap on "N to send", which always gets an answer. */
  async send(scored: Pick<LiveMatch, 'send' | 'unsaved' | 'refusals'>): Promise<void> {
    this.lastShown = undefined;
    const refusals = scored.refusals();
    await scored.send();
    const isAnswered = !scored.unsaved() || scored.refusals() > refusals;
    if (!isAnswered) this.messages.showToast('The balls could not be sent yet. They stay on this phone.');
  }
}
