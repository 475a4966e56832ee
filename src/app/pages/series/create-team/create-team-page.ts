/*
 * Asks for a series and a team name and answers with both, for a new team or a renamed one. The
 * form covers just the name, while the series is bound to its own signal beside it. The id in the
 * data decides between adding and renaming.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';
import type { TeamFormResult, TeamRecord } from '../../../records/teams';
import { ClubSeries } from '../../../services/club-series';
import { SeriesChoice } from '../series-choice';

/** Lets an admin add a team to a series, or rename one. */
@Component({
  selector: 'app-create-team-page',
  imports: [FormField, IonContent, PageHeader, SaveBar, SeriesChoice, TextField],
  template: `
    <ion-header class="with-arrow" [heading]="data().teamId ? 'Update Team' : 'Create Team'" />
    <ion-content>
      <div class="card fields">
        <app-series-choice [(league)]="selectedLeague" />
        <app-field label="Team Name" [formField]="form.teamName" />
      </div>
    </ion-content>
    <app-save-bar [form]="form" [save]="addTeam" />
  `,
})
export class CreateTeamPage {
  /** Empty for a new team. */
  readonly data = input.required<Partial<TeamRecord>>();
  readonly close = answers<TeamFormResult>();

  /**
   * A writable copy: a choice made here doesn't change the club's selected series, but a new
   * selection there replaces it.
   */
  protected readonly selectedLeague = linkedSignal(inject(ClubSeries).selected);
  private readonly formData = linkedSignal(() => ({ teamName: this.data().teamName ?? '' }));
  protected readonly form = form(this.formData, (team) => required(team.teamName));

  /**
   * A new team goes out with id 0, and a missing series as an empty text.
   */
  protected readonly addTeam = () =>
    this.close({
      leagueId: this.selectedLeague() ?? '',
      teamID: this.data().teamId ?? 0,
      teamName: this.formData().teamName,
    });
}
