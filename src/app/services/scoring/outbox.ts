import { effect, inject, signal, untracked } from '@angular/core';
import { GlobalProvider } from '../../state/global-provider';
import type { BallSender } from './ball-sender';

/**
 * In milliseconds: so often the phone tries to send balls that wait, so that spectators see them half a minute late at
 * most.
 */
const RETRY = 10_000;

interface Work {
  /** Whether the service lacks anything. */
  hasRest: () => boolean;
  /** Sends it, one request after the other, until the service can't be reached or refuses. */
  sendOnce: () => Promise<void>;
}

/**
 * Sends what a scorer enters as soon as there is a way: at once, when the network is back, and every ten seconds until
 * nothing is left, also after the page has been left. It has one request on its way at a time.
 */
export class Outbox {
  private readonly global = inject(GlobalProvider);

  /** How often the service has refused balls, as it does when the session has ended. */
  readonly refusals = signal(0);
  /** Its latest words, and the session that they were for. */
  private refused?: { token?: string; reply: { errorMessage: string } };
  /** From the time when there is something to send until somebody else takes it over. */
  isOpen = false;
  private isAsked = false;
  private underWay?: Promise<void>;
  private retry?: ReturnType<typeof setTimeout>;

  constructor(private readonly work: Work) {
    effect(() => {
      if (this.global.isNetworkConnected()) untracked(() => this.sendRest());
    });
  }

  sendRest(): void {
    if (this.isOpen && this.work.hasRest()) void this.send();
  }

  /** Asked for while a request is on its way, it sends once more after it. Resolves when there is no more to try. */
  async send(): Promise<void> {
    if (!this.isOpen) return;
    this.isAsked = true;
    await (this.underWay ??= this.sendAll());
  }

  /** Why the service doesn't take the balls, where it has a say. */
  get refusal() {
    return this.refused?.reply;
  }

  close(): void {
    this.isOpen = false;
    clearTimeout(this.retry);
  }

  /** The reply to balls that were sent: their ids by their places; undefined when the service didn't take them. */
  async idsOf(sent: ReturnType<BallSender['save']>) {
    const token = this.global.authToken();
    const reply = await sent;
    if (!this.isOpen || !reply) return undefined;
    if (Array.isArray(reply)) {
      this.refused = undefined;
      return reply;
    }
    this.refuse(reply, token);
    return undefined;
  }

  /** The service wants another session. */
  refuse(reply: { errorMessage: string }, token: string | undefined): void {
    this.refused = { token, reply };
    this.refusals.update((times) => times + 1);
  }

  private async sendAll(): Promise<void> {
    clearTimeout(this.retry);
    while (this.isAsked && this.isOpen) {
      this.isAsked = false;
      await this.work.sendOnce();
    }
    this.underWay = undefined;
    if (this.isOpen && this.work.hasRest()) this.retry = setTimeout(() => this.tryAgain(), RETRY);
  }

  /** A session that has ended takes nothing more; the next one does. */
  private tryAgain(): void {
    if (!this.refused || this.refused.token !== this.global.authToken()) void this.send();
    else this.retry = setTimeout(() => this.tryAgain(), RETRY);
  }
}
