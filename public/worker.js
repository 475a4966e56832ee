/*
 * The app's service worker: Angular's, which keeps the app's files in the browser. That one opens no page on a full
 * device, and none without a network after a new release that it could not store. Then the page comes from the network,
 * or else from the files that the device has.
 */
addEventListener('fetch', (event) => {
  const respondWith = event.respondWith.bind(event);
  event.respondWith = (answer) => respondWith(answerOrKept(event.request, answer));
});

async function answerOrKept(request, answer) {
  // Angular's worker fails before it has sent anything, so nothing is sent twice.
  const found = await answer.catch(() => fetch(request)).catch(() => Response.error());
  // Its own sign for a missing network is the status 504.
  if (found.type !== 'error' && found.status !== 504) return found;
  const kept = await caches.match(request.mode === 'navigate' ? 'index.html' : request).catch(() => undefined);
  return kept ?? found;
}

importScripts('ngsw-worker.js');
