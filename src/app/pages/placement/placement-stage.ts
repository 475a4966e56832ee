import { Component, output, signal } from '@angular/core';
import { SaveBar } from '../../components/form/save-bar';

/** The second half of a double tap was meant for the stage before, whose button stood in the same place. */
const ONE_TAP = 350;

/** Holds the drawing that a scorer taps, down where the thumb is, above the form's foot. */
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
    /* Where the screen is too low for all of it, the drawing's foot shows first. */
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
    /* On a phone that lies the buttons stand beside it. */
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
    setTimeout(() => this.isNew.set(false), ONE_TAP);
  }
}
