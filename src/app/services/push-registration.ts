/*
 * Posts the push token of this device, with facts about the device, to the service, and keeps the
 * last accepted token in `Store`. The stored token decides whether a call sends at all, and is
 * what the service gets as `previousToken`. The posts go through `request`, so a lost one comes
 * back as a value and throws nothing.
 */
import { inject, Injectable } from '@angular/core';
import { deviceFacts, deviceIdentity } from '../device/device-facts';
import { Store } from '../device/store';
import { given } from '../records/given';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';
import { request, withQuery } from './request';

export interface TestNotification {
  token: string;
  title: string;
  body: string;
  pageName: string;
  extraInfo: string;
}

/** Tells the service how to reach this device with push messages. Not used yet, since the app has none. */
@Injectable({ providedIn: 'root' })
export class PushRegistration {
  private readonly global = inject(GlobalProvider);
  private readonly store = inject(Store);

  /** Sends a new token; after a failure the next call tries again. */
  async sendPushNotificationInfo(token: string, lastUpdatedBy: string) {
    const stored = await this.store.get<string>('firebaseToken');
    // Set before the comparison, so that the app knows its token also when nothing has to be sent.
    this.global.mobileNotificationToken.set(token);
    if (stored === token) return;

    const [{ model, manufacturer, platform, version }, { id, isVirtual }] = await Promise.all([
      deviceFacts(),
      deviceIdentity(),
    ]);
    const saved = await this.savePushNotificationInfo({
      token,
      previousToken: stored ?? null,
      deviceModel: model,
      deviceName: manufacturer,
      deviceSerial: 'unknown', // apps can no longer read it from a phone
      isVirtual,
      deviceType: 'Mobile',
      osVersion: `${platform}/${version}`,
      UUID: id,
      userID: 0,
      userName: null,
      createdBy: 'New',
      lastUpdatedBy,
    });
    // Stored after the reply, not before: a token whose request was lost still differs from the
    // stored one, which makes the next call send it again.
    if (given(saved)) await this.store.set('firebaseToken', token);
  }

  savePushNotificationInfo(device: object) {
    return this.post(`${SETTINGS.baseUrl}/saveRequiredInfoForPushNotification.do`, device);
  }

  testNotificationAPI(message: TestNotification) {
    const { token, title, body, pageName, extraInfo } = message;
    // The address calls the token `mToken`; the body keeps the name `token`.
    const keys = { mToken: token, title, body, pageName, extraInfo };
    return this.post(withQuery(`${SETTINGS.baseUrl}/sendTestNotificationForApp.do`, keys), message);
  }

  private post(address: string, body: object) {
    return request(address, { method: 'POST', body: JSON.stringify(body) }).read();
  }
}
