import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';
import type { Id } from '../../../records/replies';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';

/** What the broadcast can show over its pictures, row by row. */
const VIEWS = [
  [
    { label: 'T 1 Squad', viewId: 6 },
    { label: 'T 2 Squad', viewId: 7 },
  ],
  [
    { label: 'T 1 Batting', viewId: 2 },
    { label: 'T 2 Bowling', viewId: 3 },
  ],
  [
    { label: 'T 2 Batting', viewId: 4 },
    { label: 'T 1 Bowling', viewId: 5 },
  ],
  [
    { label: 'Four', viewId: 9 },
    { label: 'Six', viewId: 10 },
    { label: 'Wicket', viewId: 11 },
  ],
  [
    { label: 'Match Summary', viewId: 8 },
    { label: 'Score', viewId: 1 },
  ],
];

/** Chooses what the broadcast of a match shows over its pictures. */
@Component({
  selector: 'app-overlay-controls-page',
  imports: [IonContent, PageHeader],
  template: `
    <ion-header heading="Overlay Controls" />
    <ion-content>
      <div class="views">
        @for (row of views; track $index) {
          <div>
            @for (view of row; track view.viewId) {
              <button
                type="button"
                [attr.aria-pressed]="view.viewId === activeCard()"
                (click)="updateContent(view.viewId)"
              >
                {{ view.label }}
              </button>
            }
          </div>
        }
      </div>
    </ion-content>
  `,
  styles: `
    /* As high as the screen lets them be, and no smaller than their words. */
    .views {
      display: grid;
      grid-auto-rows: minmax(72px, 1fr);
      gap: 8px;
      min-height: 100%;
      max-height: 40rem;
      padding: var(--gap);
    }
    .views > div {
      display: flex;
      gap: 8px;
    }
    button {
      flex: 1 1 0;
      min-width: 0;
      padding: 4px;
      font-size: min(var(--large), 5.5vw);
      font-weight: 600;
      line-height: 1.2;
      text-align: center;
      overflow-wrap: anywhere;
      color: #fff;
      background: var(--dark);
      border-radius: var(--radius);
      touch-action: manipulation;
    }
    button[aria-pressed='true'] {
      background: var(--bad);
      box-shadow:
        inset 0 0 0 4px var(--bad),
        inset 0 0 0 6px #fff;
    }
  `,
})
export class OverlayControlsPage {
  protected readonly views = VIEWS;
  readonly matchId = input.required<Id>();

  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);

  /** The one tapped last; what the broadcast showed before is not known. */
  protected readonly activeCard = signal(0);

  protected async updateContent(viewId: number): Promise<void> {
    this.activeCard.set(viewId);
    const show = () => this.match.updateOverlayControls(viewId, this.matchId());
    await this.changes.make('Overlay Controls', show, { done: 'Data Saved Successfully' });
  }
}
