import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../components/page-header';
import { Pages } from './pages';

/** What a link to a page that doesn't stand yet opens. */
@Component({
  selector: 'app-later-page',
  imports: [IonButton, IonContent, PageHeader],
  template: `
    <ion-header [heading]="title()" />
    <ion-content>
      <main>
        <img src="favicon.svg" alt="" width="72" height="72" />
        <h2>{{ title() }} is still to come</h2>
        <p class="quiet">This page is being built and comes with one of the next versions.</p>
        <ion-button (click)="pages.setRoot('OverviewPage')">Back to the league</ion-button>
      </main>
    </ion-content>
  `,
  styles: `
    main {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: var(--gap);
      min-height: 75%;
      padding: 24px;
      text-align: center;
    }
    img {
      opacity: 0.45;
      filter: grayscale(1);
    }
  `,
})
export class LaterPage {
  readonly title = input('');
  /** Tells the compiler that any parameters may be given, until the page names its own. */
  declare readonly takesAnything: true;
  protected readonly pages = inject(Pages);
}
