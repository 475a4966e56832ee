import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { answers } from '../../../navigation/pages';
import { failed, given, isRefused } from '../../../records/given';
import type { CricketCountryRecord } from '../../../records/players';
import { MatchProvider } from '../../../services/match-provider';
import { toggled } from '../../../state/toggled';

/**
 * Asks for the user's favourite countries and delivers their ids; the caller saves them. The new list replaces the
 * stored one, so this one must be loaded before the user can answer.
 */
@Component({
  selector: 'app-favourite-teams-page',
  imports: [IonButton, IonContent, IonFooter, PageHeader, Row],
  templateUrl: './favourite-teams-page.html',
  styleUrl: './favourite-teams-page.css',
})
export class FavouriteTeamsPage {
  readonly data = input<CricketCountryRecord[]>();
  readonly close = answers<number[]>();

  private readonly match = inject(MatchProvider);
  /** In the order in which they were chosen. */
  protected readonly selectedTeams = signal<number[]>([]);
  protected readonly favourites = signal<'asked' | 'known' | 'failed'>('asked');
  protected readonly countries = computed(() =>
    (this.data() ?? []).map((country) => ({ ...country, checked: this.selectedTeams().includes(country.id) })),
  );

  constructor() {
    void this.getFavouriteCountries();
  }

  protected async getFavouriteCountries() {
    this.favourites.set('asked');
    const saved = await this.match.getUserFavouriteCountries();
    // The service refuses while the user has none.
    if (failed(saved) && !isRefused(saved)) {
      this.favourites.set('failed');
      return;
    }
    const known = given(saved) ? saved : [];
    const offered = this.countries().filter(({ id }) => known.some((country) => country.id === id));
    // The user may have tapped some countries before the stored ones arrived.
    this.selectedTeams.update((chosen) => [...new Set([...chosen, ...offered.map(({ id }) => id)])]);
    this.favourites.set('known');
  }

  protected selectTeam(id: number) {
    this.selectedTeams.update((chosen) => toggled(chosen, id));
  }
}
