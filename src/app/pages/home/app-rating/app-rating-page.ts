import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { canRateApp, rateApp } from '../../../device/app-store';
import { answers } from '../../../navigation/pages';

export type RatingAnswer = 'rated' | 'remindLater' | 'noThanks';

/** Asks whether the user wants to rate the app. A tap beside the card closes it without an answer. */
@Component({
  selector: 'app-app-rating-page',
  imports: [IonButton],
  templateUrl: './app-rating-page.html',
  styleUrl: './app-rating-page.css',
  host: { class: 'see-through' },
})
export class AppRatingPage {
  readonly close = answers<RatingAnswer>();
  protected readonly canRate = canRateApp();

  protected rate() {
    rateApp();
    this.close('rated');
  }
}
