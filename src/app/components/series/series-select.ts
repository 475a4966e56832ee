import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronDown, close } from 'ionicons/icons';
import { ClubSeries } from '../../services/club-series';
import { GlobalProvider } from '../../state/global-provider';

/**
 * Selects the series for the page's lists, and shows the selected team. It is placed under the page's header, and in a
 * tab it is hidden with it:
 *
 *     <ion-header heading="Results"><app-team-filter /><app-series-select below /></ion-header>
 */
@Component({
  selector: 'app-series-select',
  imports: [IonIcon],
  template: `
    <label>
      <select #field aria-label="Select Series" (change)="select()(+field.value)">
        @if (!isOffered()) {
          <option hidden selected>Select Series</option>
        }
        @for (one of series.all(); track one.leagueId) {
          <option [value]="one.leagueId" [selected]="isSelected(one)">{{ one.name }}</option>
        }
      </select>
      <ion-icon [icon]="icons.chevronDown" aria-hidden="true" />
    </label>
    @if (global.selectedTeamId()) {
      <button type="button" (click)="global.selectedTeamId.set(false)">
        <span>{{ global.selectedTeamName() }}</span>
        <ion-icon [icon]="icons.close" role="img" aria-label="Show all teams" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: 56px;
      padding: 6px 12px;
      color: var(--ink);
      background: var(--surface);
      border-bottom: 1px solid var(--rule, var(--line));
    }
    label {
      position: relative;
      flex: 1 1 45%;
      min-width: 0;
    }
    select,
    button {
      min-height: var(--touch);
      font: inherit;
      font-size: var(--field);
      font-weight: 600;
      border-radius: 22px;
    }
    select {
      appearance: none;
      width: 100%;
      padding: 4px 40px 4px 16px;
      color: var(--ink);
      text-overflow: ellipsis;
      background: var(--surface);
      border: 1.5px solid var(--edge, var(--quiet));
    }
    label ion-icon {
      position: absolute;
      inset: 0 14px 0 auto;
      margin: auto 0;
      font-size: 18px;
      pointer-events: none;
    }
    button {
      flex: 0 1 auto;
      display: flex;
      align-items: center;
      gap: 6px;
      min-width: 0;
      padding: 4px 12px 4px 16px;
      color: #fff;
      background: var(--brand-strong);
    }
    button span {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    button ion-icon {
      flex: none;
      font-size: 20px;
    }
  `,
})
export class SeriesSelect {
  protected readonly icons = { chevronDown, close };
  protected readonly global = inject(GlobalProvider);
  protected readonly series = inject(ClubSeries);
  /** Called with the chosen series; without it, the series is selected for all lists. */
  readonly select = input((leagueId: number) => this.series.choose(leagueId));
  /** Without this, a browser shows the first series when another one is selected, or none. */
  protected readonly isOffered = computed(() => this.series.all().some((one) => this.isSelected(one)));

  protected isSelected({ leagueId }: { leagueId: number }) {
    return leagueId === this.series.selected();
  }
}
