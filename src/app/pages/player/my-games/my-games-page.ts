/*
 * Shows three swiped tabs: the player's clubs, past matches and scheduled matches. The page loads
 * only the clubs itself; the two match lists do their own loading and are told by the selected tab
 * whether they are in view. Each tab has its own refresher and stale note, tied to the load of
 * that tab. A tap on a club opens it through the current club service.
 */
import { Component, effect, inject, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { MyMatches } from '../../../components/match/my-matches';
import { MySchedule } from '../../../components/match/my-schedule';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { Slide, SwipedTabs } from '../../../components/tabs/swiped-tabs';
import type { PlayerClubRecord } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { CurrentClub } from '../../../services/current-club';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

/** The clubs and matches of the signed-in player, past and future. */
@Component({
  selector: 'app-my-games-page',
  imports: [IonContent, MyMatches, MySchedule, PageHeader, PullDown, Row, Slide, StaleNote, StatusCard, SwipedTabs],
  template: `
    <ion-header heading="My Games" />
    <app-swiped-tabs [(selected)]="tab">
      <ng-template appSlide="My Leagues">
        <ion-content>
          <ion-refresher [load]="myClubs" />
          <app-stale-note slot="fixed" [load]="myClubs" />
          @if (myClubs.value(); as clubs) {
            <section class="card">
              @for (club of clubs; track club.clubId) {
                <button
                  type="button"
                  app-row
                  logo
                  [picture]="club.logoURL"
                  [label]="club.name"
                  [note]="club.country"
                  (click)="goToLeague(club)"
                ></button>
              }
            </section>
          }
          <app-status-card [load]="myClubs" none="You play in no league yet" />
        </ion-content>
      </ng-template>
      <ng-template appSlide="My Matches">
        <ion-content>
          <ion-refresher [load]="mine.matches" />
          <app-stale-note slot="fixed" [load]="mine.matches.groups" />
          <app-my-matches #mine [inView]="tab() === 1" [(collapsed)]="collapsed" />
        </ion-content>
      </ng-template>
      <ng-template appSlide="My Schedule">
        <ion-content>
          <ion-refresher [load]="mine.schedules" />
          <app-stale-note slot="fixed" [load]="mine.schedules.groups" />
          <app-my-schedule #mine [inView]="tab() === 2" [(collapsed)]="collapsed" />
        </ion-content>
      </ng-template>
    </app-swiped-tabs>
  `,
})
export class MyGamesPage {
  private readonly auth = inject(AuthProvider);
  private readonly match = inject(MatchProvider);
  private readonly club = inject(CurrentClub);

  /**
   * The position of the selected slide, written by the tabs as well. The template compares it with
   * 1 and 2 and the effect below with 0, so these numbers must follow when the slides change their
   * order.
   */
  protected readonly tab = signal(0);
  /** Both lists have the same groups closed. */
  protected readonly collapsed = signal<readonly number[]>([]);

  protected readonly myClubs = new Load(async () => {
    // The user is read only after the sign-in has settled; before that the player's id could still
    // be absent.
    await this.auth.settled();
    // A missing, empty or unreadable id becomes 0 or NaN, and both count as none. Then the load
    // gets the reason from the auth provider instead of a request for player 0.
    const playerId = Number(this.auth.user().playerId);
    if (!playerId) return this.auth.whyNone();
    return this.match.getPlayerClubs(playerId);
  }, 'we are unable to load the leagues Data, please try again');

  constructor() {
    // The clubs are loaded each time the user opens this tab.
    effect(() => {
      // The tab is the only signal that this effect should follow. Without untracked, a signal
      // that run reads before its first await would be followed too, and its change would start
      // another load. As the tab starts at 0, the first load comes with the opening of the page.
      if (this.tab() === 0) untracked(() => void this.myClubs.run());
    });
  }

  protected goToLeague(club: PlayerClubRecord) {
    // Nothing here depends on the outcome, so the promise is deliberately not awaited.
    void this.club.openClub(club, 'AcademyProgramsListPage');
  }
}
