/*
 * Runs the queue of notices on a fake clock, with a fake toast that records which texts are on
 * screen and leaves only when dismissed.
 */
import { TestBed } from '@angular/core/testing';
import { BackStack } from './back-stack';
import { Messages } from './messages';
import { Overlays } from './overlays';

it('a new notice takes the place of the one before, once that could be read', async () => {
  vi.useFakeTimers();
  const onScreen: string[] = [];
  const toast = ({ message }: { message: string }) => {
    let gone!: () => void;
    const left = new Promise<void>((resolve) => (gone = resolve));
    return Promise.resolve({
      present: () => Promise.resolve(void onScreen.push(message)),
      dismiss: () => {
        onScreen.splice(onScreen.indexOf(message), 1);
        // Resolves `left`, upon which `Messages` forgets the text and accepts it again.
        gone();
      },
      onWillDismiss: () => left,
    });
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Overlays, useValue: { toast } },
      { provide: BackStack, useValue: {} },
    ],
  });
  const messages = TestBed.inject(Messages);
  for (const text of ['Missing', 'Missing', 'Not an email address', 'Saved']) messages.showToast(text);

  const seen: string[][] = [];
  // The samples fall at 10, 990, 1010, 2010 and 3010 ms, so the first two changes show just after
  // 1000 and 2000.
  for (const wait of [10, 980, 20, 1000, 1000]) {
    await vi.advanceTimersByTimeAsync(wait);
    seen.push([...onScreen]);
  }
  expect(seen).toEqual([['Missing'], ['Missing'], ['Not an email address'], ['Saved'], ['Saved']]);
  // "Missing" was dismissed at 1000 ms, so it no longer counts as a repeat.
  messages.showToast('Missing');
  await vi.advanceTimersByTimeAsync(10);
  expect(onScreen).toEqual(['Missing']);
  vi.useRealTimers();
});
