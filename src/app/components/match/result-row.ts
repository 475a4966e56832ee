import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward, logoYoutube } from 'ionicons/icons';
import { Picture } from '../picture';
import { isFinished, type ResultRecord } from '../../services/records/matches';
import { Pages } from '../../shell/pages';
import { sidesOf } from './result-sides';

/** Both teams beside each other, and who won, or how old the score of a running match is. */
@Component({
  selector: 'app-result-row',
  imports: [IonIcon, Picture],
  template: `
    <button type="button" class="match" [class.live]="!isComplete()" (click)="goScorecardPage()">
      @for (side of sides(); track $index) {
        <span class="side" [class.lost-team]="side.lost">
          <app-picture [path]="side.logo" alt="" />
          <span class="name">{{ side.name }}</span>
          <span class="scores">
            @for (one of side.scores; track $index) {
              <span class="score"
                ><span class="innings">{{ one.innings }}</span
                >{{ one.score }}</span
              >
            }
          </span>
          @if (side.overs) {
            <span class="overs">{{ side.overs }}</span>
          }
        </span>
      }
      <span class="outcome">
        @if (isComplete()) {
          <b>{{ result().result }}</b>
        } @else {
          Updated : {{ result().timeSinceLastUpdate }} <strong class="live-label">LIVE</strong>
        }
        @if (result().live_streaming_link) {
          <ion-icon [icon]="icons.logoYoutube" aria-label="With video" />
        }
      </span>
      <ion-icon class="forward" [icon]="icons.chevronForward" aria-hidden="true" />
    </button>
  `,
  styleUrl: './result-row.css',
})
export class ResultRow {
  protected readonly icons = { chevronForward, logoYoutube };
  readonly result = input.required<ResultRecord>();
  private readonly pages = inject(Pages);

  protected readonly sides = computed(() => sidesOf(this.result()));
  protected readonly isComplete = computed(() => isFinished(this.result()));

  protected goScorecardPage(): void {
    void this.pages.push('ScorecardInfoPage', { match: this.result() });
  }
}
