import { afterNextRender, Component, CUSTOM_ELEMENTS_SCHEMA, ElementRef, inject, input } from '@angular/core';
import { whenQuiet } from '../../navigation/waiting';

/** Ionic's refresher is loaded later, since nobody pulls a page down before there is something to read. */
const comesLater = () => whenQuiet().then(() => import('./refresher-elements'));

/** Pulling the page down makes the request again: `<ion-refresher [load]="news" />` inside its `<ion-content>`. */
@Component({
  selector: 'ion-refresher[load]',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `<ion-refresher-content />`,
  host: { slot: 'fixed', '(ionRefresh)': 'run($event.target)' },
})
export class PullDown {
  readonly load = input.required<{ run: () => Promise<unknown> }>();

  constructor() {
    void comesLater().catch(() => undefined);
    const refresher = inject<ElementRef<HTMLIonRefresherElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      const content = refresher.closest('ion-content');
      // A list that scrolls inside the page must be at its top before the page can be pulled down.
      content?.addEventListener(
        'pointerdown',
        ({ target }) => (refresher.disabled = isScrolled(target as Element | null, content)),
        { capture: true },
      );
    });
  }

  protected async run(refresher: HTMLIonRefresherElement) {
    await this.load().run();
    await refresher.complete();
  }
}

function isScrolled(place: Element | null, content: Element): boolean {
  if (!place || place === content) return false;
  return place.scrollTop > 10 || isScrolled(place.parentElement, content);
}
