import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { refresh } from 'ionicons/icons';
import { GhostRows } from '../../../../components/ghost-rows';
import type { LoadView } from '../../../../state/load';
import { StatusCard } from '../../../../components/status-card';
import type { ResultRecord } from '../../../../services/records/matches';
import { Pages } from '../../../../shell/pages';
import { CardHead } from './card-head';
import { ResultRow } from '../../../../components/match/result-row';

@Component({
  selector: 'app-results-card',
  imports: [CardHead, GhostRows, IonIcon, ResultRow, StatusCard],
  host: { class: 'card' },
  template: `
    <app-card-head heading="Results" (more)="pages.push('ResultsPage')">
      <button type="button" class="sync" aria-label="Refresh results" (click)="results().run()">
        <ion-icon [icon]="icons.refresh" aria-hidden="true" />
      </button>
    </app-card-head>
    @for (result of results().value(); track result.matchID) {
      <app-result-row [result]="result" />
    } @empty {
      @if (results().status()) {
        <app-status-card [load]="results()" />
      } @else {
        <app-ghost-rows [load]="results()" [rows]="3" shape="sides" />
      }
    }
  `,
  styles: `
    .sync {
      display: grid;
      place-items: center;
      width: var(--touch);
      height: var(--touch);
      font-size: 22px;
      color: var(--brand-strong);
    }
    :host {
      container-type: inline-size;
    }
    app-ghost-rows {
      --row: 7.58rem;
    }
    @container (max-width: 22rem) {
      app-ghost-rows {
        --row: 8.7rem;
      }
    }
  `,
})
export class ResultsCard {
  protected readonly icons = { refresh };
  readonly results = input.required<LoadView<ResultRecord[]>>();
  protected readonly pages = inject(Pages);
}
