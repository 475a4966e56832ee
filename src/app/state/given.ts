import { isSet } from '../cricket/flag';
import type { LeagueStatusReply, SportApiReply } from '../services/records/replies';

/** What the service's clients deliver in place of a value; 'told': a failure that the user has heard of. */
export type NoValue = false | 'error' | 'noNetwork' | 'noResponse' | 'told' | Record<string, never> | undefined;

const FAILURES: unknown[] = ['error', 'noNetwork', 'noResponse', 'told'] satisfies NoValue[];
export const failed = (reply: unknown) => FAILURES.includes(reply);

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
