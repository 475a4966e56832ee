/*
 * Fetches an album once when the page opens and shows its photos in the slider, starting at
 * slideId. The index is shared with the slider in both directions, so it follows the swipes after
 * that.
 */
import { Component, inject, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';
import { Messages } from '../../../navigation/messages';
import { fieldsOf } from '../../../records/given';
import type { Id } from '../../../records/ids';
import { MatchProvider } from '../../../services/match-provider';
import { resourceFile } from '../../../services/site-files';
import { type PhotoSlide, PhotoSlider } from '../photo-slider';

/** The pictures of an album. */
@Component({
  selector: 'app-photo-gallery-page',
  imports: [IonContent, PageHeader, PhotoSlider],
  template: `
    <ion-header [heading]="albumName() ?? ''" />
    <ion-content [scrollY]="false">
      @let shown = slides();
      @if (shown?.length === 0) {
        <p>No Data</p>
      } @else {
        <app-photo-slider [slides]="shown ?? []" [(index)]="index" />
      }
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: #000;
      --color: #fff;
    }
    p {
      padding: 16px;
    }
  `,
})
export class PhotoGalleryPage implements OnInit {
  readonly albumID = input.required<Id>();
  readonly slideId = input<number | undefined>();
  readonly albumName = input<string | undefined>();

  protected readonly index = linkedSignal(() => this.slideId() ?? 0);
  /**
   * Undefined while the album is on its way and an empty list when it has no photos; only the
   * latter shows "No Data".
   */
  protected readonly slides = signal<PhotoSlide[] | undefined>(undefined);

  private readonly messages = inject(Messages);
  private readonly match = inject(MatchProvider);

  /**
   * The request starts here and not in the constructor, because required inputs can't be read
   * until Angular has set them.
   */
  ngOnInit(): void {
    void this.getAlbums();
  }

  async getAlbums(): Promise<void> {
    const hide = this.messages.presentLoading('Loading Photos...');
    const { photos = [] } = fieldsOf(await this.match.getPhotoGallery(this.albumID()));
    hide();
    // Keeps the order of the album, since slideId counts by it.
    this.slides.set(photos.map(({ imagePath }) => ({ src: resourceFile(imagePath) })));
  }
}
