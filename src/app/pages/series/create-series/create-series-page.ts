/*
 * Fills one form from either the defaults of a new series or the record of an existing one, and
 * answers with the record to save. The status input decides which of the two applies; for a new
 * series the data input isn't read. Dates are held in the picker's format while editing and
 * converted on saving. The save bar stays disabled while the name is empty, and the form's rules
 * cover the rest.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { numberChoices, numbers } from '../../../components/form/number-choices';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { SERIES_TYPES } from '../../../cricket/series';
import type { Choice } from '../../../navigation/messages';
import { answers } from '../../../navigation/pages';
import { latestDay, serviceDate, today } from '../../../records/dates';
import type { Id } from '../../../records/ids';
import type { SeriesRecord, SeriesSaveRecord } from '../../../records/series';
import { GlobalProvider } from '../../../state/global-provider';

/** Counts are texts here: the service accepts them, and unchanged ones are sent like this. */
const NEW_SERIES = {
  name: '',
  groups: '1',
  maxOvers: '20',
  maximumPlayers: '11',
  teamLimit: '0',
  ballType: 'Hard Tennis Ball',
  seriesType: 'Twenty20',
  winPoints: '2',
  bonusPoints: '0',
} as const;

/** Lets an admin add a series, or change its settings. */
@Component({
  selector: 'app-create-series-page',
  imports: [ChoiceField, FormField, IonContent, PageHeader, SaveBar, TextField],
  template: `
    <ion-header class="with-arrow" [heading]="status() === 'new' ? 'Create Series' : 'Update Series'" />
    <ion-content>
      <div class="card fields">
        <app-field label="Series Name:" [formField]="form.name" />
        <app-field class="half" label="Start Date:" type="date" [latest]="latest" [formField]="form.startDate" />
        <app-field class="half" label="Groups:" type="number" [formField]="form.groups" />
        <app-choice label="Maximum Overs:" [options]="overs" [formField]="form.maxOvers" />
        <app-choice
          label="Maximum Players per Team in a match:"
          [options]="players"
          [formField]="form.maximumPlayers"
        />
        <app-choice label="Maximum Player Limit for Team Roster:" [options]="rosters" [formField]="form.teamLimit" />
        <app-choice label="Ball Type:" [options]="ballTypes" [formField]="form.ballType" />
        <app-choice label="Series Type:" [options]="seriesTypes" [formField]="form.seriesType" />
        <app-field class="half" label="Win Points:" type="number" [formField]="form.winPoints" />
        <app-field class="half" label="Bonus Points:" type="number" [formField]="form.bonusPoints" />
      </div>
    </ion-content>
    <app-save-bar [form]="form" [disabled]="!form.name().value()" [save]="addSeries" />
  `,
})
export class CreateSeriesPage {
  readonly data = input.required<Partial<SeriesRecord>>();
  readonly status = input.required<'new' | 'edit'>();
  readonly close = answers<SeriesSaveRecord>();

  private readonly clubId = inject(GlobalProvider).curClubId;

  protected readonly latest = latestDay();
  /**
   * These choices don't limit what a series already has: a stored 120 overs is sent back as 120 if
   * the field is left alone.
   */
  protected readonly overs: Choice<Id>[] = numberChoices(numbers(1, 100));
  protected readonly players: Choice<Id>[] = numberChoices(numbers(6, 11));
  protected readonly rosters: Choice<Id>[] = [{ value: 0, label: 'No Limit' }, ...numberChoices(numbers(1, 50))];
  protected readonly ballTypes = ['Hard Tennis Ball', 'Leather Ball', 'Taped Ball', 'Soft Ball', 'Others'].map(
    (value) => ({ value, label: value }),
  );
  protected readonly seriesTypes = SERIES_TYPES;

  /**
   * Later spreads win: the defaults first, then the fields of the record, then the start date. The
   * record's own startDate may be a display text such as "1 May 2019", so it is replaced by the
   * fixed format, "2019-05-01". Where that is missing the date becomes empty, and the user has to
   * enter one before saving.
   */
  private readonly series = linkedSignal(() => {
    const isNew = this.status() === 'new';
    const { fixedFormatstartDate = '', ...known } = isNew ? {} : this.data();
    return { ...NEW_SERIES, ...known, startDate: isNew ? today() : fixedFormatstartDate };
  });
  /**
   * Zero passes as an answer, an emptied field doesn't: win points of 0 can be saved, blank ones
   * can't. The fields filled from choice lists have no rule here.
   */
  protected readonly form = form(this.series, (series) => {
    required(series.name);
    required(series.startDate);
    required(series.groups);
    required(series.winPoints);
    required(series.bonusPoints);
  });

  /**
   * Names each field instead of spreading the record, because an edited series may carry more
   * fields than the service is to get. A new series has no leagueId and goes out with 0. The club
   * id is asserted, so a club must be current when this page saves.
   */
  protected readonly addSeries = () => {
    const { leagueId = 0, name, startDate, ballType, seriesType, ...counts } = this.series();
    const { groups, maxOvers, maximumPlayers, teamLimit, winPoints, bonusPoints } = counts;
    return this.close({
      clubId: this.clubId()!,
      leagueId,
      name,
      startDate: serviceDate(startDate),
      groups,
      maxOvers,
      maximumPlayers,
      teamLimit,
      ballType,
      seriesType,
      winPoints,
      bonusPoints,
    });
  };
}
