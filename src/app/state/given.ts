/** What the service's clients deliver in place of a value. */
export type NoValue = false | 'error' | 'noNetwork' | 'noResponse' | Record<string, never> | undefined;

/** Whether a request brought something: neither a failure nor an empty reply. */
export function given<Reply>(reply: Reply): reply is Exclude<Reply, NoValue> {
  if (!reply || reply === 'error' || reply === 'noNetwork' || reply === 'noResponse') return false;
  return typeof reply !== 'object' || Object.keys(reply).length > 0;
}
