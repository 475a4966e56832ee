/*
 * Loads a match once and hands the same record to a map for each innings. A closed innings keeps
 * its map component, which is only told that it isn't open, and tracking by innings number lets a
 * new reply reuse that component; both are needed for the chosen players to survive. Only the
 * wagon wheel adds a refresher here.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import type { Id } from '../../../records/ids';
import { FirstBallToCome } from '../innings/first-ball-to-come';
import { InningsHead } from '../innings/innings-head';
import { MatchInnings } from '../innings/match-innings';
import { MatchLoad } from '../innings/match-load';
import { InningsMap, type MapKind } from './innings-map';

/** Maps of a match's balls, one innings below the other. */
@Component({
  selector: 'app-match-maps',
  imports: [FirstBallToCome, InningsHead, InningsMap, IonContent, PullDown, StaleNote, StatusCard],
  template: `
    <ion-content>
      @if (kind() === 'wagon wheel') {
        <ion-refresher [load]="match" />
      }
      <app-status-card [load]="match" />
      <app-stale-note [load]="match" />
      @if (match.value(); as record) {
        @for (card of innings.cards(); track card.innings) {
          <app-innings-head [card]="card" [open]="innings.isOpen(card)" (openChange)="innings.toggle(card)" />
          <app-innings-map [open]="innings.isOpen(card)" [record]="record" [innings]="card.innings" [kind]="kind()" />
        } @empty {
          <app-first-ball-to-come [match]="record.matchInfo" />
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
export class MatchMaps {
  readonly matchId = input.required<Id>();
  readonly kind = input.required<MapKind>();

  /**
   * Takes the input signal itself, not its value: a required input can't be read yet while the
   * fields are being set.
   */
  protected readonly match = new MatchLoad('getBallByBallScorecard', this.matchId).follow();
  /**
   * Must come after `match`, whose value signal it takes.
   */
  protected readonly innings = new MatchInnings(this.match.value);
}
