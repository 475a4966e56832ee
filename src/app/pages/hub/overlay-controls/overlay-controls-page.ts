/*
 * Offers one button for each view that can lie over the broadcast, and sends the id of the tapped
 * one for the match. The buttons come in two groups: the first carries the team names from the
 * scorecard as headings, the second has no headings. Until the scorecard has a value, or where it
 * lacks a name, fixed names stand in, so the buttons work without it. A tap first marks the view
 * in the page's own state and then hands the request to the shared handler of changes.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';
import type { Id } from '../../../records/ids';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

/**
 * One button. The order within a list is also the order on the screen, since the grid fills its
 * rows from left to right.
 */
interface View {
  /**
   * Goes into the request unchanged, and also serves as the key of the list and as part of a CSS
   * class. It must therefore be unique within its group, and a new number for a view of the match
   * needs the same change in the styles, as in "view-9" for the colour of the four.
   */
  viewId: number;
  label: string;
  /** "T 1" or "T 2". It isn't shown, because the column already tells it. */
  side?: string;
}

/** What the broadcast can show of each side. Team one's views are in the first column, and each innings has a row. */
const OF_SIDES: readonly View[] = [
  { side: 'T 1', label: 'Squad', viewId: 6 },
  { side: 'T 2', label: 'Squad', viewId: 7 },
  { side: 'T 1', label: 'Batting', viewId: 2 },
  { side: 'T 2', label: 'Bowling', viewId: 3 },
  { side: 'T 1', label: 'Bowling', viewId: 5 },
  { side: 'T 2', label: 'Batting', viewId: 4 },
];
/**
 * These have no side, so each gets a class of its own. In the grid of six columns Four, Six and
 * Wicket take two columns each and fill a row; Match Summary and Score take three each through
 * their classes and fill the next.
 */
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
        @for (group of groups(); track $index) {
          <div>
            @for (name of group.names; track $index) {
              <h2>{{ name }}</h2>
            }
            @for (view of group.views; track view.viewId) {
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
        }
      </div>
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: var(--dark);
    }
    /* Keys as on the scoring page, as high as the screen allows, but never smaller than their texts. */
    .views {
      display: grid;
      grid-template-rows: 7fr 4fr;
      gap: 20px 12px;
      min-height: 100%;
      max-height: 40rem;
      padding: var(--gap);
    }
    .views > div {
      container-type: inline-size;
      display: grid;
      grid-template-columns: repeat(6, 1fr);
      grid-auto-rows: minmax(60px, 1fr);
      gap: 8px;
    }
    .views > :first-child {
      grid-template-rows: auto;
    }
    h2 {
      align-self: end;
      grid-column: span 3;
      font-size: min(var(--large), 7.5cqi);
      text-align: center;
      overflow-wrap: anywhere;
      color: #fff;
    }
    button {
      --foot: transparent;
      position: relative;
      grid-column: span 2;
      min-width: 0;
      padding: 4px;
      /* The letters grow with the reader's font size as far as a key has room. */
      font-size: min(var(--large), 6.5cqi);
      font-weight: 600;
      line-height: 1.2;
      text-align: center;
      overflow-wrap: anywhere;
      background: linear-gradient(var(--foot), var(--foot)) bottom / 100% 7px no-repeat var(--surface);
      border-radius: var(--radius);
      touch-action: manipulation;
    }
    .side,
    .view-8,
    .view-1 {
      grid-column: span 3;
      font-size: min(var(--large), 8cqi);
    }
    .view-9 {
      --foot: var(--ball-four);
    }
    .view-10 {
      --foot: var(--ball-six);
    }
    .view-11 {
      --foot: var(--ball-wicket);
    }
    button[aria-pressed='true'] {
      color: #fff;
      background: var(--bad);
      box-shadow: inset 0 0 0 3px #fff;
      forced-color-adjust: none;
    }
    button:focus-visible {
      outline-color: #fff;
    }
    /* In landscape the views of the match are beside those of the two sides. */
    @media (max-height: 500px) {
      .views {
        grid-template: auto / 1fr 1fr;
      }
    }
  `,
})
export class OverlayControlsPage {
  /**
   * Read only inside functions that run later, because a required input throws when it is read
   * before Angular has bound it.
   */
  readonly matchId = input.required<Id>();

  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);

  /** Team one is the side that bats first, as in the scorecard and in the broadcast. */
  private readonly scorecard = new Load(() => this.match.getFullScorecards(this.matchId())).follow();
  /**
   * The empty object keeps the destructuring from throwing while there is no scorecard. An empty
   * name is replaced as well as a missing one: '' and 'Otters' give the headings 'Team 1' and
   * 'Otters'. The names must stay in the order of the columns in the list of views, as nothing
   * else links a heading to the buttons below it.
   */
  protected readonly groups = computed(() => {
    const { teamOneName, teamTwoName } = this.scorecard.value()?.matchInfo ?? {};
    return [
      { names: [teamOneName || 'Team 1', teamTwoName || 'Team 2'], views: OF_SIDES },
      { names: [], views: OF_MATCH },
    ];
  });

  /** The view that was tapped last. What the broadcast showed before is unknown. */
  protected readonly activeCard = signal(0);

  /**
   * Tapping the view that is already marked sends it again, as nothing here compares the two.
   */
  protected async updateContent(viewId: number): Promise<void> {
    // The mark moves before the request starts, so the key answers the tap at once. The signal
    // begins at 0, which no view has as its id, so no key looks pressed before the first tap.
    this.activeCard.set(viewId);
    // Wrapped in a function, so that the request starts when the handler of changes calls it and
    // not while the arguments are being put together.
    const show = () => this.match.updateOverlayControls(viewId, this.matchId());
    await this.changes.make('Overlay Controls', show, { done: 'Data Saved Successfully' });
  }
}
