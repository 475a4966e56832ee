/*
 * Shows the overs of a match, one innings after the other, each under a head that opens and closes
 * it. One load brings the ball by ball record, and the innings helper takes its cards and their
 * open state from there. When there are no cards yet, a note about the first ball takes their
 * place.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import type { Id } from '../../../records/ids';
import { FirstBallToCome } from '../innings/first-ball-to-come';
import { InningsHead } from '../innings/innings-head';
import { MatchInnings } from '../innings/match-innings';
import { MatchLoad } from '../innings/match-load';
import { InningsOvers } from './innings-overs';

/**
 * A closed innings is hidden and not removed, and the cards are tracked by innings number. Both
 * keep the overs component alive, and with it the chosen bowler, when a head is toggled or a new
 * record arrives.
 */
@Component({
  selector: 'app-scorecard-overs-page',
  imports: [FirstBallToCome, IonContent, InningsHead, InningsOvers, PageHeader, StaleNote, StatusCard],
  template: `
    <ion-header heading="Overs" />
    <ion-content>
      <app-status-card [load]="match" />
      <app-stale-note slot="fixed" [load]="match" />
      @if (match.value(); as record) {
        @for (card of innings.cards(); track card.innings) {
          <app-innings-head [card]="card" [open]="innings.isOpen(card)" (openChange)="innings.toggle(card)" />
          <app-innings-overs [hidden]="!innings.isOpen(card)" [record]="record" [innings]="card.innings" />
        } @empty {
          <app-first-ball-to-come [match]="record.matchInfo" />
        }
      }
    </ion-content>
  `,
})
export class ScorecardOversPage {
  readonly matchId = input.required<Id>();

  protected readonly match = new MatchLoad('getBallByBallScorecard', this.matchId).follow();
  /**
   * This gets the signal and not its present value, so it can follow later loads. It has to stay
   * below `match`, because fields are set up in order.
   */
  protected readonly innings = new MatchInnings(this.match.value);
}
