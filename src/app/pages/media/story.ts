import { Component, input } from '@angular/core';
import { Markup } from '../../components/markup';
import type { SportApiReply } from '../../services/records/replies';
import { dataOf } from '../../services/request';
import { StoryMedia } from './story-media';

/** The story that was asked for, of a list that may hold more. */
export function firstOf<Item>(reply: SportApiReply<Item[]> | false | 'error'): Item | false | 'error' {
  const stories = dataOf(reply);
  return stories === 'error' ? stories : (stories[0] ?? false);
}

/** A whole story to read. */
@Component({
  selector: 'app-story',
  imports: [Markup, StoryMedia],
  template: `
    <app-story-media [image]="image()" [heading]="heading()" />
    <h2>{{ heading() }}</h2>
    <app-markup [text]="text()" />
  `,
  styleUrl: './story.css',
})
export class Story {
  readonly image = input.required<string | undefined>();
  readonly heading = input.required<string>();
  /** Markup. */
  readonly text = input.required<string>();
}
