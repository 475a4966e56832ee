import { afterNextRender, Component, ElementRef, inject, viewChild, ViewContainerRef } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonNav } from '@ionic/angular/ion-nav';
import { sideways } from '../components/tabs/swipe';
import { platform } from '../device/platform';
import { keepWholeApp } from '../device/whole-app';
import { BackStack } from '../navigation/back-stack';
import { Overlays } from '../navigation/overlays';
import { Pages } from '../navigation/pages';
import { Unsaved } from '../navigation/unsaved';
import { whenQuiet } from '../navigation/waiting';
import { AuthProvider } from '../services/auth-provider';
import { CurrentClub } from '../services/current-club';
import { SETTINGS } from '../settings/settings';
import { NetworkProvider } from '../state/network-provider';
import { PAGES } from './page-registry';
import type { SideMenu } from './side-menu';

/** The app's frame: the drawer and the navigator on which every page stands. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonNav],
  template: `
    <ion-app>
      <ng-container #drawer />
      <ion-nav id="main" [swipeGesture]="!unsaved.isThere()" (ionNavDidChange)="pages.forgetClosed()" />
    </ion-app>
  `,
})
export class AppRoot {
  protected readonly pages = inject(Pages);
  protected readonly unsaved = inject(Unsaved);
  private readonly auth = inject(AuthProvider);
  private readonly club = inject(CurrentClub);
  private readonly backStack = inject(BackStack);
  private readonly network = inject(NetworkProvider);
  private readonly overlays = inject(Overlays);
  private readonly nav = viewChild.required(IonNav);
  private readonly main = viewChild.required<IonNav, ElementRef<HTMLElement>>(IonNav, { read: ElementRef });
  private readonly place = viewChild.required('drawer', { read: ViewContainerRef });
  private drawer?: Promise<SideMenu>;

  constructor() {
    this.pages.openMenu = async () => {
      const drawer = await this.pages.fetch(() => this.loadDrawer());
      await drawer?.open();
    };
    afterNextRender(() => {
      void this.start();
      sideways(this.main().nativeElement, (by) => by < 0 && this.swipeBack(), true);
    });
  }

  /** A page that is swiped away can't ask before it goes: as long as it has to, the swipe is a "back" like any other. */
  private swipeBack(): boolean {
    const asks = this.unsaved.isThere();
    if (asks)
      void this.nav()
        .canGoBack()
        .then((isOverAnother) => isOverAnother && this.pages.back());
    return asks;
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
    // The session is renewed after the start screen has chosen the club, because renewing it chooses a club as well.
    if (general && !linked) await started;
    await this.auth.checkLogin();
  }

  /** Once nobody waits for a page: the code of what is opened most, then all the rest, so that it opens offline too. */
  private async loadRest() {
    await whenQuiet();
    void this.overlays.load().catch(() => undefined);
    void this.loadDrawer().catch(() => undefined);
    await keepWholeApp();
  }

  /** The first page comes first. */
  private loadDrawer() {
    this.drawer ??= import('./side-menu').then(
      ({ SideMenu }) => this.place().createComponent(SideMenu).instance,
      (error: unknown) => {
        this.drawer = undefined;
        throw error;
      },
    );
    return this.drawer;
  }
}
