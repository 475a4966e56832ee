/*
 * Frames whatever drawing is placed inside it with a Save and a Cancel button and passes their
 * taps on as events. It knows nothing of the drawing's state, so the parent has to keep the tapped
 * place and act on either event. The host class "grass" turns the background behind the drawing
 * green.
 */
import { Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** Holds the drawing that a scorer taps, down where the thumb is, above the two ways out. */
@Component({
  selector: 'app-placement-stage',
  imports: [IonButton],
  template: `
    <div class="stage"><ng-content /></div>
    <footer>
      <ion-button (click)="saved.emit()">Save</ion-button>
      <ion-button fill="outline" (click)="cancelled.emit()">Cancel</ion-button>
    </footer>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }
    /* Where the screen is too low for all of it, the drawing's foot shows first. */
    .stage {
      display: flex;
      flex: 1;
      flex-direction: column-reverse;
      min-height: 0;
      overflow-y: auto;
      background: var(--surface);
    }
    :host(.grass) .stage {
      background: var(--grass);
    }
    footer {
      display: flex;
      gap: 8px;
      padding: 8px var(--gap);
      background: var(--surface);
    }
    ion-button {
      flex: 1;
      margin: 0;
    }
    ion-button:first-child {
      flex: 2;
    }
  `,
})
export class PlacementStage {
  /**
   * Carries no value; the parent takes the placement from its own state.
   */
  readonly saved = output();
  readonly cancelled = output();
}
