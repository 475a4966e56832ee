import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { MatchLoad } from './match-load';

test('shows what any tab has last read of the match, and never another match', async () => {
  const answers: ((card: { runs: number }) => void)[] = [];
  const ask = () => new Promise<{ runs: number }>((resolve) => answers.push(resolve));
  const open = async (match: number) => {
    const load = TestBed.runInInjectionContext(() => new MatchLoad(ask, () => match));
    const done = load.run();
    await Promise.resolve();
    const reply = answers.at(-1)!;
    return { load, answer: (runs: number) => (reply({ runs }), done) };
  };

  const first = await open(1);
  expect(first.load.value()).toBeUndefined();
  await first.answer(10);

  const again = await open(1);
  expect(again.load.value()).toEqual({ runs: 10 });
  expect(again.load.loading()).toBe(true);
  await again.answer(12);
  expect(again.load.value()).toEqual({ runs: 12 });
  TestBed.tick();
  expect(first.load.value()).toEqual({ runs: 12 });

  const slow = await open(1);
  const quick = await open(1);
  await quick.answer(14);
  await slow.answer(13);
  TestBed.tick();
  expect([slow, quick, first].map(({ load }) => load.value()?.runs)).toEqual([14, 14, 14]);

  const other = await open(2);
  expect(other.load.value()).toBeUndefined();
  await other.answer(3);
  TestBed.tick();
  expect(first.load.value()).toEqual({ runs: 14 });
});
