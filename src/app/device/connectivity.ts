/**
 * A browser and the phones' web views report alike. On Android the app needs the permission ACCESS_NETWORK_STATE,
 * without which the view counts as online for ever.
 */
export function connectionType(): string {
  if (!navigator.onLine) return 'none';
  return (navigator as { connection?: { type?: string } }).connection?.type ?? 'unknown';
}

export function onConnect(report: () => void) {
  addEventListener('online', report);
}

export function onDisconnect(report: () => void) {
  addEventListener('offline', report);
}
