/*
 * Shows a grid of buttons built from one fixed list of cards, and a tap pushes the page that the
 * card names. Nothing is loaded and no state is kept, so the list alone decides what an admin
 * finds here. A further destination needs only another entry; the template stays as it is.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import {
  calendarOutline,
  createOutline,
  idCardOutline,
  peopleOutline,
  personAddOutline,
  trophyOutline,
} from 'ionicons/icons';
import { PageHeader } from '../../../components/page-header';
import { Pages } from '../../../navigation/pages';

/** The start page for an admin's work. */
@Component({
  selector: 'app-control-panel-page',
  imports: [IonContent, IonIcon, PageHeader],
  template: `
    <ion-header heading="Control Panel" />
    <ion-content>
      <nav>
        @for (card of cards; track card.page) {
          <button type="button" class="card" (click)="pages.push(card.page)">
            <ion-icon [icon]="card.icon" aria-hidden="true" />
            {{ card.title }}
          </button>
        }
      </nav>
    </ion-content>
  `,
  styles: `
    nav {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(max(8.5rem, 40%), 1fr));
      gap: var(--gap);
      padding: var(--gap);
    }
    .card {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 12px;
      min-height: 136px;
      margin: 0;
      padding: 16px 8px;
      font-size: var(--field);
      font-weight: 600;
      line-height: 1.25;
      text-align: center;
      background: var(--surface);
    }
    ion-icon {
      font-size: 40px;
      color: var(--brand-strong);
    }
  `,
})
export class ControlPanelPage {
  /**
   * Protected instead of private, as the template calls push on it directly.
   */
  protected readonly pages = inject(Pages);
  /**
   * The page name is also the track key of the loop, so two cards can't share one. With "as const"
   * the names keep their literal types instead of widening to string.
   */
  protected readonly cards = [
    { title: 'Create Fixture', page: 'SchedulePage', icon: calendarOutline },
    { title: 'Create Series', page: 'SeriesPage', icon: trophyOutline },
    { title: 'Create Team', page: 'TeamsPage', icon: peopleOutline },
    { title: 'Update Match Summary', page: 'ResultsPage', icon: createOutline },
    { title: 'Approve Players', page: 'ApprovePlayersPage', icon: personAddOutline },
    { title: 'Player Profile Claims', page: 'PlayerProfileClaimsPage', icon: idCardOutline },
  ] as const;
}
