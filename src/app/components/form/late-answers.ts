import { untracked } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import type { Load } from '../../state/load';

/** Fills in what the service knows, except where somebody was quicker than its reply. */
export function fillUntouched<Answers extends object>(form: FieldTree<Answers>, known: Partial<Answers>) {
  untracked(() => {
    for (const [name, value] of Object.entries(known)) {
      const field = (form as Record<string, FieldTree<unknown>>)[name]!;
      if (!field().dirty()) field().value.set(value);
    }
  });
}

/**
 * Whether the service has said what it has, if only that there is nothing yet; asks again where that failed. A form that
 * replaces it must not be saved before: a bad line would empty what nobody touched.
 */
export async function isRead(stored: Pick<Load<unknown>, 'value' | 'status' | 'join'>): Promise<boolean> {
  const hasAnswered = () => stored.value() !== undefined || stored.status() === 'No Data';
  if (!hasAnswered()) await stored.join();
  return hasAnswered();
}
