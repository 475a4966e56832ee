export type Platform = 'android' | 'ios' | 'web';

/** The phone app puts its bridge on the page before any script runs, so asking costs no download. */
export function platform(): Platform {
  const bridge = (globalThis as { Capacitor?: { getPlatform(): Platform } }).Capacitor;
  return bridge?.getPlatform() ?? 'web';
}
