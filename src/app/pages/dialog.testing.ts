import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Messages } from '../navigation/messages';
import { Pages } from '../navigation/pages';
import { MatchProvider } from '../services/match-provider';

/** The answers that the dialog gets from other parts of the app. */
interface Answers {
  /** The answers of other dialogs, one after another. */
  dialogs?: unknown[];
  /** The answer to an alert. */
  confirmed?: boolean;
  /** The replies of the web service. A request that has none here makes the test fail. */
  service?: Partial<Record<keyof MatchProvider, () => unknown>>;
}

/** Opens a dialog alone. Tests use its controls by their texts, and get its answer. */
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
    /**
     * Taps controls one after another; "Wide: WD" is the control "WD" in the group "Wide". Delivers the dialog's
     * answer, if there is one.
     */
    async tap(...controls: string[]): Promise<unknown> {
      for (const words of controls) {
        find(words).click();
        await settled();
      }
      return answered.mock.lastCall?.[0];
    },
    /** Types into the field with this label, or chooses from it. */
    async enter(label: string, text: string) {
      const labelled = [...page.querySelectorAll('label')].find((one) => one.textContent.trim().startsWith(label));
      const box = labelled!.querySelector<HTMLInputElement | HTMLSelectElement>('input, textarea, select')!;
      if (box instanceof HTMLSelectElement) {
        box.selectedIndex = [...box.options].findIndex((option) => option.text === text);
      } else box.value = text;
      // The events of typing and of leaving the field.
      if (!(box instanceof HTMLSelectElement)) box.dispatchEvent(new Event('input'));
      box.dispatchEvent(new Event('change'));
      await settled();
    },
  };
}
