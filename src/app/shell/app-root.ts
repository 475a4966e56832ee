import { afterNextRender, Component, inject, signal, viewChild } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonNav } from '@ionic/angular/ion-nav';
import { BackStack } from '../device/back-stack';
import { Overlays } from '../device/overlays';
import { AuthProvider } from '../services/auth-provider';
import { CurrentClub } from '../services/current-club';
import { NetworkProvider } from '../state/network-provider';
import { PAGES } from './page-registry';
import { Pages } from './pages';
import { SETTINGS } from './settings';
import { SideMenu } from './side-menu';

/** The app's frame: the drawer and the navigator on which every page stands. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonMenu, IonNav, SideMenu],
  template: `
    <ion-app>
      <ion-menu
        contentId="main"
        type="overlay"
        [swipeGesture]="false"
        (ionWillOpen)="menuOpened($event.target)"
        (ionWillClose)="menuClosed?.()"
        (ionDidClose)="returnFocus()"
      >
        @if (hasEntries()) {
          <app-side-menu />
        }
      </ion-menu>
      <ion-nav id="main" [swipeGesture]="true" (ionNavDidChange)="pages.forgetClosed()" />
    </ion-app>
  `,
})
export class AppRoot {
  protected readonly pages = inject(Pages);
  private readonly auth = inject(AuthProvider);
  private readonly club = inject(CurrentClub);
  private readonly backStack = inject(BackStack);
  private readonly network = inject(NetworkProvider);
  private readonly overlays = inject(Overlays);
  private readonly nav = viewChild.required(IonNav);
  /** The first page comes first; the drawer's entries are there when somebody opens it. */
  protected readonly hasEntries = signal(false);
  protected menuClosed?: () => void;

  constructor() {
    afterNextRender(() => void this.start());
  }

  private async start() {
    const general = !SETTINGS.isCustomApp;
    const linked = location.pathname !== '/';
    if (general && linked) await this.club.returnToClub();
    // The general app's start screen knows the way to the club chosen before.
    const started = this.pages.start(this.nav(), PAGES, general && !linked ? 'HomePage' : 'OverviewPage');
    // The club's home follows the network itself; the app may have been opened at any other page.
    void started.then(() => {
      this.hasEntries.set(true);
      void this.overlays.load().catch(() => undefined);
      if (!this.network.listening) this.network.initializeNetworkEvents();
    });
    // A renewed session would settle on a club before the start screen could.
    if (general && !linked) await started;
    await this.auth.checkLogin();
  }

  protected menuOpened(menu: HTMLIonMenuElement) {
    this.hasEntries.set(true);
    // A menu that is still on its way doesn't close.
    const opened = new Promise((resolve) => menu.addEventListener('ionDidOpen', resolve, { once: true }));
    this.menuClosed = this.backStack.push({ close: () => opened.then(() => menu.close()) });
  }

  /** To the button that opened the drawer, unless a page has opened from it. */
  protected returnFocus() {
    if (document.activeElement !== document.body) return;
    const buttons = [...document.querySelectorAll('ion-menu-button')];
    const button = buttons.find((one) => one.checkVisibility());
    button?.shadowRoot?.querySelector('button')?.focus();
  }
}
