/*
 * Shows one match as a button and opens its scorecard on a tap. The input passes through
 * LiveScores first, and the sides, the completion state and most of the template are computed from
 * that newest record, so they change together when a newer score comes. Only the match type is
 * read from the input itself. A tap hands the same newest record to the scorecard page, after the
 * club and the early request are dealt with.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { logoYoutube } from 'ionicons/icons';
import { getMatchType } from '../../cricket/series';
import { Pages } from '../../navigation/pages';
import type { PlayerResultRecord, ResultRecord } from '../../records/matches';
import { CurrentClub } from '../../services/current-club';
import { MatchProvider } from '../../services/match-provider';
import { LiveScores } from '../../state/live-scores';
import { Picture } from '../picture';
import { LabelText } from '../text/label-text';
import { sidesOf } from './result-sides';

/** A live or finished match: the winner, or the age of the score. A tap opens it. */
@Component({
  selector: 'app-result-row',
  imports: [IonIcon, LabelText, Picture],
  template: `
    @let match = newest();
    <button type="button" class="match" [class.live]="!isComplete()" (click)="goScorecardPage()">
      <span class="top">
        {{ match.matchDate }}
        @if (!onHome()) {
          <span>{{ kind() }}</span>
        }
      </span>
      @for (side of sides(); track $index) {
        <span class="team" [class.lost-team]="side.lost" [class.test]="match.seriesType === 'Test'">
          <app-picture [path]="side.logo" alt="" />
          <span class="name">{{ side.name }}</span>
          <span class="scores">
            @for (one of side.scores; track $index) {
              <small>{{ one.innings }}</small><span class="score">{{ one.score }}</span>
            }
            @if (side.overs) {
              <small>({{ side.overs }})</small>
            }
          </span>
        </span>
      }
      <span class="kind">
        @if (isComplete()) {
          <b>{{ match.result }}</b>
        } @else if (match.timeSinceLastUpdate) {
          <app-label-text [of]="(onHome() ? 'Updated' : 'last updated') + ' : ' + match.timeSinceLastUpdate" />
        }
        @if (match.live_streaming_link) {
          <ion-icon [icon]="icons.logoYoutube" role="img" aria-label="With video" />
        }
        @if (!isComplete()) {
          <strong class="live-label">LIVE</strong>
        }
      </span>
    </button>
  `,
  styleUrls: ['./match-card.css', './result-row.css'],
})
export class ResultRow {
  protected readonly icons = { logoYoutube };
  readonly result = input.required<ResultRecord>();
  /**
   * When left out it counts as false: the row then shows the match type and writes "last updated"
   * instead of "Updated".
   */
  readonly onHome = input<boolean>();
  private readonly pages = inject(Pages);
  private readonly club = inject(CurrentClub);
  private readonly matches = inject(MatchProvider);
  private readonly scores = inject(LiveScores);

  /**
   * Read this rather than result() for anything that changes during play; otherwise parts of the
   * row could show different states of the match.
   */
  protected readonly newest = computed(() => this.scores.of(this.result()));
  protected readonly sides = computed(() => sidesOf(this.newest()));
  /**
   * Decides between the result text and the LIVE label with the age of the score.
   */
  protected readonly isComplete = computed(() => this.newest().isComplete);
  protected readonly kind = computed(() => getMatchType(this.result().matchType));

  /** A player's own matches may belong to another club. The match's pages then ask that club for their data. */
  protected goScorecardPage(): void {
    // The list's type has no promise of a club, so the player's fields are added as optional ones
    // to let clubID be tested.
    const match: ResultRecord & Partial<PlayerResultRecord> = this.newest();
    // This has to come before the request and the page below, because both depend on which club is
    // being visited. Without a clubID the current club stays.
    if (match.clubID) this.club.visit(match.clubID, match.clubName);
    this.matches.askEarlyForMatch(match.matchID);
    void this.pages.push('ScorecardInfoPage', { match });
  }
}
