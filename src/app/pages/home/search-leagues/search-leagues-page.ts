/*
 * Searches clubs by name and shows them, beside the favourite and recent clubs kept on the device.
 * Two signals feed the list: the result of the last search and a starting list from an empty
 * search, which is used while there is no result. Choosing a club stores it among those remembered
 * and opens it.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { PageHeader } from '../../../components/page-header';
import { Slide, SwipedTabs } from '../../../components/tabs/swiped-tabs';
import { Messages } from '../../../navigation/messages';
import { failed, given, type RequestFailure } from '../../../records/given';
import type { ClubRecord } from '../../../records/users';
import { CurrentClub } from '../../../services/current-club';
import { MatchProvider } from '../../../services/match-provider';
import { ClubCard } from './club-card';
import { KeptClubs } from './kept-clubs';

const RECENT = 2;

/** Finds a league or academy and opens it. */
@Component({
  selector: 'app-search-leagues-page',
  imports: [ClubCard, IonButton, NgTemplateOutlet, PageHeader, Slide, SwipedTabs],
  templateUrl: './search-leagues-page.html',
  styleUrl: './search-leagues-page.css',
})
export class SearchLeaguesPage {
  private readonly match = inject(MatchProvider);
  private readonly messages = inject(Messages);
  private readonly club = inject(CurrentClub);

  /**
   * KeptClubs calls inject() in its fields, so it has to be created here, while the page itself is
   * being constructed.
   */
  protected readonly kept = new KeptClubs();
  protected readonly tab = signal(0);
  protected readonly searchString = signal('');
  /** The clubs of the last search; before the first search, some to begin with. */
  protected readonly clubs = computed(() => this.found() ?? this.first());
  /**
   * Undefined lets the starting list through, whereas an empty array counts as a result and hides
   * it.
   */
  private readonly found = signal<ClubRecord[] | undefined>(undefined);
  private readonly first = signal<ClubRecord[]>([]);
  protected readonly errorMessage = signal('');

  constructor() {
    void this.openOnRecent();
    // Runs beside the reading of the kept clubs. If it fails, the starting list stays empty and no
    // message appears.
    void this.match.searchClubs('').then((clubs) => given(clubs) && this.first.set(clubs));
  }

  private async openOnRecent() {
    // The recent list is empty until this is done, so the tab can't be decided earlier.
    await this.kept.read();
    if (this.kept.recent().length > 0) this.tab.set(RECENT);
  }

  protected async getSearchClubs() {
    // Takes the old clubs away during the search without bringing the starting list back.
    this.found.set([]);
    const hide = this.messages.presentLoading('Loading...');
    const clubs = await this.match.searchClubs(this.searchString());
    // Comes before the check for failure, so that the loading message goes away in both cases.
    hide();
    if (failed(clubs)) {
      this.tell(clubs);
      return;
    }
    const found = clubs ?? [];
    this.found.set(found);
    this.errorMessage.set(found.length > 0 ? '' : 'No Leagues / Academies found !');
  }

  private tell({ status }: RequestFailure) {
    // A failure without a status, or with status 0, is reported as a missing connection.
    const reason = status ? `the service answered ${status}` : 'no connection';
    this.messages.showError('Oops!!!', `Unable to update the Leagues, Please try again later!, Error: ${reason}`);
  }

  protected onCancel() {
    this.searchString.set('');
    // Undefined, not an empty array, so that the starting list shows again.
    this.found.set(undefined);
    this.errorMessage.set('');
  }

  protected clubDetails(club: ClubRecord) {
    // The flag is looked up in the kept favourites, as the record from a search needn't agree with
    // them. Opening the club doesn't wait for this.
    void this.club.remember({ ...club, isFavorite: this.kept.isFavorite(club) });
    void this.club.openClub(club);
  }
}
