import type { LeagueStatusReply, SportApiReply } from '../services/records/replies';

/** What the service's clients deliver in place of a value. */
export type NoValue = false | 'error' | 'noNetwork' | 'noResponse' | Record<string, never> | undefined;

/** Whether a request brought something: neither a failure nor an empty reply. */
export function given<Reply>(reply: Reply): reply is Exclude<Reply, NoValue> {
  if (!reply || reply === 'error' || reply === 'noNetwork' || reply === 'noResponse') return false;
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

export const isDone = ({ responseState }: { responseState?: unknown }) => Number(responseState) === 1;
