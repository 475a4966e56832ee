/*
 * Drives FavouriteTeamsPage through its rendered buttons and labels, with a match service whose
 * reply the test releases by hand. That makes it possible to act while the stored favourites are
 * still on their way. Answers are caught at the dismiss function of the modal.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { provideIonicAngular } from '@ionic/angular/provide';
import { RequestFailure } from '../../../records/given';
import type { CricketCountryRecord } from '../../../records/players';
import { MatchProvider } from '../../../services/match-provider';
import { FavouriteTeamsPage } from './favourite-teams-page';

/**
 * India gets id 1, Australia 2 and England 3.
 */
const COUNTRIES = ['India', 'Australia', 'England'].map((name, i) => ({ id: i + 1, name, imagePath: `/${name}.svg` }));
type Reply = Awaited<ReturnType<MatchProvider['getUserFavouriteCountries']>>;

function open() {
  let reply!: (reply: Reply) => void;
  // Each call makes a new promise and points reply at it, so replied settles the latest request.
  // The page asks in its constructor, so reply is set once createComponent has returned.
  const getUserFavouriteCountries = () => new Promise<Reply>((resolve) => (reply = resolve));
  const answered = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: IonModalToken, useValue: { dismiss: answered } },
      { provide: MatchProvider, useValue: { getUserFavouriteCountries } },
    ],
  });
  const dialog = TestBed.createComponent(FavouriteTeamsPage);
  dialog.componentRef.setInput('data', COUNTRIES satisfies CricketCountryRecord[]);
  const page = dialog.nativeElement as HTMLElement;
  // Gives undefined when there is no such button, which a test can check for.
  const button = (name: string) => [...page.querySelectorAll('ion-button')].find((b) => b.textContent.trim() === name);
  return {
    answered,
    button,
    tap: (name: string) => [...page.querySelectorAll('label')].find((l) => l.textContent.includes(name))!.click(),
    replied: async (value: Reply) => {
      reply(value);
      // A timer runs after the waiting promise callbacks, so the page has handled the reply before
      // its rendering is awaited.
      await new Promise((resolve) => setTimeout(resolve));
      await dialog.whenStable();
    },
    shown: () => dialog.whenStable(),
  };
}

test('taps before the saved favourites arrive are kept, and nothing is answered until then', async () => {
  const dialog = open();
  await dialog.shown();
  dialog.tap('England');
  dialog.tap('Australia');
  await dialog.shown();
  expect(dialog.button('Continue')!.disabled).toBe(true);

  await dialog.replied([COUNTRIES[1]!, COUNTRIES[0]!]);
  dialog.button('Continue')!.click();
  // The taps come first, as [3, 2]. The stored ones follow in the order of COUNTRIES, as [1, 2],
  // and the 2 is dropped as a duplicate.
  expect(dialog.answered).toHaveBeenCalledWith([3, 2, 1]);
});

test('favourites that could not be loaded are not replaced', async () => {
  const dialog = open();
  await dialog.shown();
  await dialog.replied(new RequestFailure('', 500));
  expect(dialog.button('Continue')).toBeUndefined();
  // The first promise is already settled, so the next reply counts only if this click makes the
  // page ask again.
  dialog.button('Try Again')!.click();
  // This failure, made without a status, is taken as "no favourites yet", so the user may answer
  // with an empty list.
  await dialog.replied(new RequestFailure('None yet'));
  dialog.button('Continue')!.click();
  expect(dialog.answered).toHaveBeenCalledWith([]);
});
