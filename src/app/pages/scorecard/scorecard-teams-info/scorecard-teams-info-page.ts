/*
 * Shows the players of one side as a grid of pictures with names, where each opens the details of
 * that player. The side comes in whole through the input, so nothing is loaded here. The names are
 * computed from the entire side, because whether a first name is enough depends on the other
 * players.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';
import { Picture } from '../../../components/picture';
import { Pages } from '../../../navigation/pages';
import { isShared, nameOf } from '../../../records/players';
import type { ScorecardBattingRecord } from '../../../records/scorecard';

/** The players of one side in a match: their first names, and the whole names of those who share one. */
@Component({
  selector: 'app-scorecard-teams-info-page',
  imports: [IonContent, PageHeader, Picture],
  template: `
    <ion-header [heading]="teamInfo().teamName" />
    <ion-content>
      <ul>
        @for (player of players(); track $index) {
          <li>
            <button type="button" class="card" (click)="pages.push('PlayerDetailsPage', { playerId: player.playerID })">
              <app-picture [path]="player.profilepic_file_path" alt="" />
              <span>{{ player.name }}</span>
            </button>
          </li>
        }
      </ul>
    </ion-content>
  `,
  styles: `
    ul {
      display: grid;
      /* Three in a row, or fewer with large letters. */
      grid-template-columns: repeat(auto-fill, minmax(max(5rem, (100% - 20px) / 3), 1fr));
      gap: 10px;
      padding: var(--gap);
      list-style: none;
    }
    .card {
      width: 100%;
      margin: 0;
      text-align: center;
      background: var(--surface);
    }
    app-picture {
      aspect-ratio: 1;
    }
    span {
      display: block;
      padding: 8px 4px;
      font-weight: 600;
      overflow-wrap: anywhere;
    }
  `,
})
export class ScorecardTeamsInfoPage {
  /**
   * `ScorecardMatchInfoPage` passes one of its squads here. The list of players may be empty, and
   * then the grid is empty as well.
   */
  readonly teamInfo = input.required<{ teamName: string; teamDetails: readonly ScorecardBattingRecord[] }>();

  protected readonly pages = inject(Pages);

  protected readonly players = computed(() => {
    const { teamDetails } = this.teamInfo();
    // This holds the first names of all players, duplicates and the player's own included. With
    // Sam, Sam and Ali, both Sams get their whole names and Ali stays "Ali".
    const firstNames = teamDetails.map(({ firstName }) => firstName);
    return teamDetails.map((player) => {
      const { firstName } = player;
      // The spread makes a new object, so the records of the caller stay without the added `name`.
      return { ...player, name: isShared(firstName, firstNames) ? nameOf(player) : firstName };
    });
  });
}
