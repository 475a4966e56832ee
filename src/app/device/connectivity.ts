/**
 * A browser and the phones' web views report alike. On Android the app needs the permission ACCESS_NETWORK_STATE,
 * without which the view counts as online for ever.
 */
export function connectionType(): string {
  if (!navigator.onLine) return 'none';
  return (navigator as { connection?: { type?: string } }).connection?.type ?? 'unknown';
}

/** Whether the latest request got an answer: a phone may count as online where nothing gets through. */
export const line = { isOpen: true };

export function onConnect(report: () => void) {
  addEventListener('online', report);
}

export function onDisconnect(report: () => void) {
  addEventListener('offline', report);
}
