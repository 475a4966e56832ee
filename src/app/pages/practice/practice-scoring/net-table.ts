import { afterRenderEffect, Component, ElementRef, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { add, trashOutline } from 'ionicons/icons';
import type { PlayerId } from '../../../cricket/ball-record';

/** A player in the nets, with his figures in the order of the columns. */
export interface NetRow {
  player: PlayerId;
  name: string;
  figures: readonly number[];
}

/** The table of batsmen or of bowlers. A tap on a row gives the player the next turn, a tap on the bin removes him. */
@Component({
  selector: 'app-net-table',
  imports: [IonIcon],
  host: { role: 'region', '[attr.aria-label]': 'heading()' },
  template: `
    <div class="head">
      <span>{{ heading() }}</span>
      @for (column of columns(); track column) {
        <span>{{ column }}</span>
      }
    </div>
    @if (fault()) {
      <p role="alert">{{ fault() }}</p>
    }
    @for (row of rows(); track row.player) {
      @let isNext = row.player === next();
      <div class="row" [class.next]="isNext">
        <button type="button" class="bin" [attr.aria-label]="'Remove ' + row.name" (click)="removed.emit(row)">
          <ion-icon [icon]="icons.trashOutline" aria-hidden="true" />
        </button>
        <button type="button" class="name" [attr.aria-pressed]="isNext" (click)="picked.emit(row.player)">
          <span>{{ row.name }}</span>
        </button>
        @for (figure of row.figures; track $index) {
          <span>{{ figure }}</span>
        }
      </div>
    }
    @if (newcomer()) {
      <button type="button" class="add" (click)="added.emit()">
        <ion-icon [icon]="icons.add" aria-hidden="true" />{{ newcomer() }}
      </button>
    }
  `,
  styleUrls: ['../../../components/scoring/scoring-table.css', './net-table.css'],
})
export class NetTable {
  protected readonly icons = { add, trashOutline };
  readonly heading = input.required<string>();
  readonly columns = input.required<readonly string[]>();
  readonly rows = input.required<readonly NetRow[]>();
  readonly next = input.required<PlayerId>();
  /** The text of the button that adds a player; empty when there is no free place. */
  readonly newcomer = input('');
  readonly fault = input<string | false>(false);

  readonly picked = output<PlayerId>();
  readonly removed = output<NetRow>();
  readonly added = output();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // In a long list of bowlers, scrolls to the next one.
    afterRenderEffect(() => {
      if (this.next()) element.querySelector('.next')?.scrollIntoView({ block: 'nearest' });
    });
  }
}
