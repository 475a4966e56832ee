/*
 * Offers three ways on from one page: a search for a league or academy that is already registered,
 * and two links to register a new one. The search stays in the app and is pushed onto the page
 * stack, while both registrations are plain links to the web site that open in another window. The
 * class keeps no state and makes no requests; it only supplies what the template reads.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { schoolOutline, searchOutline, trophyOutline } from 'ionicons/icons';
import { PageHeader } from '../../../components/page-header';
import { Pages } from '../../../navigation/pages';
import { SETTINGS } from '../../../settings/settings';

/** Where people find their league or academy, or register a new one on the web site. */
@Component({
  selector: 'app-register-home-page',
  imports: [IonButton, IonContent, IonIcon, PageHeader],
  template: `
    <ion-header heading="Register Home" />
    <ion-content>
      <section class="card">
        <p>Already have a League/Academy registered with us? click here to find your League/Academy</p>
        <ion-button (click)="pages.push('SearchLeaguesPage')">
          <ion-icon slot="start" [icon]="icons.searchOutline" aria-hidden="true" />
          League/Academy Search
        </ion-button>
      </section>
      <section class="card">
        <p>Are you a tournament organizer and want to register for a new league, click here to register your league</p>
        <ion-button fill="outline" [href]="registerLeague" target="_new" rel="noopener">
          <ion-icon slot="start" [icon]="icons.trophyOutline" aria-hidden="true" />
          Register League
        </ion-button>
      </section>
      <section class="card">
        <p>Are you a Academy Manager and want to register for a new academy, click here to register your academy</p>
        <ion-button fill="outline" [href]="registerAcademy" target="_new" rel="noopener">
          <ion-icon slot="start" [icon]="icons.schoolOutline" aria-hidden="true" />
          Register Academy
        </ion-button>
      </section>
    </ion-content>
  `,
  styles: `
    section {
      padding: 16px;
      text-align: center;
    }
    p {
      margin-bottom: 12px;
      text-wrap: balance;
    }
    /* With very large letters the text needs the space of the picture. */
    section {
      container-type: inline-size;
    }
    @container (max-width: 16em) {
      ion-icon {
        display: none;
      }
    }
    ion-button {
      --padding-start: 4px;
      --padding-end: 4px;
      width: 100%;
      max-width: 18rem;
      font-size: min(var(--field), 8.2cqi);
      margin: 0;
    }
  `,
})
export class RegisterHomePage {
  /**
   * A template can only reach members of its class, so the imported pictures have to be put in a
   * field before `[icon]` can use them.
   */
  protected readonly icons = { schoolOutline, searchOutline, trophyOutline };
  protected readonly pages = inject(Pages);
  /**
   * Both links are built once from the configured address, so they follow a change of
   * `SETTINGS.resourceUrl`.
   */
  protected readonly registerLeague = `${SETTINGS.resourceUrl}/pricing.do`;
  /**
   * The same page of the web site serves both registrations. The parameter `academy=true` is the
   * only difference from `registerLeague`, so a change of the path has to be made in both lines.
   */
  protected readonly registerAcademy = `${SETTINGS.resourceUrl}/pricing.do?academy=true`;
}
