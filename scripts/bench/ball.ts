/**
 * Measures what a tap on a run button costs, early and late in an innings: the game alone (the record, the figures, the
 * result), then the time until the ball shows, on a phone with a quarter of this machine's speed.
 */
import { chromium } from '@playwright/test';
import { findChromium } from '../browsers.mjs';
import { startService } from '../../local-league/service.ts';
import { readSettings } from '../../local-league/settings.ts';
import { liveFigures } from '../../src/app/cricket/live-figures.ts';
import type { MatchRules } from '../../src/app/cricket/match-rules.ts';
import { clientIds } from '../../src/app/cricket/new-record.ts';
import { chooseBatsman, chooseBowler } from '../../src/app/cricket/players.ts';
import { standing } from '../../src/app/cricket/result.ts';
import { addBall, openScorebook, type Scorebook } from '../../src/app/cricket/scorebook.ts';
import { askNothing, ReadyMatch } from '../../tests/replay/ready-match.ts';
import { signIn } from '../../tests/steps.ts';
import { median, tell, untilShown } from './phone.ts';

const TIMES = 2000;
const match: MatchRules = { seriesType: 'Test', ballsPerOver: 6, players: [11, 11] };
const newId = clientIds(Date.now);

const [early, late] = [30, 600].map((ball) => ({ ball, time: timeToAdd(bookWith(ball - 1)) }));
for (const { ball, time } of [early!, late!]) tell(`one ball at ball ${ball}`, time, 16, 'ms', 3);
// How much slower it gets while the innings grows.
tell('growth from ball 30 to 600', late!.time / early!.time, 20, 'times', 1);
tell('tap to the ball on screen at ball 600', await timeToShow(601), 50);

function bookWith(balls: number, [one, two] = [1, 2] as number[]): Scorebook {
  let book = chooseBatsman(chooseBatsman(openScorebook([], match), 'batsman', one!), 'runner', two!);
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

/** The median of a few taps: the time from the tap to the frame that shows the ball, by the page's own clock. */
async function timeToShow(balls: number): Promise<number> {
  const service = await startService(
    readSettings({ ...process.env, PORT: '8195', DATA: '.data/bench.db' }, ['--fresh']),
  );
  const browser = await chromium.launch({ executablePath: findChromium() });
  const page = await browser.newPage({
    baseURL: service.address,
    viewport: { width: 360, height: 640 },
    hasTouch: true,
  });
  await signIn(page, 'sol');

  const ready = await ReadyMatch.create(service.address, { overs: 120 });
  const [batting, fielding] = ready.sides;
  const scored = bookWith(balls, batting).balls.map((ball) => ({ ...ball, bowler: fielding[ball.over % 2]! }));
  await ready.add(scored);
  await askNothing(page);
  await ready.open(page);

  const dot = page.getByRole('button', { name: '0', exact: true });
  await dot.waitFor();
  const chrome = await page.context().newCDPSession(page);
  await chrome.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const times: number[] = [];
  for (let tap = 0; tap < 5; tap++) {
    const time = untilShown(page, 'app-scoring-page li');
    await dot.click();
    times.push(await time);
  }
  await browser.close();
  await service.close();
  return median(times);
}
