import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { BallLabel } from '../../../components/ball-label';
import { bowlerFigures, bowlersOf, isComment, overCards } from '../../../cricket/over-cards';
import { ballsPerOver } from '../../../cricket/series';
import type { BallByBallRecord } from '../../../services/records/scorecard';

/** Stands for all of them in the list of bowlers. */
const ALL = 0;

/** An innings over by over, of all bowlers or of one. */
@Component({
  selector: 'app-innings-overs',
  imports: [BallLabel, IonSelect, IonSelectOption],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './innings-overs.html',
  styleUrl: './innings-overs.css',
})
export class InningsOvers {
  readonly record = input.required<BallByBallRecord>();
  readonly innings = input.required<number>();

  protected readonly all = ALL;
  protected readonly bowler = signal(ALL);
  private readonly balls = computed(() => this.record()[`team${this.innings() as 1 | 2 | 3 | 4}Balls`] ?? []);
  protected readonly bowlers = computed(() => bowlersOf(this.balls()));

  protected readonly overs = computed(() => {
    const bowled = this.balls().filter(({ ballType, runsDisplay }) => !isComment(ballType) || runsDisplay === 'W');
    const overs = overCards(this.innings(), bowled, this.record().overMap);
    const bowler = this.bowler();
    return bowler === ALL ? overs : overs.filter(({ logData }) => Number(logData[0]!.bowler) === bowler);
  });

  protected readonly figures = computed(() =>
    bowlerFigures(this.bowler(), this.overs(), ballsPerOver(this.record().matchInfo.seriesType)),
  );
}
