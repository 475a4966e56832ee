import { line } from '../device/connectivity';
import { waited } from '../navigation/waiting';
import { given, isMade, isRefusal, type Refused, refused } from '../records/given';
import { readReply } from '../records/reading';
import type { LeagueStatusReply, SportApiReply } from '../records/replies';
import { askEarly, fetchText, takeEarlyReply } from './early-replies';

/**
 * Why a request has no readable reply. Some requests deliver this in place of a reply; it has none of a reply's fields.
 */
export interface RequestFailure extends Partial<Record<keyof LeagueStatusReply | keyof SportApiReply, undefined>> {
  /** The reply's HTTP status; 0 when no reply arrived. */
  status: number;
  /** `text` is the body of an OK reply that isn't JSON: some writes answer with a bare word. */
  error: { text?: string };
}

/** Takes the place of a record that the service didn't send. */
export type Empty = Record<string, never>;
export const nothing = (): Empty => ({});

export type QueryKeys = Record<string, string | number | boolean | null | undefined>;

type Init = Pick<RequestInit, 'method' | 'headers'> & {
  body?: string | FormData;
  /** True to get the reply unchanged, for a caller who sends it back. All others are read by `readReply`. */
  isRaw?: boolean;
  /** Milliseconds until a request counts as lost; a large body gets more time. */
  patience?: number;
};

/** What a request delivers after a failure: the rule itself, or its result when it is a function. */
type Delivered<Rule> = Rule extends (failure: RequestFailure) => infer Value ? Value : Rule;

/**
 * Prepares a request. It is sent when one of the methods below is called, with a value for the case of a failure. The
 * promise always resolves.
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

    /** Sends the request before its page is there. The page's own request then gets this reply. */
    early: () => void waited(askEarly(address, { headers: init.headers })),

    /** A list with at least one item, or false. */
    list: <const Rule>(onFailure: Rule) =>
      deliver((reply) => (Array.isArray(reply) && reply.length > 0 ? (reply as Reply) : false), onFailure),

    /** Any reply; false for an empty one. */
    reply: <const Rule>(onFailure: Rule) => deliver((reply) => reply || (false as const), onFailure),

    /** Any reply; {} for an empty one and, unless there is another rule, for a failure. */
    record: <const Rule = Empty>(onFailure = {} as Rule) => deliver((reply) => reply || nothing(), onFailure),

    /** The reply to a change. An OK without a body means that the change was made. */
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

/**
 * A deletion is made when the service answers OK, with any words. But a web page is the answer of a Wi-Fi that wants a
 * login.
 */
export const unlessPlainOk =
  <const Value>(value: Value) =>
  ({ status, error }: RequestFailure) =>
    status === 200 && !error.text?.trimStart().startsWith('<') ? MADE : value;

/** The reply of either API, around the data that was asked for. */
type Envelope<Data> = SportApiReply<Data> | LeagueStatusReply<Data> | Empty | false | 'error';

/** The list in a reply; empty when there is none. */
export const dataOf = <Item>(reply: Envelope<Item[]>) => recordOf(reply) || [];

/** The record in a reply; false when there is none. */
export function recordOf<Data>(reply: Envelope<Data>): Data | false | 'error' | Refused {
  if (!reply || reply === 'error') return reply;
  const { data, DATA } = reply as Partial<SportApiReply<Data> & LeagueStatusReply<Data>>;
  // Some lists of the league API come without a STATUS.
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

/** A field that cuts a text off may leave half an emoji, which can't be encoded. */
export const encode = (text: string) => encodeURIComponent(text.replace(/\p{Surrogate}/gu, ''));

type Outcome = { reply: unknown } | { failure: RequestFailure };

/** Without a network the browser's service worker answers with this status, in place of the service. */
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

/** Stays true until the code that waits for this request has run. */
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

/** In milliseconds: half a minute, and the time that the body takes on a line of 10 kB a second. */
const patienceFor = ({ body = '', patience = 30_000 }: Init) => patience + Math.ceil(sizeOf(body) / 10);

const sizeOf = (body: string | FormData): number =>
  typeof body === 'string'
    ? body.length
    : [...body.values()].reduce((sum, part) => sum + (typeof part === 'string' ? part.length : part.size), 0);
