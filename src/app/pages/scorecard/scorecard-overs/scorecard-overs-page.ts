import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { InningsHead } from '../../../components/match/innings-head';
import { matchLoad } from '../../../components/match/match-load';
import { PageHeader } from '../../../components/page-header';
import { StatusCard } from '../../../components/status-card';
import { toggled } from '../../../state/toggled';
import type { InningsNumber } from '../../../cricket/ball-record';
import { inningsCards, inningsToOpen } from '../../../cricket/scorecard';
import type { Id } from '../../../services/records/replies';
import { MatchProvider } from '../../../services/match-provider';
import { InningsOvers } from './innings-overs';

@Component({
  selector: 'app-scorecard-overs-page',
  imports: [IonContent, InningsHead, InningsOvers, PageHeader, StatusCard],
  template: `
    <ion-header heading="Overs" />
    <ion-content>
      <app-status-card [load]="match" />
      @if (match.value(); as record) {
        @for (card of innings(); track card.innings) {
          <app-innings-head [card]="card" [open]="open().includes(card.innings)" (openChange)="toggle(card.innings)" />
          <app-innings-overs [hidden]="!open().includes(card.innings)" [record]="record" [innings]="card.innings" />
        } @empty {
          <p class="card ion-padding quiet">No Data</p>
        }
      }
    </ion-content>
  `,
})
export class ScorecardOversPage {
  readonly matchId = input.required<Id>();

  private readonly scorecards = inject(MatchProvider);
  protected readonly match = matchLoad(() => this.scorecards.getBallByBallScorecard(this.matchId())).follow();

  protected readonly innings = computed(() => {
    const info = this.match.value()?.matchInfo;
    return info ? inningsCards(info).filter(({ begun }) => begun) : [];
  });

  /** At first the innings being batted; when the match is over, the second. */
  protected readonly open = linkedSignal((): readonly InningsNumber[] => {
    const { matchInfo, latestBatting } = this.match.value() ?? {};
    const shown = matchInfo && inningsToOpen(matchInfo, latestBatting);
    return shown ? [shown] : [];
  });

  protected toggle(innings: InningsNumber) {
    this.open.update((open) => toggled(open, innings));
  }
}
