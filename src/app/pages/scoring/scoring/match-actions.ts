/*
 * Opens the pages behind two buttons of the scoring screen and carries out what the scorer chooses
 * there. The actions page returns preferences and perhaps the name of an action, which is looked
 * up in a table of functions. Some actions are handed on to the classes for innings, sides and
 * toss, others are done here. Changes to the book go through the live match, while targets and
 * lost overs are sent to the match service through the match updates.
 */
import { inject, Injectable } from '@angular/core';
import { numberChoices, numbers } from '../../../components/form/number-choices';
import { replacementNotes } from '../../../cricket/comments';
import { droppedFillers, recountOvers } from '../../../cricket/corrections';
import { inningsTotal } from '../../../cricket/innings';
import { endOver, retireBatsman, retireBowler } from '../../../cricket/players';
import { inningsLength } from '../../../cricket/result';
import { takeEdited } from '../../../cricket/saving';
import { Messages } from '../../../navigation/messages';
import type { Answer } from '../../../navigation/page-types';
import { Pages } from '../../../navigation/pages';
import { toldApart } from '../../../records/players';
import { MatchProvider } from '../../../services/match-provider';
import { BallSender } from '../../../services/scoring/ball-sender';
import { LiveMatch } from '../../../services/scoring/live-match';
import { InningsControl } from './innings-control';
import { MatchUpdates } from './match-updates';
import { ScorerPreferences } from './scorer-preferences';
import { ScoredMatch } from './scored-match';
import { SideChanges } from './side-changes';
import { Toss } from './toss';

/**
 * Taken from the answer type of the page, so that the table below fails to compile when the page
 * gains an action that has no function here.
 */
type Action = NonNullable<Answer<'ScoringActionsPage'>['actionType']>;

/** The actions behind "Actions" and "Edit". */
@Injectable()
export class MatchActions {
  private readonly live = inject(LiveMatch);
  private readonly scored = inject(ScoredMatch);
  private readonly innings = inject(InningsControl);
  private readonly sides = inject(SideChanges);
  private readonly toss = inject(Toss);
  private readonly updates = inject(MatchUpdates);
  private readonly preferences = inject(ScorerPreferences);
  private readonly sender = inject(BallSender);
  private readonly matches = inject(MatchProvider);
  private readonly pages = inject(Pages);
  private readonly messages = inject(Messages);

  private readonly actions: Record<Action, () => Promise<unknown>> = {
    addPlayers: () => this.sides.add(),
    removePlayers: () => this.sides.remove(),
    addPlayersFromClub: () => this.sides.addFromClub(),
    changeToss: () => this.toss.ask(),
    changeMaxOvers: () => this.changeMaxOvers(),
    changeTargetRuns: () => this.changeTargetRuns(),
    delayMatch: () => this.delayMatch(),
    retireBatsman: () => this.retireBatsman(),
    retireBowler: () => this.retireBowler(),
    // These three don't start an innings themselves: after a confirmation they mark the present
    // one as ended.
    startSecondInnings: () => this.innings.endByHand(2),
    startThirdInnings: () => this.innings.endByHand(3),
    startFourthInnings: () => this.innings.endByHand(4),
    continueFirstInnings: () => this.innings.continue(1),
    continueSecondInnings: () => this.innings.continue(2),
    endMatch: () => this.innings.askHowToEnd(),
    endOver: () => this.live.enter(endOver(this.scored.book(), this.sender.newId)),
    wideRuns: () => this.changeWorth('runsForWide', 'Runs for Wide'),
    noBallRuns: () => this.changeWorth('runsForNoBall', 'Runs for No Ball'),
  };

  /**
   * Shows the actions page with the current state, saves the preferences from its answer, then
   * runs the chosen action. A closed page changes nothing.
   */
  async open(): Promise<void> {
    const { balls, match, continueInning } = this.scored.book();
    const data = {
      ...this.preferences.chosen(),
      extrasAsGoodBall: this.preferences.extrasAsGoodBall(),
      ballsLength: balls.length,
      innings: this.scored.standing().state,
      seriesType: match.seriesType,
      continueInning,
      isDLsMatch: !!match.revised,
      ...this.live.worth.value(),
    };
    const result = await this.pages.ask('ScoringActionsPage', { data }, 'fullscreen-modal');
    if (!result) return;
    const { actionType, extrasAsGoodBall, disableDirections, disablePitchMap, disableOnStrikePopup } = result;
    // The preferences are stored before the action runs, and also when no action was chosen,
    // because the page returns both in one answer.
    this.preferences.extrasAsGoodBall.set(extrasAsGoodBall);
    await this.preferences.choose({ disableDirections, disablePitchMap, disableOnStrikePopup });
    if (actionType) await this.actions[actionType]();
  }

  /** Corrects balls of this innings. */
  async edit(): Promise<void> {
    // Kept for the whole method: the page edits a copy of these balls, and the later steps need
    // the state from which the scorer began.
    const before = this.scored.book();
    const { batting, fielding } = this.scored.sides();
    const data = {
      oversList: before.over,
      batsmanList: batting.players,
      bowlersList: fielding.players,
      ballsData: [...before.balls],
      currentInnings: before.inningsNumber,
      seriesType: before.match.seriesType,
      extrasAsGoodBall: this.preferences.extrasAsGoodBall(),
      ...this.live.worth.value(),
    };
    const edited = await this.pages.ask('ScoringEditBallsPage', { data });
    if (!edited) return;
    // Deleting or changing balls can shift the ends of overs, so they are counted again with the
    // number of balls per over of this match.
    const balls = recountOvers(edited.ballsData, before.match.ballsPerOver);
    // Two kinds of balls disappear: those the scorer deleted, and fillers that the recount no
    // longer needs. Both must be named, or the second kind would go unmentioned in the correction.
    const deleted = [...edited.deleteBallsFromEdit, ...droppedFillers(edited.ballsData, balls)];
    // The book may have changed while the page was open. That is why the balls of now and those
    // from the opening are both handed over with the edited ones.
    await this.live.correct(takeEdited(this.scored.book().balls, before.balls, balls, deleted), deleted);
    for (const { over, bowlerId: right, bowlerName: name, prePlayerId: wrong } of edited.changedBowler) {
      const replacement = { place: 'bowler', wrong, right, name, overs: 'currentOver' } as const;
      // The notes concern the over in which the bowler was changed, which may be an earlier one,
      // so that over takes the place of the book's current one.
      this.live.tell(replacementNotes({ ...before, over }, replacement, this.sender.newId));
    }
  }

  /**
   * Serves both wides and no balls: “of” names the value that is shown as chosen and then saved.
   * Cancelling gives nothing to save.
   */
  private async changeWorth(of: 'runsForWide' | 'runsForNoBall', title: string): Promise<void> {
    const runs = await this.messages.choose(title, numberChoices(numbers(1, 10)), {
      chosen: this.live.worth.value()[of],
      ok: 'Save',
    });
    if (runs) await this.live.worth.choose(of, runs);
  }

  private async changeMaxOvers(): Promise<void> {
    const { match, over } = this.scored.book();
    const chosen = Number(match.overs);
    // The limit can't be set below the over in progress. With “over” at 12, the choices are made
    // by numbers(13, 100).
    const overs = await this.messages.choose('Change Max Overs', numberChoices(numbers(over + 1, 100)), {
      chosen,
      ok: 'Save',
    });
    // The number goes back as text, the counterpart of the Number call above.
    if (overs) await this.live.change({ overs: String(overs) });
  }

  private async changeTargetRuns(): Promise<void> {
    const { balls, match } = this.scored.book();
    // Only the first innings counts for the page, even if the book already holds balls of a later
    // one.
    const first = balls.filter(({ inningsNumber }) => inningsNumber === 1);
    const data = { firstInningRuns: inningsTotal(first, match.ballsPerOver).runs };
    const target = await this.pages.ask('ScoringTargetRunsPage', { data });
    const id = this.scored.match().matchID;
    if (target) await this.updates.run(() => this.matches.setDLTargetRuns(id, target.targetRuns, target.targetOvers));
  }

  /** Enters overs that were lost to rain; the service works out the new target. */
  private async delayMatch(): Promise<void> {
    if (!(await this.messages.confirm('Delay Match', 'Are you sure is this a delayed Match?', 'Yes', 'Cancel'))) return;
    const { match, inningsNumber } = this.scored.book();
    // Rounds down, so a begun over isn't counted: with six balls per over, 20 balls are 3 overs.
    const wholeOvers = (balls: number) => Math.floor(balls / match.ballsPerOver);
    const bowled = wholeOvers(this.scored.figures().balls);
    // The most that can still be lost is the length of the innings less the whole overs bowled.
    // For 120 balls and 20 bowled that is 20 - 3 = 17, so the over in progress still counts as one
    // that can be lost.
    const data = { maxLostOvers: wholeOvers(inningsLength(match, inningsNumber)) - bowled };
    const lost = await this.pages.ask('ScoringLossOfOversPage', { data });
    if (!lost) return;
    const interruption = { matchID: this.scored.match().matchID, inningNum: inningsNumber, oversLost: lost.lostOvers };
    await this.updates.run(() => this.matches.setDLIntruption(interruption));
  }

  private async retireBatsman(): Promise<void> {
    const { batsman, runner } = this.scored.book().crease;
    const names = toldApart(this.scored.sides().batting.players);
    // An empty place at the crease has no id and is dropped. After a wicket this can leave one
    // choice, and with nobody in, the list is empty and a short message appears instead of the
    // question.
    const choices = [batsman, runner].filter(Boolean).map((player) => ({ label: names[player]!, value: player }));
    if (!choices.length) {
      this.messages.showToast('Nobody is batting now');
      return;
    }
    const player = await this.messages.choose('Retire Batsman', choices, { ok: 'Retire' });
    // The book is read again after the question, so that the retirement is added to its current
    // state and not to the one from which the names were taken.
    if (player) await this.live.enter(retireBatsman(this.scored.book(), player, this.sender.newId));
  }

  private async retireBowler(): Promise<void> {
    const { bowler } = this.scored.book().crease;
    // Checked before asking, because the question needs a name and there is nobody to retire.
    if (!bowler) {
      this.messages.showToast('Nobody is bowling now');
      return;
    }
    const question = `Do you want to retire "${this.scored.nameOf(bowler)}" ?`;
    if (await this.messages.confirm('Retire Bowler', question)) await this.live.enter(retireBowler(this.scored.book()));
  }
}
