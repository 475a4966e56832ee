import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../components/page-header';

/** What a link to a page that doesn't stand yet opens. */
@Component({
  selector: 'app-later-page',
  imports: [IonContent, PageHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-header [heading]="title()" />
    <ion-content class="ion-padding">
      <p class="quiet">This page is still being built. It comes with one of the next versions.</p>
    </ion-content>
  `,
})
export class LaterPage {
  readonly title = input('');
  /** Tells the compiler that any parameters may be given, until the page names its own. */
  declare readonly takesAnything: true;
}
