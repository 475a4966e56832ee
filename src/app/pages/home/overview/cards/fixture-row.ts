/*
 * Draws one fixture as a wide button with up to two small ones beside it. The middle button is
 * there for everybody, the options button depends on userAdmin, and the bell is left out in a
 * custom app. The row keeps no state of its own: each click hands the same record to
 * FixtureActions, and the bell's icon and pressed state are read from that record's
 * isNotification.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ellipsisVertical, home, location, notifications, notificationsOutline } from 'ionicons/icons';
import { Picture } from '../../../../components/picture';
import { getMatchType } from '../../../../cricket/series';
import type { FixtureRecord } from '../../../../services/records/matches';
import { GlobalProvider } from '../../../../state/global-provider';
import { FixtureActions } from '../fixture-actions';

/** When, who and where; for admins the way to change it, in the general app the bell for its push messages. */
@Component({
  selector: 'app-fixture-row',
  imports: [IonIcon, Picture],
  template: `
    @let match = fixture();
    @if (global.userAdmin()) {
      <button
        type="button"
        class="tool"
        [attr.aria-label]="'Options for ' + teams()"
        (click)="actions.fixtureOptions(match)"
      >
        <ion-icon [icon]="icons.ellipsisVertical" aria-hidden="true" />
      </button>
    }
    <button type="button" class="match" (click)="actions.schedulePopup(match)">
      <span class="columns">
        <span class="when">
          <span class="type">{{ matchType() }}</span>
          <b>{{ match.date }}</b>
          <span>{{ match.time }}</span>
        </span>
        <span class="teams">
          <app-picture [path]="match.t1_logo_file_path" alt="" />
          <ion-icon [icon]="icons.home" role="img" aria-label="Home side:" />
          <b>{{ match.teamOneName }}</b>
          <app-picture [path]="match.t2_logo_file_path" alt="" />
          <b>{{ match.teamTwoName }}</b>
          @if (match.location) {
            <ion-icon [icon]="icons.location" aria-hidden="true" />
            <span class="ground">{{ match.location }}</span>
          }
        </span>
      </span>
    </button>
    @if (!global.isCustomApp) {
      <button
        type="button"
        class="tool"
        [attr.aria-label]="'Notifications for ' + teams()"
        [attr.aria-pressed]="!!match.isNotification"
        (click)="actions.addNotification(match)"
      >
        <ion-icon [icon]="match.isNotification ? icons.notifications : icons.notificationsOutline" aria-hidden="true" />
      </button>
    }
  `,
  styleUrl: './fixture-row.css',
})
export class FixtureRow {
  protected readonly icons = { ellipsisVertical, home, location, notifications, notificationsOutline };
  /**
   * Required inputs can't be read while the class is being constructed. The computed values below
   * are lazy, so they first read it when the template is drawn.
   */
  readonly fixture = input.required<FixtureRecord>();
  /**
   * The template calls userAdmin but reads isCustomApp as a plain property.
   */
  protected readonly global = inject(GlobalProvider);
  protected readonly actions = inject(FixtureActions);

  /**
   * Worked out again when the input receives another record; changing matchType inside the same
   * record would not be noticed.
   */
  protected readonly matchType = computed(() => getMatchType(this.fixture().matchType));
  /**
   * Completes the labels of the small buttons, which hold only icons. With India and Australia the
   * first one reads "Options for India against Australia", so a screen reader can tell the rows
   * apart.
   */
  protected readonly teams = computed(() => `${this.fixture().teamOneName} against ${this.fixture().teamTwoName}`);
}
