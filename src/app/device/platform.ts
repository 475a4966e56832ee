export type Platform = 'android' | 'ios' | 'web';

/** On a phone the global `Capacitor` exists before any script runs, so this needs no import. */
export function platform(): Platform {
  const bridge = (globalThis as { Capacitor?: { getPlatform(): Platform } }).Capacitor;
  return bridge?.getPlatform() ?? 'web';
}
