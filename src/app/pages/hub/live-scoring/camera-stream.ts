/*
 * Asks for the id of a camera and requests a stream of the fixture from it. The id is kept on the
 * device and filled in at the next prompt, and the outcome is told in a message.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '../../../device/store';
import { Messages } from '../../../navigation/messages';
import { failed } from '../../../records/given';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';

const KEY = 'LumacastDeviceId';

/** Starts the live stream of a fixture from a camera. */
@Injectable({ providedIn: 'root' })
export class CameraStream {
  private readonly messages = inject(Messages);
  private readonly changes = inject(Changes);
  private readonly matches = inject(MatchProvider);
  private readonly store = inject(Store);

  /** Asks for the camera; the last one is filled in. */
  async lumacast(fixtureId: number): Promise<void> {
    // A failed read counts as no earlier id, so the prompt opens all the same.
    const value = await this.store.get<string>(KEY).catch(() => undefined);
    const typed = await this.messages.prompt('Lumacast', [{ name: 'deviceId', value }], {
      message: 'Device ID : ',
      ok: 'OK',
    });
    // A dismissed prompt ends here, while an empty id leads to a question and, if confirmed, to a
    // new prompt.
    if (!typed) return;
    if (typed.deviceId) await this.startStreaming(typed.deviceId, fixtureId);
    else if (await this.messages.confirm('Oops!', 'Please Enter Device ID', 'Ok', 'Cancel'))
      await this.lumacast(fixtureId);
  }

  private async startStreaming(deviceId: string, fixtureId: number): Promise<void> {
    // Not awaited, and stored before the reply: a failing store doesn't hold up the stream, and a
    // refused id is filled in again for correction.
    void this.store.set(KEY, deviceId).catch(() => undefined);
    const send = () => {
      const hide = this.messages.presentLoading('Loading');
      return this.matches.getLumacastAPI(fixtureId, deviceId).finally(hide);
    };
    const reply = await this.changes.send(send);
    if (!reply) return;
    if (!failed(reply)) void this.messages.tell('Success', 'Data Saved Successfully');
    else this.messages.showError('Oops!!!', reply.reason || 'we are unable to load Lumacast API, please try again');
  }
}
