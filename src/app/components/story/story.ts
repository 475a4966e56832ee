import { Component, input } from '@angular/core';
import { Markup } from '../text/markup';
import { scrollsByKeys } from '../text/scrolls-by-keys';
import { StoryMedia } from './story-media';

/** A whole story to read; what stands inside comes before its text. */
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
  /** Where other things stand before it. */
  readonly textHeading = input<string>();
  /** Stands in for a picture that is missing or broken. */
  readonly noImage = input<string>();

  constructor() {
    scrollsByKeys();
  }
}
