import { Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { isAddress } from '../../device/links';
import { SETTINGS } from '../../settings/settings';

const SITES = [SETTINGS.videoSiteUrl, ...SETTINGS.videoPlayerUrls].map((site) => new URL(site).origin);

/**
 * Only the video site's own addresses may be shown. The links are typed by people, and another site could ask for a
 * password inside the app.
 */
export function isVideoSite(address: string): boolean {
  return isAddress(address) && SITES.includes(new URL(address).origin);
}

/** A video site's player. It can play, go full screen and open its own windows, and nothing else. */
@Component({
  selector: 'app-video-frame',
  template: `
    @if (address(); as address) {
      <iframe
        sandbox="allow-scripts allow-same-origin allow-presentation allow-popups"
        allow="accelerometer; autoplay; encrypted-media; gyroscope; picture-in-picture"
        referrerpolicy="strict-origin-when-cross-origin"
        loading="lazy"
        allowfullscreen
        [title]="name()"
        [src]="address"
      ></iframe>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
})
export class VideoFrame {
  readonly src = input.required<string | undefined>();
  readonly name = input('Video');
  private readonly sanitizer = inject(DomSanitizer);

  protected readonly address = computed(() => {
    const src = this.src() ?? '';
    return isVideoSite(src) ? this.sanitizer.bypassSecurityTrustResourceUrl(src) : undefined;
  });
}
