import { computed, inject, type Signal } from '@angular/core';
import type { Choice } from '../../navigation/messages';
import { GlobalProvider } from '../../state/global-provider';

/** The countries for a list in a form; the values are their codes. */
export function countryChoices(): Signal<Choice<string>[]> {
  const global = inject(GlobalProvider);
  void global.setCountries();
  return computed(() => global.countries().map(({ name, code }) => ({ value: code, label: name })));
}
