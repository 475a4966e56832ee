/** The body is read to its end, so that the next request doesn't have to wait for it. */
export interface ReadReply {
  status: number;
  ok: boolean;
  text: string;
}

/** In milliseconds: an older reply isn't used. */
const FRESH = 30_000;

const shared = globalThis as { earlyReplies?: Map<string, Promise<ReadReply | undefined>> };

/**
 * Replies to requests that were made before their page, or the app itself, was there (by src/early.ts, a separate
 * bundle). Each reply is for the next request to its address; undefined when none came.
 */
const earlyReplies = (shared.earlyReplies ??= new Map<string, Promise<ReadReply | undefined>>());

export function askEarly(address: string, init?: RequestInit, then?: (reply: string) => void) {
  const ask = async () => {
    const read = await fetchText(address, { ...init, signal: AbortSignal.timeout(FRESH) });
    // A failure isn't kept: it would also answer the user's "Try again".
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
