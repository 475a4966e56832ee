import { inject, Injectable } from '@angular/core';
import { Camera } from '../../device/camera/camera';
import { Messages } from '../../navigation/messages';
import type { PictureUploadRecord } from '../../records/media';
import { Changes } from '../../services/changes';
import { PictureChoice } from './picture-choice';

/** Prepares a picture for a gallery and sends it. */
@Injectable({ providedIn: 'root' })
export class PictureUpload {
  private readonly messages = inject(Messages);
  private readonly changes = inject(Changes);
  private readonly pictures = inject(PictureChoice);
  private readonly camera = inject(Camera);

  /** Undefined when the user cancels. */
  async prepare(title = ''): Promise<PictureUploadRecord | undefined> {
    const picture = await this.pictures.choose({ whole: true });
    if (!picture) return undefined;
    const questions = [
      { name: 'title', placeholder: 'Title', value: title },
      { name: 'description', placeholder: 'Description', value: title },
    ];
    const words = await this.ask(() => this.messages.prompt('Picture Details', questions, { ok: 'Save' }));
    return words && { data: picture.data, title: words.title ?? '', description: words.description ?? '' };
  }

  /** Asks something about a picture. Asks again when the user cancels, but doesn't want to lose the picture. */
  async ask<Answer>(question: () => Promise<Answer | undefined>): Promise<Answer | undefined> {
    let answer = await question();
    while (!answer && !(await this.camera.mayDiscard())) answer = await question();
    return answer;
  }

  /** True when the picture is stored. After a failure the user can try again with the same picture. */
  async send(save: () => Promise<unknown>): Promise<boolean> {
    return !!(await this.changes.make('Upload Picture', save, { done: 'Photo Uploaded', retry: true }));
  }
}
