import { Injectable } from '@angular/core';
import type { OverlayEventDetail } from '@ionic/core/components';

/** Something that "back" closes: a page, a dialog, an alert, the open menu. */
export interface Layer {
  /** What the browser's history remembers of it, so that a reload or "forward" can open it again. */
  readonly state?: object;
  /** A page's address; all else stands under the address of the page below it. */
  readonly path?: string;
  /** False when it stays open. */
  close(): Promise<unknown>;
}

interface OpenLayer extends Layer {
  readonly id: string;
  /** The element of a dialog, an alert and the like. */
  readonly overlay?: string;
  /** On its way out: it may still ask whether it should. */
  leaving?: boolean;
}

/** A dialog, an alert, a sheet or a sign that something loads. */
export interface Overlay {
  readonly tagName: string;
  present(): Promise<void>;
  dismiss(data?: unknown, role?: string): Promise<boolean>;
  onWillDismiss<Data>(): Promise<OverlayEventDetail<Data>>;
}

/** Two taps that follow each other within this time, in milliseconds, are one. */
const DOUBLE_TAP = 400;

const DIALOG = 'ION-MODAL';

/**
 * Makes the phone's and the browser's "back" close what is in front, one layer at a time.
 *
 * The layers that are open are the truth; the browser's history follows them, since its own moves take
 * effect late and would otherwise overtake a page that opens while another closes.
 */
@Injectable({ providedIn: 'root' })
export class BackStack {
  /** Called for an entry of an earlier run of the app, or one that was left by "back" and is now reached by "forward". */
  revive: (state: object) => Promise<unknown> = () => Promise.resolve();

  private layers: OpenLayer[] = [];
  /** The layers that the history's entries stand for. The first entry is the one that the app was opened with. */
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
   * The layer is open, in front or under all others; the function that comes back says that it has closed.
   * Alerts stay in front of a page that opens later.
   */
  push(layer: Layer, bottom = false): () => void {
    const alert = this.layers.findIndex(({ overlay }) => overlay && overlay !== DIALOG);
    const front = layer.path && alert >= 0 ? alert : this.layers.length;
    return this.add(layer, bottom ? 0 : front);
  }

  /** Shows a dialog until it is answered; "back" cancels it, also while it opens, unless it says that it `stays`. */
  async show<Data>(overlay: Overlay, stays = false): Promise<OverlayEventDetail<Data>> {
    const presented = overlay.present();
    const cancel = () => presented.then(() => !stays && overlay.dismiss(undefined, 'cancel'));
    const closed = this.add({ overlay: overlay.tagName, close: cancel }, this.layers.length);
    const answer = await overlay.onWillDismiss<Data>();
    closed();
    return answer;
  }

  /** Closes what is in front, as the phone's own "back" does. The second of two quick taps closes nothing more. */
  back() {
    if (!this.isSecondTap()) void this.closeDownTo(this.layers.length - 1);
  }

  /** The phone's own key: "back", but from the app's first page it leads out of the app. */
  backKey(leaveApp: () => void) {
    if (this.layers.length > 1) this.back();
    else if (!this.isSecondTap()) leaveApp();
  }

  /** Loads the app anew, with the given page over those that are open, else with the one in front. */
  startAnew(page?: Omit<Layer, 'close'>) {
    const front = this.layers.findLast(({ path }) => path);
    if (page) write('pushState', { ...page, id: newId() });
    else if (front) write('replaceState', front);
    location.reload();
  }

  hasDialog() {
    return this.layers.some(({ overlay }) => overlay === DIALOG);
  }

  /** Cancels the open dialogs, behind which a page would come up unseen. */
  closeDialogs() {
    for (const layer of this.layers) if (layer.overlay === DIALOG) void layer.close();
  }

  private isSecondTap() {
    const since = performance.now() - this.lastTap;
    if (since >= DOUBLE_TAP) this.lastTap += since;
    return since < DOUBLE_TAP;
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
        // The page in front may have stayed.
        void this.follow();
      } else if (entry) {
        // A dialog that is long closed.
        history.back();
      }
      return;
    }
    this.written = this.layers.slice(0, position + 1).map(({ id }) => id);
    await this.closeDownTo(position + 1);
  }

  /** From the front on, one after the other, until one stays. */
  private async closeDownTo(count: number) {
    // A layer that is already closing was closed by the tap before, or asks whether it may: this tap closes nothing below.
    const closing = this.layers.findLastIndex(({ leaving }) => leaving);
    for (const layer of this.layers.slice(Math.max(count, closing + 1)).reverse()) {
      layer.leaving = true;
      // A page that can't be closed has gone already.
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

  /** One step towards a history that holds just the open layers; false when it does. */
  private async followOnce(): Promise<boolean> {
    const open = this.layers.filter(({ leaving }) => !leaving);
    const same = open.findIndex((layer, i) => layer.id !== this.written[i]);
    const kept = same < 0 ? open.length : same;
    const next = open[kept];

    // Writes over the entry that follows the last one kept.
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
  /** Of a dialog: the page under it, which a reload opens again. */
  below?: object;
}

let layersSoFar = 0;
/** Told apart from those of earlier runs, which the history still holds. */
const newId = () => `${performance.timeOrigin} ${++layersSoFar}`;

/** The parameters of the page that was on screen when the app was last left, also if a dialog lay over it. */
export function lastPage(): object | undefined {
  const entry = history.state as HistoryState | null;
  return entry?.state ?? entry?.below;
}

function write(how: 'pushState' | 'replaceState', { id, state, path }: Omit<OpenLayer, 'close'>, below?: object) {
  const url = path ?? location.pathname;
  try {
    history[how]({ id, state, below } satisfies HistoryState, '', url);
  } catch {
    // Functions among a page's parameters, or a record too large for the history: the address alone then.
    history[how]({ id } satisfies HistoryState, '', url);
  }
}
