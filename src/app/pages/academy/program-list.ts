/*
 * Draws a scrollable list of program cards from a load that its parent owns. The refresher, the
 * stale note and the status card all get that same load, so they speak of the same request as the
 * cards. A tap on a card only reports the program; where it leads is up to the parent.
 */
import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PullDown } from '../../components/loading/pull-down';
import { StaleNote } from '../../components/loading/stale-note';
import { StatusCard } from '../../components/loading/status-card';
import { StoryCard } from '../../components/story/story-card';
import { TitleCase } from '../../components/text/title-case';
import type { AcademyProgram } from '../../records/academy';
import { academyFile } from '../../services/site-files';
import type { Load } from '../../state/load';
import { ProgramFee } from './program-fee';

/** A list of programs with their prices. */
@Component({
  selector: 'app-program-list',
  imports: [IonContent, ProgramFee, PullDown, StaleNote, StatusCard, StoryCard, TitleCase],
  template: `
    <ion-content>
      <ion-refresher [load]="load()" />
      <app-stale-note slot="fixed" [load]="load()" />
      <app-status-card [load]="load()" />
      @for (program of load().value(); track program.id) {
        <app-story-card
          [image]="academyFile(program.coverPhotoPath)"
          [heading]="program.name | titleCase"
          (open)="open.emit(program)"
        >
          <p class="small quiet">{{ program.startDate }} - {{ program.endDate }}</p>
          @if (program.categoryName) {
            <p class="small"><span class="quiet">Category:</span> {{ program.categoryName | titleCase }}</p>
          }
          @if (program.coachName) {
            <p class="small"><span class="quiet">Coach:</span> {{ program.coachName | titleCase }}</p>
          }
          <app-program-fee [program]="program" />
        </app-story-card>
      }
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ProgramList {
  /**
   * Its value may be unset before the first answer; the loop then draws no cards. Cards are
   * tracked by program id, so ids should be unique within the list.
   */
  readonly load = input.required<Load<unknown, AcademyProgram[]>>();
  /**
   * Carries the whole record, so the parent needn't look it up by id.
   */
  readonly open = output<AcademyProgram>();
  protected readonly academyFile = academyFile;
}
