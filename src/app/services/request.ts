import { line } from '../device/connectivity';
import { waited } from '../navigation/waiting';
import { given, isMade, isRefusal, type Refused, refused } from '../records/given';
import { readReply } from '../records/reading';
import type { LeagueStatusReply, SportApiReply } from '../records/replies';
import { askEarly, fetchText, takeEarlyReply } from './early-replies';

/**
 * Why a request brought nothing that can be read. Some requests deliver this in place of a reply; it has none of a
 * reply's fields.
 */
export interface RequestFailure extends Partial<Record<keyof LeagueStatusReply | keyof SportApiReply, undefined>> {
  /** The reply's HTTP status; 0 when no reply arrived. */
  status: number;
  /** `text` is the body of an OK reply that isn't JSON: some writes answer with a bare word. */
  error: { text?: string };
}

/** Stands for a record that the service didn't give. */
export type Empty = Record<string, never>;
export const nothing = (): Empty => ({});

export type QueryKeys = Record<string, string | number | boolean | null | undefined>;

type Init = Pick<RequestInit, 'method' | 'headers'> & {
  body?: string | FormData;
  /** The reply stays as it came, for who sends it back. Others are read by `readReply`. */
  isRaw?: boolean;
  /** Milliseconds until a request counts as lost, beside what its body takes. */
  patience?: number;
};

/** What is delivered for a failure: a value, or what a rule makes of the failure. */
type Delivered<Rule> = Rule extends (failure: RequestFailure) => infer Value ? Value : Rule;

/**
 * A request of the catalogue. It leaves when its caller says what stands for an empty reply and for a failure; the
 * promise then brings exactly one value and never rejects.
 */
export function request<Reply>(address: string, init: Init = {}) {
  const deliver = async <Value, const Rule>(take: (reply?: Reply) => Value, onFailure: Rule) => {
    const answer = await waited(send(address, init));
    if ('reply' in answer) return take(answer.reply as Reply | undefined);
    const { failure } = answer;
    return (isRule(onFailure) ? onFailure(failure) : onFailure) as Delivered<Rule>;
  };

  return {
    deliver,

    /** Asks before the page is there that needs it: the request that it makes takes this answer. */
    early: () => void waited(askEarly(address, { headers: init.headers })),

    /** A list with something in it, or false. */
    list: <const Rule>(onFailure: Rule) =>
      deliver((reply) => (Array.isArray(reply) && reply.length > 0 ? (reply as Reply) : false), onFailure),

    /** Any reply; false for an empty one. */
    reply: <const Rule>(onFailure: Rule) => deliver((reply) => reply || (false as const), onFailure),

    /** Any reply; {} for an empty one and, unless there is another rule, for a failure. */
    record: <const Rule = Empty>(onFailure = {} as Rule) => deliver((reply) => reply || nothing(), onFailure),

    /** How a change went. An OK that says nothing else says that it was made. */
    change: <const Rule = Empty>(onFailure = {} as Rule) =>
      deliver((reply) => (given(reply) ? reply : MADE), onFailure),
  };
}

const isRule = (value: unknown): value is (failure: RequestFailure) => unknown => typeof value === 'function';

export const theFailure = (failure: RequestFailure) => failure;

const MADE: LeagueStatusReply = { STATUS: 'SUCCESS' };

/** Some changes are answered with the bare word "success". */
export const unlessPlainSuccess =
  <const Value = Empty>(value = {} as Value) =>
  ({ error }: RequestFailure) =>
    error.text?.trim().toLowerCase() === 'success' ? MADE : value;

/** Deletions may be answered with any words, as long as the answer is an OK; a page is one of a Wi-Fi that wants a login. */
export const unlessPlainOk =
  <const Value>(value: Value) =>
  ({ status, error }: RequestFailure) =>
    status === 200 && !error.text?.trimStart().startsWith('<') ? MADE : value;

/** Either API's reply around what was asked for. */
type Envelope<Data> = SportApiReply<Data> | LeagueStatusReply<Data> | Empty | false | 'error';

/** What was listed. */
export const dataOf = <Item>(reply: Envelope<Item[]>) => recordOf(reply) || [];

/** The one record that was asked for; false when there is none. */
export function recordOf<Data>(reply: Envelope<Data>): Data | false | 'error' | Refused {
  if (!reply || reply === 'error') return reply;
  const { data, DATA } = reply as Partial<SportApiReply<Data> & LeagueStatusReply<Data>>;
  // Some lists of the league API come without a word of how it went.
  if (isRefusal(reply) || !(isMade(reply) || DATA)) return refused(reply);
  return DATA ?? data ?? false;
}

export const unlessOffline =
  <Value>(otherwise: (failure: RequestFailure) => Value) =>
  (failure: RequestFailure) =>
    failure.status === 0 ? ('noNetwork' as const) : otherwise(failure);

export function withQuery(endpoint: string, keys?: QueryKeys) {
  if (!keys) return endpoint;
  const query = Object.entries(keys).map(([key, value]) => `${key}=${encode(String(value))}`);
  return `${endpoint}?${query.join('&')}`;
}

/** Half an emoji, left over where a field cut a text off, has no encoding. */
export const encode = (text: string) => encodeURIComponent(text.replace(/\p{Surrogate}/gu, ''));

type Outcome = { reply: unknown } | { failure: RequestFailure };

/** Without a network the browser's service worker answers in the service's place: with the word of a gateway. */
const UNREACHED = 504;

async function send(address: string, { isRaw, patience, ...init }: Init): Promise<Outcome> {
  try {
    const signal = AbortSignal.timeout(patienceFor({ ...init, patience }));
    const early = takeEarlyReply(address);
    const { status, ok, text } = (early && (await early)) ?? (await fetchText(address, { ...init, signal }));
    line.isOpen = status !== UNREACHED;
    const answer = ok ? decode(text, status) : { failure: { status: line.isOpen ? status : 0, error: {} } };
    if ('failure' in answer) tellFailure();
    if ('reply' in answer && !isRaw) readReply(answer.reply);
    return answer;
  } catch {
    line.isOpen = false;
    tellFailure();
    return { failure: { status: 0, error: {} } };
  }
}

/** Whoever waits for the request goes on before the next task. */
function tellFailure() {
  line.hasFailed = true;
  setTimeout(() => (line.hasFailed = false));
}

function decode(text: string, status: number): Outcome {
  try {
    return { reply: text ? JSON.parse(text) : undefined };
  } catch {
    return { failure: { status, error: { text } } };
  }
}

/** Half a minute, and what a picture or a video needs on a line of 10 kB a second. */
const patienceFor = ({ body = '', patience = 30_000 }: Init) => patience + Math.ceil(sizeOf(body) / 10);

const sizeOf = (body: string | FormData): number =>
  typeof body === 'string'
    ? body.length
    : [...body.values()].reduce((sum, part) => sum + (typeof part === 'string' ? part.length : part.size), 0);
