import { computed, effect, inject, Injectable, type InputSignal, type Type, untracked } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import type { IonNav } from '@ionic/angular/ion-nav';
import type { ModalOptions } from '@ionic/core/components';
import { BackStack, lastPage } from './back-stack';
import { Overlays, shieldPage } from './overlays';
import { GlobalProvider } from '../state/global-provider';
import type { PAGES } from '../shell/page-registry';

type Registry = typeof PAGES;
export type PageName = keyof Registry;

type PageOf<N extends PageName> = InstanceType<Awaited<ReturnType<Registry[N]>>>;
type Inputs<P> = {
  [K in keyof P as P[K] extends InputSignal<infer _T> ? K : never]: P[K] extends InputSignal<infer T> ? T : never;
};
type Optional<T> = { [K in keyof T as undefined extends T[K] ? K : never]?: T[K] };
type Needed<T> = { [K in keyof T as undefined extends T[K] ? never : K]: T[K] };

/** A page's parameters are its inputs; one whose type admits `undefined` can be left out. */
type Params<N extends PageName> = Needed<Inputs<PageOf<N>>> & Optional<Inputs<PageOf<N>>>;

/** What a dialog hands to its own `close`; undefined when it was closed without an answer. */
export type Answer<N extends PageName> = PageOf<N> extends { close: (answer?: infer A) => void } ? A : unknown;

export type Given<N extends PageName, Option> =
  Partial<Params<N>> extends Params<N> ? [params?: Params<N>, option?: Option] : [params: Params<N>, option?: Option];

/** What the browser's history remembers of a page. */
interface PageState {
  page: PageName;
  params?: object;
}

interface OpenPage {
  element?: Element;
  closed: () => void;
}

/** Where "back" leads from the pages that the menu opens: to the one of these that was last shown. */
const HOMES: readonly PageName[] = ['OverviewPage', 'AcademyDetailsPage', 'HomePage'];

/** So long a tap may seem to do nothing. */
const PATIENCE = 700;

/**
 * The one way to open a page: by its name, with its own parameters.
 *
 * The last thing asked for wins. What still loads when a page is asked for doesn't open any more; nor does what
 * people no longer want, who tap "Loading..." away.
 */
@Injectable({ providedIn: 'root' })
export class Pages {
  private readonly overlays = inject(Overlays);
  private readonly backStack = inject(BackStack);
  private readonly global = inject(GlobalProvider);
  /** The app's root opens the drawer. */
  openMenu: () => Promise<void> = () => Promise.resolve();
  private root!: IonNav;
  /** Handed over, since the pages that it knows know this file. */
  private registry!: Registry;
  private open: OpenPage[] = [];
  /** Pages on their way in, and open dialogs: a second tap opens nothing more. */
  private readonly arrived = new Set<PageName>();
  private loadingPage = new AbortController();
  private loadingDialog = new AbortController();
  private home: PageState = { page: 'OverviewPage' };
  /** The page that was last made the only one. */
  private base?: PageState;

  /** Opens the page that the address names, else the given one, on the app's root navigator. */
  async start(root: IonNav, registry: Registry, first: PageName) {
    this.root = root;
    this.registry = registry;
    this.backStack.revive = (state) => this.show(state as PageState);
    const kept = lastPage() as PageState | undefined;
    const linked = this.pageAt(location.pathname);
    if (linked) await this.show({ page: linked, params: linked === kept?.page ? kept.params : undefined });
    if (!this.base) await this.show({ page: first });
  }

  /** Makes the page the only one of the root navigator. */
  setRoot<N extends PageName>(page: N, ...given: Given<N, never>): Promise<void>;
  async setRoot(page: PageName, params?: object) {
    await this.show({ page, params }, !HOMES.includes(page));
  }

  /** Opens the page over the current one, on the root navigator or on the one given. Open dialogs are cancelled. */
  push<N extends PageName>(page: N, ...given: Given<N, IonNav>): Promise<void>;
  async push(page: PageName, params?: object, nav?: IonNav) {
    if (this.arrived.has(page)) return;
    const component = await this.load(page, this.nextPage(), { page, params });
    if (!component) return;
    this.arrived.add(page);
    try {
      const navigator = nav ?? this.root;
      // Back to the page below, which a swipe over the edge may have done by itself.
      const below = await navigator.getActive();
      const entry = this.track({ page, params }, () => navigator.popTo(below!));
      this.backStack.closeDialogs();
      await navigator.push(component, { ...params });
      entry.element = (await navigator.getActive())?.element;
    } finally {
      this.arrived.delete(page);
    }
  }

  /**
   * Makes the page the first one of a tab; false when it can't be loaded. The browser's history knows only the page that
   * holds the tabs.
   */
  async fill(nav: IonNav, page: PageName, params?: object): Promise<boolean> {
    const component = await this.load(page);
    return !!component && nav.setRoot(component, { ...params });
  }

  /** Closes the page, dialog or menu in front, once for two quick taps. The last page gives way to the home. */
  back() {
    this.backStack.back();
  }

  /** Opens the page as a dialog, with a style class if one is given, and waits for its answer. */
  ask<N extends PageName>(page: N, ...given: Given<N, string>): Promise<Answer<N> | undefined>;
  ask(page: PageName, params?: object, cssClass?: string) {
    return this.openDialog(page, params, { cssClass });
  }

  /**
   * Opens a form as a dialog, which stays open until what it hands over is saved: nothing that was typed is lost when
   * that fails. Brings what was saved; undefined when the form was cancelled.
   *
   *     const team = await this.pages.fillIn('CreateTeamPage', { data }, (team) => this.saveTeam(team));
   */
  fillIn<N extends PageName>(
    page: N,
    params: Params<N>,
    save: (filledIn: Answer<N>) => Promise<boolean>,
  ): Promise<Answer<N> | undefined> {
    let isSaved = false;
    const canDismiss = async (filledIn?: Answer<N>) => filledIn === undefined || (isSaved ||= await save(filledIn));
    return this.openDialog(page, params, { canDismiss }) as never;
  }

  /** Who signs in over an open form comes back to it. */
  async signIn() {
    await (this.backStack.hasDialog() ? this.ask('SignInPage') : this.push('SignInPage'));
  }

  private async openDialog(page: PageName, params: object | undefined, options: Partial<ModalOptions>) {
    if (this.arrived.has(page)) return undefined;
    const wanted = this.nextDialog();
    const component = await this.load(page, wanted);
    if (!component) return undefined;
    this.arrived.add(page);
    try {
      const modal = await this.overlays.dialog({
        component,
        componentProps: { ...params },
        htmlAttributes: { 'aria-label': words(page).join(' ') },
        backdropDismiss: false,
        ...options,
      });
      if (wanted.signal.aborted) {
        modal.remove();
        return undefined;
      }
      const { data } = await this.backStack.show(modal);
      return data ?? unanswered.get(modal)?.();
    } finally {
      this.arrived.delete(page);
    }
  }

  /** Whether the page is the one on screen, or will be when the app has started, with no dialog over it. */
  isInFront(page: PageName) {
    return this.pageAt(location.pathname) === page && !this.backStack.hasDialog();
  }

  /** Fetches the code of pages that will be wanted where there may be no network. */
  prepare(pages: readonly PageName[]) {
    for (const page of pages) void this.registry[page]().catch(() => undefined);
  }

  /** Starts again at the home, if the page that can't do without parameters was opened by its address alone. */
  leaveBareLink(): boolean {
    const bare = !!this.base && !this.base.params && this.open.length === 1;
    if (bare) location.replace('/');
    return bare;
  }

  /** False when it doesn't come. */
  private async show(state: PageState, overHome = false): Promise<boolean> {
    const { page, params } = state;
    const component = await this.load(page, this.nextPage(), state);
    if (!component) return false;
    this.base = state;
    if (HOMES.includes(page)) this.home = state;
    const replaced = this.open;
    this.open = [];
    for (const { closed } of replaced) closed();
    const entry = this.track(state, () => this.show(this.home), true);
    if (overHome) this.track(this.home, () => Promise.resolve(), true);
    this.backStack.closeDialogs();
    if (replaced.length) shieldPage();
    await this.root.setRoot(component, { ...params });
    entry.element = (await this.root.getActive())?.element;
    return true;
  }

  private track(state: PageState, close: () => Promise<unknown>, bottom = false): OpenPage {
    const entry: OpenPage = { closed: () => undefined };
    const leave = () => {
      this.nextPage();
      return close();
    };
    entry.closed = this.backStack.push({ ...layerOf(state), close: leave }, bottom);
    this.open.push(entry);
    return entry;
  }

  /** Pages also leave by a swipe, by their own `pop`, or with the navigator they stand on. */
  forgetClosed() {
    const gone = this.open.filter(({ element }) => element && !element.isConnected);
    this.open = this.open.filter((entry) => !gone.includes(entry));
    for (const { closed } of gone) closed();
  }

  /** What still loads is no longer wanted. */
  private nextPage() {
    this.loadingPage.abort();
    this.loadingDialog.abort();
    return (this.loadingPage = new AbortController());
  }

  private nextDialog() {
    this.loadingDialog.abort();
    return (this.loadingDialog = new AbortController());
  }

  private load(page: PageName, wanted?: AbortController, state?: PageState): Promise<Type<unknown> | undefined> {
    return this.fetch<Type<unknown>>(this.registry[page], wanted, state);
  }

  /** Code that was never needed before comes over the network; none when it fails or is no longer wanted. */
  async fetch<Code>(code: () => Promise<Code>, wanted?: AbortController, state?: PageState): Promise<Code | undefined> {
    let hide: (() => void) | undefined;
    const slow = setTimeout(() => {
      hide = this.global.presentLoading('Loading...', { cancelled: () => wanted?.abort() });
    }, PATIENCE);
    const over = new Promise<undefined>((resolve) => {
      wanted?.signal.addEventListener('abort', () => resolve(undefined));
    });
    try {
      return await Promise.race([code(), over]);
    } catch {
      void this.startAnew(state);
      return undefined;
    } finally {
      clearTimeout(slow);
      hide?.();
    }
  }

  /**
   * A browser that couldn't get a file doesn't ask for it again until the app is loaded anew. After a new release, whose
   * files have other names, that is done at once.
   */
  private async startAnew(page?: PageState) {
    const message = 'This page could not be loaded, please check your network and try again';
    let site = await readSite();
    while (!site || isThisRelease(site)) {
      const again = await this.global
        .confirm('Oops!!!', message, 'Try again', 'Cancel')
        .catch(() => new Promise<boolean>((resolve) => setTimeout(resolve, PATIENCE * 10, true)));
      // Without any page there is nothing else to do.
      if (!again && this.base) return;
      site = await readSite();
      if (site) break;
    }
    this.backStack.startAnew(page && layerOf(page));
  }

  private pageAt(path: string): PageName | undefined {
    return (Object.keys(this.registry) as PageName[]).find((page) => `/${segment(page)}` === path);
  }
}

/** What dialogs say that are closed without an answer, also by "back". */
const unanswered = new WeakMap<HTMLElement, () => unknown>();

/**
 * A dialog's way to answer: `readonly close = answers<ExtrasResult>();`
 *
 * What comes back when it is closed without an answer is undefined, or what `otherwise` gives. A form that is saved
 * first can wait for that: `save = () => this.close(…)`.
 */
export function answers<T = undefined>(otherwise?: () => T): (answer?: T) => unknown {
  const modal = inject(IonModalToken, { optional: true });
  const pages = inject(Pages);
  if (modal && otherwise) unanswered.set(modal, otherwise);
  return (answer) => (modal ? modal.dismiss(answer) : pages.back());
}

/**
 * For a page that is filled in step by step: "back" leads to the step before, and out of the page only from the first.
 *
 *     stepsBack(() => this.showsCode(), () => this.showsCode.set(false));
 */
export function stepsBack(isFurther: () => boolean, back: () => void) {
  const backStack = inject(BackStack);
  const further = computed(isFurther);
  const close = () => {
    back();
    return Promise.resolve(!untracked(further));
  };
  effect((onCleanup) => {
    if (further()) onCleanup(backStack.push({ close }));
  });
}

const layerOf = (state: PageState) => ({ state, path: `/${segment(state.page)}` });

/** The app's first file as it is at its site now, not as the service worker remembers it. */
const readSite = () =>
  fetch('/?ngsw-bypass', { cache: 'no-store' })
    .then((answer) => (answer.ok ? answer.text() : ''))
    .catch(() => '');

const isThisRelease = (site: string) => {
  const main = document.querySelector('script[type=module][src]')?.getAttribute('src');
  return !main || site.includes(main);
};

const words = (page: string) => page.replace(/Page$/, '').split(/(?=[A-Z])/);

/** "ScorecardMvpPage" stands at "/scorecard-mvp". */
const segment = (page: string) => words(page).join('-').toLowerCase();
