/**
 * A browser and the phones' web views report alike. On Android the app needs the permission ACCESS_NETWORK_STATE,
 * without which the view counts as online for ever.
 */
export function connectionType(): string {
  if (!navigator.onLine) return 'none';
  return (navigator as { connection?: { type?: string } }).connection?.type ?? 'unknown';
}

/** How the latest request went. */
export const line = {
  /** Whether it got an answer: a phone may count as online where nothing gets through. */
  isOpen: true,
  /** True for who waits for a request at the moment when that has failed. */
  hasFailed: false,
};

export function onConnect(report: () => void) {
  addEventListener('online', report);
}

export function onDisconnect(report: () => void) {
  addEventListener('offline', report);
}
