import { inject, Injectable } from '@angular/core';
import { documentOutline } from 'ionicons/icons';
import { SOURCES } from '../../../components/media/picture-choice';
import { Camera, type CameraSource } from '../../../device/camera/camera';
import { chooseFile } from '../../../device/choose-file';
import { Messages } from '../../../navigation/messages';

/** Lets the user choose a picture or a document, with the file name that the academy's records need. */
@Injectable({ providedIn: 'root' })
export class DocumentChoice {
  private readonly messages = inject(Messages);
  private readonly camera = inject(Camera);

  /** Undefined when the user cancels. */
  async choose(isPortrait: boolean): Promise<File | undefined> {
    const source = await this.messages.act<CameraSource | 'files'>(undefined, [
      ...SOURCES,
      { label: 'Load document from Library', value: 'files', icon: documentOutline },
    ]);
    if (!source) return undefined;
    if (source === 'files') {
      const document = await chooseFile();
      // Any file can be chosen, because the service checks its type.
      return document && new File([document], `z_${Date.now()}.pdf`, { type: 'application/pdf' });
    }
    const picture = await this.camera.takePicture(source, !isPortrait);
    if (!picture) return undefined;
    const bytes = Uint8Array.from(atob(picture), (letter) => letter.charCodeAt(0));
    return new File([bytes], `z_${Date.now()}.jpeg`, { type: 'image/jpeg' });
  }
}
