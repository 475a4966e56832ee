/*
 * Turns a tap on a key into a delivery in the session's book. The questions come one after
 * another, depending on the kind of ball and the coach's settings, and their answers fill the
 * delivery step by step. It reaches the session only when complete, so a cancelled chain adds
 * nothing.
 */
import { inject, Injectable, signal } from '@angular/core';
import type { PracticeBallType } from '../../../cricket/practice-balls';
import type { PracticeDelivery } from '../../../cricket/practice-book';
import { Pages } from '../../../navigation/pages';
import { ONE_TAP } from '../../../services/scoring/one-tap';
import { pause } from '../../../state/patience';
import { CoachPreferences } from './coach-preferences';
import { ScoredSession } from './scored-session';

/** Enters a ball: from the tap on a key, through the questions that are turned on, to the book. */
@Injectable()
export class BallChain {
  private readonly session = inject(ScoredSession);
  private readonly preferences = inject(CoachPreferences);
  private readonly pages = inject(Pages);

  readonly isBusy = signal(false);

  async tap(ballType: PracticeBallType): Promise<void> {
    // A tap during the questions or the pause is dropped, not queued. No await lies between this
    // test and the set, so two taps cannot both get through.
    if (this.isBusy()) return;
    this.isBusy.set(true);
    try {
      const delivery = await this.ask(ballType);
      if (delivery) this.session.add(delivery);
      await pause(ONE_TAP);
    } finally {
      // Runs after an error too; otherwise the flag would stay set and block all further taps.
      this.isBusy.set(false);
    }
  }

  /** Undefined when the coach cancels. The pitch map and the direction can be skipped. */
  private async ask(ballType: PracticeBallType): Promise<PracticeDelivery | undefined> {
    // Read once, so the same settings hold for the whole ball.
    const { disablePitchMap, disableShotTypes, disableRuns, disableDirections } = this.preferences.chosen();
    const isShot = ballType === 'shot';
    const delivery: PracticeDelivery = { ballType };
    // A dismissed page gives an empty string and the chain goes on, whereas a question that is
    // turned off leaves the field unset.
    if (!disablePitchMap) delivery.pitchMap = (await this.pages.ask('PitchMapPage'))?.data ?? '';
    if (isShot && !disableShotTypes) {
      const answer = await this.pages.ask('PracticeScoringShotTypesPage');
      if (!answer) return undefined;
      delivery.comment = answer.shotType;
    }
    if (isShot && !disableRuns) {
      const answer = await this.pages.ask('PracticeScoringRunsPage');
      // Tests the answer object and not its runs, because 0 runs must not count as a cancel.
      if (!answer) return undefined;
      delivery.runs = answer.runs;
    }
    if (ballType === 'wicket') {
      const answer = await this.pages.ask('PracticeScoringWicketsPage');
      if (!answer) return undefined;
      delivery.outMethod = answer.wicketType;
    }
    if (ballType !== 'wide' && !disableDirections) {
      delivery.direction = (await this.pages.ask('DirectionsPage'))?.data ?? '';
    }
    return delivery;
  }
}
