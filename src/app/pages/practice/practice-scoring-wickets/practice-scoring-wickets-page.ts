import { Component } from '@angular/core';
import { wicketRule, type WicketType } from '../../../cricket/wickets';
import { answers } from '../../../navigation/pages';
import { BallQuestion } from '../ball-question';

/** The rest needs a match. */
const IN_THE_NETS: readonly WicketType[] = ['b', 'ct', 'ctw', 'lbw', 'st', 'ro', 'ht'];

/** How a batsman would have been out. */
@Component({
  selector: 'app-practice-scoring-wickets-page',
  imports: [BallQuestion],
  template: `<app-ball-question heading="Out Method" [choices]="methods" (saved)="close({ wicketType: $event })" />`,
})
export class PracticeScoringWicketsPage {
  readonly close = answers<{ wicketType?: string }>();
  protected readonly methods = IN_THE_NETS.map((value) => ({ label: wicketRule(value).label, value }));
}
