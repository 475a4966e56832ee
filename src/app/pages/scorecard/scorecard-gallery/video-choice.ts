import { inject, Injectable } from '@angular/core';
import { camera, images } from 'ionicons/icons';
import { Camera, type CameraSource } from '../../../device/camera';
import { platform } from '../../../device/platform';
import { GlobalProvider } from '../../../state/global-provider';

const MB = 2 ** 20;

/** Asks where a video is to come from, and fetches it. One from the library must not be too large to send. */
@Injectable({ providedIn: 'root' })
export class VideoChoice {
  private readonly global = inject(GlobalProvider);
  private readonly camera = inject(Camera);

  async choose(): Promise<File | undefined> {
    const source = await this.global.act<CameraSource>(undefined, [
      { label: 'Camera', value: 'camera', icon: camera },
      { label: 'Gallery', value: 'library', icon: images },
    ]);
    const video = source && (await this.camera.takeVideo(source));
    if (!video) return undefined;
    // A phone may lend people some more than it tells them.
    const [told, allowed] = platform() === 'ios' ? [12, 12 * MB] : [50, 52 * MB];
    if (source === 'library' && video.size > allowed) {
      this.global.showError('Max File Size', `Cannot upload videos more than ${told} MB`);
      return undefined;
    }
    const name = source === 'library' && video instanceof File ? video.name : 'file';
    return new File([video], name, { type: 'video/mp4' });
  }
}
