import { effect, inject, signal, untracked } from '@angular/core';
import { Messages } from '../../navigation/messages';
import { failed, type RequestFailure } from '../../records/given';
import { GlobalProvider } from '../../state/global-provider';
import { BallSender } from './ball-sender';

/**
 * In milliseconds: unsent balls are tried again this often, so that spectators see them after half a minute at most.
 */
const RETRY = 10_000;

/**
 * A refusal with one of these words means that the user has to sign in again. Any other one is about the match or its
 * scorer.
 */
export const isAboutSession = (refusal: string) => /log ?in|session|token|expire|auth/i.test(refusal);

/**
 * Whether the same may be allowed in another session. "Only a scorer can do this": somebody else has signed in on this
 * phone since it was entered.
 */
export const isAboutUser = (refusal: string) => isAboutSession(refusal) || refusal.startsWith('Only ');

interface Work {
  /** Whether anything is still to be sent. */
  hasRest: () => boolean;
  /** Sends everything, one request after the other, until the service can't be reached or refuses. */
  sendOnce: () => Promise<void>;
  /** Goes before a notice, when that is needed to tell what it is about. */
  about?: () => string;
}

/**
 * Sends a scorer's entries: at once, when the network is back, and every ten seconds until nothing is left, also after
 * the page was closed. Only one request is on its way at a time.
 */
export class Outbox {
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly sender = inject(BallSender);

  /** How often the service has refused balls, for example because the session has ended. */
  readonly refusals = signal(0);
  /** The latest refusal, and the session in which it came. */
  private refused?: { token?: string; reason: string };
  /** True from the opening of the match until another writer takes it over. */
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

  /**
   * When a request is on its way, sends once more after it. Resolves when everything is sent or an attempt has failed.
   */
  async send(): Promise<void> {
    if (!this.isOpen) return;
    this.isAsked = true;
    await (this.underWay ??= this.sendAll());
  }

  /** Why the service refuses the balls; '' when it doesn't. */
  get refusal(): string {
    return this.refused?.reason ?? '';
  }

  close(): void {
    this.isOpen = false;
    clearTimeout(this.retry);
  }

  /**
   * What the service has answered; undefined when the same has to be sent again. Balls are sent until the service takes
   * them. Other things are given up when it refuses them: then `tell` gets the reason, and the answer is false.
   */
  async answerTo<Reply>(
    sent: Promise<Reply | RequestFailure>,
    tell?: (reason: string) => void,
  ): Promise<Reply | false | undefined> {
    const token = this.global.authToken();
    const reply = await sent;
    if (!this.isOpen) return undefined;
    if (!failed(reply)) {
      this.refused = undefined;
      return reply;
    }
    const { reason } = reply;
    if (!reason) return undefined;
    if (tell && !isAboutUser(reason)) {
      tell(reason);
      return false;
    }
    this.refused = { token, reason };
    this.refusals.update((times) => times + 1);
    return undefined;
  }

  /** Asks the service to delete balls that the scorer has undone. When the answer is false, they have to be shown again. */
  takeBack(balls: readonly { clientId: number }[], isPractice: boolean, clubId: number) {
    return this.answerTo(this.sender.remove(balls, isPractice, clubId), (reason) => {
      const news = `What you have undone counts again. Oops!!! Error: ${reason}`;
      this.messages.showError('Delete Balls', (this.work.about?.() ?? '') + news);
    });
  }

  private async sendAll(): Promise<void> {
    clearTimeout(this.retry);
    try {
      while (this.isAsked && this.isOpen) {
        this.isAsked = false;
        await this.work.sendOnce();
      }
    } finally {
      // A reply that can't be read must not end the sending for good.
      this.underWay = undefined;
      if (this.isOpen && this.work.hasRest()) this.retry = setTimeout(() => this.tryAgain(), RETRY);
    }
  }

  /** After a refusal it is useless to send again in the same session, so this waits for a new one. */
  private tryAgain(): void {
    if (!this.refused || this.refused.token !== this.global.authToken()) void this.send();
    else this.retry = setTimeout(() => this.tryAgain(), RETRY);
  }
}
