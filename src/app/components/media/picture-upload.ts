import { inject, Injectable } from '@angular/core';
import { Messages } from '../../navigation/messages';
import type { PictureUploadRecord } from '../../records/media';
import type { SportApiReply } from '../../records/replies';
import { Changes } from '../../services/changes';
import { PictureChoice } from './picture-choice';

/** A picture's way into a gallery: taken or picked, given its words, sent. */
@Injectable({ providedIn: 'root' })
export class PictureUpload {
  private readonly messages = inject(Messages);
  private readonly changes = inject(Changes);
  private readonly pictures = inject(PictureChoice);

  /** Undefined when it was cancelled. */
  async prepare(title = ''): Promise<PictureUploadRecord | undefined> {
    const picture = await this.pictures.choose();
    if (!picture) return undefined;
    const questions = [
      { name: 'title', placeholder: 'Title', value: title },
      { name: 'description', placeholder: 'Description', value: title },
    ];
    const words = await this.messages.prompt('Picture Details', questions, { ok: 'Save' });
    return words && { data: picture.data, title: words.title ?? '', description: words.description ?? '' };
  }

  /** A picture that didn't get through is kept for another try. True once it is stored. */
  async send(save: () => Promise<SportApiReply | false | 'error'>): Promise<boolean> {
    return !!(await this.changes.make('Upload Picture', save, { done: 'Photo Uploaded', retry: true }));
  }
}
