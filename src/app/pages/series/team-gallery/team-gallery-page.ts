import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline } from 'ionicons/icons';
import { PhotoGrid } from '../../../components/media/photo-grid';
import { PictureUpload } from '../../../components/media/picture-upload';
import { StatusCard } from '../../../components/status-card';
import { MatchProvider } from '../../../services/match-provider';
import { MediaRights } from '../../../services/media-rights';
import { dataOf } from '../../../services/request';
import { Load } from '../../../state/load';

/** The pictures that people took of a team. */
@Component({
  selector: 'app-team-gallery-page',
  imports: [IonButton, IonContent, IonIcon, PhotoGrid, StatusCard],
  template: `
    <ion-content>
      @if (rights.mayAdd()) {
        <ion-button expand="block" fill="outline" (click)="addPhotos()">
          <ion-icon slot="start" [icon]="icons.addCircleOutline" aria-hidden="true" />
          Add Photos
        </ion-button>
      }
      <app-photo-grid [photos]="photos.value() ?? []" />
      <app-status-card [load]="photos" />
    </ion-content>
  `,
  styles: `
    app-photo-grid {
      padding-block: var(--gap);
    }
  `,
})
export class TeamGalleryPage {
  protected readonly icons = { addCircleOutline };
  readonly teamId = input.required<number>();
  private readonly match = inject(MatchProvider);
  private readonly pictures = inject(PictureUpload);
  protected readonly rights = inject(MediaRights);

  protected readonly photos = new Load(
    async () => dataOf(await this.match.getTeamPictures(this.teamId())),
    'We are unable to load gallery, please try again',
  ).follow();

  /** The last picture may have been deleted at its full size. */
  ionViewWillEnter() {
    if (this.photos.value()?.length === 0) void this.photos.run();
  }

  protected async addPhotos() {
    const picture = await this.pictures.prepare();
    if (picture && (await this.pictures.send(() => this.match.saveTeamPictures(this.teamId(), picture)))) {
      await this.photos.run();
    }
  }
}
