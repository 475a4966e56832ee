import { inject, Injectable } from '@angular/core';
import { connectionType, onConnect, onDisconnect } from '../device/connectivity';
import { Messages } from '../navigation/messages';
import { GlobalProvider } from './global-provider';

/** In milliseconds: people are told that the network is lost only when it stays lost for longer than this. */
const DELAY = 3000;

/** Follows the device's network: `isNetworkConnected` and the notices of its changes. */
@Injectable({ providedIn: 'root' })
export class NetworkProvider {
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  listening = false;

  /** Each new home page calls this; the device is listened to once. */
  initializeNetworkEvents() {
    if (connectionType() === 'none') this.tell(false);
    if (this.listening) return;
    this.listening = true;
    onDisconnect(() => setTimeout(() => this.changeTo(false), DELAY));
    onConnect(() => setTimeout(() => this.changeTo(true), DELAY));
  }

  private changeTo(connected: boolean) {
    if (connected !== this.global.isNetworkConnected()) this.tell(connected);
  }

  private tell(connected: boolean) {
    this.global.isNetworkConnected.set(connected);
    this.messages.showToast(connected ? 'You are Online' : 'No Network Connection');
  }
}
