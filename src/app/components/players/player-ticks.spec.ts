/*
 * Plays one continuous scenario on the rendered tick list, tapping and typing through the DOM, so
 * each step relies on the choice that the steps before it left behind.
 */
import { TestBed } from '@angular/core/testing';
import { PlayerTicks } from './player-ticks';

test('players are ticked in order, through searches, up to the limit', async () => {
  const ticks = TestBed.createComponent(PlayerTicks<number>);
  const page = ticks.nativeElement as HTMLElement;
  const refused = vi.fn();
  ticks.componentInstance.refused.subscribe(refused);
  ticks.componentRef.setInput('players', [
    { id: 1, name: 'Ann Fry' },
    { id: 2, name: 'Bo Larkham' },
    { id: 3, name: 'Cy Farthing' },
  ]);
  ticks.componentRef.setInput('chosen', []);
  ticks.componentRef.setInput('limit', 2);
  await ticks.whenStable();
  const tap = async (name: string) => {
    // Looks among the checkboxes only, since a chosen name also stands on a button in the list
    // above them.
    [...page.querySelectorAll<HTMLElement>('[role="checkbox"]')].find((b) => b.textContent.includes(name))!.click();
    await ticks.whenStable();
  };

  await tap('Cy');
  const search = page.querySelector('input')!;
  // Upper case still has to find "Ann Fry".
  search.value = 'FRY';
  search.dispatchEvent(new Event('input'));
  await ticks.whenStable();
  expect(page.querySelectorAll('[role="checkbox"]')).toHaveLength(1);
  await tap('Ann');
  // Cy keeps the first place although the search hides him.
  expect(ticks.componentInstance.chosen()).toEqual([3, 1]);

  search.value = '';
  search.dispatchEvent(new Event('input'));
  await ticks.whenStable();
  await tap('Bo');
  expect(ticks.componentInstance.chosen()).toEqual([3, 1]);
  expect(refused).toHaveBeenCalledTimes(1);
  // At the limit a chosen player can still be taken out: [3, 1] becomes [1], then Bo makes it [1,
  // 2].
  await tap('Cy');
  await tap('Bo');
  expect(ticks.componentInstance.chosen()).toEqual([1, 2]);
});
