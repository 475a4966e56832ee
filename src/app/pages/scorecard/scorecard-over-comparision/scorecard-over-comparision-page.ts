/*
 * Loads the ball by ball record of a match and prepares a comparison of its first two innings: a
 * score for each card and one row for each over. `oversOf` builds the list of a side, and `rows`
 * lines the two lists up by position. Scores and rows are computed from the same load, so they
 * change together.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Picture } from '../../../components/picture';
import { scrollsByKeys } from '../../../components/text/scrolls-by-keys';
import { isComment, overCards } from '../../../cricket/over-cards';
import { inningsCards } from '../../../cricket/scorecard';
import type { Id } from '../../../records/ids';
import type { BallByBallRecord } from '../../../records/scorecard';
import { MatchLoad } from '../innings/match-load';
import { OverRuns } from './over-runs';

/** The first innings of both sides, over by over, side by side. */
@Component({
  selector: 'app-scorecard-over-comparision-page',
  imports: [IonContent, OverRuns, PageHeader, Picture, StaleNote, StatusCard],
  templateUrl: './scorecard-over-comparision-page.html',
  styleUrl: './scorecard-over-comparision-page.css',
})
export class ScorecardOverComparisionPage {
  readonly matchId = input.required<Id>();

  protected readonly match = new MatchLoad('getBallByBallScorecard', this.matchId).follow();

  /** "151/7" and "20.0/20 Overs"; empty for a side that hasn't batted. */
  protected readonly scores = computed(() =>
    inningsCards(this.match.value()?.matchInfo ?? {}).map(({ begun, score, overs }) =>
      begun ? { score, overs: `${overs.replace(' Overs', '')} Overs` } : undefined,
    ),
  );
  /**
   * The longer innings sets the number of rows. With 20 and 18 overs there are 20 rows, and `two`
   * is undefined in the last two.
   */
  protected readonly rows = computed(() => {
    const match = this.match.value();
    if (!match) return [];
    const [one, two] = [oversOf(match, 1), oversOf(match, 2)];
    return Array.from({ length: Math.max(one.length, two.length) }, (_, index) => ({
      one: one[index]?.totalData,
      two: two[index]?.totalData,
    }));
  });

  constructor() {
    scrollsByKeys();
  }
}

/** The overs in order, from the first one. */
function oversOf(match: BallByBallRecord, innings: 1 | 2) {
  // The key is built from the innings number, so 2 reads `team2Balls`. A side without a list gets
  // no overs.
  const balls = match[`team${innings}Balls`] ?? [];
  // Comments aren't balls and would show up in the overs, but one that displays 'W' stays, so that
  // its wicket isn't lost.
  const bowled = balls.filter(({ ballType, runsDisplay }) => !isComment(ballType) || runsDisplay === 'W');
  // The cards arrive with the latest over first. The reversal puts the first over at index 0, and
  // `rows` needs that to pair the same overs of both sides.
  return overCards(innings, bowled, match.overMap).reverse();
}
