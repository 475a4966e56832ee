import { inject, Injectable, Injector } from '@angular/core';
import type {
  ActionSheetOptions,
  AlertOptions,
  LoadingOptions,
  ModalOptions,
  ToastOptions,
} from '@ionic/core/components';

/**
 * Makes Ionic's dialogs, alerts, sheets and notices. The first page comes without their code, which follows as soon as
 * that page stands: a notice that the network is lost must not need the network.
 */
@Injectable({ providedIn: 'root' })
export class Overlays {
  private readonly injector = inject(Injector);
  private controllers?: Promise<typeof import('./overlay-controllers')>;

  load() {
    this.controllers ??= import('./overlay-controllers').catch((error: unknown) => {
      this.controllers = undefined;
      throw error;
    });
    return this.controllers;
  }

  async alert(options: AlertOptions) {
    return untapped(await this.injector.get((await this.load()).AlertController).create(options));
  }

  async sheet(options: ActionSheetOptions) {
    const sheet = await this.injector.get((await this.load()).ActionSheetController).create(options);
    // The second half of a double tap could choose something here, or close the dialog.
    for (const event of ['willPresent', 'willDismiss']) sheet.addEventListener(event, shieldPage, { once: true });
    return sheet;
  }

  async toast(options: ToastOptions) {
    return this.injector.get((await this.load()).ToastController).create(options);
  }

  async loading(options: LoadingOptions) {
    return this.injector.get((await this.load()).LoadingController).create(options);
  }

  async dialog(options: ModalOptions) {
    const { ModalController } = await this.load();
    const injector = Injector.create({ parent: this.injector, providers: [ModalController] });
    return untapped(await injector.get(ModalController).create(options));
  }
}

/** So long the second half of a double tap may follow, in milliseconds. */
const SECOND_TAP = 350;

/**
 * A dialog ignores taps while it comes up: the second half of a double tap was meant for what lay there before. The
 * page below ignores taps for a moment after the dialog has closed. The classes are in `styles/dialogs.css`.
 */
function untapped<Overlay extends HTMLElement>(overlay: Overlay): Overlay {
  overlay.classList.add('untapped');
  overlay.addEventListener('willPresent', () => setTimeout(() => overlay.classList.remove('untapped'), SECOND_TAP), {
    once: true,
  });
  overlay.addEventListener('willDismiss', shieldPage, { once: true });
  return overlay;
}

/** A dialog that has just come up ignores taps for a moment: they were meant for what lay there before. */
export function shieldPage(): void {
  const shield = document.createElement('div');
  shield.className = 'tap-shield';
  document.body.append(shield);
  setTimeout(() => shield.remove(), SECOND_TAP);
}
