/*
 * Plays the video at a given address on a black background, under a header that names the two
 * teams.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';
import { VideoFrame } from '../../../components/media/video-frame';

/** The live stream of a match, in the video site's player. */
@Component({
  selector: 'app-video-player-page',
  imports: [IonContent, PageHeader, VideoFrame],
  template: `
    <ion-header heading="{{ teamOneName() }} VS {{ teamTwoName() }}" [hasDot]="false" />
    <ion-content>
      <app-video-frame [src]="videoUrl()" name="Live stream" />
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: #000;
    }
    app-video-frame {
      height: min(400px, 100%);
    }
  `,
})
export class VideoPlayerPage {
  readonly videoUrl = input.required<string>();
  /**
   * Angular writes undefined as empty text, so without team names the heading is just "VS" with
   * its spaces.
   */
  readonly teamOneName = input<string | undefined>();
  readonly teamTwoName = input<string | undefined>();
}
