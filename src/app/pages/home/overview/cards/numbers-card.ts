/*
 * Shows the counts of a load as tiles, or a status card in their place whenever the load has a
 * status. Unlike the cards with lists, it checks the status before the value and has no ghost
 * rows.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { StatusCard } from '../../../../components/loading/status-card';
import { seriesCounts } from '../../../../components/series/series-counts';
import { Tiles } from '../../../../components/tiles';
import { Pages } from '../../../../navigation/pages';
import type { SeriesNumbersRecord } from '../../../../records/series';
import type { LoadView } from '../../../../state/load';
import { CardHead } from './card-head';

/** The counts of a season; each one opens the list of its players. */
@Component({
  selector: 'app-numbers-card',
  imports: [CardHead, StatusCard, Tiles],
  host: { class: 'card' },
  template: `
    <app-card-head heading="Series In Numbers" (more)="more.emit()" />
    @if (numbers().status()) {
      <app-status-card [load]="numbers()" />
    } @else {
      <app-tiles [tiles]="tiles()" />
    }
  `,
  styles: `
    app-tiles {
      border-top: 1px solid var(--line);
    }
  `,
})
export class NumbersCard {
  readonly numbers = input.required<LoadView<SeriesNumbersRecord>>();
  /**
   * Only reports the tap; the parent decides what opens.
   */
  readonly more = output();
  private readonly pages = inject(Pages);
  /**
   * seriesCounts gets the value as it is, even when nothing has arrived. The callback lets a tile
   * open its page by name.
   */
  protected readonly tiles = computed(() => seriesCounts(this.numbers().value(), (page) => this.pages.push(page)));
}
