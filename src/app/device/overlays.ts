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
    return this.injector.get((await this.load()).AlertController).create(options);
  }

  async sheet(options: ActionSheetOptions) {
    return this.injector.get((await this.load()).ActionSheetController).create(options);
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
    return injector.get(ModalController).create(options);
  }
}
