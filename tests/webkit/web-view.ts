import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { type ViewportSize, webkit } from '@playwright/test';
import { hasOwnWebKit } from '../../scripts/browsers.mjs';
import { inNoHurry, test as base } from '../league.ts';

/**
 * Runs in the engine of every iPhone: in the test runner's own where it is installed, else in Debian's. In Debian's,
 * taps are made inside the page, and requests can't be routed.
 */
export const test = hasOwnWebKit()
  ? base
  : base.extend({
      context: async ({ viewport }, use) => {
        const view = openView(viewport!);
        const closed = once(view, 'exit');
        const list = await listPages(`127.0.0.1:${await portOf(view)}`);
        const browser = await webkit.connectOverCDP(`http://127.0.0.1:${(list.address() as AddressInfo).port}`);
        await use(browser.contexts()[0]!);
        list.close();
        list.closeAllConnections();
        view.stdin!.end();
        await closed;
      },

      page: async ({ context, baseURL }, use) => {
        const page = context.pages()[0]!;
        await page.addInitScript(likeOthers);
        const goto = page.goto.bind(page);
        page.goto = (path, options) => goto(new URL(path, baseURL).href, options);
        await inNoHurry(page);
        await use(page);
      },
    });

function openView({ width, height }: ViewportSize): ChildProcess {
  const program = fileURLToPath(new URL('view.py', import.meta.url));
  return spawn('/usr/bin/python3', [program, `${width}`, `${height}`], { stdio: ['pipe', 'pipe', 'inherit'] });
}

const portOf = (view: ChildProcess) =>
  new Promise<string>((resolve, reject) => {
    view.stdout!.once('data', (port) => resolve(String(port).trim()));
    view.once('exit', () => reject(new Error('WebKit could not start.')));
  });

/** The driver reads the list of pages in the format that an iPhone on a cable uses. */
async function listPages(inspector: string): Promise<Server> {
  let path: string | undefined;
  while (!path) {
    const list = await fetch(`http://${inspector}/`).catch(() => undefined);
    path = /\/socket\/\d+\/\d+\/\w+/.exec((await list?.text()) ?? '')?.[0];
  }
  const pages = [{ webSocketDebuggerUrl: `ws://${inspector}${path}` }];
  const server = createServer((_, response) => response.end(JSON.stringify(pages)));
  await once(server.listen(0, '127.0.0.1'), 'listening');
  return server;
}

/** Makes this engine behave like the driver's own browsers. */
function likeOthers() {
  // A click on an icon must also reach the elements around it.
  window.MouseEvent = class extends MouseEvent {
    constructor(type: string, init?: MouseEventInit) {
      super(type, { composed: true, ...init });
    }
  };
  // There is no service worker, so the app's files needn't all be fetched in advance.
  navigator.serviceWorker.register = () => new Promise(() => undefined);
  const fetch = window.fetch.bind(window);
  window.fetch = (request, options) =>
    request === 'ngsw.json' ? Promise.reject(new Error()) : fetch(request, options);
}
