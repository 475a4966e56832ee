/*
 * Puts batsmen and bowlers at the crease, replaces wrongly entered ones and swaps the strike. A
 * change takes the current book, makes a new one with a function from the cricket folder and
 * enters it through the live match. Notes about arrivals and replacements follow only after that.
 * The questions come first and may stay open for a while, so the book is read again after the
 * answer. A player id of 0 means that nobody was chosen, and then nothing is entered.
 */
import { inject, Injectable } from '@angular/core';
import type { PlayerId } from '../../../cricket/ball-record';
import { hasBowledShare } from '../../../cricket/bowling';
import { arrivalNote, type Replacement, replacementNotes } from '../../../cricket/comments';
import { droppedFillers, replaceBatsman, replaceBowler } from '../../../cricket/corrections';
import { currentOver, overComplete } from '../../../cricket/crease';
import { playersByName } from '../../../cricket/player-names';
import {
  addBallToOver,
  chooseBatsman,
  chooseBowler,
  mayBat,
  mayBowl,
  mayReplace,
  swapBatsmen,
} from '../../../cricket/players';
import { currentInnings } from '../../../cricket/scorebook';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { toldApart } from '../../../records/players';
import { BallSender } from '../../../services/scoring/ball-sender';
import { LiveMatch } from '../../../services/scoring/live-match';
import { ScorerPreferences } from './scorer-preferences';
import { ScoredMatch } from './scored-match';
import { SideChanges } from './side-changes';

/** Chooses the players at the crease, and corrects wrongly entered ones. */
@Injectable()
export class CreaseChoices {
  private readonly live = inject(LiveMatch);
  private readonly scored = inject(ScoredMatch);
  private readonly sender = inject(BallSender);
  private readonly sideChanges = inject(SideChanges);
  private readonly preferences = inject(ScorerPreferences);
  private readonly pages = inject(Pages);
  private readonly messages = inject(Messages);

  async newBatsman(place: 'batsman' | 'runner'): Promise<void> {
    const player = await this.choosePlayer(TITLES[place], this.offer('batting', mayBat));
    if (!player) return;
    await this.live.enter(chooseBatsman(this.scored.book(), place, player));
    // Must come after the entry: the note takes its player from the crease of the current book,
    // which would otherwise still lack the new one.
    this.tellArrival(place);
    // In the middle of an over the new pair may stand either way round, so the scorer is asked.
    // Before the first ball of an over this method leaves the strike as it is.
    if (this.isInOver()) await this.askWhoIsOnStrike();
  }

  /** Corrects a wrongly entered batsman: everything that he has done now belongs to the right one. */
  async correctBatsman(place: 'batsman' | 'runner'): Promise<void> {
    const { player: wrong, balls } = this.scored.figures()[place];
    // The warning appears only when the wrong batsman already has balls to his name, because only
    // then does something move to the other player.
    const warning = balls
      ? `All runs of ${this.scored.nameOf(wrong)} go to the player you choose. When a batsman stops without being out, use “Retire Batsman” in “Actions”.`
      : undefined;
    const offered = this.offer('batting', (book, side) => mayReplace(book, side, wrong));
    const right = await this.choosePlayer(TITLES[place], offered, warning);
    if (!right) return;
    // This is the book from before the correction. It is used twice: to make the corrected book,
    // and for the notes, which describe the change from the earlier state.
    const book = this.scored.book();
    await this.live.enter(replaceBatsman(book, wrong, right));
    this.tellReplacement(book, { place, wrong, right });
    if (this.isInOver()) await this.askWhoIsOnStrike();
  }

  async newBowler(): Promise<void> {
    const player = await this.choosePlayer(TITLES.bowler, this.offer('fielding', mayBowl));
    // The id is tested first, so that a closed page doesn't lead to the question about the maximum
    // number of overs.
    if (!player || !(await this.mayGoOn(player))) return;
    const book = this.scored.book();
    // True when the current over has balls but isn't complete, so the new bowler takes over in the
    // middle of it. It has to be worked out before the entry, from the unchanged book. An over
    // without balls gives false.
    const finishesOver = this.isInOver() && !overComplete(currentInnings(book), book.over, book.match.ballsPerOver);
    await this.live.enter(chooseBowler(book, player));
    // Within an over the strike doesn't change with the bowler, so there is neither an arrival
    // note nor a question.
    if (finishesOver) return;
    this.tellArrival('bowler');
    await this.askWhoIsOnStrike();
  }

  async correctBowler(): Promise<void> {
    const wrong = this.scored.book().crease.bowler;
    // Without a bowler there is nobody to correct, so this becomes the ordinary choice of a new
    // one.
    if (!wrong) return this.newBowler();
    // The edit page takes the id under “value”, unlike the page for selecting a player, which
    // takes it as “playerId”.
    const data = this.offer('fielding', mayBowl).map(({ playerId: value, name }) => ({ name, value }));
    const choice = await this.pages.ask('ScoringEditBowlerPage', { data });
    // A closed page gives NaN here and an empty choice may give 0. Both count as no bowler in the
    // next line.
    const right = Number(choice?.bowlerId);
    if (!choice || !right || !(await this.mayGoOn(right))) return;
    const book = this.scored.book();
    await this.live.enter(replaceBowler(book, wrong, right, choice.oversType));
    this.tellReplacement(book, { place: 'bowler', wrong, right, overs: choice.oversType });
  }

  /** Corrects the bowler from the other end, in all his overs. */
  async correctPreviousBowler(): Promise<void> {
    const wrong = this.scored.figures().previousBowler.player;
    const players = toldApart(this.scored.sides().fielding.players);
    const choices = playersByName(players).map((id) => ({ label: players[id]!, value: Number(id) }));
    const message = `All overs of ${this.scored.nameOf(wrong)} go to the player you choose. To change one over, use “Edit”.`;
    const right = await this.messages.choose('Select PrevBowler', choices, { message });
    // The list holds the whole fielding side, including the bowler who is to be replaced. Choosing
    // him again changes nothing, so no entry or note is made.
    if (!right || right === wrong) return;
    const book = this.scored.book();
    await this.live.enter(replaceBowler(book, wrong, right, 'allOvers'));
    this.tellReplacement(book, { place: 'bowler', wrong, right });
  }

  /** For "+1 Ball": the bowler goes on after the end of the over. */
  async addBall(): Promise<void> {
    const before = this.scored.book();
    const book = addBallToOver(before);
    // The new book may lack fillers that the old one had. They are found by comparing the two
    // lists and named as removed, so the old balls must be kept until here.
    await this.live.enter(book, { removed: droppedFillers(before.balls, book.balls) });
  }

  async swap(): Promise<void> {
    await this.live.enter(swapBatsmen(this.scored.book()));
  }

  private async askWhoIsOnStrike(): Promise<void> {
    const name = this.scored.nameOf(this.scored.book().crease.batsman);
    // Without a named batsman there is nothing to ask about, and the scorer can turn the question
    // off in his preferences.
    if (!name || this.preferences.chosen().disableOnStrikePopup) return;
    // When the question is closed without an answer, the batsman on strike stays.
    const swaps = await this.messages.decide('On Strike Batsman', `Is ${name} on Strike?`);
    if (swaps === false) await this.swap();
  }

  /** Asks before a bowler exceeds his share of the overs. A Test has no such limit. */
  private async mayGoOn(bowler: PlayerId): Promise<boolean> {
    const book = this.scored.book();
    if (book.match.seriesType === 'Test' || !hasBowledShare(book, bowler)) return true;
    return this.messages.confirm(
      'Bowler Overs',
      'Bowler bowled maximum number of overs, do you still want to continue?',
    );
  }

  /**
   * Lists the players of one side whom the given rule allows, with the names to show. The ids come
   * as keys of the names, so they are turned into numbers before the rule sees them.
   */
  private offer(side: 'batting' | 'fielding', may: typeof mayBat): { playerId: PlayerId; name: string }[] {
    const players = toldApart(this.scored.sides()[side].players);
    return may(this.scored.book(), playersByName(players).map(Number)).map((playerId) => ({
      playerId,
      name: players[playerId]!,
    }));
  }

  private async choosePlayer(
    pageTitle: string,
    playersList: { playerId: PlayerId; name: string }[],
    warning?: string,
  ): Promise<PlayerId> {
    const choice = await this.pages.ask('ScoringSelectPlayerPage', { pageTitle, playersList, warning });
    // “addPlayer” is an answer too, but not an id: the side is changed first, then
    // Number('addPlayer') is NaN and the result 0. The caller stops, and the scorer opens the
    // choice again to pick the added player.
    if (choice === 'addPlayer') await this.sideChanges.add();
    return Number(choice) || 0;
  }

  private isInOver(): boolean {
    const book = this.scored.book();
    return currentOver(currentInnings(book), book.over).length > 0;
  }

  private tellArrival(place: Replacement['place']): void {
    const book = this.scored.book();
    this.live.tell([arrivalNote(book, place, this.scored.nameOf(book.crease[place]), this.sender.newId)]);
  }

  /**
   * Expects the book from before the replacement and is called after the new one is entered. The
   * name is that of the right player, looked up here so that callers needn't pass it.
   */
  private tellReplacement(before: Parameters<typeof replacementNotes>[0], replacement: Omit<Replacement, 'name'>) {
    const name = this.scored.nameOf(replacement.right);
    this.live.tell(replacementNotes(before, { ...replacement, name }, this.sender.newId));
  }
}

/**
 * Used only inside methods, which run after the module has loaded, so it may stand below the
 * class.
 */
const TITLES = { batsman: 'Select Batsman', runner: 'Select Runner', bowler: 'Select Bowler' };
