/*
 * Drives the search through its real template, with a provider whose replies the test resolves by
 * hand, so that they can arrive in any order. It checks that a late reply to an older search is
 * dropped, and that a choice voids the search still under way.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MatchProvider } from '../../services/match-provider';
import { ClubSearch } from './club-search';

test('of a search by letters only the last reply counts, and none after a choice', async () => {
  const replies: ((players: object[]) => void)[] = [];
  const getClubPlayers = () => new Promise((resolve) => replies.push(resolve));
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), { provide: MatchProvider, useValue: { getClubPlayers } }],
  });
  const fixture = TestBed.createComponent(ClubSearch);
  fixture.componentRef.setInput('teamId', 7);
  const page = fixture.nativeElement as HTMLElement;
  const found = () => [...page.querySelectorAll('button')].map((button) => button.textContent.trim());
  const box = () => page.querySelector('input')!;
  const type = (text: string) => {
    box().value = text;
    box().dispatchEvent(new Event('input'));
  };
  const reply = async (place: number, firstName: string) => {
    replies[place]!([{ playerID: place, firstName }]);
    // The timeout lets the waiting search go on after its promise is resolved, before the page is
    // awaited.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  await fixture.whenStable();
  expect(replies).toHaveLength(0);

  for (const text of ['b', 'bo', 'bo ']) type(text);
  // Places 0, 1 and 2 belong to 'b', 'bo' and 'bo '. Three searches have started, so only the
  // reply at place 2 counts, whether the others come before or after it.
  await reply(1, 'Bob');
  await reply(2, 'Bo');
  await reply(0, 'Abe');
  expect(found()).toEqual(['Bo']);

  type('bob');
  page.querySelector('button')!.click();
  await reply(3, 'Bob');
  expect(found()).toEqual([]);
  expect(box().value).toBe('');
  expect(replies).toHaveLength(4);
});
