import { isDevMode } from '@angular/core';
import { whenQuiet } from '../navigation/waiting';
import { platform } from './platform';

/**
 * Three files at a time use the whole line, and leave half of a browser's six connections to a page that is opened
 * meanwhile.
 */
const AT_ONCE = 3;
const PAUSE = 5000;
/** After this many failed files it gives up. */
const LOSSES = 20;

/**
 * Keeps the app itself in the browser, so that it starts without a network. First all files are fetched in the order of
 * ngsw-config.json, so that the next page opens at once. The worker that keeps them starts afterwards, because it
 * fetches one file at a time, delays the page's requests, and gives up when one file fails.
 */
export async function keepWholeApp() {
  if (isDevMode() || platform() !== 'web') return;
  const worker = navigator.serviceWorker as ServiceWorkerContainer | undefined;
  if (!worker?.controller) await fetchFiles().catch(() => undefined);
  // The worker starts its work with the first request that it sees.
  worker?.addEventListener('controllerchange', () => void fetch('favicon.svg').catch(() => undefined));
  await worker?.register('worker.js').catch(() => undefined);
}

async function fetchFiles() {
  const list = (await (await fetch('ngsw.json')).json()) as { assetGroups: { installMode: string; urls: string[] }[] };
  const files = list.assetGroups.flatMap(({ installMode, urls }) => (installMode === 'prefetch' ? urls : []));
  let losses = 0;
  const fetchOn = async () => {
    for (let file = files.shift(); file && losses < LOSSES; file = files.shift()) {
      await whenQuiet(0);
      if (await arrives(file)) continue;
      losses++;
      files.push(file);
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, fetchOn));
}

const arrives = (file: string) =>
  fetch(file, { priority: 'low' })
    .then(async (answer) => answer.ok && !!(await answer.arrayBuffer()))
    .catch(() => false);
