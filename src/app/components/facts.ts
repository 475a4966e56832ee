import { Component, input } from '@angular/core';
import { LabelText } from './text/label-text';

/** A label and its value. With a function, a tap on the value calls it. */
export type Fact = readonly [label: string, value: string | number | null | undefined, tap?: () => unknown];

/**
 * A list of labels and values: `<app-facts class="card" [rows]="[['Team Name', player.teamName]]" />`. With the class
 * "figures", values are aligned to the right.
 */
@Component({
  selector: 'app-facts',
  imports: [LabelText],
  template: `
    <dl>
      @for (row of rows(); track row[0]) {
        <div>
          <dt><app-label-text [of]="row[0]" /></dt>
          <dd>
            @if (row[2]; as tap) {
              <button type="button" (click)="tap()">{{ row[1] }}</button>
            } @else {
              {{ row[1] === '' ? '–' : (row[1] ?? '–') }}
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    :host {
      display: block;
    }
    /* The value moves below its label when its longest word doesn't fit beside it. */
    div {
      display: flex;
      flex-wrap: wrap;
      gap: 0 12px;
      min-height: var(--touch);
      padding: 12px var(--beside, 12px);
      line-height: 1.35;
    }
    div + div {
      border-top: 1px solid var(--rule);
    }
    dt {
      flex: 0 0 max(7rem, 37%);
      color: var(--quiet);
    }
    dd {
      flex: 1 1 min-content;
      min-width: min(100%, 10rem);
      max-width: 100%;
      font-weight: 600;
      overflow-wrap: break-word;
      text-wrap: balance;
    }
    :host(.figures) dt {
      flex: 1 0 7rem;
      text-align: start;
    }
    :host(.figures) dd {
      flex: none;
      min-width: 0;
    }
    button {
      min-height: var(--touch);
      margin-block: -12px;
      font-weight: 600;
      color: var(--brand-strong);
      text-decoration: underline;
      text-underline-offset: 3px;
    }
  `,
})
export class Facts {
  readonly rows = input.required<readonly Fact[]>();
}
