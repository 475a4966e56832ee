import { isSet } from '../cricket/flag';
import { waited } from '../navigation/waiting';
import { type Delivered, NOT_THE_SERVICE, RequestFailure, unlessEmpty } from '../records/given';
import { readReply } from '../records/reading';
import type { LeagueStatusReply, SportApiReply } from '../records/replies';
import { askEarly, fetchText, takeEarlyReply } from './early-replies';

export type QueryKeys = Record<string, string | number | boolean | null | undefined>;

type Init = Pick<RequestInit, 'method' | 'headers'> & {
  body?: string | FormData;
  /** True to get the reply unchanged, for a caller who sends it back. All others are read by `readReply`. */
  isRaw?: boolean;
  /** Milliseconds until a request counts as lost; a large body gets more time. */
  patience?: number;
};

/** Prepares a request. It is sent when one of the methods below is called. The promise always resolves. */
export function request(address: string, init: Init = {}) {
  /** For a reply in a form of its own: `take` reads it. */
  const deliver = async <Value>(take: (reply: unknown) => Value): Promise<Value | RequestFailure> => {
    const reply = await waited(send(address, init));
    return reply instanceof RequestFailure ? reply : take(reply);
  };

  return {
    deliver,
    /** Asks for something. */
    read: <Value>(): Promise<Delivered<Value>> => deliver(valueIn<Value>),
    /** Makes a change; delivers what the service sends with it, or true. */
    change: <Data = unknown>() => deliver(madeBy<Data>),
    /** Sends the request before its page is there. The page's own request then gets this reply. */
    early: () => void waited(askEarly(address, { headers: init.headers })),
  };
}

/**
 * Reads the reply to a question. The value is in its `data` or `DATA`, or is the whole reply. A record or list that came
 * is taken, whatever else the reply says.
 */
export function valueIn<Value>(reply: unknown): Delivered<Value> {
  const envelope = envelopeOf(reply);
  const { DATA, data, MESSAGE } = envelope;
  // An unknown match, player or device has nothing there.
  if (DATA === 'Invalid Request') return MESSAGE ? new RequestFailure(MESSAGE) : undefined;
  const hasEnvelope = ['STATUS', 'responseState', 'MESSAGE', 'errorMessage'].some((name) => name in envelope);
  const value = unlessEmpty(DATA ?? data ?? (hasEnvelope ? undefined : reply)) as Value | undefined;
  if (typeof value === 'object') return value;
  // The service sends a text only in `data` or `DATA`.
  if (reply && typeof reply === 'string') return new RequestFailure('', NOT_THE_SERVICE);
  return isRefusal(reply) ? refusal(reply) : value;
}

/** The words for a change that was made. A number is the id of what was saved. */
const MADE = /^\s*(success|data saved|[1-9]\d*)\s*$/i;

/** Reads the reply to a change: what it sends with it, or true. Only when the service says so, the change was made. */
export function madeBy<Data>(reply: unknown): Delivered<Data> {
  const { STATUS, status, responseState, DATA, data, path } = envelopeOf(reply);
  const word = String(typeof reply === 'object' ? (STATUS ?? status ?? data) : reply);
  const isMade = responseState === undefined ? MADE.test(word) : isSet(responseState) && word !== 'FAILURE';
  return isMade ? ((DATA || data || path || true) as Data) : refusal(reply);
}

/** For the few changes whose replies have no fixed form: any answer but a refusal means that the change was made. */
export const unlessRefused = (reply: unknown): true | RequestFailure => !isRefusal(reply) || refusal(reply);

export function refusal(reply: unknown): RequestFailure {
  const { MESSAGE, errorMessage, data, DATA } = envelopeOf(reply);
  const isReason = (text: unknown): text is string => typeof text === 'string' && !!text && text !== 'FAILURE';
  return new RequestFailure([MESSAGE, errorMessage, data, DATA].find(isReason));
}

/** A reply that doesn't say yes refuses when it says no, or gives a reason. */
function isRefusal(reply: unknown): boolean {
  const { STATUS, responseState, MESSAGE, errorMessage } = envelopeOf(reply);
  const isYes = STATUS === 'SUCCESS' || isSet(responseState);
  return !!errorMessage || (!isYes && (!!STATUS || responseState !== undefined || !!MESSAGE));
}

type Envelope = Partial<LeagueStatusReply & SportApiReply & { status: string; path: string }>;

const envelopeOf = (reply: unknown): Envelope => (typeof reply === 'object' && reply ? reply : {});

export function withQuery(endpoint: string, keys?: QueryKeys) {
  if (!keys) return endpoint;
  const query = Object.entries(keys).map(([key, value]) => `${key}=${encode(String(value))}`);
  return `${endpoint}?${query.join('&')}`;
}

/** A field that cuts a text off may leave half an emoji, which can't be encoded. */
export const encode = (text: string) => encodeURIComponent(text.replace(/\p{Surrogate}/gu, ''));

/** Without a network the browser's service worker answers with this status, in place of the service. */
const UNREACHED = 504;

async function send(address: string, { isRaw, patience, ...init }: Init): Promise<unknown> {
  try {
    const signal = AbortSignal.timeout(patienceFor({ ...init, patience }));
    const early = takeEarlyReply(address);
    const { status, ok, text } = (early && (await early)) ?? (await fetchText(address, { ...init, signal }));
    if (!ok) return new RequestFailure('', status === UNREACHED ? 0 : status);
    if (text.trimStart().startsWith('<')) return new RequestFailure('', NOT_THE_SERVICE);
    const reply = decode(text);
    if (!isRaw) readReply(reply);
    return reply;
  } catch {
    return new RequestFailure('', 0);
  }
}

/** Some changes are answered with a bare word. */
function decode(text: string): unknown {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return text;
  }
}

/** In milliseconds: half a minute, and the time that the body takes on a line of 10 kB a second. */
const patienceFor = ({ body = '', patience = 30_000 }: Init) => patience + Math.ceil(sizeOf(body) / 10);

const sizeOf = (body: string | FormData): number =>
  typeof body === 'string'
    ? body.length
    : [...body.values()].reduce((sum, part) => sum + (typeof part === 'string' ? part.length : part.size), 0);
