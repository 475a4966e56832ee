/*
 * Shows three large radio buttons for how the runs of a no ball were made and keeps the choice in
 * a two-way model. The parent must bind the value, which also decides the button that is checked
 * at first. A change writes the new value to the model, and the checked state is read back from
 * it, so the parent and the buttons stay in step.
 */
import { Component, model } from '@angular/core';

/** Where the runs on top of a no ball came from. */
export type NoBallRuns = 'bat' | 'byes' | 'legByes';

const KINDS: readonly { label: string; value: NoBallRuns }[] = [
  { label: 'Off the Bat', value: 'bat' },
  { label: 'Bye', value: 'byes' },
  { label: 'Leg Bye', value: 'legByes' },
];

/**
 * Shared by all instances, and only ever counted up.
 */
let groups = 0;

@Component({
  selector: 'app-no-ball-runs',
  host: { role: 'radiogroup', 'aria-label': 'Runs of the no ball' },
  template: `
    @for (kind of kinds; track kind.value) {
      <label>
        <input type="radio" [name]="group" [checked]="kind.value === runs()" (change)="runs.set(kind.value)" />
        {{ kind.label }}
      </label>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 6px;
      padding: 6px 8px 0;
    }
    label {
      flex: 1;
      display: grid;
      place-items: center;
      min-height: var(--touch);
      padding: 4px;
      border: 2px solid #fff;
      border-radius: 10px;
      font-weight: 700;
      line-height: 1.1;
      text-align: center;
      color: #fff;
      touch-action: manipulation;
      cursor: pointer;
    }
    label:has(:checked) {
      color: var(--ink);
      background: #fff;
    }
    label:has(:focus-visible) {
      outline: 3px solid var(--brand);
    }
    input {
      position: absolute;
      opacity: 0;
      pointer-events: none;
    }
  `,
})
export class NoBallRunsChoice {
  protected readonly kinds = KINDS;
  /**
   * Radio buttons with one name exclude each other, so each instance needs a name of its own: the
   * first gets "no-ball-runs-1", the second "no-ball-runs-2".
   */
  protected readonly group = `no-ball-runs-${++groups}`;
  readonly runs = model.required<NoBallRuns>();
}
