import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';
import type { Id } from '../../../records/replies';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

interface View {
  viewId: number;
  label: string;
  /** "T 1" or "T 2". It isn't shown, because the column already tells it. */
  side?: string;
}

/** What the broadcast can show of each side; team one's views are in the first column. */
const OF_SIDES: readonly View[] = [
  { side: 'T 1', label: 'Squad', viewId: 6 },
  { side: 'T 2', label: 'Squad', viewId: 7 },
  { side: 'T 1', label: 'Batting', viewId: 2 },
  { side: 'T 2', label: 'Batting', viewId: 4 },
  { side: 'T 1', label: 'Bowling', viewId: 5 },
  { side: 'T 2', label: 'Bowling', viewId: 3 },
];
const OF_MATCH: readonly View[] = [
  { label: 'Four', viewId: 9 },
  { label: 'Six', viewId: 10 },
  { label: 'Wicket', viewId: 11 },
  { label: 'Match Summary', viewId: 8 },
  { label: 'Score', viewId: 1 },
];

/** Chooses what the broadcast of a match shows over its video. */
@Component({
  selector: 'app-overlay-controls-page',
  imports: [IonContent, PageHeader],
  template: `
    <ion-header heading="Overlay Controls" />
    <ion-content>
      <div class="views">
        @for (name of names(); track $index) {
          <h2>{{ name }}</h2>
        }
        @for (view of views; track view.viewId) {
          <button
            type="button"
            [class]="view.side ? 'side' : 'view-' + view.viewId"
            [attr.aria-pressed]="view.viewId === activeCard()"
            (click)="updateContent(view.viewId)"
          >
            @if (view.side) {
              <span class="unseen">{{ view.side }}&ngsp;</span>
            }
            {{ view.label }}
          </button>
        }
      </div>
    </ion-content>
  `,
  styles: `
    /* The buttons are as high as the screen allows, but never smaller than their texts. */
    .views {
      display: grid;
      grid-template-columns: repeat(6, 1fr);
      grid-template-rows: auto;
      grid-auto-rows: minmax(60px, 1fr);
      gap: 8px;
      min-height: 100%;
      max-height: 40rem;
      padding: var(--gap);
    }
    h2 {
      font-size: min(var(--large), 5.5vw);
      align-self: end;
      grid-column: span 3;
      text-align: center;
      overflow-wrap: anywhere;
    }
    button {
      position: relative;
      grid-column: span 2;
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
    .side,
    .view-8,
    .view-1 {
      grid-column: span 3;
    }
    /* A gap separates the views of the match from those of the two sides. */
    .view-9,
    .view-10,
    .view-11 {
      margin-top: 12px;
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
  protected readonly views = [...OF_SIDES, ...OF_MATCH];
  readonly matchId = input.required<Id>();

  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);

  /** Team one is the side that bats first, as in the scorecard and in the broadcast. */
  private readonly scorecard = new Load(() => this.match.getFullScorecards(this.matchId())).follow();
  protected readonly names = computed(() => {
    const { teamOneName, teamTwoName } = this.scorecard.value()?.matchInfo ?? {};
    return [teamOneName || 'Team 1', teamTwoName || 'Team 2'];
  });

  /** The view that was tapped last. What the broadcast showed before is unknown. */
  protected readonly activeCard = signal(0);

  protected async updateContent(viewId: number): Promise<void> {
    this.activeCard.set(viewId);
    const show = () => this.match.updateOverlayControls(viewId, this.matchId());
    await this.changes.make('Overlay Controls', show, { done: 'Data Saved Successfully' });
  }
}
