import { Component, input } from '@angular/core';

/**
 * A short question at the foot of the screen; the page before stays visible above it. Its own page needs the class
 * "see-through":
 *
 *     <app-foot-sheet heading="Select Bowler">
 *       <app-pick-one … />
 *       <app-save-bar [save]="save" />
 *     </app-foot-sheet>
 */
@Component({
  selector: 'app-foot-sheet',
  template: `
    <header>
      @if (note()) {
        <p class="small quiet">{{ note() }}</p>
      }
      <h1>{{ heading() }}</h1>
    </header>
    <div><ng-content /></div>
    <ng-content select="[below], app-save-bar" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      max-height: 100%;
      margin-top: auto;
      border-radius: 16px 16px 0 0;
      background: var(--paper);
      overflow: hidden;
    }
    header {
      padding: 12px 16px 0;
    }
    h1 {
      font-size: var(--large);
      line-height: 1.25;
    }
    div {
      flex: 1;
      min-height: 0;
      padding: 12px;
      overflow-y: auto;
      overscroll-behavior: contain;
    }
  `,
})
export class FootSheet {
  readonly heading = input.required<string>();
  /** A line above the question. */
  readonly note = input<string>();
}
