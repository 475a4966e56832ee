/*
 * Prepares one over for its template: the score, batsmen and bowler after it, and its balls with
 * their numbers, photos and videos. Both computed values come from `card`, so a new card or a
 * change in the media brings them up to date. A card without `totalData` has no summary, and its
 * balls get no media.
 */
import { Component, computed, input } from '@angular/core';
import { Picture } from '../../../components/picture';
import { Markup } from '../../../components/text/markup';
import { isComment, type OverCard, type ShownBall } from '../../../cricket/over-cards';
import { ballsToOvers } from '../../../cricket/overs';
import { formulaRRfromOvers } from '../../../cricket/rates';
import { sameId } from '../../../records/ids';
import { resourceFile } from '../../../services/site-files';
import { BallLabel } from './ball-label';

export interface BallWithCommentary extends ShownBall {
  ball: number;
  /** Markup. */
  commentary: string;
}

/** A picture or video of a match, which is shown with its ball. */
export interface BallMedia {
  path: string;
  overNum?: number;
  ballNum?: number;
}

/** The balls of an over, the newest first, below the score and the players after it. */
@Component({
  selector: 'app-over-card',
  imports: [BallLabel, Markup, Picture],
  templateUrl: './over-card.html',
  styleUrl: './over-card.css',
  host: { class: 'card' },
})
export class OverCardView {
  readonly card = input.required<OverCard<BallWithCommentary>>();
  /** The players' names by id. */
  readonly names = input<Readonly<Record<string, string>>>({});
  readonly ballsPerOver = input(6);
  readonly photos = input<readonly BallMedia[]>([]);
  readonly videos = input<readonly BallMedia[]>([]);
  /** Balls that have just arrived; they are highlighted. */
  readonly fresh = input<readonly BallWithCommentary[]>([]);

  /**
   * With a total of 87 for 3 the score is "87/3", and a batsman with 31 runs from 24 balls gets
   * "31 (24)". Players are passed on as ids, to be looked up in `names`.
   */
  protected readonly over = computed(() => {
    const over = this.card().totalData;
    if (!over) return undefined;
    const { batsman1Runs, batsman1Balls, batsman2Runs, batsman2Balls } = over;
    const overs = ballsToOvers(over.bowler1Balls, this.ballsPerOver());
    // The order is overs, maidens, runs, wickets: 4 overs with 1 maiden, 20 runs and 2 wickets
    // become "4-1-20-2".
    const bowling = [overs, over.bowler1maidens, over.bowler1Runs, over.bowler1Wickets];
    return {
      runs: over.runs,
      score: `${over.matchTotal}/${over.matchWickets}`,
      batsmen: [
        { id: over.batsman1, figures: `${batsman1Runs} (${batsman1Balls})` },
        { id: over.batsman2, figures: `${batsman2Runs} (${batsman2Balls})` },
      ],
      bowler: { id: over.bowler1, figures: bowling.join('-') },
      runRate: formulaRRfromOvers(over.matchTotal, this.card().number, this.ballsPerOver()),
    };
  });

  /**
   * The list is newest first, so `place` counts down: three entries get 3, 2 and 1. Comments take
   * a place too, but have no ball number.
   */
  protected readonly balls = computed(() =>
    this.card().logData.map((ball, i, { length }) => ({
      ball,
      place: length - i,
      number: isComment(ball.ballType) ? '' : `${ball.over}.${ball.ball}`,
      photos: this.addresses(this.photos(), ball),
      videos: this.addresses(this.videos(), ball),
    })),
  );

  private addresses(media: readonly BallMedia[], ball: BallWithCommentary): string[] {
    // Only entries of type 'Good Ball' can carry media.
    if (ball.ballType !== 'Good Ball' || !this.card().totalData) return [];
    // Over and ball must both match. Several files may belong to one ball, and they keep the order
    // of the input.
    return media
      .filter(({ overNum, ballNum }) => sameId(overNum, ball.over) && sameId(ballNum, ball.ball))
      .map(({ path }) => resourceFile(path));
  }
}
