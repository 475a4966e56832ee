/*
 * Searches players by the fields of a form and lists them. A search runs on demand: `searchPlayer`
 * drops the former result and starts the `Load`, which builds its query from the edited fields.
 * The rows are then drawn bit by bit, and the page scrolls to the result once it is rendered.
 */
import { afterRenderEffect, Component, computed, ElementRef, inject, signal, viewChild } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronDown } from 'ionicons/icons';
import { ChoiceField } from '../../../components/form/choice-field';
import { TextField } from '../../../components/form/text-field';
import { gradually } from '../../../components/loading/gradually';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { isSet } from '../../../cricket/flag';
import { Pages } from '../../../navigation/pages';
import { type FoundPlayerRecord, nameOf, type PlayerSearchQueryRecord } from '../../../records/players';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';

/**
 * Its keys are the form's fields and also the list that `query` goes through. `Required` makes the
 * compiler demand an entry here for a field that is added to the query record.
 */
const ANYBODY: Required<PlayerSearchQueryRecord> = {
  firstName: '',
  playerID: '',
  teamName: '',
  email: '',
  isActive: '',
};

/** Finds players of the club and opens their profiles. */
@Component({
  selector: 'app-search-player-page',
  imports: [ChoiceField, FormField, IonButton, IonContent, IonIcon, PageHeader, StatusCard, TextField],
  templateUrl: './search-player-page.html',
  styleUrl: './search-player-page.css',
})
export class SearchPlayerPage {
  protected readonly icons = { chevronDown };
  protected readonly states = [
    { value: '', label: 'All' },
    { value: '1', label: 'Active' },
    { value: '3', label: 'Inactive' },
  ] as const;
  private readonly match = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);
  private readonly pages = inject(Pages);

  /**
   * The signal has no name of its own, as the values are read back through the form.
   */
  protected readonly form = form(signal(ANYBODY));

  /**
   * Has no `follow()`, so typing in the form doesn't send requests.
   */
  protected readonly players = new Load(
    () => this.match.getSearchPlayers(this.query()),
    'we are unable to load the Players, please try again',
  );

  /** The first rows fill the screen, since the page scrolls to them. */
  protected readonly drawn = gradually(
    computed(() => this.players.value() ?? []),
    'tbody tr',
    24,
  );

  /**
   * Reads the element itself, even if `outcome` marks a component. It is undefined as long as the
   * template doesn't render it.
   */
  private readonly outcome = viewChild<string, ElementRef<HTMLElement>>('outcome', { read: ElementRef });

  /**
   * The effect depends on `outcome`, so it runs again when that element appears or is replaced.
   * With 'nearest' the page doesn't move if the result is already in view.
   */
  constructor() {
    // On a small phone the result is below the form, so the page scrolls to it.
    afterRenderEffect(() => this.outcome()?.nativeElement.scrollIntoView({ block: 'nearest', behavior: 'smooth' }));
  }

  protected searchPlayer() {
    // Without this the rows of the last search would stay on the screen as if they belonged to the
    // new one.
    this.players.set(undefined);
    void this.players.run();
  }

  protected playerDetails({ playerID }: FoundPlayerRecord) {
    void this.pages.push('PlayerDetailsPage', { playerId: playerID });
  }

  protected isActive({ isActive }: FoundPlayerRecord) {
    return isSet(isActive);
  }

  /**
   * The name is limited to 20 characters, so that a long one doesn't stretch its row.
   */
  protected shortName(player: FoundPlayerRecord) {
    return this.global.trimString(nameOf(player), 20);
  }

  /** Only the fields that the user has filled in. */
  private query(): PlayerSearchQueryRecord {
    const fields = Object.keys(ANYBODY) as (keyof PlayerSearchQueryRecord)[];
    // Goes by whether a field was edited, not by whether it has text. With just 'Sam' typed as
    // first name the query is { firstName: 'Sam' }, and a field that was typed in and cleared
    // again goes along as ''.
    const filled = fields.filter((field) => this.form[field]().dirty());
    return Object.fromEntries(filled.map((field) => [field, this.form[field]().value()]));
  }
}
