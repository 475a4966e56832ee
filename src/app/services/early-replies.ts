/** Read to its end, so that whoever takes it needn't wait. */
export interface ReadReply {
  status: number;
  ok: boolean;
  text: string;
}

const shared = globalThis as { earlyReplies?: Map<string, Promise<ReadReply | undefined>> };

/**
 * What was asked for before the app was there (src/early.ts, a bundle of its own): replies by their address, each for
 * the app's own first request. Undefined for one that didn't come.
 */
export const earlyReplies = (shared.earlyReplies ??= new Map<string, Promise<ReadReply | undefined>>());

export function takeEarlyReply(address: string) {
  const reply = earlyReplies.get(address);
  earlyReplies.delete(address);
  return reply;
}

export async function fetchText(address: string, init: RequestInit): Promise<ReadReply> {
  const response = await fetch(address, { ...init, cache: 'no-store' });
  const { status, ok } = response;
  return { status, ok, text: ok ? await response.text() : '' };
}
