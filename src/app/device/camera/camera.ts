import { inject, Injectable, type Type } from '@angular/core';
import { BackStack } from '../../navigation/back-stack';
import { Messages } from '../../navigation/messages';
import { Overlays } from '../../navigation/overlays';
import { chooseFile, dataUrl } from '../choose-file';

export type CameraSource = 'camera' | 'library';

/**
 * Pictures and videos, new ones or from the library. Phones open their own camera and library for a file input, in the
 * app's view as in a browser, so this needs no plugin. All methods deliver undefined when the user cancels.
 */
@Injectable({ providedIn: 'root' })
export class Camera {
  private readonly overlays = inject(Overlays);
  private readonly backStack = inject(BackStack);
  private readonly messages = inject(Messages);

  /**
   * A picture that the user has cropped: a JPEG of 600 x 600 at most, the right way up, as base64 text. With `whole` the
   * frame shows the whole picture at first.
   */
  async takePicture(source: CameraSource, whole = false): Promise<string | undefined> {
    const file = await chooseFile({ accept: 'image/*', capture: source === 'camera' });
    if (!file) return undefined;
    const { CropDialog } = await import('./crop-dialog');
    const picture = await this.ask<Blob>(CropDialog, { file, whole }, () => this.mayDiscard());
    return picture && (await dataUrl(picture)).split(',')[1];
  }

  /** "Back" would lose a picture that was just taken. */
  mayDiscard(): Promise<boolean> {
    const message = 'You would have to take or choose the picture again.';
    return this.messages.confirm('Discard Picture', message, 'Discard', 'Keep');
  }

  /** A new video ends by itself after 30 seconds and is small enough for a bad network. */
  async takeVideo(source: CameraSource): Promise<Blob | undefined> {
    if (source === 'library') return chooseFile({ accept: 'video/*' });
    const { canRecord, RecordDialog } = await import('./record-dialog');
    return canRecord() ? this.ask<Blob>(RecordDialog) : chooseFile({ accept: 'video/*', capture: true });
  }

  private async ask<Answer>(
    component: Type<unknown>,
    componentProps = {},
    mayGo = () => Promise.resolve(true),
  ): Promise<Answer | undefined> {
    const canDismiss = (_?: unknown, role?: string) => (role === 'cancel' ? mayGo() : Promise.resolve(true));
    const modal = await this.overlays.dialog({ component, componentProps, canDismiss });
    return (await this.backStack.show<Answer>(modal)).data;
  }
}
