import { Component, computed, input } from '@angular/core';
import { VideoFrame } from '../media/video-frame';
import { playerOf } from '../media/video-site';
import { Picture } from '../picture';

/** What a story, an event or a coach comes with: a picture, or a video that plays where it stands. */
@Component({
  selector: 'app-story-media',
  imports: [Picture, VideoFrame],
  template: `
    @if (isVideo()) {
      <app-video-frame [src]="image()" [name]="'Video: ' + heading()" />
    } @else {
      <app-picture [path]="image()" [noImage]="noImage()" alt="" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    app-video-frame,
    app-picture {
      height: 100%;
    }
    app-video-frame {
      background: var(--dark);
    }
  `,
})
export class StoryMedia {
  /** A path, or a video's address. */
  readonly image = input.required<string | undefined>();
  readonly heading = input.required<string>();
  /** Stands in for a picture that is missing or broken. */
  readonly noImage = input<string>();
  protected readonly isVideo = computed(() => !!playerOf(this.image()));
}
