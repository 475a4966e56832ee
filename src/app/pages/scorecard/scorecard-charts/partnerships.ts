import { Component, computed, input, signal } from '@angular/core';
import type { pairs } from './match-charts';

/** The runs of one batsman to the left, those of his partner to the right, and what they made together between them. */
@Component({
  selector: 'app-partnerships',
  template: `
    @for (pair of of(); track $index) {
      <li>
        <button type="button" [attr.aria-expanded]="open() === $index" (click)="toggle($index)">
          <span class="left">{{ pair.labels[0] }}</span>
          <span class="bar left"><span class="paint one" [style.--share]="pair.runs[0]! / most()"></span></span>
          <strong>{{ pair.total }}</strong>
          <span class="bar"><span class="paint marked two" [style.--share]="pair.runs[1]! / most()"></span></span>
          <span>{{ pair.labels[1] }}</span>
        </button>
        @if (open() === $index) {
          <p>
            @for (line of pair.told; track $index) {
              <span>{{ line }}</span>
            }
          </p>
        }
      </li>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 4px 0 8px;
    }
    li {
      list-style: none;
    }
    button {
      display: grid;
      grid-template-columns: minmax(0, 4fr) minmax(0, 3fr) 2rem minmax(0, 3fr) minmax(0, 4fr);
      align-items: center;
      gap: 4px;
      width: 100%;
      min-height: var(--touch);
      padding: 0 12px;
      font-size: var(--small);
    }
    button > span {
      overflow-wrap: anywhere;
    }
    strong {
      text-align: center;
      font-weight: 800;
      font-size: var(--normal);
    }
    .left {
      text-align: right;
    }
    .bar {
      display: flex;
    }
    .bar.left {
      justify-content: end;
    }
    .paint {
      width: calc(var(--share) * 100%);
      height: 14px;
      border-radius: 3px;
    }
    .one {
      --paint: var(--team-1);
    }
    .two {
      --paint: var(--team-2);
    }
    p {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 4px 16px;
      padding: 0 12px 12px;
      font-size: var(--small);
      color: var(--quiet);
    }
  `,
  styleUrl: '../../../components/charts/paint.css',
  host: { role: 'list' },
})
export class Partnerships {
  readonly of = input.required<ReturnType<typeof pairs>>();
  protected readonly open = signal<number | undefined>(undefined);
  protected readonly most = computed(() => Math.max(1, ...this.of().flatMap(({ runs }) => runs)));

  protected toggle(index: number) {
    this.open.update((open) => (open === index ? undefined : index));
  }
}
