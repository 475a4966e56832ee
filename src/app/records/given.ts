import { isSet } from '../cricket/flag';
import type { LeagueStatusReply, SportApiReply } from './replies';

/** What the service won't tell, with its reason. */
export class Refused {
  constructor(readonly reason: string) {}
}

const FAILURES = ['error', 'noNetwork', 'noResponse', 'told'] as const;
/** 'told': one that the user has heard of. */
export type Failure = (typeof FAILURES)[number] | Refused;

/** What the service's clients deliver in place of a value. */
export type NoValue = false | Failure | Record<string, never> | undefined;

export const failed = (reply: unknown): reply is Failure =>
  (FAILURES as readonly unknown[]).includes(reply) || reply instanceof Refused;

/** Whether a request brought something: neither a failure nor an empty reply. */
export function given<Reply>(reply: Reply): reply is Exclude<Reply, NoValue> {
  if (!reply || failed(reply)) return false;
  return typeof reply !== 'object' || Object.keys(reply).length > 0;
}

export type ChangeReply =
  (Partial<LeagueStatusReply> & Partial<SportApiReply>) | Record<string, never> | false | 'error' | 'noNetwork';

/** Undefined when the change was made; else why not, in the service's words, or '' when it had none. */
export function refusal(reply: ChangeReply): string | undefined {
  if (!reply || typeof reply === 'string') return '';
  if (reply.STATUS === 'SUCCESS' || isDone(reply)) return undefined;
  const { MESSAGE, errorMessage, data } = reply;
  return MESSAGE || errorMessage || (typeof data === 'string' ? data : '');
}

export const isDone = ({ responseState }: { responseState?: unknown }) => isSet(responseState);
