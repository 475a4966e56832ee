/** Read to its end, so that whoever takes it needn't wait. */
export interface ReadReply {
  status: number;
  ok: boolean;
  text: string;
}

/** Later the app asks anew. */
const FRESH = 30_000;

const shared = globalThis as { earlyReplies?: Map<string, Promise<ReadReply | undefined>> };

/**
 * What was asked for before the page was there that needs it, or the app itself (src/early.ts, a bundle of its own):
 * replies by their address, each for the next request. Undefined for one that didn't come.
 */
const earlyReplies = (shared.earlyReplies ??= new Map<string, Promise<ReadReply | undefined>>());

export function askEarly(address: string, init?: RequestInit, then?: (reply: string) => void) {
  const ask = async () => {
    const read = await fetchText(address, { ...init, signal: AbortSignal.timeout(FRESH) });
    // What failed here would answer a later "Try again".
    if (!read.ok) return undefined;
    then?.(read.text);
    return read;
  };
  const reply = ask().catch(() => undefined);
  earlyReplies.set(address, reply);
  setTimeout(() => earlyReplies.get(address) === reply && earlyReplies.delete(address), FRESH);
  return reply;
}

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
