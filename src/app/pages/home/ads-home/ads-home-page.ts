/*
 * Shows one picture above a Skip button, with a second way to close in the header. Both call close
 * without a value, so the opener learns only that the page is done; Adverts.showNew waits for that
 * before it stores the advert as seen.
 */
import { Component, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close } from 'ionicons/icons';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';

/** The club's advert, on the whole screen. */
@Component({
  selector: 'app-ads-home-page',
  imports: [IonButton, IonContent, IonFooter, IonIcon, PageHeader],
  template: `
    <ion-header heading="" class="with-arrow" [hasDot]="false">
      <button type="button" aria-label="Close" (click)="close()">
        <ion-icon [icon]="icons.close" aria-hidden="true" />
      </button>
    </ion-header>
    <ion-content>
      @if (image() && !broken()) {
        <img [src]="image()" alt="Advertisement" (error)="broken.set(true)" />
      }
    </ion-content>
    <ion-footer class="foot">
      <ion-button expand="block" (click)="close()">Skip</ion-button>
    </ion-footer>
  `,
  styles: `
    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
  `,
})
export class AdsHomePage {
  protected readonly icons = { close };
  /**
   * Filled by name from the parameters of pages.ask. Without it the page opens with no picture,
   * and can still be closed.
   */
  readonly image = input<string>();
  readonly close = answers();
  /**
   * Set when the picture fails to load, which removes the img element. It stays set as long as the
   * page lives.
   */
  protected readonly broken = signal(false);
}
