/*
 * Works out and shows what a program costs. The discount is subtracted as an amount in the
 * program's currency: 100 less 30 is 70. The component only displays what feeOf returns.
 */
import { Component, computed, input } from '@angular/core';
import type { AcademyProgram } from '../../records/academy';

type Price = Partial<Pick<AcademyProgram, 'price' | 'discountPercent' | 'currency'>>;

/** The price of a program, now and before the discount; unset while price or discount is unknown. */
export function feeOf({ price, discountPercent, currency }: Price): { now: string; before?: number } {
  // Removes rounding errors: 19.99 - 5 is 14.989999999999998 for a computer.
  const fee = Number((Number(price) - Number(discountPercent)).toFixed(6));
  // A discount of 0 or below leaves nothing to strike out: 100 less -10 is shown as 110 alone.
  const before = Number(discountPercent) > 0 ? price : undefined;
  if (Number.isNaN(fee)) return { now: '', before };
  // A discount above the price ends here too: 100 less 120 is -20, hence FREE.
  return { now: fee > 0 ? `${currency ?? ''} ${fee}`.trim() : 'FREE', before };
}

@Component({
  selector: 'app-program-fee',
  template: `
    <span class="small quiet">Registration Fee:</span>
    <span class="fee">
      <strong>{{ fee().now }}</strong>&ngsp;
      @if (fee().before !== undefined) {
        <del>{{ fee().before }}</del>
      }
    </span>
  `,
  styles: `
    :host,
    .fee {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 6px;
    }
    strong {
      font-size: var(--large);
      font-weight: 800;
    }
    del {
      color: var(--quiet);
    }
  `,
})
export class ProgramFee {
  readonly program = input.required<Price>();
  protected readonly fee = computed(() => feeOf(this.program()));
}
