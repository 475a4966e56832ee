/*
 * Turns Ionic's refresher element into one that runs the given load when pulled and closes once
 * that load has finished.
 */
import { Component, input } from '@angular/core';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { defineCustomElement } from '@ionic/core/components/ion-refresher.js';

/** Pulling a page down asks again: `<ion-refresher [load]="news" />` inside its `<ion-content>`. */
@Component({
  selector: 'ion-refresher[load]',
  imports: [IonRefresherContent],
  template: `<ion-refresher-content />`,
  host: { slot: 'fixed', '(ionRefresh)': 'run($event.target)' },
})
export class PullDown {
  readonly load = input.required<{ run: () => Promise<unknown> }>();

  constructor() {
    // Registers the `ion-refresher` element itself, as the template brings in only its content.
    defineCustomElement();
  }

  protected async run(refresher: HTMLIonRefresherElement) {
    // Awaited first, so that the spinner stays while loading.
    await this.load().run();
    await refresher.complete();
  }
}
