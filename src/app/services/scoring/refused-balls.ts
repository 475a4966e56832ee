import { inject, Injectable } from '@angular/core';
import { Messages } from '../../navigation/messages';
import { AuthProvider } from '../auth-provider';

/** Such a refusal ends with a new sign-in; any other one names what is wrong with the match or its scorer. */
const IS_ABOUT_SESSION = /log ?in|session|token|expire|auth/i;

/** Speaks to a scorer whose balls the service doesn't take. He can go on: they wait on the device. */
@Injectable({ providedIn: 'root' })
export class RefusedBalls {
  private readonly auth = inject(AuthProvider);
  private readonly messages = inject(Messages);
  private told?: string;

  /**
   * Tells why, or asks for a new sign-in; true when there is another session to send them with. `turn` names the over
   * or the like: within one, nobody hears the same again.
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
