import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonNav } from '@ionic/angular/ion-nav';
import { sideways } from '../components/tabs/swipe';
import { writeLatinDigits } from '../device/latin-digits';
import { platform } from '../device/platform';
import { keepWholeApp } from '../device/whole-app';
import { BackStack } from '../navigation/back-stack';
import { LaterCode } from '../navigation/later-code';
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

/** Pages slide in, unless the phone is set to move nothing. */
export const pagesSlide = !matchMedia('(prefers-reduced-motion: reduce)').matches;

/** The frame of the app: the drawer, and the navigator with all pages. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonNav],
  template: `
    <ion-app>
      <ng-container #drawer />
      <!-- Ionic looks for this id: while a dialog is open, screen readers must not read the pages below it. -->
      <ion-nav id="ion-view-container-root" [swipeGesture]="followsFinger()" (ionNavDidChange)="pages.forgetClosed()" />
    </ion-app>
  `,
})
export class AppRoot {
  protected readonly pages = inject(Pages);
  private readonly unsaved = inject(Unsaved);
  private readonly auth = inject(AuthProvider);
  private readonly club = inject(CurrentClub);
  private readonly backStack = inject(BackStack);
  private readonly code = inject(LaterCode);
  private readonly network = inject(NetworkProvider);
  private readonly overlays = inject(Overlays);
  private readonly injector = inject(Injector);
  private readonly nav = viewChild.required(IonNav);
  private readonly main = viewChild.required<IonNav, ElementRef<HTMLElement>>(IonNav, { read: ElementRef });
  private readonly place = viewChild.required('drawer', { read: ViewContainerRef });
  private drawer?: Promise<SideMenu>;
  /**
   * Whether a page moves along with a swipe from the edge. Not while a form is unsaved: the page would close without
   * asking. Not inside a tab: the page around all tabs would close. And not without the animation: it would close at the
   * slightest move. Then only a whole swipe counts, as "back".
   */
  protected readonly followsFinger = computed(() => pagesSlide && !this.pages.isInTab() && !this.unsaved.isThere());

  constructor() {
    this.pages.openMenu = async () => {
      const drawer = await this.code.fetch(() => this.loadDrawer());
      await drawer?.open();
    };
    writeLatinDigits();
    afterNextRender(() => {
      void this.start();
      sideways(this.main().nativeElement, (by) => by < 0 && this.swipeBack(), true);
    });
  }

  private swipeBack(): boolean {
    if (this.followsFinger()) return false;
    void this.nav()
      .canGoBack()
      .then((isOverAnother) => (isOverAnother || this.pages.isInTab()) && this.pages.back());
    return true;
  }

  private async start() {
    const general = !SETTINGS.isCustomApp;
    const linked = location.pathname !== '/';
    if (general && linked) await this.club.returnToClub(true);
    // The general app's start screen opens the club that was chosen before.
    const started = this.pages.start(this.nav(), PAGES, general && !linked ? 'HomePage' : 'OverviewPage');
    if (platform() !== 'web')
      void import('../device/phone').then((phone) => phone.welcomePhone(this.backStack, started));
    // The club's home reads the club's record and watches the network itself. Here this is done when another page is
    // opened first.
    void started.then(() => {
      // The menu depends on this record.
      if (!this.pages.isInFront('OverviewPage')) void this.club.getClubData();
      if (!this.network.listening) this.network.initializeNetworkEvents();
      void this.loadRest();
    });
    // The renewal of the session also chooses a club, so it has to wait until the start screen has chosen one.
    if (general && !linked) await started;
    await this.auth.checkLogin();
  }

  /**
   * Loads the code of the most used pages when nobody waits for anything, then all the rest, so that the app also opens
   * offline. Balls of the nets that an earlier run has left are sent last: their code would delay a match that is opened
   * at once.
   */
  private async loadRest() {
    await whenQuiet();
    void this.overlays.load().catch(() => undefined);
    void this.loadDrawer().catch(() => undefined);
    await keepWholeApp();
    void import('../pages/practice/practice-scoring/left-sessions').then(
      ({ LeftSessions }) => this.injector.get(LeftSessions).send(),
      () => undefined,
    );
  }

  /** The drawer's code is loaded after the first page. */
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
