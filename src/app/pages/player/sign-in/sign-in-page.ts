/*
 * Signs a user in, either as a page of its own or as a dialog over a form. `login` gets the reply
 * and `enter` sorts it: a success opens the session and then closes the dialog or leads to the
 * club, and each kind of failure gets its own message. `busy` covers the whole path, including the
 * way home.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { lockClosed, mail } from 'ionicons/icons';
import { PageHeader } from '../../../components/page-header';
import { Store } from '../../../device/store';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { failed, given, isOffline, isRefused, NOT_THE_SERVICE } from '../../../records/given';
import { AuthProvider } from '../../../services/auth-provider';
import { CurrentClub } from '../../../services/current-club';
import { GlobalProvider } from '../../../state/global-provider';

@Component({
  selector: 'app-sign-in-page',
  imports: [IonContent, IonButton, IonIcon, PageHeader],
  templateUrl: './sign-in-page.html',
  styleUrl: './sign-in-page.css',
})
export class SignInPage {
  protected readonly icons = { lockClosed, mail };
  protected readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  protected readonly pages = inject(Pages);
  private readonly auth = inject(AuthProvider);
  private readonly club = inject(CurrentClub);
  /**
   * Asked in `goHome` after its request, because this page may be gone by then.
   */
  private readonly destroyRef = inject(DestroyRef);
  /** Set when the sign-in is open over a form that waits for the session. */
  private readonly dialog = inject(IonModalToken, { optional: true });

  /** After a logout the name of the last user is filled in. */
  protected readonly lastUser = this.auth.user().userName ?? '';
  protected readonly error = signal('');
  protected readonly busy = signal(false);

  constructor() {
    // `inject` must be called while the constructor runs; only the reading of the token is
    // finished later. Without a stored token the signal stays as it is.
    void inject(Store)
      .get<string>('firebaseToken')
      .then((token) => token && this.global.mobileNotificationToken.set(token));
  }

  /** The keyboard's "Return" leads from the user name to the password, as long as that is empty. */
  protected goOn(event: Event, password: HTMLInputElement) {
    // With a password filled in, the key keeps its normal effect.
    if (password.value) return;
    event.preventDefault();
    password.focus();
  }

  async login(username: string, password: string) {
    // A second tap while the first sign-in is running is ignored, so a session isn't opened twice.
    if (this.busy()) return;
    this.busy.set(true);
    try {
      await this.enter(await this.auth.getLoginData(username, password));
    } finally {
      // Also runs when the sign-in throws; otherwise the form would stay blocked.
      this.busy.set(false);
    }
  }

  /**
   * The order of the branches matters. A missing reply is caught first, since the others read its
   * fields, and the particular failures come before the general one, which would otherwise hide
   * them.
   */
  private async enter(reply: Awaited<ReturnType<AuthProvider['getLoginData']>>) {
    if (!reply) {
      this.messages.showError('Oops!!');
    } else if (!failed(reply)) {
      // The session is opened before the dialog closes, because the form underneath is waiting for
      // it.
      this.auth.openSession(reply);
      this.auth.welcome();
      // In a dialog the user returns to his form and the club isn't opened, as that would take him
      // away from it.
      await (this.dialog ? this.dialog.dismiss() : this.goHome());
    } else if (isOffline(reply)) {
      this.messages.showError('Oops !!!', 'Please check your network connection and try again!');
    } else if (reply.status === NOT_THE_SERVICE) {
      this.messages.showError(
        'Oops !!!',
        'Another page answered in place of the service. Does your Wi-Fi ask for a login?',
      );
    } else if (reply.reason) {
      // The page shows this general hint, while the message gives the reason that came from the
      // service.
      this.error.set('Please check the username and password.');
      this.messages.showError('Oops!', reply.reason);
    } else {
      // For a status of 500 this reads "The service could not answer (500), please try again". A
      // refused request shows the title alone.
      const why = `The service could not answer (${reply.status}), please try again`;
      this.messages.showError('Oops!!', isRefused(reply) ? undefined : why);
    }
  }

  async resetPassword() {
    const who = await this.messages.prompt(
      'Please enter Username or Email',
      [
        { name: 'username', placeholder: 'Username' },
        { name: 'email', placeholder: 'Email', type: 'email' },
      ],
      { ok: 'Reset' },
    );
    // A cancelled prompt gives nothing, and no request is sent.
    if (who) await this.auth.resetPassword(who.username!, who.email!);
  }

  private async goHome() {
    const clubs = await this.club.getClubData();
    if (!given(clubs)) this.messages.showError('Oops!!!', 'we are unable to load club data, please try again');
    // When the user has opened another page meanwhile, it stays open.
    if (clubs && !this.destroyRef.destroyed) await this.club.open();
  }
}
