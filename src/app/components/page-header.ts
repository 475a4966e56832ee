import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { defineCustomElement } from '@ionic/core/components/ion-header.js';
import { arrowBack, close, menu } from 'ionicons/icons';
import { Pages } from '../shell/pages';
import { GlobalProvider } from '../state/global-provider';

/**
 * The head of every page: `<ion-header heading="News" />`. The menu, the way back or a dialog's cross, the title,
 * and the dot that tells whether the device is online. What stands inside comes before the dot.
 */
@Component({
  selector: 'ion-header[heading]',
  imports: [IonToolbar, IonButtons, IonButton, IonTitle, IonIcon],
  template: `
    <ion-toolbar>
      <ion-buttons slot="start">
        @if (backTo(); as page) {
          <ion-button aria-label="Back" (click)="pages.setRoot(page)">
            <ion-icon slot="icon-only" [icon]="icons.arrowBack" aria-hidden="true" />
          </ion-button>
        } @else {
          <ion-button class="menu-button" aria-label="Menu" (click)="pages.openMenu()">
            <ion-icon slot="icon-only" [icon]="icons.menu" aria-hidden="true" />
          </ion-button>
          <ion-button class="back-button" aria-label="Back" (click)="pages.back()">
            <ion-icon slot="icon-only" [icon]="icons.arrowBack" aria-hidden="true" />
          </ion-button>
          <ion-button class="close-button" aria-label="Close" (click)="pages.back()">
            <ion-icon slot="icon-only" [icon]="icons.close" aria-hidden="true" />
          </ion-button>
        }
      </ion-buttons>
      <ion-title [attr.role]="heading() && 'heading'" aria-level="1">
        @if (logo()) {
          <img src="assets/imgs/logo-white.png" [alt]="heading()" width="144" height="26" />
        } @else {
          <span [class.long]="heading().length >= 20">{{ heading() }}</span>
        }
      </ion-title>
      <ion-buttons slot="end">
        <ng-content />
        @if (hasDot()) {
          <ion-button [attr.aria-label]="'Network status: ' + status()" (click)="global.showNetworkStatus()">
            <span class="dot" [class.networkOnline]="online()" [class.networkOffline]="!online()"></span>
          </ion-button>
        }
      </ion-buttons>
    </ion-toolbar>
    <ng-content select="[below]" />
  `,
  styles: `
    ion-title {
      font-size: min(1.1875rem, 7vw);
      font-weight: 700;
      padding-inline: 4px;
    }
    img {
      display: block;
      height: auto;
    }
    /* A name that doesn't fit goes on in a second line. */
    span:not(.dot) {
      display: -webkit-box;
      margin-block: 6px;
      line-height: 1.2;
      text-wrap: balance;
      white-space: normal;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
    .long {
      font-size: min(1rem, 5vw);
    }
    ion-button {
      min-width: var(--touch);
      min-height: var(--touch);
    }
    .dot {
      width: 14px;
      height: 14px;
      border-radius: 50%;
      border: 2px solid #fff;
      background: #2fbf71;
    }
    /* Struck through, for who can't tell it by its colour. */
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

  constructor() {
    defineCustomElement();
  }
}
