import { Component } from '@angular/core';
import { wicketRule, type WicketType } from '../../../cricket/wickets';
import { answers } from '../../../navigation/pages';
import { BallQuestion } from '../ball-question';

/** The other kinds of dismissal are possible only in a match. */
const IN_THE_NETS: readonly WicketType[] = ['b', 'ct', 'ctw', 'lbw', 'st', 'ro', 'ht'];

/** Asks how the batsman was out. */
@Component({
  selector: 'app-practice-scoring-wickets-page',
  imports: [BallQuestion],
  template: `<app-ball-question heading="Out Method" [choices]="methods" (saved)="close({ wicketType: $event })" />`,
})
export class PracticeScoringWicketsPage {
  readonly close = answers<{ wicketType?: string }>();
  protected readonly methods = IN_THE_NETS.map((value) => ({ label: wicketRule(value).label, value }));
}
