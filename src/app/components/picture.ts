import { Component, input, linkedSignal } from '@angular/core';
import { pictureAddress } from '../services/site-files';

export const NO_IMAGE = 'assets/imgs/noimage.jpg';

/** A picture from the service. When it is missing or broken, a placeholder is shown. */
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
  /** The path on the resource site, or a full address. */
  readonly path = input<string | null>();
  /** A full address, or a picture of the app itself. */
  readonly src = input<string | null>();
  readonly alt = input.required<string>();
  /** The placeholder. */
  readonly noImage = input<string>();
  protected readonly shown = linkedSignal(() => {
    const path = this.path();
    return (path && pictureAddress(path)) || this.src() || (this.noImage() ?? NO_IMAGE);
  });
}
