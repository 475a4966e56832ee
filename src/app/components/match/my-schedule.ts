/*
 * Shows the player's coming matches in groups and lets him answer for them. OwnMatches loads them,
 * FixtureRow draws a match with the team's answers inside, and the row's menu comes back here
 * through `ask`. What `ask` delivers decides whether the row emits `changed`, which runs
 * `schedules.groups` again. That load has to bring a new answer into view, as nothing here alters
 * a fixture.
 */
import { Component, inject, input, model } from '@angular/core';
import { Messages } from '../../navigation/messages';
import { Pages } from '../../navigation/pages';
import { type FixtureRecord, isFinalized, type PlayerFixtureRecord, teamsAndTime } from '../../records/matches';
import { AuthProvider } from '../../services/auth-provider';
import { CurrentClub } from '../../services/current-club';
import { MatchProvider } from '../../services/match-provider';
import { keepFresh } from '../loading/keep-fresh';
import { Availability, TeamAnswers } from './availability';
import { FixtureActions } from './fixture-actions';
import { FixtureRow } from './fixture-row';
import { MatchGroups } from './match-groups';
import { OwnMatches } from './own-matches';

/**
 * The next matches of the signed-in player, with his team's answers and his own: `<app-my-schedule [inView]="tab() ===
 * 2" [(collapsed)]="…" />`.
 */
@Component({
  selector: 'app-my-schedule',
  imports: [FixtureRow, MatchGroups, TeamAnswers],
  template: `
    <app-match-groups [of]="schedules" [(collapsed)]="collapsed">
      <ng-template let-fixtures>
        @for (fixture of typed(fixtures); track fixture.fixtureId) {
          <app-fixture-row [fixture]="fixture" [options]="ask" (changed)="schedules.groups.run()">
            <app-team-answers [fixture]="fixture" />
          </app-fixture-row>
        }
      </ng-template>
    </app-match-groups>
  `,
})
export class MySchedule {
  /** The matches are loaded each time the user comes to this list. */
  readonly inView = input.required<boolean>();
  readonly collapsed = model<readonly number[]>([]);

  private readonly match = inject(MatchProvider);
  private readonly messages = inject(Messages);
  private readonly pages = inject(Pages);
  private readonly club = inject(CurrentClub);
  private readonly auth = inject(AuthProvider);
  private readonly actions = inject(FixtureActions);
  private readonly availability = inject(Availability);

  readonly schedules = new OwnMatches<PlayerFixtureRecord>(
    this.inView,
    (grouping, playerId) => this.match.getMySchedules(grouping, playerId),
    'we are unable to load the Schedule Data, please try again',
  );
  /** A template's variables have no type, so this adds it. */
  protected readonly typed = (fixtures: unknown) => fixtures as PlayerFixtureRecord[];
  /**
   * An arrow function keeps `this` when the row calls it. The cast holds because the row hands
   * back the very fixture that it was given from the typed list.
   */
  protected readonly ask = (fixture: FixtureRecord) => this.myFixtureOptions(fixture as PlayerFixtureRecord);

  constructor() {
    // These matches are never treated as live, unlike those in MyMatches.
    keepFresh(this.schedules.groups, () => false, this.inView);
  }

  private async myFixtureOptions(fixture: PlayerFixtureRecord): Promise<boolean> {
    const mine = { label: 'Update My Availability', value: 'mine' };
    // Once the players are finalized, the choice to change one's own answer is left out.
    const action = await this.messages.act('Schedule Details', [
      { label: 'View Details', value: 'view' },
      ...(isFinalized(fixture) ? [] : [mine]),
      { label: 'View Team Availability', value: 'team' },
    ]);
    const playerId = Number(this.auth.user().playerId);
    if (action === 'view') this.actions.schedulePopup(fixture);
    if (action === 'mine') return this.myPlayerAvailability(fixture, playerId);
    // The page's result isn't looked at, so the list loads again even when nothing was changed
    // there.
    if (action === 'team') {
      await this.pages.ask('TeamPlayersAvailabilityPage', { schedule: { ...fixture, playerId } });
      return true;
    }
    return false;
  }

  /**
   * Delivers false when the player cancels, so the list stays as it is, and true once an answer
   * was sent. The fixture's own club is visited before the question, as the match may belong to
   * another club than the current one; cancelling doesn't undo that visit here.
   */
  private myPlayerAvailability(fixture: PlayerFixtureRecord, playerId: number) {
    const { fixtureId, clubId, clubName, statusCode } = fixture;
    this.club.visit(clubId, clubName);
    return this.availability.change({ fixtureId, clubId, playerId }, statusCode, teamsAndTime(fixture));
  }
}
