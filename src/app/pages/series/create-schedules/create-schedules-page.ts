/*
 * Edits one fixture and answers with a record to save. The chosen series drives the team list, and
 * the team list in turn fills the plan that the form edits, so a change of series runs through all
 * three. Lists load on their own, and the fixture's own teams and ground are put in so that they
 * show at once. Saving reads the plan, turns date and time into the service's format and closes
 * the page with the result.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { TimeField } from '../../../components/form/time-field';
import { PageHeader } from '../../../components/page-header';
import { MATCH_TYPES } from '../../../cricket/series';
import type { Choice } from '../../../navigation/messages';
import { answers } from '../../../navigation/pages';
import { latestDay, pickerTime, serviceDate, serviceTime } from '../../../records/dates';
import type { FixtureRecord, FixtureSaveRecord } from '../../../records/matches';
import type { SeriesRecord } from '../../../records/series';
import type { TeamRecord } from '../../../records/teams';
import { ClubSeries } from '../../../services/club-series';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { SeriesChoice } from '../series-choice';

/**
 * Null means that nothing is chosen, while 0 is a real choice: TBD for a team, No Ground for the
 * ground. Date and time are the texts of the pickers, empty when unset.
 */
interface Plan {
  teamOne: number | null;
  teamTwo: number | null;
  matchType: string;
  groundId: number | null;
  date: string;
  time: string;
}

/** Lets an admin add or change a fixture. */
@Component({
  selector: 'app-create-schedules-page',
  imports: [ChoiceField, FormField, IonContent, PageHeader, SaveBar, SeriesChoice, TextField, TimeField],
  template: `
    <ion-header class="with-arrow" [heading]="data().fixtureId ? 'Update Fixture' : 'Create Fixture'" />
    <ion-content>
      <div class="card fields">
        <app-series-choice [(league)]="league" />
        <app-choice label="Team1 :" [options]="teams()" [formField]="form.teamOne" />
        <app-choice label="Team2 :" [options]="teams()" [formField]="form.teamTwo" />
        <app-choice label="Match Type :" [options]="matchTypes" [formField]="form.matchType" />
        <app-choice label="Ground :" placeholder="No Ground" [options]="grounds()" [formField]="form.groundId" />
        <app-field class="half" label="Match Date:" type="date" clearable [latest]="latest" [formField]="form.date" />
        <app-time class="half" label="Time:" [near]="usualTime() ?? ''" [formField]="form.time" />
      </div>
    </ion-content>
    <app-save-bar [form]="areTeamsKnown() ? undefined : form" [save]="addFixture" [unsaved]="form().dirty()" />
  `,
})
export class CreateSchedulesPage {
  /** Empty for a new fixture. */
  readonly data = input.required<Partial<FixtureRecord>>();
  /** The keys for the time open here: "18:30". */
  readonly usualTime = input<string>();
  readonly close = answers<FixtureSaveRecord>();

  private readonly match = inject(MatchProvider);
  private readonly series = inject(ClubSeries);

  protected readonly latest = latestDay();
  protected readonly matchTypes = MATCH_TYPES;

  /** The series of the fixture; for a new fixture the selected series. */
  protected readonly league = linkedSignal<SeriesRecord[], number | undefined>({
    source: this.series.all,
    // A value found earlier wins, so a reloaded series list doesn't undo the user's choice. As
    // long as there is none, each new list is tried again: first for the fixture's own series,
    // then for the selected one.
    computation: (_, before) => before?.value ?? this.series.of(this.data()) ?? this.series.selected(),
  });

  /**
   * Reads league inside the callback, so choosing another series loads its teams. Without a series
   * there is nothing to ask for.
   */
  private readonly teamList = new Load(() => {
    const league = this.league();
    return league === undefined ? undefined : this.match.getTeams(league);
  }).follow();
  /** Until then the user hasn't seen a choice, so the form asks for the teams. A series may have none yet. */
  protected readonly areTeamsKnown = computed(() => !!this.teamList.value() || this.teamList.isEmpty());
  /**
   * For a fixture of 80 against 99 "Terns" in a series that lists only 80, team 99 is put in front
   * and 80 isn't doubled. TBD comes last.
   */
  protected readonly teams = computed(() => {
    const { teamOne, teamOneName, teamTwo, teamTwoName } = this.data();
    const teams = (this.teamList.value() ?? []).map(({ teamId, teamName }) => ({ value: teamId, label: teamName }));
    return [...withOwn(withOwn(teams, teamOne, teamOneName), teamTwo, teamTwoName), { value: 0, label: 'TBD' }];
  });

  private readonly groundList = new Load(() => this.match.getGroundsInfo()).follow();
  /**
   * A fixture with ground 0 adds no entry of its own, because withOwn skips 0 and No Ground is
   * already there.
   */
  protected readonly grounds = computed(() => {
    const { groundId, location } = this.data();
    const grounds = (this.groundList.value() ?? []).map(({ groundId, name }) => ({ value: groundId, label: name }));
    return [{ value: 0, label: 'No Ground' }, ...withOwn(grounds, groundId, location)];
  });

  /** A new fixture has the first two teams of its series at first. */
  private readonly plan = linkedSignal<TeamRecord[], Plan>({
    source: () => this.teamList.value() ?? [],
    // Runs again when the team list changes and starts from the previous plan, so date, time,
    // ground and match type survive a change of series. A saved fixture keeps its teams too. A new
    // one takes the first two: 70 and 71 of three teams, but null for both when the series has
    // just one.
    computation: ([one, two], before) => {
      const plan = before?.value ?? planOf(this.data());
      if (this.data().fixtureId) return plan;
      return { ...plan, teamOne: two ? one!.teamId : null, teamTwo: two?.teamId ?? null };
    },
  });
  /**
   * Required refuses null and empty text but accepts 0, so TBD counts as a chosen team.
   */
  protected readonly form = form(this.plan, (plan) => {
    required(plan.teamOne);
    required(plan.teamTwo);
    required(plan.matchType);
  });

  /** Sends what is filled in; the service tells what is missing. */
  protected readonly addFixture = () => {
    const { teamOne, teamTwo, matchType, groundId, date, time } = this.plan();
    const { form } = this;
    // Undefined stands for a field left alone, null for a date or time that the user emptied. A
    // time entered and then cleared goes out as null; one never touched is undefined.
    return this.close({
      fixtureId: this.data().fixtureId ?? 0,
      leagueId: this.league(),
      teamOne: teamOne ?? undefined,
      teamTwo: teamTwo ?? undefined,
      matchType,
      date: serviceDate(date) || (form.date().dirty() ? null : undefined),
      time: serviceTime(time) || (form.time().dirty() ? null : undefined),
      groundId: groundId ?? undefined,
    });
  };
}

/**
 * Only null and undefined are replaced, so a stored 0 for a team or ground stays a choice.
 */
function planOf(fixture: Partial<FixtureRecord>): Plan {
  return {
    teamOne: fixture.teamOne ?? null,
    teamTwo: fixture.teamTwo ?? null,
    matchType: fixture.matchType ?? 'l',
    groundId: fixture.groundId ?? null,
    date: fixture.fixedFormatDate ?? '',
    time: pickerTime(fixture.time),
  };
}

/** The fixture's own value is in the list from the beginning, also while the list loads. */
function withOwn(list: Choice<number>[], value: number | undefined, label = ''): Choice<number>[] {
  // Zero counts as no value here, since both callers add their own entry for it.
  return !value || list.some((one) => one.value === value) ? list : [{ value, label }, ...list];
}
