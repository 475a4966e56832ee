import { Injectable } from '@angular/core';

/** Something that "back" closes: a page, a dialog, an alert, the open menu. */
export interface Layer {
  /** What the browser's history remembers of it, so that a reload or "forward" can open it again. */
  readonly state?: object;
  /** Its address; a layer without one stands under the address of the page below it. */
  readonly path?: string;
  close(): Promise<unknown>;
}

interface OpenLayer extends Layer {
  readonly id: string;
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
  revive: (state: object, path: string) => Promise<void> = () => Promise.resolve();

  private layers: OpenLayer[] = [];
  private written: string[] = [];
  private following = false;
  private arrived?: () => void;

  constructor() {
    addEventListener('popstate', (event) => {
      if (this.arrived) this.arrived();
      else void this.wentTo(event.state as HistoryState | null);
    });
  }

  /** The layer is open, in front of all others or under them; the function that comes back says that it has closed. */
  push(layer: Layer, bottom = false): () => void {
    const open = { ...layer, id: crypto.randomUUID() };
    if (bottom) this.layers.unshift(open);
    else this.layers.push(open);
    void this.follow();
    return () => {
      this.layers = this.layers.filter((other) => other !== open);
      void this.follow();
    };
  }

  /** Goes back as the phone's own button does. */
  back() {
    history.back();
  }

  private async wentTo(state: HistoryState | null) {
    const position = this.layers.findIndex((layer) => layer.id === state?.id);
    if (position < 0) {
      if (!state?.state) return;
      this.written = [state.id];
      await this.revive(state.state, location.pathname);
      return;
    }
    this.written = this.written.slice(0, this.written.indexOf(this.layers[position]!.id) + 1);
    for (const layer of this.layers.slice(position + 1).reverse()) await layer.close();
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

    if (this.written.length > Math.max(kept, 1)) {
      const steps = this.written.length - Math.max(kept, 1);
      this.written.length -= steps;
      await new Promise<void>((resolve) => {
        this.arrived = resolve;
        history.go(-steps);
      });
      this.arrived = undefined;
      return true;
    }
    if (!next) return false;
    if (kept === 0) {
      write('replaceState', next);
      this.written = [next.id];
    } else {
      write('pushState', next);
      this.written.push(next.id);
    }
    return true;
  }
}

interface HistoryState {
  id: string;
  state?: object;
}

function write(how: 'pushState' | 'replaceState', { id, state, path }: OpenLayer) {
  const url = path ?? location.pathname;
  try {
    history[how]({ id, state } satisfies HistoryState, '', url);
  } catch {
    // Functions among a page's parameters, or a record too large for the history: the address alone then.
    history[how]({ id } satisfies HistoryState, '', url);
  }
}
