import type { ResultRecord } from '../../records/matches';

/** Prepares a match for the copy on the device: the time of day replaces "just now", which would be wrong later. */
export function dated(match: ResultRecord): ResultRecord {
  if (match.isComplete) return match;
  const time = { day: 'numeric', month: 'short', hour: 'numeric', minute: '2-digit' } as const;
  return { ...match, timeSinceLastUpdate: new Date().toLocaleString(undefined, time) };
}
