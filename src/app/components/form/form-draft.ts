import type { FieldTree } from '@angular/forms/signals';
import { Draft } from './draft';

/** The fields that the user has changed, by name; groups and lists of fields hold their own fields in the same way. */
type Entered = { [name: string]: Entered } | string | number | boolean | null;

/**
 * The draft of a long form:
 *
 *     protected readonly draft = new FormDraft(this.form, () => this.report.value() && `report-${this.matchId()}`);
 *
 * and `<app-save-bar [form]="form" [draft]="draft" … />`.
 */
export class FormDraft<Answers extends object> extends Draft<Entered> {
  constructor(
    private readonly form: FieldTree<Answers>,
    name: () => string | undefined,
  ) {
    super({ read: () => enteredIn(form, form().value()), restore: (stored) => enter(form, stored) }, name);
  }

  override async discard() {
    this.form().reset();
    await super.discard();
  }
}

function enteredIn(field: FieldTree<unknown>, value: unknown): Entered | undefined {
  if (!field().dirty()) return undefined;
  if (!value || typeof value !== 'object') return value as Entered;
  const parts = Object.entries(value).map(([name, part]) => [name, enteredIn(partOf(field, name), part)] as const);
  return Object.fromEntries(parts.filter(([, part]) => part !== undefined)) as Entered;
}

/** A field that the user has already changed keeps its value. */
function enter(field: FieldTree<unknown>, entered: Entered) {
  if (entered && typeof entered === 'object') {
    for (const [name, part] of Object.entries(entered)) enter(partOf(field, name), part);
  } else if (!field().dirty()) {
    field().value.set(entered);
    field().markAsDirty();
  }
}

const partOf = (field: FieldTree<unknown>, name: string) =>
  (field as unknown as Record<string, FieldTree<unknown>>)[name]!;
