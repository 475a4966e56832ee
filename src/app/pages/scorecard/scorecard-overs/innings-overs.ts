/*
 * Shows the overs of one innings and lets the user narrow them to one bowler, with his figures.
 * The innings number picks the ball list from the record, and the cards of all overs are built
 * from that list. A change of bowler only filters these cards again. The choice lives in this
 * component, so a newer record doesn't reset it.
 */
import { Component, computed, input, signal } from '@angular/core';
import { ChoiceField } from '../../../components/form/choice-field';
import type { InningsNumber } from '../../../cricket/ball-record';
import { bowlerFigures, bowlersOf, isComment, overCards } from '../../../cricket/over-cards';
import { ballsPerOver } from '../../../cricket/series';
import { sameId } from '../../../records/ids';
import type { BallByBallRecord } from '../../../records/scorecard';
import { BallLabel } from '../innings/ball-label';

/** The choice for all bowlers. */
const ALL = 0;

/** The overs of an innings, of all bowlers or of one. */
@Component({
  selector: 'app-innings-overs',
  imports: [BallLabel, ChoiceField],
  templateUrl: './innings-overs.html',
  styleUrl: './innings-overs.css',
})
export class InningsOvers {
  readonly record = input.required<BallByBallRecord>();
  readonly innings = input.required<InningsNumber>();

  protected readonly ALL = ALL;
  protected readonly bowler = signal(ALL);
  private readonly balls = computed(() => this.record()[`team${this.innings()}Balls`] ?? []);
  /**
   * The ids of bowlers share this list with `ALL`, so the value 0 can't stand for a bowler. An id
   * without a name gets an empty label.
   */
  protected readonly choices = computed(() => [
    { label: 'All Bowlers', value: ALL },
    ...bowlersOf(this.balls()).map((id) => ({ label: this.record().playersMap[id] ?? '', value: id })),
  ]);

  /**
   * Built apart from `overs`, so that another choice of bowler doesn't build the cards again. A
   * comment that displays 'W' is kept as a wicket.
   */
  private readonly all = computed(() => {
    const bowled = this.balls().filter(({ ballType, runsDisplay }) => !isComment(ballType) || runsDisplay === 'W');
    return overCards(this.innings(), bowled, this.record().overMap);
  });
  protected readonly overs = computed(() => {
    const bowler = this.bowler();
    // An over belongs to the bowler of its first entry, so each card needs at least one entry in
    // `logData`.
    return this.all().filter(({ logData }) => bowler === ALL || sameId(logData[0]!.bowler, bowler));
  });

  /**
   * The figures start from all overs and not from the filtered ones, as `bowlerFigures` gets the
   * bowler's id itself. The length of an over depends on the series type.
   */
  protected readonly figures = computed(() =>
    bowlerFigures(this.bowler(), this.all(), ballsPerOver(this.record().matchInfo.seriesType)),
  );
}
