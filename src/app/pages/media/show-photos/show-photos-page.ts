/*
 * Shows a list of photos in a slider and, where the caller and the user's rights allow it, lets
 * the user delete the one in view. The slides are derived from a local signal that starts as the
 * caller's array, and the index is shared both ways with the slider. A confirmed deletion goes
 * through the change service first; only then is the photo taken out of the caller's array and the
 * local signal renewed, which redraws the slides.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close, trash } from 'ionicons/icons';
import { placeOf } from '../../../components/media/photo-grid';
import { PageHeader } from '../../../components/page-header';
import { standsInTab } from '../../../components/tabs/tab-host';
import { Pages } from '../../../navigation/pages';
import type { PhotoRecord } from '../../../records/media';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { MediaRights } from '../../../services/media-rights';
import { resourceFile } from '../../../services/site-files';
import { PhotoSlider } from '../photo-slider';

/** The pictures of a match, a team or a player in full size. */
@Component({
  selector: 'app-show-photos-page',
  imports: [IonButton, IonContent, IonIcon, PageHeader, PhotoSlider],
  template: `
    @if (!inTab) {
      <ion-header heading="Gallery" />
    }
    <ion-content [scrollY]="false">
      <app-photo-slider [slides]="slides()" [(index)]="index">
        @if (mayDelete()) {
          <ion-button fill="clear" aria-label="Delete" (click)="deleteImage(pictures()[index()]!)">
            <ion-icon slot="icon-only" [icon]="icons.trash" aria-hidden="true" />
          </ion-button>
        }
      </app-photo-slider>
      @if (inTab) {
        <ion-button class="closeButton" fill="clear" aria-label="Close" (click)="dismiss()">
          <ion-icon slot="icon-only" [icon]="icons.close" aria-hidden="true" />
        </ion-button>
      }
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: #000;
    }
    ion-button {
      --color: #fff;
      min-width: var(--touch);
      min-height: var(--touch);
      margin: 0;
    }
    .closeButton {
      position: absolute;
      top: 4px;
      right: 4px;
      --background: rgb(0 0 0 / 60%);
      --border-radius: 50%;
    }
  `,
})
export class ShowPhotosPage {
  protected readonly icons = { close, trash };
  readonly photos = input.required<PhotoRecord[]>();
  readonly photoIndex = input<number | undefined>();
  readonly deletePhoto = input<boolean | undefined>();

  protected readonly inTab = standsInTab();
  /**
   * The slider writes to this while the user swipes; a new photoIndex from the caller sets it back
   * to that value, or to 0 without one.
   */
  protected readonly index = linkedSignal(() => this.photoIndex() ?? 0);
  protected readonly pictures = linkedSignal(() => this.photos());

  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly rights = inject(MediaRights);
  private readonly pages = inject(Pages);

  protected readonly slides = computed(() =>
    this.pictures().map((photo) => ({ ...photo, src: resourceFile(photo.path), place: placeOf(photo) })),
  );
  /**
   * An index past the end of the list gives no photo, and then the button is hidden.
   */
  protected readonly mayDelete = computed(() => {
    const photo = this.pictures()[this.index()];
    return this.deletePhoto() && photo && this.rights.mayDelete(photo);
  });

  async deleteImage(photo: PhotoRecord): Promise<void> {
    const isGone = await this.changes.make('Delete Image', () => this.match.deletePhotoOrVideo(photo.id), {
      sure: 'Are you sure you want to delete Image?',
      done: 'Image Deleted',
      failed: 'We are unable to delete image, please try again',
    });
    if (isGone) this.forget(photo);
  }

  dismiss(): void {
    this.pages.back();
  }

  /** Removes the picture from the caller's own list, so that it is gone there too. */
  private forget(photo: PhotoRecord) {
    // The search is by identity. It succeeds because the template hands over an element of
    // pictures and not a slide, which is a spread copy.
    const list = this.photos();
    const position = list.indexOf(photo);
    if (position >= 0) list.splice(position, 1);
    // The signal may still hold the very array that was just spliced, and setting the same array
    // would count as no change. So it gets a copy: of three photos, the two that are left. With
    // none left the page closes.
    if (list.length) this.pictures.set([...list]);
    else this.dismiss();
  }
}
