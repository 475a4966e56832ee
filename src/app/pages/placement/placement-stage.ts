import { Component, output, signal } from '@angular/core';
import { SaveBar } from '../../components/form/save-bar';

/**
 * In milliseconds: the second half of a double tap was meant for the step before, whose button was in the same place.
 */
const DOUBLE_TAP = 350;

/** Holds the drawing that the scorer taps: low on the screen, near the thumb. */
@Component({
  selector: 'app-placement-stage',
  imports: [SaveBar],
  template: `
    <div class="stage"><ng-content /></div>
    <app-save-bar [class.untapped]="isNew()" [save]="save" />
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }
    /* When the screen is too low for the whole drawing, its lower part is visible first. */
    .stage {
      display: flex;
      flex: 1;
      flex-direction: column-reverse;
      min-height: 0;
      container-type: size;
      overflow-y: auto;
      background: var(--surface);
    }
    :host(.grass) .stage {
      background: var(--grass);
    }
    .untapped {
      pointer-events: none;
    }
    /* On a phone in landscape the buttons are beside the drawing. */
    @media (max-height: 500px) and (min-width: 560px) {
      :host {
        flex-direction: row;
      }
      app-save-bar {
        flex-flow: column-reverse;
        justify-content: start;
        width: 11rem;
        border: 0;
      }
    }
  `,
})
export class PlacementStage {
  readonly saved = output();
  protected readonly isNew = signal(true);
  protected readonly save = () => {
    this.saved.emit();
  };

  constructor() {
    setTimeout(() => this.isNew.set(false), DOUBLE_TAP);
  }
}
