/*
 * Turns an event record into short lines of icon and text. A computed list is rebuilt whenever the
 * event input changes, and the template only walks through it, so the order of the list is the
 * order on the screen.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { calendarOutline, locationOutline, personOutline, timeOutline } from 'ionicons/icons';
import type { AcademyEventRecord } from '../../records/academy';
import { period } from '../../records/dates';

/** When and where an event takes place, and who organises it if that is known. */
@Component({
  selector: 'app-event-facts',
  imports: [IonIcon],
  template: `
    @for (fact of facts(); track $index) {
      <p><ion-icon [icon]="fact.icon" aria-hidden="true" /> {{ fact.text }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      display: flex;
      gap: 0.5em;
      margin-top: 0.25em;
      text-wrap: balance;
    }
    ion-icon {
      flex: none;
      margin-top: 0.1em;
      font-size: 1.2em;
      color: var(--brand-strong);
    }
  `,
})
export class EventFacts {
  readonly event = input.required<AcademyEventRecord>();

  protected readonly facts = computed(() => {
    const { startDate, endDate, startTime, endTime, createdBy, location } = this.event();
    // The spread adds one line or none: four lines with an organiser, three without. The other
    // lines have no such condition, so the place gets its line even when it is empty.
    return [
      { icon: calendarOutline, text: period(startDate, endDate) },
      { icon: timeOutline, text: period(startTime, endTime) },
      ...(createdBy ? [{ icon: personOutline, text: createdBy }] : []),
      { icon: locationOutline, text: location },
    ];
  });
}
