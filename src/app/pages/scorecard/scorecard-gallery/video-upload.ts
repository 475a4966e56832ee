import { inject, Injectable, signal } from '@angular/core';
import { PictureChoice } from '../../../components/media/picture-choice';
import { Camera } from '../../../device/camera/camera';
import { erasePlace } from '../../../device/camera/erase-place';
import { platform } from '../../../device/platform';
import { Messages } from '../../../navigation/messages';
import { Changes } from '../../../services/changes';

const MB = 2 ** 20;

/** Records a video or lets the user choose one, and sends it to a match's gallery. */
@Injectable({ providedIn: 'root' })
export class VideoUpload {
  private readonly messages = inject(Messages);
  private readonly changes = inject(Changes);
  private readonly camera = inject(Camera);
  private readonly pictures = inject(PictureChoice);

  /** The number of videos that are being sent. This can take minutes, so the user may open other pages meanwhile. */
  readonly underway = signal(0);

  /** Undefined when the user cancels. */
  async choose(): Promise<File | undefined> {
    const source = await this.pictures.askForSource();
    const video = source && (await this.camera.takeVideo(source));
    if (!video) return undefined;
    // The limit is slightly higher than the one in the message.
    const [shownLimit, allowed] = platform() === 'ios' ? [12, 12 * MB] : [50, 52 * MB];
    if (source === 'library' && video.size > allowed) {
      this.messages.showError('Max File Size', `Cannot upload videos more than ${shownLimit} MB`);
      return undefined;
    }
    if (!(video instanceof File)) return new File([video], 'file', { type: 'video/mp4' });
    const prepared = import('../../../device/camera/shrink-video').then(({ shrinkVideo, withoutPlace }) =>
      // An iPhone makes a chosen video smaller by itself.
      platform() === 'ios' ? withoutPlace(video) : shrinkVideo(video),
    );
    // When the video can't be converted, it is sent in its own size.
    return this.during(prepared.catch(() => erasePlace(video)));
  }

  /** True when the video is stored. After a failure the user can try again with the same video. */
  async send(save: () => Promise<unknown>): Promise<boolean> {
    const failed = 'we are unable to upload video, please try again';
    const send = () => this.during(save());
    return !!(await this.changes.make('Upload Video', send, { done: 'Video Saved Succesfully', failed, retry: true }));
  }

  private async during<Result>(work: Promise<Result>): Promise<Result> {
    this.underway.update((count) => count + 1);
    try {
      return await work;
    } finally {
      this.underway.update((count) => count - 1);
    }
  }
}
