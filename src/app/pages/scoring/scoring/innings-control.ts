import { effect, inject, Injectable, Injector, signal } from '@angular/core';
import { inningsOf, inningsTotal } from '../../../cricket/innings';
import { inningsScores, mayFollowOn, result } from '../../../cricket/result';
import { continueInnings, type Scorebook, startInnings } from '../../../cricket/scorebook';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { failed, given } from '../../../records/given';
import { MatchProvider } from '../../../services/match-provider';
import { LiveMatch } from '../../../services/scoring/live-match';
import { RefusedBalls } from '../../../services/scoring/refused-balls';
import { MatchUpdates } from './match-updates';
import { INNINGS_NAMES, ScoredMatch } from './scored-match';

const CHECK =
  'Please check the score: it has just changed, or a ball that you have undone may still count. Do you want to publish the result all the same?';

/** What the scorer has seen when he ends the match. */
const outcome = (book: Scorebook) => JSON.stringify([book.balls.length, inningsScores(book), result(book)]);

/** Starts and ends innings, and ends the match. */
@Injectable()
export class InningsControl {
  private readonly live = inject(LiveMatch);
  private readonly scored = inject(ScoredMatch);
  private readonly updates = inject(MatchUpdates);
  private readonly refused = inject(RefusedBalls);
  private readonly matches = inject(MatchProvider);
  private readonly pages = inject(Pages);
  private readonly messages = inject(Messages);
  private readonly injector = inject(Injector);

  /** True while the result is being sent, so that it isn't sent twice. */
  readonly isEnding = signal(false);

  async start(number: 2 | 3 | 4): Promise<void> {
    if (number === 3 && !(await this.settleFollowOn())) return;
    await this.live.enter(startInnings(this.scored.book(), number));
    if (number === 2 && this.scored.book().match.revised) void this.askForTarget();
  }

  /** Ends an innings that was declared, stopped by rain, or is short of batsmen: the records don't show it. */
  async endByHand(next: 2 | 3 | 4): Promise<void> {
    const name = `${INNINGS_NAMES[next]} Innings`;
    const question = `Are you sure you want to start ${name}?`;
    const isSure = await this.messages.confirm(`Start ${name}`, question, 'Ok', 'Cancel');
    if (isSure) await this.live.enter({ ...this.scored.book(), inningsEnded: true });
  }

  /** "2X": goes on with the innings that was interrupted. */
  async continue(number: 1 | 2): Promise<void> {
    await this.live.enter(continueInnings(this.scored.book(), number));
  }

  async askHowToEnd(): Promise<void> {
    const how = await this.messages.choose(
      'End Match',
      [
        { label: 'Publish scores', value: 'regular' },
        { label: 'Update match summary', value: 'update' },
      ],
      { chosen: this.scored.standing().state === 'FirstInning' ? 'update' : 'regular' },
    );
    if (how === 'regular') await this.endMatch();
    if (how !== 'update') return;
    await this.pages.ask('UpdateMatchSummaryPage', { match: this.scored.match() });
    await this.showScorecard();
  }

  async endMatch(): Promise<void> {
    if (this.isEnding()) return;
    this.isEnding.set(true);
    try {
      if (await this.sendResult()) {
        await this.pages.ask('ManOfTheMatchPage', { matchId: this.scored.match().matchID });
        await this.showScorecard();
      }
    } finally {
      this.isEnding.set(false);
    }
  }

  /**
   * Everything else is sent first: later nobody opens the match again, and an undone ball would stay in its result. The
   * service may never delete that ball, or it has come back, or another phone has added or corrected one, or changed the
   * target. Then the scorer decides.
   */
  private async sendResult(): Promise<boolean> {
    const seen = outcome(this.scored.book());
    if (this.live.unsaved() && !(await this.waitForBalls())) return false;
    const hide = this.messages.presentLoadingAfter(400, 'Loading...');
    const refusals = this.live.refusals();
    await this.refused.send(this.live);
    await this.live.reload();
    hide();
    // When the session has ended, the sign-in is open now.
    if (this.live.refusals() > refusals) return false;
    const isAsSeen = !this.live.hasUndone() && outcome(this.scored.book()) === seen;
    if (!isAsSeen && !(await this.messages.confirm('End Match', CHECK, 'Publish', 'Cancel'))) return false;
    const winner = await this.winner();
    if (winner === undefined) return false;
    const { matchID, fixtureId } = this.scored.match();
    const end = () => this.matches.setMatchData({ matchID, fixtureId, winner, isComplete: 1 });
    if (!(await this.updates.run(end))) return false;
    // Otherwise the next look at the match would tell the scorer that another phone has ended it.
    this.live.match.update((match) => ({ ...match!, isMatchComplete: true }));
    return true;
  }

  /**
   * Shows a notice until all balls are saved. True when that happened before the scorer closed the notice: then the
   * match ends.
   */
  private waitForBalls(): Promise<boolean> {
    const { injector, live } = this;
    const saved = new Promise<void>((resolve) => {
      const watch = effect(
        () => {
          if (live.unsaved()) return;
          watch.destroy();
          resolve();
        },
        { injector },
      );
    });
    void live.send();
    const message =
      'There are some unsaved balls, can not end match. We will try to save the balls to server as soon as you are connected to network. Please try again.';
    return this.messages.tellUntil(saved, 'End Match', message, 'Dismiss');
  }

  /** The id of the winner, or 0 when the points are shared; undefined when the question was cancelled. */
  private async winner(): Promise<number | undefined> {
    const { teamOne, teamTwo } = this.scored.info();
    const won = result(this.scored.book());
    if (won) return won.winner === 1 ? teamOne : teamTwo;
    const match = this.scored.match();
    const teams = [
      { id: match.teamOne, name: match.teamOneName },
      { id: match.teamTwo, name: match.teamTwoName },
    ];
    const said = await this.pages.ask('ScoringSuperoverEndmatchPage', { teams });
    return said ? Number(said.teamWon) : undefined;
  }

  private async showScorecard(): Promise<void> {
    await this.pages.setRoot('ScorecardInfoPage', { match: this.scored.match(), showMenu: true });
  }

  /** Asks whether a side follows on, which decides who bats third. False when the question was cancelled. */
  private async settleFollowOn(): Promise<boolean> {
    const book = this.scored.book();
    if (!mayFollowOn(book)) return true;
    const follows = await this.messages.decide('Follow On', 'Is this Follow On Match?');
    if (follows === undefined) return false;
    if (follows !== !!book.match.followOn) await this.live.change({ isFollowon: follows ? 1 : 0 });
    return true;
  }

  private async askForTarget(): Promise<void> {
    const id = this.scored.match().matchID;
    const { balls, match } = this.scored.book();
    const { runs } = inningsTotal(inningsOf(balls, 1), match.ballsPerOver);
    if (failed(await this.matches.getDLTargetInning1(runs, id))) return;
    const info = await this.matches.getLiveScoringTeamsData(id);
    if (given(info)) this.live.takeTarget(info);
  }
}
