/*
 * Draws the players of one side from the shared PracticeSides object and gives a tapped player
 * back to it. It keeps no list of its own: the removal changes signals in that object, and the
 * computed fields here follow them.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close } from 'ionicons/icons';
import type { PracticeSides, SideNumber } from './practice-sides';

/** One side of a practice match, in one line. A tap on a player moves him back to the pool. */
@Component({
  selector: 'app-practice-team',
  imports: [IonIcon],
  host: { '[class.second]': 'number() === 2' },
  template: `
    <header>
      <h2>{{ side().name }}</h2>
      <span>{{ players().length }} Selected</span>
    </header>
    <ul [attr.aria-label]="side().name">
      @for (player of players(); track player.playerID) {
        <li>
          <button
            type="button"
            [attr.aria-label]="'Take out ' + sides().names()[player.playerID]"
            (click)="sides().remove(player, number())"
          >
            {{ sides().shortNames()[player.playerID] }} <ion-icon [icon]="icons.close" aria-hidden="true" />
          </button>
        </li>
      } @empty {
        <li>Click {{ number() === 1 ? 'Up' : 'Down' }} Arrow to add players.</li>
      }
    </ul>
  `,
  styleUrl: './practice-team.css',
})
export class PracticeTeam {
  protected readonly icons = { close };
  readonly sides = input.required<PracticeSides>();
  readonly number = input.required<SideNumber>();

  /**
   * Looked up anew when the parent passes another object or number.
   */
  protected readonly side = computed(() => this.sides().side(this.number()));
  /**
   * In the order for display, where a listed player is sorted in by first name; the request uses
   * the order of joining instead.
   */
  protected readonly players = computed(() => this.side().players());
}
