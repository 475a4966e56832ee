/*
 * Shows photo albums as cards and opens the details page of the one that is tapped. The request
 * depends on the selected series, so the load first looks at the state of the series list and
 * holds back while the selection is still open. The details page gets the name along with the id,
 * which gives it a heading before its own request is done.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { StoryCard } from '../../../components/story/story-card';
import { TitleCase } from '../../../components/text/title-case';
import { Pages } from '../../../navigation/pages';
import { ClubSeries } from '../../../services/club-series';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';

/** The albums of the selected series, or of the club when it has no series. */
@Component({
  selector: 'app-academy-gallery-page',
  imports: [IonContent, PageHeader, StatusCard, StoryCard, TitleCase],
  template: `
    <ion-header heading="Gallery" />
    <ion-content>
      <app-status-card [load]="PhotosInfo" />
      <div class="albums">
        @for (album of PhotosInfo.value(); track album.albumId) {
          <app-story-card
            class="tall"
            [image]="album.coverPhoto?.imagePath"
            [heading]="album.name | titleCase"
            (open)="pages.push('AcademyGalleryDetailsPage', { albumID: album.albumId, name: album.name })"
          >
            <p class="small quiet">{{ album.date }}</p>
            <span class="count">{{ album.noOfPhotos ?? 0 }} photos</span>
          </app-story-card>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .albums {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 17rem), 1fr));
      gap: var(--gap);
      padding: var(--gap);
    }
    .albums:empty {
      display: none;
    }
    app-story-card {
      margin: 0;
    }
    .count {
      position: absolute;
      top: 12px;
      right: 0;
      padding: 4px 12px;
      border-radius: 14px 0 0 14px;
      font-size: var(--small);
      font-weight: 600;
      color: #fff;
      background: var(--brand-strong);
    }
  `,
})
export class AcademyGalleryPage {
  protected readonly pages = inject(Pages);
  private readonly match = inject(MatchProvider);
  private readonly series = inject(ClubSeries);
  private readonly global = inject(GlobalProvider);

  protected readonly PhotosInfo = new Load(() => {
    const leagueId = this.series.selected();
    // No selection can mean "not known yet" or "no series". With a current club whose series are
    // still loading it may be the first, so nothing is requested; otherwise the albums asked for
    // might not be those of the series that gets selected a moment later. Without a current club
    // there is no such wait.
    if (leagueId === undefined && this.global.curClubId() && this.series.list.loading()) return undefined;
    return this.match.getPhotosInfo(leagueId ?? '');
  }).follow();
}
