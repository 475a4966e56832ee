/*
 * Lets the user pick the player of a match and saves the choice. The loaded candidates determine
 * who is selected at first and which few are shown; the full list appears when `limit` is set. A
 * save that succeeds closes the page, and otherwise it stays open with the selection.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../../components/form/save-bar';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { answers } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import { nameOf } from '../../../records/players';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

/** The number of candidates that are shown at first. */
const FAVOURITES = 3;

@Component({
  selector: 'app-man-of-the-match-page',
  imports: [IonContent, PageHeader, Row, SaveBar, StatusCard],
  templateUrl: './man-of-the-match-page.html',
  styleUrl: './man-of-the-match-page.css',
})
export class ManOfTheMatchPage implements OnInit {
  protected readonly nameOf = nameOf;
  readonly matchId = input.required<Id>();
  readonly close = answers();

  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);

  protected readonly candidates = new Load(
    () => this.match.getManOfTheMatchInfo(this.matchId()),
    'we are unable to load Player Of The Match, please try again',
  );
  /**
   * Empty while loading or after a failure, so the values derived from it need no check of their
   * own.
   */
  protected readonly players = computed(() => this.candidates.value() ?? []);
  /** The chosen player of the match, or else the best one. */
  private readonly chosenOrBest = computed(
    () => this.players().find((player) => player.isManOfTheMatch) ?? this.players()[0],
  );
  /** The choice stays when the other candidates are hidden again. */
  protected readonly selectedPlayer = linkedSignal(() => this.chosenOrBest()?.playerId);
  /** True when all candidates are shown. */
  protected readonly limit = signal(false);
  protected readonly shown = computed(() => (this.limit() ? this.players() : this.favourites()));
  protected readonly hasOthers = computed(() => this.players().length > FAVOURITES);

  /**
   * The chosen player must be visible even if he ranks low. With A, B, C, D, E and E chosen, the
   * last of the first three gives way and A, B, E are shown. If he is among the three, they stay
   * as they are.
   */
  private favourites() {
    const [first, chosen] = [this.players().slice(0, FAVOURITES), this.chosenOrBest()];
    return !chosen || first.includes(chosen) ? first : [...first.slice(0, -1), chosen];
  }

  /**
   * The load reads `matchId`, a required input that Angular has not yet set in the constructor.
   */
  ngOnInit(): void {
    void this.candidates.run();
  }

  protected readonly setManOfTheMatchInfo = async () => {
    const player = this.selectedPlayer();
    // Without candidates nobody is selected, and nothing is sent.
    if (player === undefined) return;
    const failed = 'we are unable to save Player Of The Match, please try again';
    const save = () => this.match.setManOfTheMatchInfo(this.matchId(), player);
    if (await this.changes.make('Player Of The Match', save, { failed })) this.close();
  };
}
