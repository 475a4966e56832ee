/*
 * Shows one program in two swiped tabs: its description, and the players of the batch chosen
 * there. Both tabs draw on the same `batches` object, which is built from the program's id and
 * holds the program, the batch options, the selection and the players. The choice field writes the
 * selection back into it, and a tap on a player opens that player's performance page with the
 * player's id.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ChoiceField } from '../../../components/form/choice-field';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { Slide, SwipedTabs } from '../../../components/tabs/swiped-tabs';
import { Pages } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import { namesOf } from '../../../records/players';
import { academyFile } from '../../../services/site-files';
import { ContactAdmin } from '../contact-admin';
import { programBatches } from '../program-batches';
import { ProgramInfo } from '../program-info';

/** A program for its coach, with the players of each batch. */
@Component({
  selector: 'app-academy-coach-program-info-page',
  imports: [ChoiceField, ContactAdmin, PageHeader, ProgramInfo, Row, Slide, StatusCard, SwipedTabs],
  template: `
    <ion-header heading="Performance" />
    <app-swiped-tabs>
      <ng-template appSlide="INFO">
        <app-status-card [load]="batches.program" />
        @if (batches.program.value(); as program) {
          <app-program-info asWritten [program]="program" />
        }
        <app-contact-admin />
      </ng-template>
      <ng-template appSlide="PLAYERS">
        <div class="fields">
          <app-choice label="Select Batch" [options]="batches.options()" [(value)]="batches.selected" />
        </div>
        @if (batches.players.value(); as players) {
          <section class="card">
            @for (player of players.list; track player.playerID) {
              <button
                type="button"
                app-row
                [picture]="academyFile(player.profilepic_file_path)"
                [label]="names()[player.playerID]!"
                (click)="pages.push('AcademyPlayerPerformancePage', { playerId: player.playerID })"
              ></button>
            }
          </section>
        } @else {
          <app-status-card [load]="batches.status()" />
        }
      </ng-template>
    </app-swiped-tabs>
  `,
})
export class AcademyCoachProgramInfoPage {
  /**
   * Stands above `batches`, whose initializer takes this signal. The signal itself is handed over,
   * not its value, because a required input can't be read yet while the page is being constructed.
   */
  readonly programId = input.required<Id>();

  protected readonly pages = inject(Pages);

  protected readonly academyFile = academyFile;
  protected readonly batches = programBatches(
    this.programId,
    () => undefined,
    'we are unable to load the Program Info, please try again',
  );
  /**
   * Names by player id, worked out again when the players change. Without players the list is
   * empty; the template looks names up only for players of this same list, which is why it can use
   * `!`.
   */
  protected readonly names = computed(() => namesOf(this.batches.players.value()?.list ?? []));
}
