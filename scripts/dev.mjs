// Starts the app with live reload, and the league service behind it on the next port.
import { install, start } from './project.mjs';

await install();
const port = Number(process.env.PORT || 8100);
start('node', ['--watch', 'local-league/main.ts', ...process.argv.slice(2)], {
  PORT: String(port + 1),
  APP_ADDRESS: `http://localhost:${port}`,
});
start('ng', ['serve', '--proxy-config', 'scripts/dev-proxy.mjs'], {
  PORT: String(port),
  SERVICE_PORT: String(port + 1),
});
