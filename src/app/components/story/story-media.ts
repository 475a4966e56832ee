import { Component, computed, input } from '@angular/core';
import { VideoFrame } from '../media/video-frame';
import { playerOf } from '../media/video-site';
import { Picture } from '../picture';

/** The picture or video of a story, an event or a coach. Videos play in place. */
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
  /** A path, or the address of a video. */
  readonly image = input.required<string | undefined>();
  readonly heading = input.required<string>();
  /** The placeholder for a missing or broken picture. */
  readonly noImage = input<string>();
  protected readonly isVideo = computed(() => !!playerOf(this.image()));
}
