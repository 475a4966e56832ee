import { computed, effect, inject, signal, untracked } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { Store } from '../../device/store';
import { AuthProvider } from '../../services/auth-provider';

/** The fields that the user has changed, by name; groups and lists of fields hold their own fields in the same way. */
type Entered = { [name: string]: Entered } | string | number | boolean | null;

/**
 * Stores the entries of a long form on the phone, until they are saved or discarded. After a reload, or when the phone
 * has closed the app, the form has them again:
 *
 *     protected readonly draft = new Draft(this.form, () => this.report.value() && `report-${this.matchId()}`);
 *
 * and `<app-save-bar [form]="form" [draft]="draft" … />`. The name is undefined while the form can't be filled in yet.
 * Each user of the device has his own drafts.
 */
export class Draft<Answers extends object> {
  private readonly store = inject(Store);
  private readonly auth = inject(AuthProvider);
  private readonly place = signal<string | undefined>(undefined);
  private readonly entered = computed(() => enteredIn(this.form, this.form().value()));
  private readonly kept = signal(false);
  /** False also when the device can't store the draft. */
  readonly isKept = this.kept.asReadonly();

  constructor(
    private readonly form: FieldTree<Answers>,
    name: () => string | undefined,
  ) {
    effect(() => {
      const known = name();
      if (known !== undefined && !untracked(this.place)) untracked(() => void this.restore(known));
    });
    effect(() => {
      const [place, entered] = [this.place(), this.entered()];
      if (place) untracked(() => void this.keep(place, entered));
    });
  }

  async discard() {
    this.form().reset();
    const place = this.place();
    if (place) await this.keep(place, undefined);
  }

  private async restore(name: string) {
    await this.auth.settled();
    const place = `draft-${this.auth.user().userId}-${name}`;
    const entered = await this.store.get<Entered>(place).catch(() => undefined);
    if (entered !== undefined) enter(this.form, entered);
    this.place.set(place);
  }

  private async keep(place: string, entered: Entered | undefined) {
    const isWritten = await this.store.set(place, entered).then(
      () => true,
      () => false,
    );
    this.kept.set(isWritten && entered !== undefined);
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
