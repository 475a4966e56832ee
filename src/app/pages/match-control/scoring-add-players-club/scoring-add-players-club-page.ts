/*
 * Gathers club players for two teams and hands both lists back on saving. The input is turned into
 * two side objects, each with its own list; a pick from a side's search goes through choose into
 * that list, and addClubPlayers reads both. Until then the choices stay in the page, and the save
 * bar is told of unsaved changes as soon as either list has somebody in it.
 */
import { Component, inject, input, linkedSignal, signal, viewChildren } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { ClubSearch } from '../../../components/series/club-search';
import { Messages } from '../../../navigation/messages';
import { answers } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import { type ClubPlayerRecord, type ListedPlayer, nameOf } from '../../../records/players';

/** The two sides of a match, to which players of the club can be added. */
export interface ClubSidesData {
  team1Name: string;
  team1Id: Id;
  team2Name: string;
  team2Id: Id;
}

export interface ClubPlayersResult {
  team1Players: ListedPlayer[];
  team2Players: ListedPlayer[];
}

/**
 * The list is a signal inside a plain object, so adding a player updates it without replacing the
 * side or the pair that holds it.
 */
const sideOf = (name: string, teamId: Id) => ({ name, teamId, chosen: signal<ListedPlayer[]>([]) });
type ChosenSide = ReturnType<typeof sideOf>;

/** Finds players of the club by name and adds them to one of the sides. */
@Component({
  selector: 'app-scoring-add-players-club-page',
  imports: [ClubSearch, IonContent, PageHeader, Row, SaveBar],
  template: `
    <ion-header class="with-arrow" heading="Add Players From Club" />
    <ion-content>
      @for (side of sides(); track $index) {
        <section class="card">
          <h2 class="card-head">{{ side.name }}</h2>
          @for (player of side.chosen(); track player.playerId) {
            <div app-row [label]="player.playerName">
              <button type="button" [attr.aria-label]="'X ' + player.playerName" (click)="remove(side, player)">
                X
              </button>
            </div>
          }
          <app-club-search [teamId]="side.teamId" (picked)="choose(side, $event)" />
        </section>
      }
    </ion-content>
    <app-save-bar [save]="addClubPlayers" [unsaved]="sides()[0].chosen().length + sides()[1].chosen().length > 0" />
  `,
})
export class ScoringAddPlayersClubPage {
  readonly teamsData = input.required<ClubSidesData>();
  readonly close = answers<ClubPlayersResult>();

  private readonly messages = inject(Messages);
  private readonly searches = viewChildren(ClubSearch);
  /**
   * New input data builds new sides with empty lists, so players chosen before it are dropped.
   */
  protected readonly sides = linkedSignal(() => {
    const { team1Name, team1Id, team2Name, team2Id } = this.teamsData();
    return [sideOf(team1Name, team1Id), sideOf(team2Name, team2Id)] as const;
  });

  protected choose({ chosen }: ChosenSide, clubPlayer: ClubPlayerRecord) {
    const player = { playerId: clubPlayer.playerID, playerName: nameOf(clubPlayer) };
    // Compares ids and not names, so two players of this side who share a name can both be added.
    if (chosen().some(({ playerId }) => playerId === player.playerId)) {
      this.messages.showToast(`${player.playerName} alredy exists`);
    } else chosen.update((players) => [...players, player]);
    // Clears the searches of both sides, not just the one picked from, and does so after a
    // duplicate too.
    for (const search of this.searches()) search.clear();
  }

  protected remove({ chosen }: ChosenSide, player: ListedPlayer) {
    // Compares references, which works because the template passes the very object that is in the
    // list.
    chosen.update((players) => players.filter((other) => other !== player));
  }

  protected readonly addClubPlayers = () => {
    const [one, two] = this.sides();
    this.close({ team1Players: one.chosen(), team2Players: two.chosen() });
  };
}
