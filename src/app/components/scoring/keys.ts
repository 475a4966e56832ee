import { Component, computed, input, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ellipsisHorizontal } from 'ionicons/icons';
import type { Badge } from '../../cricket/over-cards';
import { isLoud } from '../text/is-loud';

/** What stands on a key is also its name, for those who don't see it and for the journeys. */
export interface Key<T> {
  label: string;
  /** What a tap on it hands over. */
  value: T;
  /** The ball that it enters: the colour of its label stands at the key's foot. A wicket's key is all red. */
  ball?: Badge | 'shot';
  disabled?: boolean;
}

/**
 * The keys that balls are scored with, five in a row, white on dark ground so that they are seen in the sun:
 *
 *     <app-keys label="Runs" [keys]="runKeys" [locked]="saving()" (tapped)="enter($event)" />
 */
@Component({
  selector: 'app-keys',
  imports: [IonIcon],
  host: { role: 'group', '[attr.aria-label]': 'label()' },
  template: `
    @for (key of shown(); track $index) {
      @if (key === 'more') {
        <button type="button" [attr.aria-label]="'More ' + label()" [attr.aria-expanded]="open()" (click)="toggle()">
          <ion-icon [icon]="icons.ellipsisHorizontal" aria-hidden="true" />
        </button>
      } @else {
        <button
          type="button"
          class="{{ key.ball }}"
          [class.short]="key.label.length < 4"
          [class.digit]="key.label.length < 2"
          [class.pressed]="locked() && key === pressed()"
          [disabled]="key.disabled"
          [attr.aria-disabled]="locked() || null"
          (click)="tap(key)"
        >
          <span [class.ordinary]="isLoud(key.label)">{{ key.label }}</span>
        </button>
      }
    }
  `,
  styleUrl: './keys.css',
})
export class Keys<T> {
  protected readonly isLoud = isLoud;
  protected readonly icons = { ellipsisHorizontal };
  /** What the keys are for: "Wide". */
  readonly label = input.required<string>();
  readonly keys = input.required<readonly Key<T>[]>();
  /** Further rows, shown by a last key in the first one. */
  readonly more = input<readonly Key<T>[]>([]);
  /** Takes no taps while a ball is being entered. The keys don't fade then: they would flicker at every ball. */
  readonly locked = input(false);
  readonly tapped = output<T>();

  protected readonly open = signal(false);
  protected readonly pressed = signal<Key<T> | undefined>(undefined);
  protected readonly shown = computed(() => {
    const [keys, more] = [this.keys(), this.more()];
    return more.length ? [...keys, 'more' as const, ...(this.open() ? more : [])] : keys;
  });

  protected toggle() {
    this.open.update((open) => !open);
  }

  protected tap(key: Key<T>) {
    if (this.locked()) return;
    this.pressed.set(key);
    this.tapped.emit(key.value);
  }
}
