/*
 * Lets the scorer sort the players who aren't playing into the two teams, and closes with those
 * chosen for each. The page builds one PracticeSides object from its input, the pool edits it, and
 * Save reads the result from it.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';
import type { PoolPlayerRecord } from '../../../records/scoring';
import { PracticePool } from '../practice-pool';
import { PracticeSides } from '../practice-sides';

/** Team one is the side that bats first, also when it was team two in the set-up. */
export interface PracticeTeamsData {
  /**
   * Becomes the name of side 1, whose players are returned under the team1 keys.
   */
  team1Name: string;
  team2Name: string;
  nonPlayingPlayers: readonly PoolPlayerRecord[];
}

/**
 * Listed players are told by id alone. Those who were typed in have only a temporary id, so they
 * are returned apart, with their names.
 */
export interface PracticeAddPlayersResult {
  team1Players: number[];
  team1NewPlayers: PoolPlayerRecord[];
  team2Players: number[];
  team2NewPlayers: PoolPlayerRecord[];
}

/** Adds players to a practice match that has begun. */
@Component({
  selector: 'app-scoring-add-players-practice-page',
  imports: [IonContent, PageHeader, PracticePool, SaveBar],
  template: `
    <ion-header class="low with-arrow" heading="Scoring Add Players" />
    <ion-content>
      <app-practice-pool [sides]="sides()" />
    </ion-content>
    <app-save-bar [save]="addPlayers" [unsaved]="sides().isFilled()" />
  `,
})
export class ScoringAddPlayersPracticePage {
  readonly teamsData = input.required<PracticeTeamsData>();
  readonly close = answers<PracticeAddPlayersResult>();

  /**
   * Being computed, it gives the pool and Save the same object. New input data builds a fresh one,
   * without the players chosen so far.
   */
  protected readonly sides = computed(() => {
    const { nonPlayingPlayers, team1Name, team2Name } = this.teamsData();
    return new PracticeSides(nonPlayingPlayers, [team1Name, team2Name]);
  });

  /**
   * An arrow function, because the save bar gets it as a value and would otherwise call it without
   * this page as its "this".
   */
  protected readonly addPlayers = (): void => {
    const [one, two] = [this.sides().side(1), this.sides().side(2)];
    this.close({
      team1Players: one.ids(),
      team1NewPlayers: one.newPlayers(),
      team2Players: two.ids(),
      team2NewPlayers: two.newPlayers(),
    });
  };
}
