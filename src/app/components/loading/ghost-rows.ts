/*
 * Draws as many placeholder rows as the parent asks for, with a retry button over them. The button
 * is in the page from the start; a CSS animation hides it for the first two seconds, so the class
 * needs no timer. A tap calls `run` on the given load. The component doesn't watch whether the
 * loading has ended, so the parent must take it away when the rows arrive.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { refresh } from 'ionicons/icons';
import type { LoadView } from '../../state/load';

/**
 * Pale shapes in place of rows that are still loading. They have the same height as the rows, so that nothing moves
 * when these come. After a longer wait there is a button to ask again. `--row` sets the height of a row.
 */
@Component({
  selector: 'app-ghost-rows',
  imports: [IonIcon],
  template: `
    <div class="rows" role="progressbar" aria-label="Loading">
      @for (row of all(); track $index) {
        <div class="row" [class]="shape()"></div>
      }
    </div>
    <button type="button" aria-label="Try again" (click)="load().run()">
      <ion-icon [icon]="icons.refresh" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    .rows {
      --pale: linear-gradient(var(--line), var(--line));
      --disc: radial-gradient(closest-side, var(--line) 96%, transparent);
      animation: breathe 1.6s ease-in-out 0.8s infinite;
    }
    .row {
      box-sizing: border-box;
      height: var(--row);
      border-top: 1px solid var(--line);
      background-repeat: no-repeat;
    }
    /* A picture and two lines of text. */
    .line {
      background-image: var(--disc), var(--pale), var(--pale);
      background-size:
        36px 36px,
        45% 12px,
        30% 9px;
      background-position:
        16px 50%,
        68px calc(50% - 9px),
        68px calc(50% + 10px);
    }
    /* A match: a line of text, and two teams under each other with their scores. */
    .match {
      height: var(--row, 104px);
      background-image: var(--pale), var(--disc), var(--disc), var(--pale), var(--pale), var(--pale), var(--pale);
      background-size:
        25% 9px,
        22px 22px,
        22px 22px,
        35% 12px,
        28% 12px,
        16% 14px,
        16% 14px;
      background-position:
        12px 11px,
        12px 27px,
        12px 54px,
        48px 32px,
        48px 59px,
        calc(100% - 12px) 31px,
        calc(100% - 12px) 58px;
    }
    button {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
      width: var(--touch);
      height: var(--touch);
      margin: auto;
      border-radius: 50%;
      font-size: 22px;
      color: var(--brand-strong);
      background: var(--brand-soft);
      animation: late 0.3s 2s backwards;
    }
    @keyframes late {
      from {
        visibility: hidden;
        opacity: 0;
      }
    }
    @keyframes breathe {
      50% {
        opacity: 0.45;
      }
    }
  `,
})
export class GhostRows {
  /**
   * Passed to `ion-icon` as data, not by name, so no icon has to be registered first.
   */
  protected readonly icons = { refresh };
  readonly load = input.required<Pick<LoadView, 'run'>>();
  readonly rows = input.required<number>();
  /**
   * Used as the CSS class of each row, so a new shape needs a style rule of the same name. Without
   * `--row`, "match" falls back to 104px, but "line" has no fallback and shrinks to its border.
   */
  readonly shape = input<'line' | 'match'>('line');
  protected readonly all = computed(() => Array.from({ length: this.rows() }));
}
