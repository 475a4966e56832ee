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
  private readonly destroyRef = inject(DestroyRef);
  /** Set when the sign-in is open over a form that waits for the session. */
  private readonly dialog = inject(IonModalToken, { optional: true });

  /** After a logout the name of the last user is filled in. */
  protected readonly lastUser = this.auth.user().userName ?? '';
  protected readonly error = signal('');
  protected readonly busy = signal(false);

  constructor() {
    void inject(Store)
      .get<string>('firebaseToken')
      .then((token) => token && this.global.mobileNotificationToken.set(token));
  }

  async login(username: string, password: string) {
    if (this.busy()) return;
    this.busy.set(true);
    try {
      await this.enter(await this.auth.getLoginData(username, password));
    } finally {
      this.busy.set(false);
    }
  }

  private async enter(reply: Awaited<ReturnType<AuthProvider['getLoginData']>>) {
    if (reply === 'noNetwork') {
      this.messages.showError('Oops !!!', 'Please check your network connection and try again!');
    } else if (reply === 'noResponse') {
      this.messages.showError('Oops!!');
    } else if ('status' in reply && reply.error.text) {
      // The reply was the login page of a Wi-Fi, as in hotels and clubs.
      this.messages.showError(
        'Oops !!!',
        'Another page answered in place of the service. Does your Wi-Fi ask for a login?',
      );
    } else if ('status' in reply) {
      this.messages.showError('Oops!!', `The service could not answer (${reply.status}), please try again`);
    } else if (reply.errorMessage) {
      this.error.set('Please check the username and password.');
      this.messages.showError('Oops!', reply.errorMessage);
    } else if (reply.data) {
      this.auth.openSession(reply.data);
      this.auth.welcome();
      await (this.dialog ? this.dialog.dismiss() : this.goHome());
    } else {
      this.messages.showError('Oops!!');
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
    if (who) await this.auth.resetPassword(who.username!, who.email!);
  }

  private async goHome() {
    const clubs = await this.club.getClubData();
    const known = clubs !== 'error' && clubs && clubs.length > 0;
    if (!known) this.messages.showError('Oops!!!', 'we are unable to load club data, please try again');
    // When the user has opened another page meanwhile, it stays open.
    if ((known || clubs === 'error') && !this.destroyRef.destroyed) await this.club.open();
  }
}
