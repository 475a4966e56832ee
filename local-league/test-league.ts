/*
 * Runs a real league service in a temporary folder while the tests of one file run. The two hooks
 * start it before the first test and close it and delete the folder after the last. Requests go
 * over HTTP and read the current service at each call, so they work only once the first hook is
 * done.
 */
import assert from 'node:assert/strict';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, before } from 'node:test';
import { type Service, startService } from './service.ts';

type Keys = Record<string, string | number>;

/** Gives the tests of a file a new league, and functions that send what a phone sends. */
export function testLeague() {
  const folder = mkdtempSync(join(tmpdir(), 'league-'));
  const appFolder = join(folder, 'app');
  const settings = { port: 0, host: '127.0.0.1', dataFile: join(folder, 'data', 'league.db'), appFolder };
  let service: Service;

  before(async () => {
    mkdirSync(appFolder);
    writeFileSync(join(appFolder, 'index.html'), 'the app');
    writeFileSync(join(folder, 'secret.txt'), 'not the app');
    service = await startService({ ...settings, fresh: true });
  });
  after(async () => {
    await service.close();
    rmSync(folder, { recursive: true });
  });

  /** Sends a POST when there is a `body`, else a GET. */
  async function ask<Reply>(path: string, keys: Keys = {}, body?: unknown): Promise<Reply> {
    const query = new URLSearchParams(Object.entries(keys).map(([key, value]) => [key, String(value)]));
    // Text goes out as it is, anything else as JSON. Only undefined makes a GET: the empty string
    // from signIn still gives a POST, with an empty body.
    const text = typeof body === 'string' ? body : JSON.stringify(body);
    const init = body === undefined ? {} : { method: 'POST', body: text };
    const response = await fetch(`${service.address}/${path}?${query}`, init);
    assert.equal(response.status, 200, path);
    return (await response.json()) as Reply;
  }

  return {
    folder,
    // A function, because restart replaces the service, and with port 0 the new one may get
    // another port.
    address: () => service.address,
    ask,
    signIn: async (username: string, password: string): Promise<string> => {
      const reply = await ask<{ data: { token: string } }>('sport/app/user/login', { username, password }, '');
      return reply.data.token;
    },
    restart: async (): Promise<void> => {
      // Closed first, so that the old and the new service don't use the same data file at once.
      await service.close();
      service = await startService({ ...settings, fresh: false });
    },
  };
}
