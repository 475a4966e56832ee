import type { ResultRecord } from '../../records/matches';

/** For the copy on the device: it gets the time of day, since "just now" would be wrong when the copy is read later. */
export function dated(match: ResultRecord): ResultRecord {
  if (match.isComplete) return match;
  const time = { day: 'numeric', month: 'short', hour: 'numeric', minute: '2-digit' } as const;
  return { ...match, timeSinceLastUpdate: new Date().toLocaleString(undefined, time) };
}
