import type { ResultRecord } from '../../records/matches';

/** For the device's copy: "just now" would not be true any more when the copy is read. */
export function dated(match: ResultRecord): ResultRecord {
  if (match.isComplete) return match;
  const time = { day: 'numeric', month: 'short', hour: 'numeric', minute: '2-digit' } as const;
  return { ...match, timeSinceLastUpdate: new Date().toLocaleString(undefined, time) };
}
