import {
  afterRenderEffect,
  Component,
  type ElementRef,
  inject,
  input,
  model,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { shareSocial } from 'ionicons/icons';
import { Picture } from '../../components/picture';
import { ShareSheet } from '../../device/share-sheet';
import { Zoom } from './zoom';

export interface PhotoSlide {
  /** A full address. */
  src: string;
  title?: string;
  /** The over and ball of the picture. */
  place?: string;
  description?: string;
}

/** More pictures than this have no dots. */
const DOTS = 12;

/**
 * Pictures on the whole screen, one at a time. Content inside the element is an extra button for the current picture.
 */
@Component({
  selector: 'app-photo-slider',
  imports: [IonButton, IonIcon, Picture, Zoom],
  templateUrl: './photo-slider.html',
  styleUrl: './photo-slider.css',
})
export class PhotoSlider {
  protected readonly icons = { shareSocial };
  readonly slides = input.required<readonly PhotoSlide[]>();
  /** The place of the current picture. */
  readonly index = model(0);

  protected readonly dots = DOTS;
  private readonly shareSheet = inject(ShareSheet);
  private readonly track = viewChild<ElementRef<HTMLElement>>('track');

  constructor() {
    afterRenderEffect(() => {
      const track = this.track()?.nativeElement;
      track?.scrollTo({ left: untracked(this.index) * track.clientWidth, behavior: 'instant' });
      track?.focus({ preventScroll: true });
    });
  }

  protected scrolled({ scrollLeft, clientWidth }: HTMLElement) {
    if (clientWidth) this.index.set(Math.round(scrollLeft / clientWidth));
  }

  protected step(by: 1 | -1, event: Event) {
    event.preventDefault();
    const track = this.track()!.nativeElement;
    track.scrollTo({ left: (this.index() + by) * track.clientWidth, behavior: 'smooth' });
  }

  protected shareImage(address: string) {
    void this.shareSheet.share({ text: address });
  }
}
