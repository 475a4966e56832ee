import { Injectable } from '@angular/core';
import type { OverlayEventDetail } from '@ionic/core/components';

/** Something that "back" closes: a page, a dialog, an alert, the open menu. */
export interface Layer {
  /** Kept in the browser's history, so that a reload or "forward" can open the layer again. */
  readonly state?: object;
  /** The address of a page. Other layers have the address of the page below them. */
  readonly path?: string;
  /** Delivers false when the layer stays open. */
  close(): Promise<unknown>;
}

interface OpenLayer extends Layer {
  readonly id: string;
  /** Set for a dialog, an alert and the like: the name of its element. */
  readonly overlay?: string;
  /** True while it closes. It may still ask the user, and stay. */
  leaving?: boolean;
}

/** A dialog, an alert, a sheet or a loading sign. */
export interface Overlay {
  readonly tagName: string;
  present(): Promise<void>;
  dismiss(data?: unknown, role?: string): Promise<boolean>;
  onWillDismiss<Data>(): Promise<OverlayEventDetail<Data>>;
}

/** In milliseconds: two taps within this time count as one. */
const DOUBLE_TAP = 400;

const DIALOG = 'ION-MODAL';

/**
 * Makes the phone's and the browser's "back" close what is in front, one layer at a time.
 *
 * `layers` holds what is open, and the browser's history is changed to match it. The history can't lead, because its
 * steps take effect late: one page may open while another still closes.
 */
@Injectable({ providedIn: 'root' })
export class BackStack {
  /** Opens a layer again that the history names but that isn't open: after a reload, or by "forward". */
  revive: (state: object) => Promise<unknown> = () => Promise.resolve();

  private layers: OpenLayer[] = [];
  /**
   * The ids of the layers that the history has entries for. The first entry is the one with which the app was opened.
   */
  private written = [''];
  private following = false;
  private arrived?: () => void;
  private lastTap = -DOUBLE_TAP;

  constructor() {
    addEventListener('popstate', ({ state }) => {
      const entry = state as HistoryState | null;
      const asked = this.arrived && entry?.id === this.written.at(-1);
      this.arrived?.();
      if (!asked) void this.wentTo(entry);
    });
  }

  /**
   * Adds a layer in front, or at the bottom. Call the returned function when the layer has closed. Alerts stay in front
   * of a page that opens later.
   */
  push(layer: Layer, bottom = false): () => void {
    const alert = this.layers.findIndex(({ overlay }) => overlay && overlay !== DIALOG);
    const front = layer.path && alert >= 0 ? alert : this.layers.length;
    return this.add(layer, bottom ? 0 : front);
  }

  /** Shows a dialog until it is answered. "Back" cancels it, also while it still opens, unless `mayCancel` forbids it. */
  async show<Data>(
    overlay: Overlay,
    mayCancel: () => boolean | Promise<boolean> = () => true,
  ): Promise<OverlayEventDetail<Data>> {
    const presented = overlay.present();
    const cancel = () => presented.then(async () => (await mayCancel()) && overlay.dismiss(undefined, 'cancel'));
    const closed = this.add({ overlay: overlay.tagName, close: cancel }, this.layers.length);
    const answer = await overlay.onWillDismiss<Data>();
    closed();
    return answer;
  }

  /** Closes the front layer, as the phone's own "back" does. The second of two quick taps has no effect. */
  back() {
    if (!this.isSecondTap()) void this.closeDownTo(this.layers.length - 1);
  }

  /** For the phone's back key: closes the front layer, or leaves the app when only the first page is open. */
  backKey(leaveApp: () => void) {
    if (this.layers.length > 1) this.back();
    else if (!this.isSecondTap()) leaveApp();
  }

  /** Reloads the app. It then opens `page`, or else the page that is in front now. */
  startAnew(page?: Omit<Layer, 'close'>) {
    const front = this.layers.findLast(({ path }) => path);
    if (page) write('pushState', { ...page, id: newId() });
    else if (front) write('replaceState', front);
    location.reload();
  }

  hasDialog() {
    return this.layers.some(({ overlay }) => overlay === DIALOG);
  }

  /** Cancels the open dialogs: they would cover a page that opens now. */
  closeDialogs() {
    for (const layer of this.layers) if (layer.overlay === DIALOG) void layer.close();
  }

  private isSecondTap() {
    const now = performance.now();
    const isSecond = now - this.lastTap < DOUBLE_TAP;
    if (!isSecond) this.lastTap = now;
    return isSecond;
  }

  private add(layer: Omit<OpenLayer, 'id'>, position: number) {
    const open = { ...layer, id: newId() };
    this.layers.splice(position, 0, open);
    void this.follow();
    return () => this.remove(open);
  }

  private remove(layer: OpenLayer) {
    this.layers = this.layers.filter((other) => other !== layer);
    void this.follow();
  }

  private async wentTo(entry: HistoryState | null) {
    const position = this.layers.findIndex((layer) => layer.id === entry?.id);
    if (position < 0) {
      if (entry?.state) {
        this.written = [entry.id];
        await this.revive(entry.state);
        // The page in front may have refused to close.
        void this.follow();
      } else if (entry) {
        // The entry belongs to a dialog that was closed long ago.
        history.back();
      }
      return;
    }
    this.written = this.layers.slice(0, position + 1).map(({ id }) => id);
    await this.closeDownTo(position + 1);
  }

  /** Closes layers from the front until `count` are left, or until one refuses. */
  private async closeDownTo(count: number) {
    // When a layer is already closing, an earlier tap has closed it, or it asks the user first. This tap then closes
    // nothing below it.
    const closing = this.layers.findLastIndex(({ leaving }) => leaving);
    for (const layer of this.layers.slice(Math.max(count, closing + 1)).reverse()) {
      layer.leaving = true;
      // A page whose closing fails has already gone.
      const closed = await layer.close().catch(() => true);
      if (closed === false) {
        layer.leaving = false;
        break;
      }
      this.remove(layer);
    }
    void this.follow();
  }

  private async follow() {
    if (this.following) return;
    this.following = true;
    await Promise.resolve();
    try {
      while (await this.followOnce());
    } finally {
      this.following = false;
    }
  }

  /** Makes one step to bring the history in line with the open layers; false when nothing was left to do. */
  private async followOnce(): Promise<boolean> {
    const open = this.layers.filter(({ leaving }) => !leaving);
    const same = open.findIndex((layer, i) => layer.id !== this.written[i]);
    const kept = same < 0 ? open.length : same;
    const next = open[kept];

    // The next layer overwrites the entry after the last matching one.
    const length = Math.max(next ? kept + 1 : kept, 1);
    const steps = this.written.length - length;
    if (steps > 0) {
      this.written.length = length;
      await new Promise<void>((resolve) => {
        this.arrived = resolve;
        history.go(-steps);
      });
      this.arrived = undefined;
      return true;
    }
    if (!next) return false;
    const below = next.path ? undefined : open.slice(0, kept).findLast(({ path }) => path)?.state;
    write(this.written.length > kept ? 'replaceState' : 'pushState', next, below);
    this.written[kept] = next.id;
    return true;
  }
}

interface HistoryState {
  id: string;
  state?: object;
  /** For a dialog: the page under it, which a reload opens again. */
  below?: object;
}

let layersSoFar = 0;
/** Unique across reloads, because the history still holds ids from before. */
const newId = () => `${performance.timeOrigin} ${++layersSoFar}`;

/** The parameters of the page that was on screen before the reload, also when a dialog lay over it. */
export function lastPage(): object | undefined {
  const entry = history.state as HistoryState | null;
  return entry?.state ?? entry?.below;
}

function write(how: 'pushState' | 'replaceState', { id, state, path }: Omit<OpenLayer, 'close'>, below?: object) {
  const url = path ?? location.href;
  try {
    history[how]({ id, state, below } satisfies HistoryState, '', url);
  } catch {
    // This fails when the parameters contain functions or are too large for the history. Then only the address is kept.
    history[how]({ id } satisfies HistoryState, '', url);
  }
}
