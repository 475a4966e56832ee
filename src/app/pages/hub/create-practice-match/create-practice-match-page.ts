/*
 * Takes the user through a practice match in two steps on one page: first the players are put into
 * two sides, then captains and overs are chosen. One PracticeSides object holds the sides and
 * captains, and both cards, the draft and the final request read from it. It is built anew when
 * the club's players arrive, with the earlier entries carried over. What was entered there is
 * joined with the overs in one signal, which feeds both the unsaved mark and the draft. A match
 * that was created leads on to the live scoring page.
 */
import { Component, computed, inject, linkedSignal, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { Draft } from '../../../components/form/draft';
import { numberChoices, numbers } from '../../../components/form/number-choices';
import { SaveBar } from '../../../components/form/save-bar';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Pages, stepsBack } from '../../../navigation/pages';
import type { PoolPlayerRecord } from '../../../records/scoring';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { PracticePool } from '../practice-pool';
import { byFirstName, type PracticeEntries, PracticeSides, type SideNumber } from '../practice-sides';

/** Sets up a practice match with players of the club, and with players who are typed in. */
@Component({
  selector: 'app-create-practice-match-page',
  imports: [ChoiceField, IonContent, PageHeader, PracticePool, SaveBar, StatusCard],
  template: `
    <ion-header class="low" heading="Create Practice Match" />
    @if (showCard() === 1) {
      <ion-content>
        <!-- A club may have no players. -->
        @if (!players.isEmpty()) {
          <app-status-card [load]="players" />
        }
        @if (isAnswered()) {
          <app-practice-pool [sides]="sides()" />
        }
      </ion-content>
      <!-- Ten players are visible on a small phone. -->
      <app-save-bar
        class="low"
        text="Next"
        cancelText=""
        [save]="next"
        [disabled]="disableCreateMatch()"
        [unsaved]="!!entered()"
        [draft]="draft"
      />
    } @else {
      <ion-content>
        <section class="card fields">
          <app-choice label="Team1: Captain" [options]="captains(1)" [(value)]="sides().side(1).captain" />
          <app-choice label="Team2: Captain" [options]="captains(2)" [(value)]="sides().side(2).captain" />
          <app-choice label="How many overs per innings?" [options]="oversArray" [(value)]="gameOvers" />
        </section>
      </ion-content>
      <app-save-bar text="Create Match" cancelText="" [save]="createMatch" [unsaved]="!!entered()" [draft]="draft" />
    }
  `,
})
export class CreatePracticeMatchPage {
  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly pages = inject(Pages);
  private readonly global = inject(GlobalProvider);

  protected readonly players = new Load(() => this.match.getAllPlayersFromClub());
  /** Without the club's players, all can be typed in. */
  protected readonly isAnswered = computed(() => !!(this.players.value() ?? this.players.status()));
  /** When the club's players come after all, everything that was entered meanwhile stays. */
  protected readonly sides = linkedSignal<PoolPlayerRecord[] | undefined, PracticeSides>({
    source: this.players.value,
    // The entries of the former sides are signals too. Read without `untracked` they would become
    // dependencies here, and a player moved later would build the sides again.
    computation: (players, before) =>
      untracked(() => {
        // Until the club's players have come, `players` is undefined and the sides start without a
        // list, so that typing names in can begin.
        const sides = new PracticeSides(players && byFirstName(players));
        const entered = before?.value.entered();
        if (entered) sides.restore(entered);
        return sides;
      }),
  });
  /**
   * One player on each side is enough for the next step, whether he is from the club or typed in.
   */
  protected readonly disableCreateMatch = computed(() => {
    return !this.sides().side(1).players().length || !this.sides().side(2).players().length;
  });

  /** 1 shows the sides, 2 their captains and the overs. */
  protected readonly showCard = signal<1 | 2>(1);
  protected readonly oversArray = numberChoices(numbers(1, 100));
  protected readonly gameOvers = signal(20);

  /**
   * The overs alone don't count as an entry: while the sides have none this is undefined, even if
   * `gameOvers` is no longer 20.
   */
  protected readonly entered = computed(() => {
    const sides = this.sides().entered();
    return sides && { sides, overs: this.gameOvers() };
  });
  /**
   * The draft has no name until the club's players have answered or failed, because restoring
   * passes over players who aren't in the list. The club's id is part of the name, so club 12 has
   * `practice-match-12` and another club's draft stays apart.
   */
  protected readonly draft = new Draft<{ sides: PracticeEntries; overs: number }>(
    {
      read: this.entered,
      restore: ({ sides, overs }) => {
        this.sides().restore(sides);
        this.gameOvers.set(overs);
      },
    },
    () => (this.isAnswered() ? `practice-match-${this.global.curClubId()}` : undefined),
  );

  /**
   * `stepsBack` is told when the second card shows and how to return to the first. Sides, captains
   * and overs live in the page's signals and not in the cards, so they outlast the switch.
   */
  constructor() {
    void this.players.run();
    stepsBack(
      () => this.showCard() === 2,
      () => this.showCard.set(1),
    );
  }

  /**
   * An arrow function, as is `createMatch`, because the template hands it to the save bar as a
   * value and `this` must still be the page.
   */
  protected readonly next = () => this.showCard.set(2);

  /**
   * The options are the side's own players, so a captain can't be picked from the other side.
   */
  protected captains(side: SideNumber) {
    const names = this.sides().names();
    const players = this.sides().side(side).players();
    return players.map(({ playerID }) => ({ label: names[playerID]!, value: playerID }));
  }

  protected readonly createMatch = async (): Promise<void> => {
    const [one, two] = [this.sides().side(1), this.sides().side(2)];
    const match = {
      team1Players: one.ids(),
      team1NewPlayers: one.newPlayers(),
      team1Name: 'Team 1',
      team2Players: two.ids(),
      team2NewPlayers: two.newPlayers(),
      team2Name: 'Team 2',
      team1Captain: one.captain(),
      team2Captain: two.captain(),
      overs: this.gameOvers(),
    } as const;
    // Without a truthy result the page stays as it is, with everything entered, and the user can
    // try again.
    if (await this.changes.make('Create Match', () => this.match.setLiveScoringTeamsPracticeMatch(match)))
      await this.pages.setRoot('LiveScoringPage');
  };
}
