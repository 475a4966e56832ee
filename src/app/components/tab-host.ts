import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { Pages, type Given, type PageName } from '../shell/pages';
import { TabStrip } from './tab-strip';

/** A label and the page under it. */
export interface Tab {
  readonly label: string;
  readonly page: PageName;
  readonly params?: object;
}

/** The page's parameters are checked as `Pages` checks them. */
export function tab<N extends PageName>(label: string, page: N, ...[params]: Given<N, never>): Tab {
  return { label, page, params };
}

/** For a page that can stand in a tab or alone, to ask while it is made. */
export function standsInTab(): boolean {
  return inject(TabHost, { optional: true }) !== null;
}

/** A tab's navigator with its page, which hears when it comes into view and when it goes. */
@Component({
  selector: 'app-tab-page',
  imports: [IonNav],
  template: `<ion-nav [swipeGesture]="false" />`,
})
class TabPage {
  readonly tab = input.required<Tab>();
  readonly inView = input.required<boolean>();
  private readonly pages = inject(Pages);
  private readonly nav = viewChild.required(IonNav);
  private inFront = false;

  constructor() {
    let before = Promise.resolve();
    afterRenderEffect(() => {
      const inView = this.inView();
      before = before.then(() => this.show(inView));
    });
  }

  /** A page that the network kept back is asked for again when its tab is. */
  private async show(inView: boolean) {
    const { page, params } = this.tab();
    const shown = (await this.nav().getActive())?.element;
    // The navigator itself greets the page that it opens.
    if (!shown && inView) await this.pages.fill(this.nav(), page, params);
    if (shown && inView !== this.inFront) {
      const what = inView ? 'Enter' : 'Leave';
      shown.dispatchEvent(new CustomEvent(`ionViewWill${what}`));
      shown.dispatchEvent(new CustomEvent(`ionViewDid${what}`));
    }
    this.inFront = inView;
  }
}

/**
 * Pages side by side under a strip of labels: `<app-tab-host [tabs]="tabs()" />` fills its page below the header.
 *
 * A tab's page is made when the tab is first opened. It hears `ionViewWillEnter`, `ionViewWillLeave` and the like
 * whenever it comes into view or goes, also when another page covers the whole host. What it opens with `Pages.push`
 * covers the host; on the navigator that `inject(IonNav)` gives it, a page stays inside the tab.
 */
@Component({
  selector: 'app-tab-host',
  imports: [TabPage, TabStrip],
  template: `
    <app-tab-strip [labels]="labels()" [selected]="selected()" (choose)="selected.set($event)" />
    @for (tab of tabs(); track tab.label; let i = $index) {
      @defer (when i === selected()) {
        <app-tab-page
          role="tabpanel"
          [attr.aria-label]="tab.label"
          [hidden]="i !== selected()"
          [tab]="tab"
          [inView]="i === selected() && !covered()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }
    app-tab-page {
      position: relative;
      flex: 1;
    }
  `,
})
export class TabHost {
  readonly tabs = input.required<readonly Tab[]>();
  protected readonly labels = computed(() => this.tabs().map(({ label }) => label));
  protected readonly selected = signal(0);
  protected readonly covered = signal(false);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      const page = element.closest('.ion-page');
      page?.addEventListener('ionViewWillEnter', () => this.covered.set(false));
      page?.addEventListener('ionViewWillLeave', () => this.covered.set(true));
    });
  }
}
