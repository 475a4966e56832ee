import { isDevMode } from '@angular/core';
import { whenQuiet } from '../navigation/waiting';
import { platform } from './platform';

/** Three files at a time fill the line, and leave half of a browser's six connections to a page that is opened meanwhile. */
const AT_ONCE = 3;
const PAUSE = 5000;
/** After so many files that could not be fetched it gives up. */
const LOSSES = 20;

/**
 * In a browser the app itself is kept on the device, too: it starts without a network. All its files come in the order
 * of ngsw-config.json, so that the next page opens at once. Then the worker that keeps them starts: it takes one after
 * the other, holds up the page's own requests meanwhile, and gives up when one is lost.
 */
export async function keepWholeApp() {
  if (isDevMode() || platform() !== 'web') return;
  const worker = navigator.serviceWorker as ServiceWorkerContainer | undefined;
  if (!worker?.controller) await fetchFiles().catch(() => undefined);
  // The worker begins its work with the first request that passes through it.
  worker?.addEventListener('controllerchange', () => void fetch('favicon.svg').catch(() => undefined));
  await worker?.register('ngsw-worker.js').catch(() => undefined);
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
