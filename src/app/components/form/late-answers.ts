import { untracked } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import type { Load } from '../../state/load';

/**
 * Fills the stored values into the form when they arrive. A field that somebody has changed meanwhile stays as it is.
 */
export function fillUntouched<Answers extends object>(form: FieldTree<Answers>, known: Partial<Answers>) {
  untracked(() => {
    for (const [name, value] of Object.entries(known)) {
      const field = (form as Record<string, FieldTree<unknown>>)[name]!;
      if (!field().dirty()) field().value.set(value);
      else if (value && typeof value === 'object') fillUntouched(field as FieldTree<object>, value);
    }
  });
}

/**
 * True when the stored record has been read, also when there is none yet. Asks again if the last request failed. A form
 * that replaces the whole record may only be saved after that: else it would empty the fields that nobody touched.
 */
export async function isRead(stored: Pick<Load<unknown>, 'value' | 'isEmpty' | 'join'>): Promise<boolean> {
  const hasAnswered = () => stored.value() !== undefined || stored.isEmpty();
  if (!hasAnswered()) await stored.join();
  return hasAnswered();
}
