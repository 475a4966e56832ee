/*
 * Shows the logo, name and description of an academy from the shared `academyInfo` loader. `Pages`
 * counts this page among its homes: once shown as the only page, it is where "back" leads from
 * pages that the menu opens.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Story } from '../../../components/story/story';
import { academyInfo } from '../academy-info';

/** The home of an academy. */
@Component({
  selector: 'app-academy-details-page',
  imports: [IonContent, PageHeader, StatusCard, Story],
  template: `
    <ion-header heading="About Academy" [hasDot]="false" />
    <ion-content>
      <app-status-card [load]="academyDetails" />
      @if (academyDetails.value(); as academy) {
        <app-story [image]="academy.logo_file_path" [heading]="academy.name" [text]="academy.about" />
      }
    </ion-content>
  `,
  styles: `
    /* A logo has no background. */
    app-story {
      --behind: none;
      padding-top: 16px;
    }
  `,
})
export class AcademyDetailsPage {
  /**
   * Called in a field initializer, so that it runs in the page's injection context.
   */
  protected readonly academyDetails = academyInfo();
}
