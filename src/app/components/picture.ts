import { Component, input, linkedSignal } from '@angular/core';
import { pictureAddress } from '../services/site-files';

export const NO_IMAGE = 'assets/imgs/noimage.jpg';

/** A picture of the service's; what is missing or broken shows the placeholder. */
@Component({
  selector: 'app-picture',
  template: `<img
    [src]="shown()"
    [alt]="alt()"
    loading="lazy"
    decoding="async"
    (error)="shown.set(noImage() ?? '${NO_IMAGE}')"
  />`,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      background: var(--behind, var(--line));
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: var(--fit, cover);
    }
  `,
})
export class Picture {
  /** Where it lies: on the resource site, unless it names a site of its own. */
  readonly path = input<string | null>();
  /** Its full address or one of the app's own pictures. */
  readonly src = input<string | null>();
  readonly alt = input.required<string>();
  /** What stands in for it. */
  readonly noImage = input<string>();
  protected readonly shown = linkedSignal(() => {
    const path = this.path();
    return (path && pictureAddress(path)) || this.src() || (this.noImage() ?? NO_IMAGE);
  });
}
