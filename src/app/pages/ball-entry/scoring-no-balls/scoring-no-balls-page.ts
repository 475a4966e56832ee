import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';

/** An empty page that keeps its address; nothing opens it. */
@Component({
  selector: 'app-scoring-no-balls-page',
  imports: [IonContent, PageHeader],
  template: `
    <ion-header heading="ScoringNoBalls" [hasDot]="false" />
    <ion-content />
  `,
})
export class ScoringNoBallsPage {}
