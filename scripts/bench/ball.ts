/** What a tap on a run button costs the game early and late in an innings: the record, the figures, the result. */
import { liveFigures } from '../../src/app/cricket/live-figures.ts';
import type { MatchRules } from '../../src/app/cricket/match-rules.ts';
import { clientIds } from '../../src/app/cricket/new-record.ts';
import { chooseBatsman, chooseBowler } from '../../src/app/cricket/players.ts';
import { standing } from '../../src/app/cricket/result.ts';
import { addBall, openScorebook, type Scorebook } from '../../src/app/cricket/scorebook.ts';

const TIMES = 2000;
const match: MatchRules = { seriesType: 'Test', ballsPerOver: 6, players: [11, 11] };
const newId = clientIds(Date.now);

const [early, late] = [30, 600].map((ball) => ({ ball, time: timeToAdd(bookWith(ball - 1)) }));
for (const { ball, time } of [early!, late!]) {
  console.log(`${`one ball at ball ${ball}`.padEnd(36)}${`${time.toFixed(3)} ms`.padStart(9)}   (aim: 16 ms)`);
}
const growth = `${(late!.time / early!.time).toFixed(1)} times`;
console.log(`${'growth from ball 30 to 600'.padEnd(36)}${growth.padStart(9)}   (aim: 20 times, as the innings)`);

function bookWith(balls: number): Scorebook {
  let book = chooseBatsman(chooseBatsman(openScorebook([], match), 'batsman', 1), 'runner', 2);
  for (let ball = 0; ball < balls; ball++) book = tap(book);
  return book.crease.bowler ? book : nextBowler(book);
}

function tap(book: Scorebook): Scorebook {
  const ready = book.crease.bowler ? book : nextBowler(book);
  return addBall(ready, { runs: '1', ballType: 'Good Ball' }, newId);
}

function nextBowler(book: Scorebook): Scorebook {
  return chooseBowler(book, 20 + (book.over % 2));
}

function timeToAdd(book: Scorebook): number {
  const add = () => {
    const after = tap(book);
    liveFigures(after);
    standing(after);
  };
  for (let i = 0; i < TIMES; i++) add();
  const started = performance.now();
  for (let i = 0; i < TIMES; i++) add();
  return (performance.now() - started) / TIMES;
}
