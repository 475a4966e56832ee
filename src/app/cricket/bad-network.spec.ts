/*
 * Plays a scorer's device against a small model of the service, in random steps: scoring,
 * correcting, sending, losing answers, dying and opening again. After each restart the merged
 * balls must equal the book in the same order, and at the end the service must hold the same balls
 * as the device.
 */
import { expect, it } from 'vitest';
import type { BallRecord } from './ball-record.ts';
import { insertBall, replaceBalls, swapPlayers, undo } from './corrections.ts';
import { markSaved, mergeDevice, unsavedBalls } from './saving.ts';
import { openScorebook } from './scorebook.ts';
import { score, TWENTY20 } from './scoring.testing.ts';

/** Like the service, keeps each ball once, by its `clientId`, in the order in which the balls come. */
class Service {
  balls: BallRecord[] = [];

  save(sent: readonly BallRecord[]): number[] {
    return sent.map((ball) => {
      const known = this.balls.findIndex(({ clientId }) => clientId === ball.clientId);
      this.balls[known < 0 ? this.balls.length : known] = { ...ball, ballId: ball.clientId, isSaved: true };
      return ball.clientId;
    });
  }

  remove(deleted: readonly BallRecord[]): void {
    this.balls = this.balls.filter((ball) => !deleted.some(({ clientId }) => clientId === ball.clientId));
  }
}

/** Scores for an hour: requests and answers get lost or come late, and the app is killed now and then. */
function scoreOnBadNetwork(random: (below: number) => number): void {
  const service = new Service();
  let book = score('0');
  let deleted: readonly BallRecord[] = [];
  let underWay: { sent: BallRecord[]; ids: number[] } | undefined;
  let device = '';

  // With an empty book `random(0)` is NaN, which finds no ball, so a fresh one steps in.
  const anyBall = () => book.balls[random(book.balls.length)] ?? score('0').balls[0]!;
  const doings = [
    () => (book = score(book.crease.bowler ? '1' : 'Y 1', book)),
    () => (book = score(book.crease.bowler ? 'WD' : 'X WD', book)),
    function takeBack() {
      const undone = undo(book);
      book = undone.book;
      deleted = [...deleted, ...undone.removed];
    },
    function correct() {
      const wrong = anyBall();
      const balls = book.balls.map((ball) => (ball === wrong ? swapPlayers(ball) : ball));
      book = replaceBalls(book, balls);
    },
    function addMissed() {
      const { over, ball } = anyBall();
      book = replaceBalls(book, insertBall(book.balls, { ...score('4').balls[0]!, over, ball }));
    },
    function send() {
      const sent = unsavedBalls(book.balls);
      // While a request is under way `??=` skips its right side, so the service isn't called
      // again. When `random(3)` gives 0 the request itself is lost: nothing is saved and `ids` is
      // empty.
      underWay ??= { sent, ids: random(3) ? service.save(sent) : [] };
    },
    function answer() {
      // A lost answer leaves the balls unsaved on the device though the service may have them;
      // they are then sent again under the same `clientId`.
      if (underWay && random(3)) book = { ...book, balls: markSaved(book.balls, underWay.sent, underWay.ids) };
      underWay = undefined;
    },
    function sendDeletions() {
      if (underWay) return;
      service.remove(deleted);
      if (random(2)) deleted = [];
    },
    function dieAndOpen() {
      const kept = JSON.parse(device) as { balls: BallRecord[]; deleted: BallRecord[] };
      const balls = mergeDevice(service.balls, kept.balls, kept.deleted);
      expect(balls.map(content)).toEqual(book.balls.map(content));
      book = openScorebook(balls, TWENTY20);
      underWay = undefined;
    },
  ];
  for (let step = 0; step < 60; step++) {
    // Taken before each step, so an app that dies in this one opens with everything up to the step
    // before.
    device = JSON.stringify({ balls: book.balls, deleted });
    doings[random(doings.length)]!();
  }

  service.save(unsavedBalls(book.balls));
  service.remove(deleted);
  // Compared as sets, because the service keeps the order of arrival, which an inserted ball
  // doesn't share with the book.
  expect(new Set(service.balls.map(content))).toEqual(new Set(book.balls.map(content)));
}

function content(ball: BallRecord): Partial<BallRecord> {
  return { ...ball, ballId: undefined, isSaved: undefined };
}

it('no ball is lost, doubled or moved on a bad network', () => {
  let seed = 7;
  // The fixed seed makes every run the same: the first call computes 7 * 48271 = 337897. The seed
  // carries on from match to match, so they differ. The product stays below 2^53 and is therefore
  // exact.
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  for (let match = 0; match < 60; match++) scoreOnBadNetwork(random);
});
