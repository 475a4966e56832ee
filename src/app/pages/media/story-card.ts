/*
 * Draws a picture, a shortened heading and shortened text beside each other, and covers them with
 * an empty button that reports a tap through open. The card itself doesn't navigate; that is left
 * to the parent. A player in an iframe is lifted above the button, as it would otherwise get no
 * taps.
 */
import { Component, input, output } from '@angular/core';
import { Markup } from '../../components/markup';
import { shortened } from '../../components/shortened';
import { StoryMedia } from './story-media';

/** A story in a list. All of it but a video is one button, laid over the text, since that may bring links of its own. */
@Component({
  selector: 'app-story-card',
  imports: [Markup, StoryMedia],
  template: `
    @if (image()) {
      <app-story-media [image]="image()" [heading]="heading()" />
    }
    <div class="words">
      @if (heading()) {
        <h2>{{ shortened(heading(), 35) }}</h2>
      }
      @if (text()) {
        <app-markup [text]="shortened(text(), 115)" />
      }
    </div>
    <button type="button" [attr.aria-label]="heading() || 'Open'" (click)="open.emit()"></button>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      gap: 12px;
      align-items: start;
      min-height: var(--touch);
      padding: 12px;
    }
    :host(:has(app-story-media)) {
      grid-template-columns: 1fr 2fr;
    }
    app-story-media {
      aspect-ratio: 100 / 85;
      border-radius: var(--radius-field);
      overflow: hidden;
    }
    /* Above the button. */
    app-story-media:has(iframe) {
      z-index: 1;
    }
    .words {
      min-width: 0;
    }
    h2 {
      font-size: var(--field);
      overflow-wrap: anywhere;
    }
    app-markup {
      margin-top: 4px;
      font-size: var(--small);
      color: var(--quiet);
    }
    /* No heading of the text's own is larger than the card's. */
    app-markup ::ng-deep :is(h1, h2, h3) {
      font-size: inherit;
    }
    button {
      position: absolute;
      inset: 0;
      border-radius: var(--radius);
    }
    button:focus-visible {
      outline-offset: -3px;
    }
  `,
  host: { class: 'card' },
})
export class StoryCard {
  /**
   * Must be bound, but may be undefined: then there is no media element, and the grid stays at one
   * column.
   */
  readonly image = input.required<string | undefined>();
  /**
   * When empty, the h2 is left out and the button is called "Open" for screen readers.
   */
  readonly heading = input.required<string>();
  /** Markup. */
  readonly text = input.required<string>();
  readonly open = output();
  /**
   * A template reaches only members of its class, hence this reference to the imported function.
   */
  protected readonly shortened = shortened;
}
