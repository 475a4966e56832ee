/*
 * The app's service worker: Angular's, which keeps the app's files in the browser. That one can't open the app when the
 * device is full, nor without a network after an update that has broken off. Then the files come from the network, or else
 * those are used that the device has.
 */
addEventListener('fetch', (event) => {
  // A video's player asks for a part of the file, which Angular's worker can't keep. It would load the whole file each
  // time, though nobody plays it.
  if (event.request.headers.has('range')) return event.stopImmediatePropagation();
  const respondWith = event.respondWith.bind(event);
  event.respondWith = (answer) => respondWith(answerOrKept(event.request, answer));
});

async function answerOrKept(request, answer) {
  // Angular's worker fails before it has sent anything, so nothing is sent twice.
  const found = await Promise.resolve(answer)
    .catch(() => fetch(request))
    .catch(() => Response.error());
  // Its own sign for a missing network is the status 504.
  if (found.type !== 'error' && found.status !== 504) return found;
  const isPage = request.mode === 'navigate' && /^\/[\w-]*$/.test(new URL(request.url).pathname);
  const kept = await caches.match(isPage ? '/index.html' : request, { ignoreVary: true }).catch(() => undefined);
  return kept ?? found;
}

importScripts('ngsw-worker.js');
