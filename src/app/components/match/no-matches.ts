import { Component, input } from '@angular/core';
import type { LoadView } from '../../state/load';
import { GhostRows } from '../loading/ghost-rows';
import { StatusCard } from '../loading/status-card';

/** Takes the place of an empty list of matches: shows pale shapes while it loads, then the reason why it is empty. */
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
  /** The text for an empty list. */
  readonly none = input<string>();
}
