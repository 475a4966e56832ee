const shared = globalThis as { earlyReplies?: Map<string, Promise<Response | undefined>> };

/**
 * What was asked for before the app was there (src/early.ts, a bundle of its own): replies by their address, each for
 * the app's own first request. Undefined for one that didn't come.
 */
export const earlyReplies = (shared.earlyReplies ??= new Map<string, Promise<Response | undefined>>());

export function takeEarlyReply(address: string) {
  const reply = earlyReplies.get(address);
  earlyReplies.delete(address);
  return reply;
}
