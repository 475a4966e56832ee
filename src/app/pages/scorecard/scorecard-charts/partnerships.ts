/*
 * Draws each partnership as a row that can be tapped, with a bar for each of the two batsmen. The
 * texts and figures arrive finished from `pairs()`, so the class only works out the scale of the
 * bars and remembers which row is open. A tap sends the row's index to `toggle()`, and the
 * template shows the extra lines of the row whose index equals `open()`.
 */
import { Component, computed, input, signal } from '@angular/core';
import { StatusCard } from '../../../components/loading/status-card';
import { TEAMS } from '../../../components/charts/plot';
import type { pairs } from './match-charts';

/**
 * A chart of the partnerships: the runs of one batsman on the left, those of his partner on the right, and the total
 * between them. A tap shows the balls that they faced.
 */
@Component({
  selector: 'app-partnerships',
  imports: [StatusCard],
  template: `
    @for (pair of of(); track $index) {
      <li>
        <button type="button" [attr.aria-expanded]="open() === $index" (click)="toggle($index)">
          <span>{{ pair.labels[0] }}</span>
          <strong>{{ pair.total }}</strong>
          <span>{{ pair.labels[1] }}</span>
          <span class="bars">
            @for (runs of pair.runs; track $index) {
              <span
                class="paint"
                [class.marked]="$odd"
                [style.--paint]="paints[$index]?.colour"
                [style.--share]="runs / most()"
              ></span>
            }
          </span>
        </button>
        @if (open() === $index) {
          <p>
            @for (line of pair.lines; track $index) {
              <span>{{ line }}</span>
            }
          </p>
        }
      </li>
    } @empty {
      <app-status-card />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 0 0 8px;
    }
    li {
      list-style: none;
    }
    button {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto minmax(0, 1fr);
      align-items: baseline;
      gap: 2px 8px;
      width: 100%;
      min-height: var(--touch);
      padding: 6px 12px;
      font-size: min(var(--small), 4.4vw);
      line-height: 1.25;
      font-variant-numeric: tabular-nums;
    }
    button > span {
      overflow-wrap: anywhere;
    }
    strong {
      font-size: min(var(--normal), 5vw);
      font-weight: 800;
    }
    strong + span {
      text-align: right;
    }
    /* The two bars meet in the middle. */
    .bars {
      display: grid;
      grid-column: 1 / -1;
      grid-template-columns: 1fr 1fr;
      background: linear-gradient(var(--edge), var(--edge)) center / 1.5px 100% no-repeat;
    }
    .paint {
      width: calc(var(--share) * 100%);
      height: 12px;
      border-radius: 0 3px 3px 0;
    }
    .paint:first-child {
      justify-self: end;
      border-radius: 3px 0 0 3px;
    }
    p {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 4px 16px;
      padding: 4px 12px 12px;
      font-size: var(--small);
      color: var(--quiet);
    }
  `,
  styleUrl: '../../../components/charts/paint.css',
  host: { role: 'list' },
})
export class Partnerships {
  readonly of = input.required<ReturnType<typeof pairs>>();
  /**
   * Taken by position within a pair: the first batsman gets the first paint and his partner the
   * second, though both play for the same team.
   */
  protected readonly paints = TEAMS;
  /**
   * The index of the open row, so no two rows can be open at once. It belongs to the position in
   * the list and not to a certain pair.
   */
  protected readonly open = signal<number | undefined>(undefined);
  /**
   * The highest score of a single batsman in any pair, not the highest total, since each bar
   * stands for one batsman. Pairs with 30 and 12 and with 45 and 0 give 45, so the bar of 30 fills
   * two thirds of its half. The 1 prevents a division of 0 by 0 while nobody has scored.
   */
  protected readonly most = computed(() => Math.max(1, ...this.of().flatMap(({ runs }) => runs)));

  protected toggle(index: number) {
    // With row 2 open, a tap on row 2 gives undefined and closes it, while a tap on row 0 closes
    // row 2 and opens row 0.
    this.open.update((open) => (open === index ? undefined : index));
  }
}
