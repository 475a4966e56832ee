/** `sessionStorage` is this tab's own and outlasts a reload; `localStorage` is there at the next start, too. */
type Memory = 'localStorage' | 'sessionStorage';

/** Keeps a short text that has to be read at once; the `Store` would answer too late. */
export function keepText(where: Memory, key: string, text: string): void {
  try {
    window[where].setItem(key, text);
  } catch {
    // The browser may forbid it. Then the app starts without it.
  }
}

export function keptText(where: Memory, key: string): string | null {
  try {
    return window[where].getItem(key);
  } catch {
    return null;
  }
}

/**
 * Asks the browser to keep the `Store`: otherwise it may delete a match when the device is short of space. Firefox passes
 * the question on to people, so only those are asked who have something to lose. Pages without https can't ask.
 */
export function askToKeepData(): void {
  if ('storage' in navigator) void navigator.storage.persist().catch(() => false);
}
