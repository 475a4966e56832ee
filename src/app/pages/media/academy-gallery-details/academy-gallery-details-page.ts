/*
 * Shows the photos of one album as a grid and opens the gallery page at a chosen photo. The load
 * reshapes the album's photos into grid items; openImage hands over the album's id, not the
 * photos, and the gallery page fetches the album again.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PhotoGrid } from '../../../components/media/photo-grid';
import { PageHeader } from '../../../components/page-header';
import { Pages } from '../../../navigation/pages';
import { given } from '../../../records/given';
import type { Id } from '../../../records/ids';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

@Component({
  selector: 'app-academy-gallery-details-page',
  imports: [IonContent, PageHeader, PhotoGrid, StatusCard],
  template: `
    <ion-header [heading]="name() ?? 'Gallery'" [hasDot]="false" />
    <ion-content>
      <app-photo-grid [photos]="imageURLs.value() ?? []" [columns]="2" [open]="openImage" />
      <app-status-card [load]="imageURLs" />
    </ion-content>
  `,
  styles: `
    app-photo-grid {
      padding-block: 16px;
    }
  `,
})
export class AcademyGalleryDetailsPage {
  readonly albumID = input.required<Id>();
  /** A link has only the album's id. */
  readonly name = input<string>();
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);

  protected readonly imageURLs = new Load(async () => {
    const album = await this.match.getPhotoGallery(this.albumID());
    // An album that didn't arrive is returned as it is, since it has no photos to map.
    if (!given(album)) return album;
    // The id is the position in the album, because the gallery page uses slideId as its starting
    // index: the third photo gets 2. Dropping or sorting photos here would shift the numbers
    // against that page's list.
    return album.photos.map(({ imagePath: path }, id) => ({ id, path, title: '', description: '', uploadedBy: 0 }));
  }).follow();

  protected readonly openImage = (slideId: number) =>
    void this.pages.push('PhotoGalleryPage', { albumID: this.albumID(), slideId, albumName: this.name() });
}
