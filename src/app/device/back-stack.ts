import { Injectable } from '@angular/core';
import type { OverlayEventDetail } from '@ionic/core/components';

/** Something that "back" closes: a page, a dialog, an alert, the open menu. */
export interface Layer {
  /** What the browser's history remembers of it, so that a reload or "forward" can open it again. */
  readonly state?: object;
  /** Its address; a layer without one stands under the address of the page below it. */
  readonly path?: string;
  /** False when it stays open. */
  close(): Promise<unknown>;
}

interface OpenLayer extends Layer {
  readonly id: string;
}

/** A dialog, an alert or a sheet. */
interface Overlay {
  present(): Promise<void>;
  dismiss(data?: unknown, role?: string): Promise<boolean>;
  onWillDismiss<Data>(): Promise<OverlayEventDetail<Data>>;
}

/**
 * Makes the phone's and the browser's "back" close what is in front, one layer at a time.
 *
 * The layers that are open are the truth; the browser's history follows them, since its own moves take
 * effect late and would otherwise overtake a page that opens while another closes.
 */
@Injectable({ providedIn: 'root' })
export class BackStack {
  /** Called for an entry of an earlier run of the app, or one that was left by "back" and is now reached by "forward". */
  revive: (state: object) => Promise<void> = () => Promise.resolve();

  private layers: OpenLayer[] = [];
  /** The layers that the history's entries stand for. The first entry is the one that the app was opened with. */
  private written = [''];
  private following = false;
  private arrived?: () => void;

  constructor() {
    addEventListener('popstate', ({ state }) => {
      const entry = state as HistoryState | null;
      const asked = this.arrived && entry?.id === this.written.at(-1);
      this.arrived?.();
      if (!asked) void this.wentTo(entry);
    });
  }

  /** Whether nothing is open but one page. */
  get atBottom() {
    return this.layers.length <= 1;
  }

  /** The layer is open, in front of all others or under them; the function that comes back says that it has closed. */
  push(layer: Layer, bottom = false): () => void {
    const open = { ...layer, id: newId() };
    if (bottom) this.layers.unshift(open);
    else this.layers.push(open);
    void this.follow();
    return () => {
      this.layers = this.layers.filter((other) => other !== open);
      void this.follow();
    };
  }

  /** Shows a dialog until it is answered; "back" cancels it, also while it opens. */
  async show<Data>(overlay: Overlay): Promise<OverlayEventDetail<Data>> {
    const presented = overlay.present();
    const closed = this.push({ close: () => presented.then(() => overlay.dismiss(undefined, 'cancel')) });
    const answer = await overlay.onWillDismiss<Data>();
    closed();
    return answer;
  }

  /** Goes back as the phone's own button does. */
  back() {
    history.back();
  }

  private async wentTo(entry: HistoryState | null) {
    const position = this.layers.findIndex((layer) => layer.id === entry?.id);
    if (position < 0) {
      if (entry?.state) {
        this.written = [entry.id];
        await this.revive(entry.state);
      } else if (entry) {
        // A dialog that is long closed.
        history.back();
      }
      return;
    }
    this.written = this.layers.slice(0, position + 1).map(({ id }) => id);
    const left = this.layers.splice(position + 1);
    for (const layer of left.reverse()) {
      if ((await layer.close()) === false) this.layers.push(layer);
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
    const same = this.layers.findIndex((layer, i) => layer.id !== this.written[i]);
    const kept = same < 0 ? this.layers.length : same;
    const next = this.layers[kept];

    // The entry after the last one kept is written over, if there is something to write.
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
    write(this.written.length > kept ? 'replaceState' : 'pushState', next);
    this.written[kept] = next.id;
    return true;
  }
}

interface HistoryState {
  id: string;
  state?: object;
}

let layersSoFar = 0;
/** Told apart from those of earlier runs, which the history still holds. */
const newId = () => `${performance.timeOrigin} ${++layersSoFar}`;

function write(how: 'pushState' | 'replaceState', { id, state, path }: OpenLayer) {
  const url = path ?? location.pathname;
  try {
    history[how]({ id, state } satisfies HistoryState, '', url);
  } catch {
    // Functions among a page's parameters, or a record too large for the history: the address alone then.
    history[how]({ id } satisfies HistoryState, '', url);
  }
}
