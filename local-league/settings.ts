import { join } from 'node:path';

export interface Settings {
  port: number;
  host: string;
  /** The file with everything that people write. */
  dataFile: string;
  appFolder: string;
  /** Deletes the stored data and begins again. */
  fresh: boolean;
}

const PROJECT = join(import.meta.dirname, '..');

export function readSettings(env: NodeJS.ProcessEnv, args: string[]): Settings {
  return {
    port: Number(env.PORT || 8100),
    host: env.HOST || '127.0.0.1',
    dataFile: env.DATA || join(PROJECT, '.data', 'league.db'),
    appFolder: env.DIST || join(PROJECT, 'dist', 'app'),
    fresh: args.includes('--fresh'),
  };
}
