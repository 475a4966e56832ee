import { Component, input, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { PageHeader } from '../../../components/page-header';
import type { Milestone } from '../../../services/records/media';
import type { MatchInfo } from '../../../services/records/scorecard';
import { answers } from '../../../shell/pages';

export type MatchTeams = Pick<MatchInfo, 'teamOne' | 'teamOneName' | 'teamTwo' | 'teamTwoName'>;

export interface MediaDetailsResult {
  teamId: number;
  /** As they were left: null or a text when they are empty. */
  overNumber?: number | string | null;
  ballNumber?: number | string | null;
}

/** Which team, over and ball a new picture or video belongs to. */
@Component({
  selector: 'app-add-video-page',
  imports: [FormsModule, IonButton, IonContent, IonInput, IonSelect, IonSelectOption, PageHeader],
  template: `
    @let sides = teams();
    <ion-header [heading]="pageTitle()" [hasDot]="false" />
    <ion-content>
      <section class="card">
        <ion-select label="Team Name" labelPlacement="stacked" fill="outline" interface="popover" [(ngModel)]="team">
          <ion-select-option [value]="sides.teamOne">{{ sides.teamOneName }}</ion-select-option>
          <ion-select-option [value]="sides.teamTwo">{{ sides.teamTwoName }}</ion-select-option>
        </ion-select>
        <div>
          <ion-input
            label="Over Number:"
            labelPlacement="stacked"
            fill="outline"
            type="number"
            inputmode="numeric"
            min="0"
            [(ngModel)]="overNumber"
          />
          <ion-input
            label="Ball Number:"
            labelPlacement="stacked"
            fill="outline"
            type="number"
            inputmode="numeric"
            min="0"
            [(ngModel)]="ballNumber"
          />
        </div>
      </section>
      <div class="ion-padding-horizontal">
        <ion-button expand="block" shape="round" (click)="saveData()">Next</ion-button>
        <ion-button expand="block" shape="round" fill="outline" (click)="close()">Cancel</ion-button>
      </div>
    </ion-content>
  `,
  styles: `
    .card {
      padding: 16px;
    }
    div {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
    }
    ion-input {
      flex: 1 1 8rem;
    }
    .card div {
      margin-top: 16px;
    }
    ion-button {
      flex: 1;
    }
  `,
})
export class AddVideoPage {
  readonly pageTitle = input.required<string>();
  readonly teams = input.required<MatchTeams>();
  readonly scoringData = input<Milestone | undefined>();
  readonly close = answers<MediaDetailsResult>();

  protected readonly team = linkedSignal(() => this.scoringData()?.teamId ?? this.teams().teamOne);
  protected readonly overNumber = linkedSignal((): MediaDetailsResult['overNumber'] => this.scoringData()?.over);
  protected readonly ballNumber = linkedSignal((): MediaDetailsResult['ballNumber'] => this.scoringData()?.ball);

  saveData(): void {
    this.close({ teamId: this.team(), overNumber: this.overNumber(), ballNumber: this.ballNumber() });
  }
}
