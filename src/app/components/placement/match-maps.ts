/*
 * Loads the ball-by-ball record of a match once its inputs are set, then lists the innings that
 * have begun, each with a head and a map. The loaded value drives it all: the cards are computed
 * from its match info, and a tap on a head toggles that card in the shared open state. Without a
 * record no innings are drawn, and the "No Data" line appears only when a record has no begun
 * innings.
 */
import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { inningsCards } from '../../cricket/scorecard';
import type { Id } from '../../services/records/replies';
import { ScorecardProvider } from '../../services/scorecard-provider';
import { InningsHead } from '../match/innings-head';
import { matchLoad } from '../match/match-load';
import { OpenInnings } from '../match/open-innings';
import { PullDown } from '../pull-down';
import { StaleNote } from '../stale-note';
import { StatusCard } from '../status-card';
import { InningsMap, type MapKind } from './innings-map';

/** Where the balls of a match went, one innings below the other. */
@Component({
  selector: 'app-match-maps',
  imports: [InningsHead, InningsMap, IonContent, PullDown, StaleNote, StatusCard],
  template: `
    <ion-content>
      @if (kind() === 'wagon wheel') {
        <ion-refresher [load]="match" />
      }
      <app-status-card [load]="match" />
      <app-stale-note [load]="match" />
      @if (match.value(); as record) {
        @for (card of innings(); track card.innings) {
          <app-innings-head [card]="card" [open]="open.has(card)" (openChange)="open.toggle(card)" />
          <app-innings-map [hidden]="!open.has(card)" [record]="record" [innings]="card.innings" [kind]="kind()" />
        } @empty {
          <p class="card ion-padding quiet">No Data</p>
        }
      }
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class MatchMaps implements OnInit {
  readonly matchId = input.required<Id>();
  readonly kind = input.required<MapKind>();

  private readonly scorecards = inject(ScorecardProvider);
  protected readonly match = matchLoad(() => this.scorecards.getBallByBallScorecard(this.matchId()));
  /**
   * It gets the signal itself, not its present value, and has to come after the field it reads.
   */
  protected readonly open = new OpenInnings(this.match.value);
  protected readonly innings = computed(() => {
    const info = this.match.value()?.matchInfo;
    // Until a record is there the list is empty.
    return info ? inningsCards(info).filter(({ begun }) => begun) : [];
  });

  ngOnInit(): void {
    // The load reads matchId, a required input that would throw if read in the constructor.
    void this.match.run();
  }
}
