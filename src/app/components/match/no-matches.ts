import { Component, input } from '@angular/core';
import type { LoadView } from '../../state/load';
import { GhostRows } from '../loading/ghost-rows';
import { StatusCard } from '../loading/status-card';

/** Stands where a list of matches will: their pale shapes while they come, or why there are none. */
@Component({
  selector: 'app-no-matches',
  imports: [GhostRows, StatusCard],
  host: { '[class.card]': '!load().status()' },
  template: `
    @if (load().status()) {
      <app-status-card [load]="load()" [none]="none()" />
    } @else {
      <app-ghost-rows [load]="load()" [rows]="6" shape="match" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class NoMatches {
  readonly load = input.required<LoadView>();
  /** What there is none of, in the page's own words. */
  readonly none = input<string>();
}
