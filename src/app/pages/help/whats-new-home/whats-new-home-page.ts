/*
 * Gives its template the newest entry of RELEASES, a close icon and the function that closes the
 * page. It holds no state that changes, so everything shown is fixed when the page is created.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close } from 'ionicons/icons';
import { PageHeader } from '../../../components/page-header';
import { scrollsByKeys } from '../../../components/text/scrolls-by-keys';
import { answers } from '../../../navigation/pages';
import { RELEASES } from '../whatsnew/releases';

/** Pictures of the newest release. */
@Component({
  selector: 'app-whats-new-home-page',
  imports: [IonButton, IonContent, IonFooter, IonIcon, PageHeader],
  templateUrl: './whats-new-home-page.html',
  styleUrl: './whats-new-home-page.css',
})
export class WhatsNewHomePage {
  /**
   * The template reaches the icon as icons.close; plain close is the function below.
   */
  protected readonly icons = { close };
  readonly close = answers();
  /**
   * Index 0 is the newest only while RELEASES keeps its order, and the list must not be empty.
   */
  protected readonly release = RELEASES[0]!;

  constructor() {
    scrollsByKeys();
  }
}
