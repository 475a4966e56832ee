/*
 * Edits three values, team, over and ball, and answers with them on saving. The fields start from
 * scoringData when the caller passes a record, and otherwise from team one with an empty over and
 * ball. isChanged compares the fields with their starting values and tells the save bar whether
 * something is unsaved.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';
import type { MilestoneRecord } from '../../../records/media';
import type { MatchInfo } from '../../../records/scorecard';

export type MatchTeams = Pick<MatchInfo, 'teamOne' | 'teamOneName' | 'teamTwo' | 'teamTwoName'>;

export interface MediaDetailsResult {
  teamId: number;
  /** Null when the field was left empty. */
  overNumber: number | null;
  ballNumber: number | null;
}

/** Asks for the team, the over and the ball of a new picture or video. */
@Component({
  selector: 'app-add-video-page',
  imports: [ChoiceField, IonContent, PageHeader, SaveBar, TextField],
  template: `
    <ion-header [heading]="pageTitle()" [hasDot]="false" />
    <ion-content>
      <section class="card fields">
        <app-choice label="Team Name" [options]="sides()" [(value)]="team" />
        <app-field class="half" label="Over Number:" type="number" [(value)]="overNumber" />
        <app-field class="half" label="Ball Number:" type="number" [(value)]="ballNumber" />
      </section>
    </ion-content>
    <app-save-bar text="Next" [save]="saveData" [unsaved]="isChanged()" />
  `,
})
export class AddVideoPage {
  readonly pageTitle = input.required<string>();
  readonly teams = input.required<MatchTeams>();
  readonly scoringData = input<MilestoneRecord | undefined>();
  readonly close = answers<MediaDetailsResult>();

  protected readonly sides = computed(() => {
    const { teamOne, teamOneName, teamTwo, teamTwoName } = this.teams();
    return [
      { value: teamOne, label: teamOneName },
      { value: teamTwo, label: teamTwoName },
    ];
  });
  /**
   * These three are linked and not plain signals: the fields can write to them, and a new
   * scoringData sets them back to its values. With ?? an over or ball of 0 is kept and only a
   * missing one becomes null.
   */
  protected readonly team = linkedSignal(() => this.scoringData()?.teamId ?? this.teams().teamOne);
  protected readonly overNumber = linkedSignal(() => this.scoringData()?.over ?? null);
  protected readonly ballNumber = linkedSignal(() => this.scoringData()?.ball ?? null);

  protected readonly isChanged = computed(() => {
    // The defaults here must match those of the three signals above, or an untouched form would
    // count as changed. For a record with over 3 and ball 2, setting the ball to 4 gives true and
    // setting it back to 2 gives false.
    const { teamId = this.teams().teamOne, over = null, ball = null } = this.scoringData() ?? {};
    return this.team() !== teamId || this.overNumber() !== over || this.ballNumber() !== ball;
  });

  protected readonly saveData = () => {
    this.close({ teamId: this.team(), overNumber: this.overNumber(), ballNumber: this.ballNumber() });
  };
}
