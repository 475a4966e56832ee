import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';

/** The title of a card, with buttons to load it again and to see everything. */
@Component({
  selector: 'app-card-head',
  imports: [IonIcon],
  template: `
    <h2>{{ heading() }}</h2>
    <div>
      <ng-content />
      <button type="button" [attr.aria-label]="'More ' + heading()" (click)="more.emit()">
        More <ion-icon [icon]="icons.chevronForward" aria-hidden="true" />
      </button>
    </div>
  `,
  styleUrl: './card-head.css',
})
export class CardHead {
  protected readonly icons = { chevronForward };
  readonly heading = input.required<string>();
  readonly more = output();
}
