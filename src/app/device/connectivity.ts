/**
 * Works in browsers and in the app on phones. On Android the app needs the permission ACCESS_NETWORK_STATE, or it
 * always counts as online.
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
