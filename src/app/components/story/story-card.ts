import { Component, computed, input, output } from '@angular/core';
import { NO_IMAGE } from '../picture';
import { Markup } from '../text/markup';
import { shortened } from '../text/shortened';
import { StoryMedia } from './story-media';

/**
 * A card with a picture and a text, for a story, an event or a coach in a list. The whole card except a video is one
 * button. The button lies over the text, because the text may contain links. Content inside the element comes before
 * the text. With the class "tall" the picture has the card's width.
 */
@Component({
  selector: 'app-story-card',
  imports: [Markup, StoryMedia],
  template: `
    @if (image() || noImage()) {
      <app-story-media [image]="image()" [noImage]="noImage()" [heading]="heading()" />
    }
    <div class="words">
      @if (heading()) {
        <h2>{{ shortened(heading(), headingLength()) }}</h2>
      }
      <ng-content />
      @if (text()) {
        <app-markup [text]="shortened(text(), textLength())" />
      }
    </div>
    <button type="button" [attr.aria-label]="label()" (click)="open.emit()">{{ action() }}</button>
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
      align-items: flex-start;
      min-height: var(--touch);
      padding: 12px;
    }
    :host(.tall) {
      padding-top: 0;
    }
    app-story-media {
      flex: 0 0 min(33%, 140px);
      aspect-ratio: 100 / 85;
      border-radius: var(--radius-field);
      overflow: hidden;
    }
    :host(.tall) app-story-media {
      flex-basis: calc(100% + 24px);
      aspect-ratio: 16 / 9;
      max-height: 60dvh;
      margin: 0 -12px;
      border-radius: 0;
    }
    /* A video lies above the button, so that it can be tapped. */
    app-story-media:has(app-video-frame) {
      z-index: 1;
    }
    /* Very large letters move below the picture. */
    .words {
      flex: 1 1 9rem;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    h2 {
      font-size: var(--field);
    }
    /* Without a picture the heading leads. */
    .words:first-child h2 {
      font-size: var(--large);
    }
    app-markup {
      margin-top: 4px;
      font-size: var(--small);
      color: var(--quiet);
    }
    /* Headings inside the text must not be larger than the card's own. */
    app-markup ::ng-deep :is(h1, h2, h3) {
      font-size: inherit;
    }
    :host([action]) {
      padding-bottom: 2.75rem;
    }
    button {
      position: absolute;
      inset: 0;
      display: grid;
      place-content: end;
      padding: 12px;
      border-radius: var(--radius);
      font-weight: 600;
      color: var(--brand-strong);
    }
    button:focus-visible {
      outline-offset: -3px;
    }
  `,
  host: { class: 'card' },
})
export class StoryCard {
  readonly image = input.required<string | undefined>();
  readonly heading = input.required<string>();
  /** Markup. */
  readonly text = input<string>();
  /** How many letters of heading and text are shown; all when unset. */
  readonly headingLength = input(Infinity);
  readonly textLength = input(Infinity);
  /** The placeholder for a missing or broken picture. With undefined, a missing picture is left out. */
  readonly noImage = input<string | undefined>(NO_IMAGE);
  /** The name of what a tap does, when the card should show it. */
  readonly action = input('');
  readonly open = output();
  protected readonly label = computed(() => [this.action(), this.heading()].filter(Boolean).join(': ') || 'Open');
  protected readonly shortened = shortened;
}
