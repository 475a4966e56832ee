/*
 * Lists match results from a load that its parent owns. The value wins over the status, and ghost
 * rows stand in while there is neither. The refresh button is projected into the card head and
 * calls run on the same load, so the rows remain in view as long as the load keeps its value.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { refresh } from 'ionicons/icons';
import { GhostRows } from '../../../../components/loading/ghost-rows';
import { StatusCard } from '../../../../components/loading/status-card';
import { ResultRow } from '../../../../components/match/result-row';
import { Pages } from '../../../../navigation/pages';
import type { ResultRecord } from '../../../../records/matches';
import type { LoadView } from '../../../../state/load';
import { CardHead } from './card-head';

/**
 * Rows are tracked by matchID, so a refresh reuses the row of a match that is still listed. An
 * empty array also counts as a value and gives a card without rows.
 */
@Component({
  selector: 'app-results-card',
  imports: [CardHead, GhostRows, IonIcon, ResultRow, StatusCard],
  host: { class: 'card' },
  template: `
    <app-card-head heading="Results" (more)="pages.push('ResultsPage')">
      <button
        type="button"
        class="sync"
        aria-label="Refresh results"
        [class.turning]="results().loading()"
        (click)="results().run()"
      >
        <ion-icon [icon]="icons.refresh" aria-hidden="true" />
      </button>
    </app-card-head>
    @if (results().value(); as matches) {
      @for (match of matches; track match.matchID) {
        <app-result-row [result]="match" [onHome]="true" />
      }
    } @else if (results().status()) {
      <app-status-card [load]="results()" />
    } @else {
      <app-ghost-rows [load]="results()" [rows]="3" shape="match" />
    }
  `,
  styles: `
    .sync {
      flex: none;
      display: grid;
      place-items: center;
      width: var(--touch);
      height: var(--touch);
      font-size: 22px;
      color: var(--brand-strong);
    }
  `,
})
export class ResultsCard {
  protected readonly icons = { refresh };
  readonly results = input.required<LoadView<ResultRecord[]>>();
  /**
   * Used by the template, since this card opens ResultsPage itself instead of reporting the tap to
   * its parent.
   */
  protected readonly pages = inject(Pages);
}
