/*
 * Works on its own list of balls and hands over the corrected list, the deleted balls and the
 * changes of bowler together on saving. The list starts as the input array itself, and corrections
 * put a new array in its place, so comparing references shows whether anything has changed.
 * Corrections of existing balls go through replace, which also keeps track of the edited ones;
 * deleting and inserting update the list themselves. The bowler shown for the over is a separate
 * signal that doesn't follow the list, so methods that change the over or its balls have to
 * refresh it.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { create, sync, trash } from 'ionicons/icons';
import { CollapsibleCard } from '../../../components/collapsible-card';
import { ChoiceField } from '../../../components/form/choice-field';
import { numberChoices, numbers } from '../../../components/form/number-choices';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { LabelText } from '../../../components/text/label-text';
import type { BallRecord, InningsNumber, PlayerId } from '../../../cricket/ball-record';
import { changeBowler, editBall, insertBall, missedBall, swapPlayers } from '../../../cricket/corrections';
import type { PlayerNames } from '../../../cricket/player-names';
import { getRunsText } from '../../../cricket/runs-text';
import { ballsPerOver, type SeriesType } from '../../../cricket/series';
import { Messages } from '../../../navigation/messages';
import { answers, Pages } from '../../../navigation/pages';
import { toldApart } from '../../../records/players';
import { BallSender } from '../../../services/scoring/ball-sender';
import { playerChoices } from '../choices';

export interface EditBallsData {
  /** The number of the current over, counted from 0. */
  oversList: number;
  batsmanList: PlayerNames;
  bowlersList: PlayerNames;
  /**
   * Can hold balls of other innings too; currentOver leaves them out, but they stay in the list
   * and are returned with it.
   */
  ballsData: readonly BallRecord[];
  currentInnings: InningsNumber;
  seriesType: SeriesType;
  runsForWide?: number;
  runsForNoBall?: number;
  /** Whether the match has wides and no balls that aren't bowled again. */
  extrasAsGoodBall?: boolean;
}

/** A new bowler for a whole over. */
export interface BowlerChangeEntry {
  /** Counted from 0. */
  over: number;
  bowlerId: PlayerId;
  bowlerName: string;
  /**
   * The bowler of the over's first ball before this change.
   */
  prePlayerId: PlayerId;
}

export interface EditBallsResult {
  ballsData: BallRecord[];
  /**
   * The records as they stood when deleted, with any corrections made before that.
   */
  deleteBallsFromEdit: BallRecord[];
  changedBowler: BowlerChangeEntry[];
}

/** Corrects the balls of this innings, over by over. Nothing is changed before it is saved. */
@Component({
  selector: 'app-scoring-edit-balls-page',
  imports: [ChoiceField, CollapsibleCard, IonButton, IonContent, IonIcon, LabelText, PageHeader, SaveBar],
  templateUrl: './scoring-edit-balls-page.html',
  styleUrl: './scoring-edit-balls-page.css',
})
export class ScoringEditBallsPage implements OnInit {
  protected readonly icons = { create, sync, trash };
  protected readonly getRunsText = getRunsText;
  readonly data = input.required<EditBallsData>();
  readonly close = answers<EditBallsResult>();

  private readonly pages = inject(Pages);
  private readonly messages = inject(Messages);
  private readonly sender = inject(BallSender);

  protected readonly balls = linkedSignal(() => this.data().ballsData);
  /**
   * Compares references and not contents, so a correction that is later reversed by hand still
   * counts as a change.
   */
  protected readonly isChanged = computed(() => this.balls() !== this.data().ballsData);
  /** These are the records themselves, because unsent balls have no ids. */
  private readonly edited = signal<ReadonlySet<BallRecord>>(new Set());
  private readonly deleted = signal<readonly BallRecord[]>([]);
  /**
   * Grows by one entry for each change, in order. Changing an over from bowler 4 to 6 and then to
   * 9 leaves two entries, with prePlayerId 4 and 6.
   */
  private readonly changedBowlers = signal<readonly BowlerChangeEntry[]>([]);

  /**
   * Ends with the current over: an oversList of 4 offers 1 to 5.
   */
  protected readonly overs = computed(() => numberChoices(numbers(1, this.data().oversList + 1)));
  /** Counted from 1. */
  protected readonly selectedOver = linkedSignal(() => this.data().oversList + 1);
  /**
   * Over 3 on the page matches records whose over is 2. The innings is compared as well, because
   * the numbers of the overs start again in each innings.
   */
  protected readonly currentOver = computed(() => {
    const [over, innings] = [this.selectedOver() - 1, this.data().currentInnings];
    return this.balls().filter((ball) => ball.over === over && ball.inningsNumber === innings);
  });
  protected readonly batsmen = computed(() => toldApart(this.data().batsmanList));
  protected readonly bowlers = computed(() => playerChoices(this.data().bowlersList));
  protected readonly overBowler = signal<PlayerId>(0);
  /**
   * Counts balls, not corrections: editing the same ball twice gives 1.
   */
  protected readonly count = computed(() => this.edited().size);
  /** The places of the open cards in the list. */
  protected readonly openCards = signal<readonly number[]>([0]);

  /**
   * The input has no value yet in the constructor, so the first selection waits until here.
   */
  ngOnInit() {
    this.showOverBowler();
  }

  protected changeOver(over: number) {
    this.selectedOver.set(over);
    this.showOverBowler();
  }

  protected async editBall(ball: BallRecord) {
    const { extrasAsGoodBall } = this.data();
    const entered = await this.pages.ask('ScoringExtrasPage', { extrasAsGoodBall });
    if (entered) this.replace([ball], (old) => editBall(old, entered, this.rules()));
  }

  protected async deleteBalls(ball: BallRecord) {
    if (!(await this.messages.confirm('Delete Ball', 'Are you sure you want to delete the Ball?', 'Yes', 'Cancel')))
      return;
    this.deleted.update((deleted) => [...deleted, ball]);
    // Finds the ball by reference, so it has to be the record that is in the list now, not an
    // earlier version of it.
    this.balls.update((balls) => balls.filter((other) => other !== ball));
    this.showOverBowler();
  }

  protected swapPlayers(ball: BallRecord) {
    // Searches from the end for the last ball of this innings. The comparison below is by
    // reference, so the search must come before replace puts a corrected record in the ball's
    // place.
    const newest = this.balls().findLast(({ inningsNumber }) => inningsNumber === this.data().currentInnings);
    this.replace([ball], () => swapPlayers(ball, ball === newest));
  }

  protected changeBowlerBall(ball: BallRecord, bowler: PlayerId) {
    this.replace([ball], (old) => changeBowler(old, bowler));
  }

  protected changeBowlerOver(bowlerId: PlayerId) {
    const over = this.currentOver();
    // An over without balls has no former bowler to note and nothing to correct.
    if (!over[0]) return;
    const change = {
      over: this.selectedOver() - 1,
      bowlerId,
      bowlerName: this.data().bowlersList[bowlerId]!,
      prePlayerId: over[0].bowler,
    };
    this.changedBowlers.update((changes) => [...changes, change]);
    // `over` was read before this, so the entry above names the former bowler even though the
    // records are replaced now.
    this.replace(over, (ball) => changeBowler(ball, bowlerId));
    // Needed because replace changes the balls but not the selected bowler.
    this.overBowler.set(bowlerId);
  }

  protected async addNewBall() {
    const { batsmanList, bowlersList, currentInnings: inningsNumber, extrasAsGoodBall } = this.data();
    // The players to start with come from the last ball of the selected over or, if that has none,
    // from the last ball of the whole list, which must then hold at least one.
    const added = await this.pages.ask('ScoringAddballPage', {
      data: {
        over: this.selectedOver(),
        ballsPerOverArray: numbers(1, ballsPerOver(this.data().seriesType)),
        batsmanList,
        bowlersList,
        extrasAsGoodBall,
        lastBallOfOver: this.currentOver().at(-1) ?? this.balls().at(-1)!,
      },
    });
    if (!added) return;
    // Takes out the place and the players, so that `entered` keeps only the ball type and runs.
    // The over is already counted from 0 here: 3 was sent and 2 comes back.
    const { over, ball, batsman, runner, bowler, ...entered } = added;
    const cursor = { match: this.rules(), inningsNumber, over, crease: { batsman, runner, bowler } };
    // The added ball isn't put among the edited ones, so the count stays the same.
    this.balls.update((balls) => insertBall(balls, missedBall(cursor, ball, entered, this.sender.newId)));
    this.showOverBowler();
    this.messages.showToast('New Ball Added');
  }

  protected readonly saveData = () =>
    this.close({
      ballsData: [...this.balls()],
      deleteBallsFromEdit: [...this.deleted()],
      changedBowler: [...this.changedBowlers()],
    });

  protected toggleCard(place: number, isOpen: boolean) {
    this.openCards.update((open) => (isOpen ? [...open, place] : open.filter((other) => other !== place)));
  }

  /** Selects the bowler of the over's last ball; none for an over without balls. */
  private showOverBowler() {
    const last = this.currentOver().at(-1);
    if (last) this.overBowler.set(last.bowler);
  }

  private replace(balls: readonly BallRecord[], correct: (ball: BallRecord) => BallRecord) {
    // The map is made once, so that the list and the edited set receive the very same corrected
    // objects; later lookups by reference depend on that. With balls A and B, correcting A to C
    // gives the list C, B in unchanged order.
    const corrected = new Map(balls.map((ball) => [ball, correct(ball)]));
    this.balls.update((all) => all.map((ball) => corrected.get(ball) ?? ball));
    this.edited.update((edited) => {
      // Drops the earlier version of a ball that was edited before: {A} becomes {C} and not {A,
      // C}.
      const others = [...edited].filter((ball) => !corrected.has(ball));
      return new Set([...others, ...corrected.values()]);
    });
  }

  /**
   * Shared by editing and inserting, so that both work with the same series type and the same runs
   * for wides and no balls.
   */
  private rules() {
    const { seriesType, runsForWide, runsForNoBall } = this.data();
    return { seriesType, runsForWide, runsForNoBall };
  }
}
