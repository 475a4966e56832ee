import { computed, inject, Injectable, signal } from '@angular/core';
import type { BallRecord } from '../../../cricket/ball-record';
import { placeBall } from '../../../cricket/corrections';
import {
  type Delivery,
  extrasDelivery,
  type ExtrasResult,
  hasDirection,
  wicketDelivery,
} from '../../../cricket/delivery';
import { type LiveFigures, liveFigures } from '../../../cricket/live-figures';
import { milestone } from '../../../cricket/milestones';
import { addBall, currentInnings, leaveInnings } from '../../../cricket/scorebook';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { BallSender } from '../../../services/scoring/ball-sender';
import { LiveMatch } from '../../../services/scoring/live-match';
import { AFTER_THE_LAST_BALL, ONE_BALL, ONE_TAP } from '../../../services/scoring/one-tap';
import { pause } from '../../../state/patience';
import { Comments } from './comments';
import { ScorerPreferences } from './scorer-preferences';
import { type Prompt, ScoredMatch } from './scored-match';

export type RunKey = '0' | '1' | '2' | '3' | '4' | '6' | 'WD' | 'NB' | 'Wicket' | 'Extras';

/** After the last ball of an over or an innings, other buttons lie where the keys were: a double tap must not reach them. */
const pauseBefore = (prompt: Prompt) =>
  prompt === 'keys' ? ONE_BALL : prompt === 'end' ? AFTER_THE_LAST_BALL : ONE_TAP;

/** Enters a ball: from the tap on a key, through the questions, to the book. */
@Injectable()
export class BallEntry {
  private readonly live = inject(LiveMatch);
  private readonly scored = inject(ScoredMatch);
  private readonly sender = inject(BallSender);
  private readonly comments = inject(Comments);
  private readonly preferences = inject(ScorerPreferences);
  private readonly pages = inject(Pages);
  private readonly messages = inject(Messages);

  /** How many balls are being entered: who copies a paper scorebook taps the next one before the last one is stored. */
  private readonly unfinished = signal(0);
  readonly isBusy = computed(() => this.unfinished() > 0);
  /** The ball of which the scorer still has to tell where it went, or to skip this. The next ball has to wait. */
  private unplaced?: BallRecord;
  /** The key that was tapped within the last `ONE_BALL`: another tap on it is the second half of a double tap. */
  private justTapped?: RunKey;
  private forgetting?: ReturnType<typeof setTimeout>;

  async tap(key: RunKey): Promise<void> {
    // On a slow phone the keys may still be there after the last ball of an over.
    if (key === this.justTapped || this.unplaced || this.scored.prompt() !== 'keys') return;
    this.justTapped = key;
    clearTimeout(this.forgetting);
    this.forgetting = setTimeout(() => (this.justTapped = undefined), ONE_BALL);
    const delivery = await this.deliveryOf(key);
    if (delivery) await this.deliver(delivery);
  }

  private async deliveryOf(key: RunKey): Promise<Delivery | undefined> {
    const { match } = this.scored.book();
    const extrasAsGoodBall = this.preferences.extrasAsGoodBall();
    const extras = (result: ExtrasResult | undefined) => result && extrasDelivery(result, match);
    switch (key) {
      case 'WD':
        return extras(await this.pages.ask('ScoringExtrasWidesPage', { extrasAsGoodBall }));
      case 'NB':
        return extras(await this.pages.ask('ScoringExtrasNoBallsPage', { extrasAsGoodBall }));
      case 'Extras':
        return extras(await this.pages.ask('ScoringExtrasPage', { extrasAsGoodBall }));
      case 'Wicket':
        return this.wicket();
      default:
        return { ballType: 'Good Ball', runs: key, isFour: key === '4', isSix: key === '6' };
    }
  }

  private async wicket(): Promise<Delivery | undefined> {
    const { crease } = this.scored.book();
    const data = {
      batsmanId: crease.batsman,
      batsmanName: this.scored.nameOf(crease.batsman),
      runnerId: crease.runner,
      runnerName: this.scored.nameOf(crease.runner),
      bowlerId: crease.bowler,
      bowlingTeam: this.scored.sides().fielding.players,
    };
    const result = await this.pages.ask('ScoringWicketsPage', { data });
    return result && wicketDelivery(result, this.scored.book());
  }

  /**
   * Removes the newest ball, and the fillers after it when the over was ended early. When the innings has none, goes back to
   * the one before.
   */
  async undo(): Promise<void> {
    if (this.isBusy()) return;
    this.unfinished.update((count) => count + 1);
    const book = this.scored.book();
    const takeBack = currentInnings(book).length ? this.live.undo() : this.live.enter(leaveInnings(book));
    await Promise.all([takeBack, pause(ONE_TAP)]);
    this.unfinished.update((count) => count - 1);
  }

  private async deliver(delivery: Delivery): Promise<void> {
    const before = this.scored.book();
    const book = addBall(before, delivery, this.sender.newId);
    const ball = book.balls.at(-1)!;
    const { disableDirections, disablePitchMap } = this.preferences.chosen();
    const disableWagonWheel = disableDirections || !hasDirection(delivery);
    const isPlaced = !disableWagonWheel || !disablePitchMap;
    if (isPlaced) this.unplaced = ball;
    this.unfinished.update((count) => count + 1);
    try {
      const isStored = this.live.enter(book, { isUnfinished: isPlaced });
      await Promise.all([isStored, pause(pauseBefore(this.scored.prompt()))]);
      if (isPlaced) await this.place(ball.clientId, { disableWagonWheel, disablePitchMap });
    } finally {
      if (this.unplaced === ball) this.unplaced = undefined;
      this.unfinished.update((count) => count - 1);
    }
    await this.celebrate(liveFigures(before), ball);
    if (ball.ballType === 'Add Penalties' || ball.ballType === 'Remove Penalties') await this.comments.add();
  }

  /**
   * Asks where the ball pitched and where it was hit. The ball is already entered, and stays as it is when the scorer
   * skips this.
   */
  private async place(clientId: number, stages: { disableWagonWheel: boolean; disablePitchMap: boolean }) {
    const placement = await this.pages.ask('ScoringPitchDirectionPage', stages, 'fullscreen-modal');
    this.unplaced = undefined;
    if (placement) {
      const { direction, pitchMapData: pitchMap } = placement;
      await this.live.enter(placeBall(this.scored.book(), clientId, { direction, pitchMap }));
    } else {
      void this.live.send();
    }
  }

  private async celebrate(before: LiveFigures, ball: Parameters<typeof milestone>[1]): Promise<void> {
    const reached = milestone(before, ball);
    if (!reached) return;
    const isBowlers = reached.kind === 'bowlerWickets';
    const name = this.scored.nameOf(isBowlers ? ball.bowler : ball.batsman);
    const [title, what] = {
      batsman50: [`${name} 50 Runs`, 'made Half Century'],
      batsman100: [`${name} 100 Runs`, 'made Century'],
      bowlerWickets: isBowlers ? [`${name} ${reached.wickets} Wickets`, `took ${reached.wickets} wickets`] : [],
    }[reached.kind] as [string, string];
    if (!(await this.messages.confirm('Milestone', `${name} ${what}, Do you want to upload a picture ?`))) return;
    // Both sides count overs and balls from the beginning, so the picture needs the id of the side that bats.
    const teamId = this.scored.sides().batting.id;
    const { matchID: matchId } = this.scored.match();
    const scoringData = { title, over: ball.over, ball: ball.ball, teamId };
    await this.pages.push('ScorecardGalleryPage', { matchId, scoringData });
  }
}
