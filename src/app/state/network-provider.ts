import { inject, Injectable } from '@angular/core';
import { connectionType, onConnect, onDisconnect } from '../device/connectivity';
import { Messages } from '../navigation/messages';
import { GlobalProvider } from './global-provider';

/** In milliseconds: how long after a change people are told of it. */
const DELAY = 3000;

/** Keeps `isNetworkConnected` up to date, and shows a notice when the network is lost or back. */
@Injectable({ providedIn: 'root' })
export class NetworkProvider {
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  listening = false;

  /** Each new home page calls this; only the first call starts to listen to the device. */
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
