import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  viewChild,
  viewChildren,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonMenu } from '@ionic/angular/ion-menu';
import { callOutline, logInOutline, logOutOutline, logoWhatsapp, mailOpenOutline, pencil } from 'ionicons/icons';
import { Picture } from '../components/picture';
import { canRateApp } from '../device/app-store';
import { platform } from '../device/platform';
import { BackStack } from '../navigation/back-stack';
import { findInSight, isInSight } from '../navigation/overlays';
import { Pages } from '../navigation/pages';
import { nameOf } from '../records/players';
import { AuthProvider } from '../services/auth-provider';
import { withQuery } from '../services/request';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';
import { MenuActions } from './menu-actions';
import { ACADEMY_MENU, LEAGUE_MENU, type MenuEntry, MY_ACADEMY_MENU, type Viewer } from './menus';

const { chatUrl, supportPhone, academyChatNumber } = SETTINGS;
const LEAGUE_CHAT = withQuery(`${chatUrl}/send`, { phone: supportPhone, abid: supportPhone });
const ACADEMY_CHAT = withQuery(`${chatUrl}/send`, { phone: academyChatNumber });

/** The drawer: the signed-in user, and the menu entries for the current club and user. */
@Component({
  selector: 'app-side-menu',
  imports: [IonContent, IonIcon, IonMenu, NgTemplateOutlet, Picture],
  templateUrl: './side-menu.html',
  styleUrl: './side-menu.css',
})
export class SideMenu {
  protected readonly icons = { callOutline, logInOutline, logOutOutline, logoWhatsapp, mailOpenOutline, pencil };
  protected readonly global = inject(GlobalProvider);
  protected readonly actions = inject(MenuActions);
  protected readonly settings = SETTINGS;
  protected readonly canChat = platform() === 'android';
  protected readonly user = inject(AuthProvider).user;
  /** Who has registered himself has his email as user name, which would stand here twice. */
  protected readonly userName = computed(() => {
    const user = this.user();
    return (user.userName === user.email && nameOf(user)) || user.userName;
  });
  private readonly pages = inject(Pages);
  private readonly backStack = inject(BackStack);
  private readonly injector = inject(Injector);
  private readonly entries = viewChildren<string, ElementRef<HTMLElement>>('entry', { read: ElementRef });
  private readonly drawer = viewChild.required(IonMenu);
  private readonly content = viewChild.required(IonContent);
  protected closed?: () => void;
  private opener?: HTMLElement;
  protected isReady!: () => void;
  private readonly ready = new Promise<void>((resolve) => (this.isReady = resolve));

  private readonly viewer = computed((): Viewer => ({
    isCustomApp: this.global.isCustomApp,
    userAdmin: this.global.userAdmin(),
    isGlobalUser: this.global.isGlobalUser(),
    allowRegister: this.global.allowRegister(),
    signedIn: !!this.user().token,
    hasPlayer: (this.user().playerId ?? 0) > 0,
    userType: this.user().userType,
    showAcademy: this.actions.showAcademy(),
    canRateApp: canRateApp(),
  }));

  /** One or two lists: some users have a personal one below the league's. */
  protected readonly lists = computed(() => {
    const academy = this.global.isAcademy();
    const mine = this.actions.showMyAcademy();
    return [
      ...(academy ? [] : [{ groups: LEAGUE_MENU, chat: LEAGUE_CHAT }]),
      ...(academy && !mine ? [{ groups: ACADEMY_MENU, chat: ACADEMY_CHAT }] : []),
      ...(mine ? [{ groups: MY_ACADEMY_MENU, chat: undefined }] : []),
    ].map(({ groups, chat }) => ({
      chat,
      groups: groups.map((group) => group.filter(({ when }) => when?.(this.viewer()) ?? true)),
    }));
  });

  async open() {
    await this.ready;
    await this.drawer().open();
  }

  protected opened(menu: HTMLIonMenuElement) {
    // Each entry always has the same place, whatever was open before.
    void this.content().scrollToTop();
    this.opener = findInSight('.menu-button');
    // A drawer that is still opening ignores the call to close.
    const opened = new Promise((resolve) => menu.addEventListener('ionDidOpen', resolve, { once: true }));
    this.closed = this.backStack.push({ close: () => opened.then(() => menu.close()) });
  }

  /**
   * An open drawer takes the focus back from a page that opens. So the page's title gets it now, or the button that
   * opened the drawer when its page is still there.
   */
  protected returnFocus(menu: HTMLIonMenuElement) {
    const focused = document.activeElement;
    if (focused !== document.body && !menu.contains(focused)) return;
    const place = this.opener && isInSight(this.opener) ? this.opener : findInSight('h1[tabindex]');
    place?.focus();
  }

  protected choose(entry: MenuEntry) {
    if (!entry.staysOpen) void this.drawer().close();
    if (entry.root) void this.pages.setRoot(entry.root);
    if (entry.push) void this.pages.push(entry.push);
    entry.run?.(this.actions);
    // The entry has replaced the list. The focus goes to the first entry of the new one, since the tapped entry is
    // gone.
    if (entry.staysOpen) afterNextRender(() => this.entries()[0]?.nativeElement.focus(), { injector: this.injector });
  }

  protected signIn() {
    void this.drawer().close();
    void this.pages.signIn();
  }

  protected openPlayer() {
    void this.drawer().close();
    this.actions.goToPlayerDetails();
  }

  protected logout() {
    void this.drawer().close();
    void this.actions.logout();
  }
}
