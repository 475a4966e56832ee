/*
 * Picks the wickets, fours and sixes out of the balls of a match and groups them into cards by
 * over. The loaded match feeds both `innings` and `overs`, and `filter` decides which balls are
 * kept. A new choice of filter only computes `overs` again from the balls already loaded.
 */
import { Component, computed, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Segments } from '../../../components/form/segments';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { highlight, overCards } from '../../../cricket/over-cards';
import type { Id } from '../../../records/ids';
import { FirstBallToCome } from '../innings/first-ball-to-come';
import { InningsHead } from '../innings/innings-head';
import { MatchInnings } from '../innings/match-innings';
import { MatchLoad } from '../innings/match-load';
import { OverCardView } from '../innings/over-card';

/** `value` has the results of `highlight()` that a filter shows. */
const FILTERS = [
  { label: 'All', value: ['W', '4', '6'] },
  { label: 'Wickets', value: ['W'] },
  { label: 'Fours', value: ['4'] },
  { label: 'Sixes', value: ['6'] },
];

/** The wickets, fours and sixes of a match, the newest first. */
@Component({
  selector: 'app-scorecard-highlights-page',
  imports: [
    FirstBallToCome,
    InningsHead,
    IonContent,
    OverCardView,
    PageHeader,
    PullDown,
    Segments,
    StaleNote,
    StatusCard,
  ],
  templateUrl: './scorecard-highlights-page.html',
  styleUrl: './scorecard-highlights-page.css',
})
export class ScorecardHighlightsPage {
  readonly matchId = input.required<Id>();

  protected readonly match = new MatchLoad('getBallByBallScorecard', this.matchId).follow();
  protected readonly innings = new MatchInnings(this.match.value);

  protected readonly filters = FILTERS;
  /**
   * Holds the list of results and not the label, so `overs` can test balls against it directly. It
   * starts with the first filter, which lets all three kinds through.
   */
  protected readonly filter = signal(FILTERS[0]!.value);

  /**
   * One entry for each card of `innings.cards()`, in the same order, even if no ball of that
   * innings passes the filter.
   */
  protected readonly overs = computed(() =>
    this.innings.cards().map(({ innings }) => {
      // Innings 2 reads `team2Balls`. Before the match is loaded, or if it lacks that list, the
      // innings counts as having no balls.
      const balls = this.match.value()?.[`team${innings}Balls`] ?? [];
      const shown = balls.filter((ball) => this.filter().includes(highlight(ball)));
      return overCards(innings, shown, {});
    }),
  );
}
