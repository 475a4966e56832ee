import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Picture } from '../../../../components/picture';
import type { LoadView } from '../../../../components/load';
import { StatusCard } from '../../../../components/status-card';
import { Pages } from '../../../../shell/pages';
import { SETTINGS } from '../../../../shell/settings';
import { CardHead } from './card-head';

export interface Performer {
  playerID: number;
  firstName: string;
  lastName: string;
  profilepic_file_path: string;
  matches: number;
}

/** The best of a series, with their figures. */
@Component({
  selector: 'app-performers-card',
  imports: [CardHead, Picture, StatusCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'card' },
  template: `
    <app-card-head [heading]="heading()" (more)="more.emit()" />
    @if (players().value(); as best) {
      <table>
        <thead>
          <tr>
            <td></td>
            <th scope="col">Player</th>
            @for (column of columns(); track column) {
              <th scope="col" class="figures">{{ column }}</th>
            }
          </tr>
        </thead>
        <tbody>
          @for (player of best; track player.playerID) {
            <tr>
              <td class="portrait"><app-picture [src]="resources + player.profilepic_file_path" alt="" /></td>
              <th scope="row">
                <button type="button" (click)="PlayerDetails(player.playerID)">
                  {{ player.firstName }} {{ player.lastName }}
                </button>
              </th>
              @for (figure of figures()(player); track $index) {
                <td class="figures">{{ figure }}</td>
              }
            </tr>
          }
        </tbody>
      </table>
    } @else {
      <app-status-card [load]="players()" />
    }
  `,
  styleUrl: './performers-card.css',
})
export class PerformersCard<Player extends Performer> {
  readonly heading = input.required<string>();
  readonly players = input.required<LoadView<Player[]>>();
  /** Of the three figures: matches, what the player is listed for, and its rate. */
  readonly columns = input.required<[string, string, string]>();
  readonly figures = input.required<(player: Player) => [number, number, string]>();
  readonly more = output();

  private readonly pages = inject(Pages);
  protected readonly resources = SETTINGS.resourceUrl;

  protected PlayerDetails(playerId: number): void {
    void this.pages.push('PlayerDetailsPage', { playerId });
  }
}
