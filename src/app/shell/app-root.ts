import { NgComponentOutlet } from '@angular/common';
import { afterNextRender, Component, inject, signal, type Type, viewChild } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonNav } from '@ionic/angular/ion-nav';
import { BackStack } from '../device/back-stack';
import { Overlays } from '../device/overlays';
import { platform } from '../device/platform';
import { keepWholeApp } from '../device/whole-app';
import { AuthProvider } from '../services/auth-provider';
import { CurrentClub } from '../services/current-club';
import { whenQuiet } from '../services/request';
import { NetworkProvider } from '../state/network-provider';
import { PAGES } from './page-registry';
import { Pages } from './pages';
import { SETTINGS } from './settings';

/** The app's frame: the drawer and the navigator on which every page stands. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonMenu, IonNav, NgComponentOutlet],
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
        <ng-container [ngComponentOutlet]="entries()" />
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
  protected readonly entries = signal<Type<unknown> | null>(null);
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
    if (platform() !== 'web')
      void import('../device/phone').then((phone) => phone.welcomePhone(this.backStack, started));
    // The club's home looks after its club and the network itself; the app may have been opened at any other page.
    void started.then(() => {
      // Which menu people get depends on it.
      if (!this.pages.isInFront('OverviewPage')) void this.club.getClubData();
      if (!this.network.listening) this.network.initializeNetworkEvents();
      void this.loadRest();
    });
    // A renewed session would settle on a club before the start screen could.
    if (general && !linked) await started;
    await this.auth.checkLogin();
  }

  /** What people tap first comes first; then everything else, for places without a network. */
  private async loadRest() {
    await whenQuiet();
    void this.overlays.load().catch(() => undefined);
    void this.loadEntries();
    this.pages.prepare(['ScorecardInfoPage', 'ScorecardBallByBallPage']);
    await keepWholeApp();
  }

  private async loadEntries() {
    if (this.entries()) return;
    await import('./side-menu').then(
      ({ SideMenu }) => this.entries.set(SideMenu),
      () => undefined,
    );
  }

  protected menuOpened(menu: HTMLIonMenuElement) {
    void this.loadEntries();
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
