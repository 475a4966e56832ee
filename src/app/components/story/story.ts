import { Component, input } from '@angular/core';
import { Markup } from '../text/markup';
import { scrollsByKeys } from '../text/scrolls-by-keys';
import { StoryMedia } from './story-media';

/** A whole story. Content inside the element comes before its text. */
@Component({
  selector: 'app-story',
  imports: [Markup, StoryMedia],
  template: `
    <app-story-media [image]="image()" [noImage]="noImage()" [heading]="heading()" />
    <h2>{{ heading() }}</h2>
    <ng-content />
    @if (textHeading()) {
      <h3>{{ textHeading() }}</h3>
    }
    <app-markup [text]="text()" />
  `,
  styleUrls: ['./story.css', '../text/prose.css'],
})
export class Story {
  readonly image = input.required<string | undefined>();
  readonly heading = input.required<string>();
  /** Markup. */
  readonly text = input.required<string>();
  /** A heading for the text, when something else comes before it. */
  readonly textHeading = input<string>();
  /** The placeholder for a missing or broken picture. */
  readonly noImage = input<string>();

  constructor() {
    scrollsByKeys();
  }
}
