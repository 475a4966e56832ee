/*
 * Lets the user pick a series in a native select and keeps its id in a two-way model. The options
 * mark themselves from that model, and a pick writes back to it. A select's value is a string, so
 * the template turns it into a number first: "12" is stored as 12. When no option matches the
 * model, a hidden empty option is selected and the box stays blank.
 */
import { Component, computed, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronDown } from 'ionicons/icons';
import { sameId } from '../services/records/replies';
import type { SeriesRecord } from '../services/records/series';

/** The series whose matches, tables and figures a page shows: `<app-series-select [series]="…" [(selected)]="…" />`. */
@Component({
  selector: 'app-series-select',
  imports: [IonIcon],
  template: `
    <label>
      <span class="label">Select Series</span>
      <select #select (change)="selected.set(+select.value)">
        @if (!isOffered()) {
          <option hidden selected></option>
        }
        @for (one of series(); track one.leagueId) {
          <option [value]="one.leagueId" [selected]="isSelected(one)">{{ one.name }}</option>
        }
      </select>
      <ion-icon [icon]="icons.chevronDown" aria-hidden="true" />
    </label>
  `,
  styles: `
    :host {
      display: block;
      margin: var(--gap);
    }
    label {
      position: relative;
      display: block;
    }
    .label {
      position: absolute;
      inset: 7px 44px auto 16px;
      font-size: 0.75rem;
      color: var(--quiet);
      pointer-events: none;
    }
    select {
      appearance: none;
      width: 100%;
      min-height: 56px;
      padding: 1.5rem 44px 7px 16px;
      font: inherit;
      font-size: 1.0625rem;
      font-weight: 700;
      line-height: 1.25;
      color: var(--ink);
      text-overflow: ellipsis;
      background: var(--surface);
      border: 0;
      border-radius: var(--radius);
      box-shadow: var(--shadow);
    }
    ion-icon {
      position: absolute;
      inset: 0 14px 0 auto;
      margin: auto 0;
      font-size: 20px;
      color: var(--brand-strong);
      pointer-events: none;
    }
  `,
})
export class SeriesSelect {
  protected readonly icons = { chevronDown };
  /**
   * Must be bound, but may be undefined: then there are no options, and `isOffered` is undefined,
   * which brings in the blank option just as an empty list does.
   */
  readonly series = input.required<readonly SeriesRecord[] | undefined>();
  /**
   * Undefined until a parent or the user sets it.
   */
  readonly selected = model<number>();
  /** Without it a browser would name the first series while another one, or none, is shown. */
  protected readonly isOffered = computed(() => this.series()?.some((one) => this.isSelected(one)));

  /**
   * Used for the options and for `isOffered` alike, so that the blank option and a marked series
   * can't appear together. It reads `selected`, which makes `isOffered` follow a new choice as
   * well as a new list.
   */
  protected isSelected({ leagueId }: SeriesRecord) {
    return sameId(leagueId, this.selected());
  }
}
