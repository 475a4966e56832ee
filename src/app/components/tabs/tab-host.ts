import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import type { Given, PageName } from '../../navigation/page-types';
import { Pages } from '../../navigation/pages';
import { Unsaved } from '../../navigation/unsaved';
import { RequestFailure } from '../../records/given';
import { Load } from '../../state/load';
import { StatusCard } from '../loading/status-card';
import { narrowEdge, sideways } from './swipe';
import { TabStrip } from './tab-strip';

/** A label and the page under it. */
export interface Tab {
  readonly label: string;
  readonly page: PageName;
  readonly params?: object;
}

/** A tab for a page; the compiler checks the parameters. */
export function tab<N extends PageName>(label: string, page: N, ...[params]: Given<N, never>): Tab {
  return { label, page, params };
}

/** True when the page stands in a tab. Call it in the page's constructor. */
export function standsInTab(): boolean {
  return inject(TabHost, { optional: true }) !== null;
}

/** A tab's navigator with its page. It tells the page when it comes into view and when it goes out of view. */
@Component({
  selector: 'app-tab-page',
  imports: [IonNav, StatusCard],
  template: `
    <ion-nav [swipeGesture]="false" (ionNavDidChange)="pages.forgetClosed()" />
    <app-status-card [load]="page" />
  `,
  styles: `
    app-status-card {
      position: relative;
    }
  `,
})
class TabPage {
  readonly tab = input.required<Tab>();
  readonly selected = input.required<boolean>();
  /** True when another page covers all tabs. */
  readonly covered = input.required<boolean>();
  protected readonly pages = inject(Pages);
  private readonly nav = viewChild.required(IonNav);
  private inFront = false;

  /** The page's code may still be loading. */
  protected readonly page = new Load(async () => {
    const { page, params } = this.tab();
    const focused = document.activeElement;
    const isThere = await this.pages.fill(this.nav(), page, params);
    // A new page takes the focus. When the user moves through the tabs by keyboard, the focus has to stay on the tabs.
    if (focused?.role === 'tab') (focused as HTMLElement).focus({ preventScroll: true });
    return isThere || new RequestFailure();
  });

  constructor() {
    let before = Promise.resolve();
    afterRenderEffect(() => {
      const [selected, covered] = [this.selected(), this.covered()];
      before = before.then(() => this.show(selected, selected && !covered));
    });
  }

  private async show(selected: boolean, inView: boolean) {
    const nav = this.nav();
    // Pages that were opened inside the tab close when the user leaves it. Otherwise "back" would close them while they
    // are invisible.
    if (!selected && (await nav.canGoBack())) await nav.popToRoot({ animated: false });
    const shown = (await nav.getActive())?.element;
    // For a page that was just opened, the navigator itself sends this event.
    if (!shown && inView) await this.page.run();
    if (shown && inView !== this.inFront) {
      const what = inView ? 'Enter' : 'Leave';
      shown.dispatchEvent(new CustomEvent(`ionViewWill${what}`));
      shown.dispatchEvent(new CustomEvent(`ionViewDid${what}`));
    }
    this.inFront = inView;
  }
}

/**
 * Pages side by side under a strip of labels, changed by a tap or a swipe: `<app-tab-host [tabs]="tabs()" />` fills its
 * page below the header.
 *
 * A tab's page is created when the tab is first opened. Its `ionViewWillEnter`, `ionViewWillLeave` and the like are
 * called whenever it comes into view or goes out of view, also when another page covers the whole host. A page that it
 * opens with `Pages.push` covers the host; with the navigator from `inject(IonNav)` it opens inside the tab.
 */
@Component({
  selector: 'app-tab-host',
  imports: [TabPage, TabStrip],
  template: `
    <app-tab-strip [labels]="labels()" [selected]="selected()" (choose)="select($event)" />
    @for (tab of tabs(); track tab.label; let i = $index) {
      @if (opened().has(tab.label)) {
        <app-tab-page
          role="tabpanel"
          [attr.aria-label]="tab.label"
          [hidden]="i !== selected()"
          [tab]="tab"
          [selected]="i === selected()"
          [covered]="covered()"
        />
      }
    }
  `,
  host: { '[style.--from]': 'from()' },
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
      overflow: hidden;
    }
    app-tab-page {
      position: relative;
      flex: 1;
      animation: come 0.2s ease-out;
    }
    @keyframes come {
      from {
        transform: translateX(var(--from));
      }
    }
  `,
})
export class TabHost {
  readonly tabs = input.required<readonly Tab[]>();
  private readonly pages = inject(Pages);
  private readonly unsaved = inject(Unsaved);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly labels = computed(() => this.tabs().map(({ label }) => label));
  /** The same tab stays selected when other tabs are added or removed. */
  protected readonly selected = linkedSignal<readonly string[], number>({
    source: this.labels,
    computation: (labels, before) => Math.max(0, labels.indexOf(before?.source[before.value] ?? '')),
  });
  protected readonly opened = linkedSignal<string | undefined, ReadonlySet<string | undefined>>({
    source: () => this.labels()[this.selected()],
    computation: (label, before) => new Set(before?.value).add(label),
  });
  protected readonly covered = signal(false);
  /** The side from which the selected page slides in. */
  protected readonly from = signal('0');

  constructor() {
    afterNextRender(() => {
      const page = this.element.closest('.ion-page');
      page?.addEventListener('ionViewWillEnter', () => this.covered.set(false));
      page?.addEventListener('ionViewWillLeave', () => this.covered.set(true));
    });
    sideways(this.element, (by) => this.select(this.selected() + by));
    narrowEdge(this.element, () => this.selected() > 0);
  }

  /** False when there is no such tab. */
  protected select(index: number): boolean {
    if (!this.tabs()[index]) return false;
    void this.show(index);
    return true;
  }

  private async show(index: number) {
    if (index === this.selected()) return;
    // A form that was opened inside the tab would close with it.
    if (this.pages.isInTab() && !(await this.unsaved.mayGo(this.element))) return;
    this.from.set(index > this.selected() ? '40px' : '-40px');
    this.selected.set(index);
  }
}
