/*
 * Draws one fixture as a large button that opens its details, with smaller buttons beside it. The
 * row never loads or changes the fixture itself: the function from `options` shows the menu,
 * PushChoice handles the bell, and `changed` tells the parent to load its list again. Projected
 * content lies inside the large button, so a tap on it opens the details as well. Parents must
 * bind `options` even when it is undefined, which hides the menu button.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ellipsisVertical, location, notifications, notificationsOutline } from 'ionicons/icons';
import { getMatchType } from '../../cricket/series';
import { bothTeams, type FixtureRecord } from '../../records/matches';
import { Picture } from '../picture';
import { marksIfAny, PushChoice } from '../push-choice';
import { FixtureActions } from './fixture-actions';

/**
 * A fixture: date, teams and ground, and a button for its actions. The general app adds a bell for push messages.
 * Content inside the element comes last.
 */
@Component({
  selector: 'app-fixture-row',
  imports: [IonIcon, Picture],
  template: `
    @let match = fixture();
    <button type="button" class="match" (click)="actions.schedulePopup(match)">
      <span class="top">{{ match.date }}</span>
      <span class="team">
        <app-picture [path]="match.t1_logo_file_path" alt="" />
        <span class="name">{{ match.teamOneName }}</span>
      </span>
      <span class="team">
        <app-picture [path]="match.t2_logo_file_path" alt="" />
        <span class="name">{{ match.teamTwoName }}</span>
      </span>
      <span class="kind">
        {{ footer() }}
        @if (hasGround()) {
          <span class="ground"><ion-icon [icon]="icons.location" aria-hidden="true" />{{ match.location }}</span>
        }
      </span>
      <ng-content />
    </button>
    <span class="tools">
      @if (options(); as open) {
        <button type="button" class="tool" [attr.aria-label]="'Options for ' + teams()" (click)="fixtureOptions(open)">
          <ion-icon [icon]="icons.ellipsisVertical" aria-hidden="true" />
        </button>
      }
      @if (marks) {
        <button
          type="button"
          class="tool"
          [attr.aria-label]="'Notifications for ' + teams()"
          [attr.aria-pressed]="isMarked()"
          (click)="addNotification()"
        >
          <ion-icon [icon]="isMarked() ? icons.notifications : icons.notificationsOutline" aria-hidden="true" />
        </button>
      }
    </span>
  `,
  styleUrls: ['./match-card.css', './fixture-row.css'],
})
export class FixtureRow {
  protected readonly icons = { ellipsisVertical, location, notifications, notificationsOutline };
  readonly fixture = input.required<FixtureRecord>();
  /** Opens the actions; delivers true when the list has to load again. */
  readonly options = input.required<((fixture: FixtureRecord) => Promise<boolean>) | undefined>();
  readonly changed = output();

  protected readonly actions = inject(FixtureActions);
  /**
   * Undefined where there are no bells: the template then leaves the button out, and `isMarked`
   * stays false.
   */
  protected readonly marks = marksIfAny();
  private readonly push = inject(PushChoice);
  protected readonly isMarked = computed(() => !!this.marks?.isMarked(this.fixture()));

  protected readonly teams = computed(() => bothTeams(this.fixture()));
  /**
   * An empty part is dropped together with its comma, so without a time only the match type
   * remains.
   */
  protected readonly footer = computed(() => {
    const { matchType, time } = this.fixture();
    return [getMatchType(matchType), time].filter(Boolean).join(', ');
  });
  /** "0" means that no ground is set. */
  protected readonly hasGround = computed(() => !['', '0', undefined].includes(this.fixture().location));

  /**
   * The parameter's type follows the input, less the undefined that the template has already ruled
   * out. When `open` delivers false, as after a mere look at the details, the list isn't loaded
   * again.
   */
  protected async fixtureOptions(open: NonNullable<ReturnType<typeof this.options>>) {
    if (await open(this.fixture())) this.changed.emit();
  }

  protected async addNotification() {
    const { fixtureId, clubId } = this.fixture();
    if (!(await this.push.addNotification({ fixtureId, matchId: 0, clubId }))) return;
    // The bells need their own run, since a parent such as MySchedule answers `changed` by loading
    // its fixtures alone. It isn't awaited, so `changed` goes out at once.
    void this.marks?.run();
    this.changed.emit();
  }
}
