/*
 * Draws one list item per entry: a swatch in the entry's colour, then its text. The text is split
 * in front of each opening bracket and the bracket is kept, so "Extras(12)" becomes the two spans
 * "Extras" and "(12)", which the gap of the row sets apart. A text without a bracket stays whole.
 */
import { Component, input } from '@angular/core';
import type { Paint } from './plot';

export interface LegendItem extends Paint {
  text: string;
}

/** The names of the colours in a chart: `<app-legend [of]="teams()" />`. */
@Component({
  selector: 'app-legend',
  template: `
    @for (item of of(); track $index) {
      <li>
        <span class="paint" [class.marked]="item.marked" [style.--paint]="item.colour"></span>
        @for (part of parts(item.text); track $index) {
          <span>{{ part }}</span>
        }
      </li>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 16px;
      padding: 8px 12px;
      font-size: var(--small);
    }
    li {
      display: flex;
      align-items: center;
      gap: 6px;
      list-style: none;
    }
    .paint {
      flex: none;
      width: 20px;
      height: 10px;
      border-radius: 2px;
    }
  `,
  styleUrl: './paint.css',
  host: { role: 'list' },
})
export class Legend {
  /** Separates a name from its count: "Extras(12)". */
  protected readonly parts = (text: string) => text.split(/(?=\()/);
  readonly of = input.required<readonly LegendItem[]>();
}
