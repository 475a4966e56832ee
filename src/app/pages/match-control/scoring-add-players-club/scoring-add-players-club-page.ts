import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { person } from 'ionicons/icons';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { MatchProvider } from '../../../services/match-provider';
import type { ClubPlayerRecord } from '../../../services/records/players';
import type { Id } from '../../../services/records/replies';
import { answers } from '../../../shell/pages';
import { GlobalProvider } from '../../../state/global-provider';
import { type ClubPlayer, ClubSide } from './club-side';

/** A match's two sides, to be joined by players of the club. */
export interface ClubSidesData {
  team1Name: string;
  team1Id: Id;
  team2Name: string;
  team2Id: Id;
}

export interface ClubPlayersResult {
  team1Players: ClubPlayer[];
  team2Players: ClubPlayer[];
}

/** Finds players of the club by their names and adds them to either side. */
@Component({
  selector: 'app-scoring-add-players-club-page',
  imports: [IonContent, PageHeader, Row, SaveBar, TextField],
  template: `
    <ion-header class="with-arrow" heading="Add Players From Club" />
    <ion-content>
      @for (side of sides(); track $index) {
        <section class="card">
          <h2 class="card-head">{{ side.name }}</h2>
          <ul>
            @for (player of side.chosen(); track player.playerName) {
              <li app-row [name]="player.playerName">
                <button type="button" [attr.aria-label]="'X ' + player.playerName" (click)="side.remove(player)">
                  X
                </button>
              </li>
            }
          </ul>
          <app-field label="Player Name" [value]="side.text()" (valueChange)="side.search($event)" />
          @for (player of side.found(); track player.playerID) {
            <button
              type="button"
              app-row
              [icon]="icons.person"
              [name]="player.firstName + ' ' + player.lastName"
              (click)="choose(side, player)"
            ></button>
          }
        </section>
      }
    </ion-content>
    <app-save-bar [save]="addClubPlayers" />
  `,
  styleUrl: '../sides.css',
})
export class ScoringAddPlayersClubPage {
  protected readonly icons = { person };
  readonly teamsData = input.required<ClubSidesData>();
  readonly close = answers<ClubPlayersResult>();

  private readonly match = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);
  protected readonly sides = linkedSignal(() => {
    const { team1Name, team1Id, team2Name, team2Id } = this.teamsData();
    const side = (name: string, id: Id) => new ClubSide(name, (text) => this.match.getClubPlayers(id, text));
    return [side(team1Name, team1Id), side(team2Name, team2Id)] as const;
  });

  protected choose(side: ClubSide, { playerID, firstName, lastName }: ClubPlayerRecord) {
    const player = { playerId: playerID, playerName: `${firstName} ${lastName}` };
    if (!side.add(player)) this.global.showToast(`${player.playerName} alredy exists`);
    for (const other of this.sides()) other.clear();
  }

  protected readonly addClubPlayers = () => {
    const [one, two] = this.sides();
    this.close({ team1Players: one.chosen(), team2Players: two.chosen() });
  };
}
