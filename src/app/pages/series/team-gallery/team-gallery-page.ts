/*
 * Shows the pictures of one team in a gallery and gives that gallery the function with which it
 * saves a new one.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Gallery } from '../../../components/media/gallery';
import type { PictureUploadRecord } from '../../../records/media';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

/** The pictures of a team. */
@Component({
  selector: 'app-team-gallery-page',
  imports: [Gallery, IonContent],
  template: `<ion-content><app-gallery [photos]="photos" [save]="save" /></ion-content>`,
})
export class TeamGalleryPage {
  readonly teamId = input.required<number>();
  private readonly match = inject(MatchProvider);

  /**
   * The id is read inside the function, not while the field is set: a required input throws when
   * it is read before Angular has given it a value.
   */
  protected readonly photos = new Load(
    () => this.match.getTeamPictures(this.teamId()),
    'We are unable to load gallery, please try again',
  ).follow();
  protected readonly save = (picture: PictureUploadRecord) => this.match.saveTeamPictures(this.teamId(), picture);
}
