import { Component, computed, input, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ellipsisHorizontal } from 'ionicons/icons';
import type { Badge } from '../../cricket/over-cards';
import { isLoud } from '../text/is-loud';

/** The text on a key is also its name for screen readers and for the journeys. */
export interface Key<T> {
  label: string;
  /** The value that a tap on the key emits. */
  value: T;
  /** The kind of ball that the key enters: a line at the key's foot has its colour. A wicket's key is all red. */
  ball?: Badge | 'shot';
  disabled?: boolean;
}

/**
 * The keys for scoring balls, five in a row; white on dark, so that they are visible in the sun:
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
  /** The name of this group of keys: "Wide". */
  readonly label = input.required<string>();
  readonly keys = input.required<readonly Key<T>[]>();
  /** More rows of keys. The last key of the first row shows them. */
  readonly more = input<readonly Key<T>[]>([]);
  /**
   * True while a ball is being saved: its key looks pressed. The page decides which taps count meanwhile. The keys don't
   * fade, which would make them flicker at every ball.
   */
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
    this.pressed.set(key);
    this.tapped.emit(key.value);
  }
}
