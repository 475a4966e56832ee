import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { arrowBack, close, menu } from 'ionicons/icons';
import { Pages } from '../navigation/pages';
import { GlobalProvider } from '../state/global-provider';

/**
 * The head of every page: `<ion-header heading="News" />`. The menu, the way back or a dialog's cross, the title,
 * and the dot that tells whether the device is online. What stands inside comes before the dot.
 *
 * It has the name of Ionic's own, by which a page's transition finds it, and takes a tenth of its code.
 */
@Component({
  selector: 'ion-header[heading]',
  imports: [IonIcon],
  template: `
    <div class="bar">
      @if (backTo(); as page) {
        <button type="button" aria-label="Back" (click)="pages.setRoot(page)">
          <ion-icon [icon]="icons.arrowBack" aria-hidden="true" />
        </button>
      } @else {
        <button type="button" class="menu-button" aria-label="Menu" (click)="pages.openMenu()">
          <ion-icon [icon]="icons.menu" aria-hidden="true" />
        </button>
        <button type="button" class="back-button" aria-label="Back" (click)="pages.back()">
          <ion-icon [icon]="icons.arrowBack" aria-hidden="true" />
        </button>
        <button type="button" class="close-button" aria-label="Close" (click)="pages.back()">
          <ion-icon [icon]="icons.close" aria-hidden="true" />
        </button>
      }
      <div class="title">
        @if (logo()) {
          <h1><img src="assets/imgs/logo-white.png" [alt]="heading()" width="144" height="26" /></h1>
        } @else if (heading()) {
          <h1 [class.long]="heading().length >= 20">{{ heading() }}</h1>
        }
      </div>
      <ng-content />
      @if (hasDot()) {
        <button type="button" [attr.aria-label]="'Network status: ' + status()" (click)="global.showNetworkStatus()">
          <span class="dot" [class.networkOnline]="online()" [class.networkOffline]="!online()"></span>
        </button>
      }
    </div>
    <ng-content select="[below]" />
  `,
  styles: `
    :host {
      position: relative;
      z-index: 10;
      order: -1;
      display: block;
      width: 100%;
      box-shadow: 0 2px 6px rgb(0 0 0 / 0.3);
    }
    .bar {
      display: flex;
      align-items: center;
      min-height: 56px;
      padding: 0 4px;
      color: #fff;
      background: var(--bar);
    }
    /* Lower, for pages that need the height. */
    :host(.low) .bar {
      min-height: 48px;
    }
    /* Lighter under the head of a tab's host. */
    :host-context(app-tab-host) .bar {
      color: var(--ink);
      background: var(--surface);
    }
    .title {
      flex: 1;
      min-width: 0;
      padding-inline: 4px;
    }
    /* A name that doesn't fit goes on in a second line. */
    h1 {
      display: -webkit-box;
      margin-block: 6px;
      font-size: min(1.1875rem, 7vw);
      font-weight: 700;
      line-height: 1.2;
      text-wrap: balance;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
    h1::first-letter {
      text-transform: uppercase;
    }
    .long {
      font-size: min(1rem, 5vw);
    }
    img {
      display: block;
      height: auto;
    }
    .dot {
      width: 14px;
      height: 14px;
      border-radius: 50%;
      border: 2px solid #fff;
      background: #2fbf71;
    }
    /* Offline the dot is struck through, so that it can be told without its colour. */
    .networkOffline {
      background: linear-gradient(45deg, transparent 40%, #fff 40% 60%, transparent 60%) #d3281d;
    }
  `,
})
export class PageHeader {
  protected readonly icons = { arrowBack, close, menu };
  readonly heading = input.required<string>();
  /** Whether the app's logo stands in the heading's place. */
  readonly logo = input(false);
  /** Whether it tells of the network. */
  readonly hasDot = input(true);
  /** For a page whose arrow always leads to the same place. */
  readonly backTo = input<'OverviewPage'>();
  protected readonly pages = inject(Pages);
  protected readonly global = inject(GlobalProvider);
  protected readonly online = this.global.isNetworkConnected;
  protected readonly status = computed(() => (this.online() ? 'online' : 'offline'));
}
