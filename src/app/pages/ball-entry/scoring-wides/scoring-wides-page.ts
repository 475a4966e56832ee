import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';

/** An empty page that keeps its address; nothing opens it. */
@Component({
  selector: 'app-scoring-wides-page',
  imports: [IonContent, PageHeader],
  template: `
    <ion-header heading="ScoringWides" [hasDot]="false" />
    <ion-content />
  `,
})
export class ScoringWidesPage {}
