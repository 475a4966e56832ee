import { inject, Injectable, Injector } from '@angular/core';
import type {
  ActionSheetOptions,
  AlertOptions,
  LoadingOptions,
  ModalOptions,
  ToastOptions,
} from '@ionic/core/components';

/**
 * Makes Ionic's dialogs, alerts, sheets and notices. Their code isn't part of the first download. It is loaded as soon
 * as the first page is ready, because the notice about a lost network must not need the network.
 */
@Injectable({ providedIn: 'root' })
export class Overlays {
  private readonly injector = inject(Injector);
  private controllers?: Promise<typeof import('./overlay-controllers')>;

  constructor() {
    document.addEventListener('didDismiss', () => setTimeout(showPages));
  }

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
    // Without this, the second half of a double tap could choose an action or close the sheet.
    for (const event of ['willPresent', 'willDismiss'])
      sheet.addEventListener(event, () => shieldPage(), { once: true });
    return returningFocus(sheet);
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

/** In milliseconds: the second half of a double tap may come this late. */
const SECOND_TAP = 350;
/**
 * In milliseconds: the same after a ball was entered in a sheet of keys, as long as the sheet takes to leave. The next
 * ball may follow at once.
 */
const AFTER_KEYS = 250;

/**
 * A dialog ignores taps while it comes up: the second half of a double tap was meant for the page below. The page below
 * ignores taps for a moment after the dialog has closed. The classes are in `styles/dialogs.css`.
 */
function untapped<Overlay extends HTMLElement>(overlay: Overlay): Overlay {
  overlay.classList.add('untapped');
  overlay.addEventListener('willPresent', () => setTimeout(() => overlay.classList.remove('untapped'), SECOND_TAP), {
    once: true,
  });
  const shield = () => shieldPage(overlay.querySelector('app-keys-sheet') ? AFTER_KEYS : SECOND_TAP);
  overlay.addEventListener('willDismiss', shield, { once: true });
  return returningFocus(overlay);
}

/**
 * While an overlay or the menu is open, Ionic hides the pages below it from screen readers. When two overlays close at the
 * same time, each of them leaves it to the other one to show the pages again.
 */
function showPages(): void {
  const overlays = document.querySelectorAll<HTMLElement>(
    'ion-action-sheet, ion-alert, ion-loading, ion-menu, ion-modal',
  );
  if (![...overlays].some(isInSight)) {
    document.getElementById('ion-view-container-root')?.removeAttribute('aria-hidden');
  }
}

/** For each overlay that is closing: what had the focus before it opened. */
const openers = new WeakMap<Element, HTMLElement>();

/**
 * Returns the focus to where it was when the overlay has closed. Ionic does this too, but not for an overlay that
 * follows another one, like a dialog that was chosen in a sheet.
 */
function returningFocus<Overlay extends HTMLElement>(overlay: Overlay): Overlay {
  const focused = document.activeElement as HTMLElement;
  const opener = openers.get(focused.closest('ion-action-sheet, ion-alert, ion-modal')!) ?? focused;
  // When the answer has removed that button, the page's title gets the focus: a key pressed there does nothing. Nothing
  // in a page gets it while the next overlay opens, since screen readers would then read the page as well.
  const giveBack = () => {
    const place = isInSight(opener) ? opener : findInSight('h1[tabindex]');
    if (document.activeElement === document.body && !place?.closest('[aria-hidden="true"]')) place?.focus();
  };
  overlay.addEventListener('willDismiss', () => openers.set(overlay, opener), { once: true });
  // Ionic hides the overlay after this event.
  overlay.addEventListener('didDismiss', () => setTimeout(giveBack), { once: true });
  return overlay;
}

/**
 * Makes the page ignore taps for a moment after something has closed or opened: they were meant for what was there
 * before.
 */
export function shieldPage(time = SECOND_TAP): void {
  const shield = document.createElement('div');
  shield.className = 'tap-shield';
  document.body.append(shield);
  setTimeout(() => shield.remove(), time);
}

export const isInSight = (element: HTMLElement) => element.getClientRects().length > 0;
export const findInSight = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)].find(isInSight);
