import { Component, effect, inject, input, output, untracked } from '@angular/core';
import type { FixtureRecord } from '../../records/matches';
import { gradually } from '../loading/gradually';
import { marksIfAny } from '../push-choice';
import { FixtureActions } from './fixture-actions';
import { FixtureRow } from './fixture-row';

/**
 * A list of fixtures, with all their actions. The page only has to load its list again:
 *
 *     <app-fixture-list [fixtures]="schedules.value()!" (changed)="schedules.run()" />
 */
@Component({
  selector: 'app-fixture-list',
  imports: [FixtureRow],
  template: `
    @for (fixture of drawn(); track fixture.fixtureId) {
      <app-fixture-row [fixture]="fixture" [options]="options() ? ask : undefined" (changed)="changed.emit()" />
    }
  `,
  styles: `
    :host {
      display: block;
      background: var(--surface);
    }
  `,
})
export class FixtureList {
  readonly fixtures = input.required<readonly FixtureRecord[]>();
  /** Whether each fixture has a button for its actions. */
  readonly options = input(true);
  readonly changed = output();
  protected readonly drawn = gradually(this.fixtures, 'app-fixture-row');

  private readonly actions = inject(FixtureActions);
  protected readonly ask = (fixture: FixtureRecord) => this.actions.fixtureOptions(fixture);

  constructor() {
    const marks = marksIfAny();
    // The bells are read with each load of the fixtures.
    effect(() => {
      this.fixtures();
      untracked(() => marks?.refresh());
    });
  }
}
