import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { globeOutline, logInOutline, ribbonOutline, searchOutline } from 'ionicons/icons';
import { Pages } from '../../../navigation/pages';
import { AuthProvider } from '../../../services/auth-provider';
import { CurrentClub } from '../../../services/current-club';
import { GlobalProvider } from '../../../state/global-provider';
import { Adverts } from './adverts';

/** In milliseconds: after this time the club's home opens, and the session is renewed behind it. */
const RENEWAL_TIME = 3000;

/** The start page of the general app, for users without a club. */
@Component({
  selector: 'app-home-page',
  imports: [IonContent, IonIcon],
  templateUrl: './home-page.html',
  styleUrl: './home-page.css',
})
export class HomePage {
  protected readonly icons = { globeOutline, logInOutline, ribbonOutline, searchOutline };
  protected readonly pages = inject(Pages);
  protected readonly club = inject(CurrentClub);
  private readonly global = inject(GlobalProvider);
  private readonly auth = inject(AuthProvider);
  private readonly adverts = inject(Adverts);

  /** True until it is known that no club was chosen before. */
  protected readonly checking = signal(true);

  constructor() {
    void this.checkLogin();
  }

  /** Opens the club that was chosen before. */
  private async checkLogin() {
    const user = await this.club.returnToClub();
    const renewed = this.auth.checkLogin();
    const mayGoOn = user && (!user.token || (await Promise.race([renewed, after(RENEWAL_TIME)])));
    if (mayGoOn && this.global.curClubId()) {
      await this.club.open();
      if (!this.global.isCustomApp) await this.adverts.showNew();
    } else {
      this.checking.set(false);
    }
  }
}

const after = (ms: number) => new Promise<true>((resolve) => setTimeout(resolve, ms, true));
