import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Messages } from '../navigation/messages';
import { Pages } from '../navigation/pages';
import { MatchProvider } from '../services/match-provider';

/** What the other parts of the app answer to the dialog. */
interface Answers {
  /** Other dialogs, one after another. */
  dialogs?: unknown[];
  /** An alert. */
  confirmed?: boolean;
  /** The web service; what isn't given is never asked. */
  service?: Partial<Record<keyof MatchProvider, () => unknown>>;
}

/** Opens a dialog on its own. It is used by the words on its controls, and tells what it was closed with. */
export async function openDialog(
  dialog: Type<unknown>,
  params: object = {},
  { dialogs = [], confirmed = false, service }: Answers = {},
) {
  const answered = vi.fn();
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: IonModalToken, useValue: { dismiss: answered } },
      { provide: Pages, useValue: { ask: () => Promise.resolve(dialogs.shift()) } },
      service ? { provide: MatchProvider, useValue: service } : [],
    ],
  });
  vi.spyOn(TestBed.inject(Messages), 'decide').mockResolvedValue(confirmed);
  const fixture = TestBed.createComponent(dialog);
  for (const [name, value] of Object.entries(params)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;

  const find = (words: string) => {
    const [word, group] = words.split(': ').reverse();
    const place = group ? page.querySelector(`[aria-label="${group}"]`)! : page;
    const controls = [...place.querySelectorAll<HTMLElement>('button, ion-button, label')];
    const found = controls.find((control) => [control.textContent.trim(), control.ariaLabel].includes(word!));
    if (!found) throw new Error(`There is no "${words}"`);
    return found;
  };
  const settled = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  return {
    page,
    /** Taps one after another; "Wide: WD" is the control "WD" in the group "Wide". The dialog's answer, if it came. */
    async tap(...controls: string[]): Promise<unknown> {
      for (const words of controls) {
        find(words).click();
        await settled();
      }
      return answered.mock.lastCall?.[0];
    },
    /** Fills in or chooses what the label stands for. */
    async enter(label: string, text: string) {
      const labelled = [...page.querySelectorAll('label')].find((one) => one.textContent.trim().startsWith(label));
      const box = labelled!.querySelector<HTMLInputElement | HTMLSelectElement>('input, textarea, select')!;
      if (box instanceof HTMLSelectElement) {
        box.selectedIndex = [...box.options].findIndex((option) => option.text === text);
      } else box.value = text;
      // As it is typed, and as it is left.
      if (!(box instanceof HTMLSelectElement)) box.dispatchEvent(new Event('input'));
      box.dispatchEvent(new Event('change'));
      await settled();
    },
  };
}
