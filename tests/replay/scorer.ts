/*
 * Replays the deliveries of a real match through the app's own scoring functions, with no browser.
 * `watch` takes the deliveries in playing order: it brings the over, the batsmen and the bowler
 * into line with the delivery, enters it, and then enters departures that aren't part of a ball.
 * The state is one `Scorebook`, which each step replaces with the book that an app function
 * returns. After each entry the book is checked by an undo and by reopening it from stored balls.
 * Disagreements are collected in `problems` instead of thrown, so a replay runs on and shows them
 * together.
 */
import { isDeepStrictEqual } from 'node:util';
import type { BallRecord, PlayerId } from '../../src/app/cricket/ball-record.ts';
import { whole } from '../../src/app/cricket/ball-record.ts';
import { changeBowler, editBall, replaceBalls, undo } from '../../src/app/cricket/corrections.ts';
import { nextBall, overComplete } from '../../src/app/cricket/crease.ts';
import {
  type Delivery,
  type ExtrasResult,
  extrasDelivery,
  noBallType,
  wicketDelivery,
} from '../../src/app/cricket/delivery.ts';
import type { MatchRules } from '../../src/app/cricket/match-rules.ts';
import { clientIds } from '../../src/app/cricket/new-record.ts';
import {
  addBallToOver,
  chooseBatsman,
  chooseBowler,
  endOver,
  mayBat,
  mayBowl,
  retireBatsman,
  retireBowler,
  swapBatsmen,
} from '../../src/app/cricket/players.ts';
import { readBalls } from '../../src/app/cricket/saving.ts';
import {
  addBall,
  currentInnings,
  openScorebook,
  type Scorebook,
  startInnings,
} from '../../src/app/cricket/scorebook.ts';
import { standing } from '../../src/app/cricket/result.ts';
import type { WicketType } from '../../src/app/cricket/wickets.ts';
import type { RealDelivery, RealWicket } from './real-match.ts';

/**
 * A kind that is missing here doesn't belong to a ball: `watch` hands it to `seeLeaving` after the
 * ball. Both sorts of catch share the code 'ct', and `wicketEntry` tells them apart by the
 * catcher.
 */
export const WICKET_CODES: Partial<Record<string, WicketType>> = {
  bowled: 'b',
  caught: 'ct',
  'caught and bowled': 'ct',
  lbw: 'lbw',
  stumped: 'st',
  'run out': 'ro',
  'hit wicket': 'ht',
  'handled the ball': 'hdb',
  'hit the ball twice': 'hbt',
  'obstructing the field': 'obf',
};
/**
 * These departures are entered as a delivery of their own with 0 runs. A kind found in neither
 * table just retires the batsman.
 */
const BETWEEN_BALLS: Partial<Record<string, WicketType>> = { 'timed out': 'to', 'retired out': 'rto' };

/** The fielder for a catch or run out by a player who isn't in the match. */
const SUBSTITUTE = -1;

/**
 * Scores a match as a person at the ground does: with only the buttons of the scoring page, and the players that it
 * offers.
 */
export class Scorer {
  book: Scorebook;
  readonly problems: string[] = [];
  /** Taps on the swap button without a question before them. */
  swaps = 0;

  /**
   * True once a new player was chosen for the coming delivery. A swap that follows such a choice
   * doesn't count in `swaps`. `watch` clears it before the ball is entered.
   */
  private asked = false;
  /**
   * The over of the delivery before. `startInnings` leaves it alone, which does no harm in
   * `callOver`, because that returns early while the innings has no balls.
   */
  private lastOver = 0;
  private readonly newId = clientIds(() => 0);
  /**
   * The read-back copy of each ball, keyed by the record object. `checkReopening` runs after each
   * entry over the whole match, so this saves converting the old balls again. A record that was
   * replaced by another object is converted anew.
   */
  private readonly stored = new WeakMap<BallRecord, BallRecord>();

  constructor(match: MatchRules) {
    this.book = openScorebook([], match);
  }

  get match(): MatchRules {
    return this.book.match;
  }

  /**
   * Without `revised`, the revision from the innings before is overwritten with undefined.
   */
  startInnings(number: Scorebook['inningsNumber'], revised?: MatchRules['revised']): void {
    this.book = startInnings(this.book, number);
    this.settle({ ...this.match, revised });
  }

  /**
   * The rules are kept at the start and put back at the end, so what `settingsFor` changes holds
   * for this delivery alone. The new settings must be in place before `isOver` is asked, or an
   * over that goes on would be reported as a finished innings.
   */
  watch(ball: RealDelivery, batting: readonly PlayerId[], fielding: readonly PlayerId[]): void {
    const { match } = this;
    this.settle(this.settingsFor(ball));
    if (this.isOver()) this.report('the innings is over for the scorer, but not in the middle');
    this.callOver(ball);
    this.seeBatsmen(ball, batting);
    this.seeBowler(ball, fielding);
    // Both places are filled by now, so one swap is enough to bring the striker to the right end.
    if (this.book.crease.batsman !== ball.striker) {
      this.book = swapBatsmen(this.book);
      if (!this.asked) this.swaps++;
    }
    this.asked = false;

    // Penalty runs become a record of their own, ahead of the ball they came with.
    if (ball.penalty) this.enter(extrasDelivery({ ballType: 'Add Penalties', runs: ball.penalty }, this.match));
    this.enterBall(ball);
    for (const wicket of ball.wickets ?? []) if (!WICKET_CODES[wicket.kind]) this.seeLeaving(wicket);
    this.settle(match);
  }

  isOver(): boolean {
    return standing(this.book).state.endsWith('Ended');
  }

  private settle(match: MatchRules): void {
    this.book = { ...this.book, match };
  }

  /**
   * Settings that the scorer has to change under "Actions": another value for a no ball, or more overs when the last
   * one goes on.
   */
  private settingsFor({ over, noballs }: RealDelivery): MatchRules {
    const match = { ...this.match, runsForNoBall: noballs };
    // More overs are needed just when the innings is over by the normal rules and the same over
    // still goes on. With 20 overs the delivery is scored under 21. As `watch` restores the rules,
    // the next additional ball starts from 20 again and the overs don't pile up. Of a revision
    // only the target is kept.
    if (over !== this.lastOver || !this.isOver()) return match;
    const { overs, revised } = match;
    return { ...match, overs: Number(overs) + 1, revised: revised && { target: revised.target } };
  }

  /** The umpire may miscount, so that an over has more or fewer balls than the app expects. */
  private callOver({ over }: RealDelivery): void {
    const goesOn = over === this.lastOver;
    this.lastOver = over;
    // Before the first ball of an innings there is no over to prolong or to end.
    if (currentInnings(this.book).length === 0) return;
    // An empty bowler's place means that the app has closed the over, so it gets one more ball. A
    // bowler who is still there when the over has changed means the opposite, and the over is
    // ended early.
    if (goesOn && !this.book.crease.bowler) this.book = addBallToOver(this.book);
    if (!goesOn && this.book.crease.bowler) this.book = endOver(this.book, this.newId);
  }

  private seeBatsmen({ striker, nonStriker }: RealDelivery, side: readonly PlayerId[]): void {
    const pair = [striker, nonStriker];
    // Whoever isn't in the pair has to go first, since the loop below fills only empty places.
    for (const player of [this.book.crease.batsman, this.book.crease.runner]) {
      if (player && !pair.includes(player)) this.book = retireBatsman(this.book, player, this.newId);
    }
    for (const place of ['batsman', 'runner'] as const) {
      // The crease is read afresh in each round, because the first choice changes it. With both
      // places empty, the striker becomes 'batsman', and the second round then finds the
      // non-striker for 'runner'.
      const { batsman, runner } = this.book.crease;
      const comesIn = pair.find((player) => player !== batsman && player !== runner);
      if (this.book.crease[place] || !comesIn) continue;
      // The player is chosen even if he isn't offered, so that the replay can go on after the
      // report.
      if (!mayBat(this.book, side).includes(comesIn)) this.report(`batsman ${comesIn} is not offered`);
      this.book = chooseBatsman(this.book, place, comesIn);
      this.asked = true;
    }
  }

  private seeBowler({ bowler }: RealDelivery, side: readonly PlayerId[]): void {
    const { over, crease } = this.book;
    if (crease.bowler === bowler) return;
    const onAddedBall = overComplete(currentInnings(this.book), over, this.match.ballsPerOver);
    // Past the expected number of balls another bowler isn't chosen here. The ball is entered
    // under the old name, and `enterBall` corrects it with `changeBowler`.
    if (crease.bowler && onAddedBall) return;
    if (crease.bowler) this.book = retireBowler(this.book);
    else this.asked = true;
    const offered = mayBowl(this.book, side);
    // If the real bowler isn't offered, the first one offered stands in for him until `enterBall`
    // corrects the record. At least one player has to be on offer.
    this.book = chooseBowler(this.book, offered.includes(bowler) ? bowler : offered[0]!);
  }

  private enterBall(ball: RealDelivery): void {
    if (isBeyondButtons(ball)) this.report(`no button enters ${JSON.stringify(ball)}`);
    const entry = entryOf(ball);
    const wicket = ball.wickets?.find(({ kind }) => WICKET_CODES[kind]);
    // The delivery as it would be without the wicket. It is the yardstick for the runs and the
    // type of the record below.
    const plain = extrasDelivery(entry, this.match);
    this.enter(wicket ? this.wicketEntry(wicket, entry, ball) : plain);

    // The scorer corrects with "Edit" what he can't enter in a dialog.
    const record = this.book.balls.at(-1)!;
    if (whole(record.runs) !== plain.runs || record.ballType !== plain.ballType) {
      this.edit(record, editBall(record, entry, this.match));
    }
    // Starts from the newest ball in the book and not from `record`, which would bring back the
    // runs and type from before the first edit.
    if (record.bowler !== ball.bowler) this.edit(record, changeBowler(this.book.balls.at(-1)!, ball.bowler));
  }

  private wicketEntry({ kind, out, fielders }: RealWicket, entry: ExtrasResult, ball: RealDelivery): Delivery {
    const result = {
      ...entry,
      wicketType: WICKET_CODES[kind]!,
      wicketTaker1: kind === 'caught and bowled' ? ball.bowler : (fielders[0] ?? SUBSTITUTE),
      wicketTaker2: fielders[1],
      outPerson: String(out),
      wide: Boolean(ball.wides),
    };
    return wicketDelivery(result, this.book);
  }

  /** A player leaves without a ball: hurt, retired for good, or too late at the crease. */
  private seeLeaving({ kind, out }: RealWicket): void {
    const { batsman, runner } = this.book.crease;
    const wicketType = BETWEEN_BALLS[kind];
    if (!wicketType) {
      if (out === batsman || out === runner) this.book = retireBatsman(this.book, out, this.newId);
      return;
    }
    // A player who is out without having come in, such as one timed out, first takes the empty
    // place.
    if (out !== batsman && out !== runner) this.book = chooseBatsman(this.book, batsman ? 'runner' : 'batsman', out);
    const atOtherEnd = this.book.crease.runner === out;
    // The entry is made with the departing player on strike, so the ends are swapped for it and
    // swapped back afterwards.
    if (atOtherEnd) this.book = swapBatsmen(this.book);
    this.enter(wicketDelivery({ wicketType, outPerson: out, runs: 0 }, this.book));
    if (atOtherEnd) this.book = swapBatsmen(this.book);
  }

  private edit(wrong: BallRecord, right: BallRecord): void {
    const balls = this.book.balls.map((ball) => (ball.clientId === wrong.clientId ? right : ball));
    this.book = replaceBalls(this.book, balls);
  }

  private enter(delivery: Delivery): void {
    // After the last ball of an over no bowler is set, yet a departure may still have to be
    // entered. `before` is taken after this step, so that the undo check starts from the same
    // point.
    if (!this.book.crease.bowler) this.book = addBallToOver(this.book);
    const before = this.book;
    this.book = addBall(before, delivery, this.newId);
    this.checkUndo(before, delivery);
    this.checkReopening();
  }

  private checkUndo(before: Scorebook, delivery: Delivery): void {
    const { book } = undo(this.book);
    // Repeats the step from `enter`, as the undone book may have no bowler. The book entered again
    // is used for the comparison and then dropped.
    const ready = book.crease.bowler ? book : addBallToOver(book);
    const again = addBall(ready, delivery, this.newId);
    // The second entry draws a new id, so the id is levelled before the comparison. Earlier balls
    // must even be the same objects, while the newest is compared by value.
    const newest = ({ balls }: Scorebook) => ({ ...balls.at(-1), clientId: 0 });
    const isSame =
      before.balls.every((ball, index) => ball === again.balls[index]) &&
      isDeepStrictEqual([...place(this.book), newest(this.book)], [...place(again), newest(again)]);
    if (!isSame) this.report('undone and entered again, the ball is another');
  }

  private checkReopening(): void {
    const stored = this.book.balls.map((ball) => this.store(ball));
    if (!isDeepStrictEqual(place(openScorebook(stored, this.match)), place(this.book))) {
      this.report('stored and opened again, the match stands elsewhere');
    }
  }

  private store(ball: BallRecord): BallRecord {
    // The trip through JSON drops undefined fields, as real storage as text would.
    const stored = this.stored.get(ball) ?? readBalls([JSON.parse(JSON.stringify(ball)) as BallRecord])[0]!;
    this.stored.set(ball, stored);
    return stored;
  }

  private report(problem: string): void {
    const { inningsNumber, over } = this.book;
    this.problems.push(`innings ${inningsNumber}, over ${over + 1}: ${problem}`);
  }
}

function place(book: Scorebook): unknown[] {
  return [
    book.inningsNumber,
    book.over,
    book.crease,
    nextBall(currentInnings(book), book.over, book.match.ballsPerOver),
  ];
}

/** Whether the buttons can't enter the ball: it has runs of two kinds, or two batsmen are out. */
function isBeyondButtons({ runs, wides, noballs, byes, legbyes, wickets = [] }: RealDelivery): boolean {
  // Each kind of run counts once if it isn't zero, and a wide that is also a no ball adds another.
  // A no ball with 4 off the bat gives one entry and passes; 1 run with 1 bye gives two and
  // doesn't.
  const kinds = [runs, wides, byes, legbyes, wides && noballs].filter(Boolean);
  return kinds.length > 1 || wickets.filter(({ kind }) => WICKET_CODES[kind]).length > 1;
}

/** The button for the ball: "4", "WD+1", "NB+4" for runs off the bat, "lb2". */
export function entryOf({ runs, ran, wides = 0, noballs = 0, byes = 0, legbyes = 0 }: RealDelivery): ExtrasResult {
  const isFour = runs === 4 && !ran;
  const isSix = runs === 6 && !ran;
  if (wides) return { ballType: 'Wide', runs: wides };
  if (noballs) {
    // The no ball itself counts as 1 here, whatever `noballs` says. With 4 off the bat `runs` is
    // 5, which the key shows as "NB+4". For a wide, `runs` includes the wide itself in the same
    // way.
    const all = 1 + runs + byes + legbyes;
    return { ballType: noBallType(byes ? 'byes' : legbyes ? 'legByes' : 'bat', all), runs: all };
  }
  if (byes) return { ballType: 'Bye', runs: byes };
  if (legbyes) return { ballType: 'Leg Bye', runs: legbyes };
  return { ballType: 'Good Ball', runs, isFour, isSix };
}
