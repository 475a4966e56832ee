import { inject, Injectable } from '@angular/core';
import { Messages } from '../../navigation/messages';
import { AuthProvider } from '../auth-provider';

/**
 * A refusal with one of these words means that the user has to sign in again. Any other one is about the match or its
 * scorer.
 */
const IS_ABOUT_SESSION = /log ?in|session|token|expire|auth/i;

/** Tells a scorer that the service refuses his balls. He can go on: the balls wait on the device. */
@Injectable({ providedIn: 'root' })
export class RefusedBalls {
  private readonly auth = inject(AuthProvider);
  private readonly messages = inject(Messages);
  private told?: string;

  /**
   * Shows the reason, or offers the sign-in; true when the user has a new session. `turn` names the present over: the
   * same refusal is shown once in it.
   */
  async tell(refusal: string, turn: string, question?: string): Promise<boolean> {
    const now = `${turn} ${refusal}`;
    if (this.told === now) return false;
    this.told = now;
    if (!refusal || IS_ABOUT_SESSION.test(refusal)) return this.auth.offerSignIn(undefined, question);
    this.messages.showError('Oops!!!', `The league doesn't take your balls: "${refusal}" They stay on this phone.`);
    return false;
  }
}
