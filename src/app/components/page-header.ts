import { Component, computed, HostAttributeToken, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { arrowBack, close, menu } from 'ionicons/icons';
import { Pages } from '../navigation/pages';
import { GlobalProvider } from '../state/global-provider';

/**
 * The head of every page: `<ion-header heading="News" />`. It has the button for the menu, for "back" or for closing a
 * dialog, the title, and a dot that shows whether the device is online. Content inside the element comes before the
 * dot.
 *
 * It replaces Ionic's own header with a tenth of the code, and has the same name, because Ionic's page transition looks
 * for that name.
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
      } @else if (isInDialog) {
        <button type="button" [attr.aria-label]="hasArrow ? 'Back' : 'Close'" (click)="pages.back()">
          <ion-icon [icon]="hasArrow ? icons.arrowBack : icons.close" aria-hidden="true" />
        </button>
      } @else {
        <button type="button" class="menu-button" aria-label="Menu" (click)="pages.openMenu()">
          <ion-icon [icon]="icons.menu" aria-hidden="true" />
        </button>
        <button type="button" class="back-button" aria-label="Back" (click)="pages.back()">
          <ion-icon [icon]="icons.arrowBack" aria-hidden="true" />
        </button>
      }
      <div class="title">
        @if (logo()) {
          <h1><img src="assets/imgs/logo-white.png" [alt]="heading()" width="144" height="26" /></h1>
        } @else if (heading()) {
          <h1 [class.long]="heading().length >= 20">
            <span>{{ heading() }}</span>
          </h1>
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
    /* A lower header, for pages that need the height. */
    :host(.low) .bar {
      min-height: 48px;
    }
    /* A lighter header, for a page with tabs. */
    :host-context(app-tab-host) .bar {
      color: var(--ink);
      background: var(--surface);
    }
    .title {
      flex: 1;
      min-width: 0;
      padding-inline: 4px;
    }
    /* A long title goes on in a second line. */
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
    /* In WebKit only a block has a first letter, and the heading itself isn't one. */
    h1 span {
      display: block;
    }
    h1 span::first-letter {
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
      forced-color-adjust: none;
    }
    /* Offline the dot has a line through it, so that its colour isn't the only sign. */
    .networkOffline {
      background: linear-gradient(45deg, transparent 40%, #fff 40% 60%, transparent 60%) #d3281d;
    }
  `,
})
export class PageHeader {
  protected readonly icons = { arrowBack, close, menu };
  readonly heading = input.required<string>();
  /** Shows the app's logo in place of the heading. */
  readonly logo = input(false);
  /** Whether the dot for the network is shown. */
  readonly hasDot = input(true);
  /** The page that the arrow opens, when it isn't always the page before. */
  readonly backTo = input<'OverviewPage'>();
  /**
   * A dialog has only the button that is visible: Ionic keeps the focus in a dialog by giving it to its first button,
   * which a hidden one can't take.
   */
  protected readonly isInDialog = !!inject(IonModalToken, { optional: true });
  protected readonly hasArrow = inject(new HostAttributeToken('class'), { optional: true })?.includes('with-arrow');
  protected readonly pages = inject(Pages);
  protected readonly global = inject(GlobalProvider);
  protected readonly online = this.global.isNetworkConnected;
  protected readonly status = computed(() => (this.online() ? 'online' : 'offline'));
}
