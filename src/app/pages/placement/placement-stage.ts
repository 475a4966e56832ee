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
      overflow-y: auto;
      background: var(--surface);
    }
    :host(.grass) .stage {
      background: var(--grass);
    }
    .untapped {
      pointer-events: none;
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
