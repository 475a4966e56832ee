/*
 * Starts the service in a fixed order: port, store, first data, sessions, league. The server is
 * built before the others exist and gets them through a promise, which is resolved last. Closing
 * goes the other way: connections first, then the store.
 */
import type { AddressInfo } from 'node:net';
import { AppFiles } from './http/app-files.ts';
import type { Services } from './http/call.ts';
import { leagueServer } from './http/server.ts';
import { addFirstApplicants } from './league/applicants.ts';
import { addFirstSessions } from './league/first-sessions.ts';
import { addFirstPictures } from './league/gallery.ts';
import { League } from './league/league.ts';
import { Sessions } from './sessions.ts';
import type { Settings } from './settings.ts';
import { Store } from './store.ts';

export interface Service {
  address: string;
  close: () => Promise<void>;
}

export async function startService({ port, host, dataFile, appFolder, fresh }: Settings): Promise<Service> {
  const opened = Promise.withResolvers<Services>();
  const server = leagueServer(opened.promise, new AppFiles(appFolder));
  // The port comes first: when another service has it, that service uses the data file too.
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, host, resolve);
  });

  const store = new Store(dataFile, fresh);
  // Read once at opening, so it still holds for the applicants, after the first pictures and
  // sessions are written.
  const { isNew } = store;
  if (isNew) {
    addFirstPictures(store);
    addFirstSessions(store);
  }
  const sessions = new Sessions(store);
  // Gives listed people without a password theirs, before the server gets the sessions.
  await sessions.start();
  const league = new League(store);
  if (isNew) addFirstApplicants(league, store);
  opened.resolve({ league, sessions, store });

  return {
    address: `http://${host === '127.0.0.1' ? 'localhost' : host}:${(server.address() as AddressInfo).port}`,
    close: async () => {
      const closed = new Promise((resolve) => server.close(resolve));
      // `server.close` waits for open connections, and these would keep it waiting.
      server.closeAllConnections();
      await closed;
      store.close();
    },
  };
}
