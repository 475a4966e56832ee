import { inject, Injectable } from '@angular/core';
import { historyOf } from './addresses';
import { BackStack } from './back-stack';
import { Messages } from './messages';
import type { PageState } from './page-types';
import { waited } from './waiting';

/** In milliseconds: when code takes longer than this to come, "Loading..." shows. */
const SIGN_AFTER = 700;

/** Loads code that may have to come over the network: pages, the drawer, parts of the home. */
@Injectable({ providedIn: 'root' })
export class LaterCode {
  private readonly backStack = inject(BackStack);
  private readonly messages = inject(Messages);

  /** Undefined when the code can't be loaded, or isn't wanted any more. After a reload `page` opens. */
  async fetch<Code>(code: () => Promise<Code>, wanted?: AbortController, page?: PageState): Promise<Code | undefined> {
    try {
      return await this.whileWanted(code, wanted);
    } catch {
      return this.fetchAgain(code, wanted, page);
    }
  }

  private async whileWanted<Code>(code: () => Promise<Code>, wanted?: AbortController): Promise<Code | undefined> {
    const hide = this.messages.presentLoadingAfter(SIGN_AFTER, 'Loading...', { cancelled: () => wanted?.abort() });
    const over = new Promise<undefined>((resolve) => {
      wanted?.signal.addEventListener('abort', () => resolve(undefined));
    });
    try {
      return await Promise.race([waited(code()), over]);
    } finally {
      hide();
    }
  }

  /**
   * Asks whether to try again, until the code is there or the user cancels. In two cases only a reload helps, so the
   * app is loaded again: after a new release, whose files have other names, and in older browsers, which never ask
   * again for a file that they missed.
   */
  private async fetchAgain<Code>(
    code: () => Promise<Code>,
    wanted?: AbortController,
    page?: PageState,
  ): Promise<Code | undefined> {
    const message = 'This page could not be loaded, please check your network and try again';
    let site = await readSite();
    while (!site || isThisRelease(site)) {
      if (wanted?.signal.aborted) return undefined;
      const again = await this.messages
        .confirm('Oops!!!', message, 'Try again', 'Cancel')
        .catch(() => new Promise<boolean>((resolve) => setTimeout(resolve, SIGN_AFTER * 10, true)));
      if (!again) return undefined;
      const found = await this.whileWanted(code, wanted).catch(() => undefined);
      if (found || wanted?.signal.aborted) return found;
      site = await readSite();
      if (site) break;
    }
    this.backStack.startAnew(page && historyOf(page));
    // Never resolves, because the reload ends this page.
    return new Promise<undefined>(() => undefined);
  }
}

/** Reads the app's first file from the site, not from the service worker's copy. */
const readSite = () =>
  fetch('/?ngsw-bypass', { cache: 'no-store' })
    .then((answer) => (answer.ok ? answer.text() : ''))
    .catch(() => '');

/** Each new release has another name for the main file. */
const isThisRelease = (site: string) => {
  const main = document.querySelector('script[src^=main]')?.getAttribute('src');
  return !main || site.includes(main);
};
