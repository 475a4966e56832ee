import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { PageHeader } from '../../../components/page-header';
import { Slide, SwipedTabs } from '../../../components/tabs/swiped-tabs';
import { Messages } from '../../../navigation/messages';
import type { ClubRecord } from '../../../records/users';
import { CurrentClub } from '../../../services/current-club';
import { request, type RequestFailure, withQuery } from '../../../services/request';
import { SETTINGS } from '../../../settings/settings';
import { ClubCard } from './club-card';
import { KeptClubs } from './kept-clubs';

const RECENT = 2;

/** Finds a league or academy, and makes it the one that the app is about. */
@Component({
  selector: 'app-search-leagues-page',
  imports: [ClubCard, IonButton, NgTemplateOutlet, PageHeader, Slide, SwipedTabs],
  templateUrl: './search-leagues-page.html',
  styleUrl: './search-leagues-page.css',
})
export class SearchLeaguesPage {
  private readonly messages = inject(Messages);
  private readonly club = inject(CurrentClub);

  protected readonly kept = new KeptClubs();
  protected readonly tab = signal(0);
  protected readonly searchString = signal('');
  protected readonly clubs = signal<ClubRecord[]>([]);
  protected readonly errorMessage = signal('');

  constructor() {
    void this.openOnRecent();
  }

  private async openOnRecent() {
    await this.kept.read();
    if (this.kept.recent().length > 0) this.tab.set(RECENT);
  }

  protected async getSearchClubs() {
    this.clubs.set([]);
    this.messages.presentLoading('Loading...');
    const found = await request<ClubRecord[]>(
      withQuery(`${SETTINGS.baseUrl}/getSearchClubLite.do`, { searchIndex: this.searchString(), limitItems: 20 }),
    ).deliver(
      (clubs) => clubs || [],
      (failure: RequestFailure) => this.tell(failure),
    );
    this.messages.hideLoading();
    if (!Array.isArray(found)) return;
    this.clubs.set(found);
    this.errorMessage.set(found.length > 0 ? '' : 'No Leagues / Academies found !');
  }

  private tell({ status }: RequestFailure) {
    const reason = status ? `the service answered ${status}` : 'no connection';
    this.messages.showError('Oops!!!', `Unable to update the Leagues, Please try again later!, Error: ${reason}`);
  }

  protected onCancel() {
    this.searchString.set('');
    this.clubs.set([]);
  }

  protected clubDetails(club: ClubRecord) {
    void this.club.remember({ ...club, isFavorite: this.kept.isFavorite(club) });
    void this.club.openClub(club);
  }
}
