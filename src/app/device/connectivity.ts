/**
 * Works in browsers and in the app on phones. On Android the app needs the permission ACCESS_NETWORK_STATE, or it
 * always counts as online.
 */
export function connectionType(): string {
  if (!navigator.onLine) return 'none';
  return (navigator as { connection?: { type?: string } }).connection?.type ?? 'unknown';
}

/** The state of the latest request. */
export const line = {
  /** Whether a request got an answer: a phone may count as online though nothing gets through. */
  isOpen: true,
  /**
   * True for a moment after a request has failed. Code that waits for this request can tell by it why there is no
   * value.
   */
  hasFailed: false,
};

export function onConnect(report: () => void) {
  addEventListener('online', report);
}

export function onDisconnect(report: () => void) {
  addEventListener('offline', report);
}
