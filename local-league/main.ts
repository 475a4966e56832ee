// Stands in for the league's web service during development and tests. It isn't made for the internet.
import { PEOPLE } from './people.ts';
import { startService } from './service.ts';
import { readSettings } from './settings.ts';

const settings = readSettings(process.env, process.argv);
const service = await startService(settings).catch((error: unknown) => {
  const { code, message } = error as NodeJS.ErrnoException;
  const taken = `Port ${settings.port} is in use. Choose another one: PORT=8200 npm start`;
  console.error(code === 'EADDRINUSE' ? taken : `The league could not start: ${message}`);
  process.exit(1);
});

// With live reload the app has an address of its own.
const address = process.env.APP_ADDRESS || service.address;
const people = PEOPLE.map(({ user, password, role }) => `  ${user.userName.padEnd(6)}${password.padEnd(15)}${role}`);
console.log(['', `Larkmoor Cricket League is open: ${address}`, '', 'Sign in as', ...people, ''].join('\n'));

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => void service.close().then(() => process.exit(0)));
}
