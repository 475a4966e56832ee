import { Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonIcon } from '@ionic/angular/ion-icon';
import { playCircle } from 'ionicons/icons';
import { openLink } from '../../device/links';
import { platform } from '../../device/platform';
import { pageOf, playerOf, stillOf } from './video-site';

/**
 * The player of a video site. It can only play, go full screen and open its own windows. On an iPhone the site refuses
 * the app, because its pages have no web address: there the preview picture is shown, and a tap opens the video outside
 * the app.
 */
@Component({
  selector: 'app-video-frame',
  imports: [IonIcon],
  template: `
    @if (address()) {
      @if (opensOutside) {
        <button
          type="button"
          [attr.aria-label]="'Play ' + name()"
          [style.background-image]="'url(' + still() + ')'"
          (click)="open()"
        >
          <ion-icon [icon]="icons.playCircle" aria-hidden="true" />
        </button>
      } @else {
        <iframe
          sandbox="allow-scripts allow-same-origin allow-presentation allow-popups"
          allow="accelerometer; autoplay; encrypted-media; gyroscope; picture-in-picture"
          referrerpolicy="strict-origin-when-cross-origin"
          loading="lazy"
          allowfullscreen
          [title]="name()"
          [src]="address()"
        ></iframe>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    iframe,
    button {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
    button {
      display: grid;
      place-items: center;
      background: center / cover;
    }
    ion-icon {
      font-size: 3.5rem;
      color: #fff;
      filter: drop-shadow(0 0 6px rgb(0 0 0 / 60%));
    }
  `,
})
export class VideoFrame {
  protected readonly icons = { playCircle };
  /** A link to the video, in any form that the site has. */
  readonly src = input.required<string | undefined>();
  readonly name = input('Video');
  private readonly sanitizer = inject(DomSanitizer);

  protected readonly opensOutside = platform() === 'ios';
  protected readonly still = computed(() => stillOf(this.src() ?? ''));
  protected readonly address = computed(() => {
    const player = playerOf(this.src());
    return player && this.sanitizer.bypassSecurityTrustResourceUrl(player);
  });

  protected open() {
    openLink(pageOf(this.src() ?? ''));
  }
}
