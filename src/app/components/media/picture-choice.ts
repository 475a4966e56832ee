import { inject, Injectable } from '@angular/core';
import { camera, images } from 'ionicons/icons';
import { Camera, type CameraSource } from '../../device/camera/camera';
import type { Action } from '../../navigation/messages';
import { Messages } from '../../navigation/messages';

export const SOURCES: Action<CameraSource>[] = [
  { label: 'Camera', value: 'camera', icon: camera },
  { label: 'Gallery', value: 'library', icon: images },
];

export interface ChosenPicture {
  source: CameraSource;
  /** Base64 text of the JPEG. */
  data: string;
}

/** Asks whether to take a picture or choose one, and delivers it. */
@Injectable({ providedIn: 'root' })
export class PictureChoice {
  private readonly messages = inject(Messages);
  private readonly camera = inject(Camera);

  /** Used for videos too. */
  askForSource(): Promise<CameraSource | undefined> {
    return this.messages.act(undefined, SOURCES);
  }

  /** With `whole` the user need not crop the picture. */
  async choose({ whole = false } = {}): Promise<ChosenPicture | undefined> {
    const source = await this.askForSource();
    const data = source && (await this.camera.takePicture(source, whole));
    return data ? { source, data } : undefined;
  }
}
