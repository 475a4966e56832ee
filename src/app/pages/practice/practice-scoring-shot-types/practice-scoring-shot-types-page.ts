/*
 * Puts a fixed list of shots to the shared question component and closes with the chosen name, or
 * with an undefined shotType when the coach saves without choosing.
 */
import { Component } from '@angular/core';
import { answers } from '../../../navigation/pages';
import { BallQuestion } from '../ball-question';

const SHOTS = [
  'BACKFOOT PUNCH',
  'COVER DRIVE',
  'FLICK',
  'HELICOPTER',
  'HOOK SHOT',
  'INSIDE OUT',
  'LATE CUT',
  'LEG GLANCE',
  'LOFT',
  'PULL',
  'REVERSE SWEEP',
  'SCOOP',
  'STRAIGHT DRIVE',
  'SQUARE CUT',
  'SQUARE DRIVE',
  'SWEEP SHOT',
  'SWITCH HIT',
  'UPPERCUT',
];

/** Asks which shot the batsman played. */
@Component({
  selector: 'app-practice-scoring-shot-types-page',
  imports: [BallQuestion],
  template: `<app-ball-question heading="Shot Type" [choices]="shots" (saved)="close({ shotType: $event })" />`,
})
export class PracticeScoringShotTypesPage {
  readonly close = answers<{ shotType?: string }>();
  /**
   * The label is also the value, so rewording a shot changes the comment that goes into the
   * delivery.
   */
  protected readonly shots = SHOTS.map((name) => ({ label: name, value: name }));
}
