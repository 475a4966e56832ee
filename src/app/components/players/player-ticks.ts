import { Component, computed, ElementRef, inject, input, model, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close } from 'ionicons/icons';
import { isNamed, toldApart } from '../../records/players';
import { toggled } from '../../state/toggled';
import { SearchField } from '../search-field';

export interface Tickable<Id = number> {
  id: Id;
  name: string;
}

/**
 * Lets the user choose players, in two columns so that the thumb reaches many:
 *
 *     <app-player-ticks [players]="squad()" [(chosen)]="eleven" [limit]="11" />
 *
 * `chosen` has their ids in the order in which they were tapped; each player shows his number in it. A search doesn't
 * change the choice.
 */
@Component({
  selector: 'app-player-ticks',
  imports: [IonIcon, SearchField],
  template: `
    <div class="head">
      <div class="line">
        <app-search-field label="Search players" [(value)]="wanted" (input)="showFound()" />
        <output [class.full]="isFull()" aria-label="Chosen">
          {{ chosen().length }}
          @if (limit(); as limit) {
            <small>/ {{ limit }}</small>
          }
        </output>
      </div>
      <!-- This line is there before a player is chosen, so that the names below don't move at the first tap. -->
      <ul aria-label="Chosen players">
        @for (player of latest(); track player.id) {
          <li>
            <button type="button" (click)="tick(player.id)">
              <span class="unseen">Take out</span> {{ player.place }} {{ player.name }}
              <ion-icon [icon]="icons.close" aria-hidden="true" />
            </button>
          </li>
        } @empty {
          <li>Nobody chosen yet</li>
        }
      </ul>
    </div>
    <div class="players" role="group" [attr.aria-label]="label()">
      @for (player of shown(); track player.id) {
        @let place = places().get(player.id);
        <button
          type="button"
          role="checkbox"
          [attr.aria-checked]="!!place"
          [attr.aria-disabled]="!place && isFull()"
          [class.out]="!place && isFull()"
          (click)="tick(player.id)"
        >
          <span class="place" aria-hidden="true">{{ place }}</span>
          {{ player.name }}
        </button>
      } @empty {
        <p>{{ players().length ? 'Nobody of that name' : 'No players' }}</p>
      }
    </div>
  `,
  styleUrl: './player-ticks.css',
})
export class PlayerTicks<Id extends number | string = number> {
  protected readonly icons = { close };
  readonly players = input.required<readonly Tickable<Id>[]>();
  readonly chosen = model.required<Id[]>();
  readonly label = input('Players');
  readonly limit = input<number>();
  /** True when no more players can be chosen. Only needed when `limit` doesn't decide this. */
  readonly full = input<boolean>();
  /** Emits when the user taps a player though no more can be chosen. */
  readonly refused = output();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly wanted = signal('');
  private readonly toldApart = computed(() => {
    const names = toldApart(Object.fromEntries(this.players().map(({ id, name }) => [id, name])));
    return this.players().map(({ id }) => ({ id, name: names[`${id}`]! }));
  });
  protected readonly shown = computed(() => this.toldApart().filter(({ name }) => isNamed(name, this.wanted())));
  protected readonly isFull = computed(() => this.full() ?? this.chosen().length >= (this.limit() ?? Infinity));
  /** The number of each chosen player, from 1. */
  protected readonly places = computed(() => new Map(this.chosen().map((id, i) => [id, i + 1])));
  /** The chosen players, the last one first. */
  protected readonly latest = computed(() => {
    const places = this.places();
    return this.toldApart()
      .map((player) => ({ ...player, place: places.get(player.id) ?? 0 }))
      .filter(({ place }) => place)
      .sort((one, other) => other.place - one.place);
  });

  protected tick(id: Id) {
    if (this.isFull() && !this.chosen().includes(id)) this.refused.emit();
    else this.chosen.update((chosen) => toggled(chosen, id));
  }

  /** With the keyboard open, the field may be in the last visible line. */
  protected showFound() {
    this.host.scrollIntoView({ block: 'nearest' });
  }
}
