import { readableNow } from '../../records/dates';
import type { ResultRecord } from '../../records/matches';

/** Prepares a match for the copy on the device: the time of day replaces "just now", which would be wrong later. */
export function dated(match: ResultRecord): ResultRecord {
  if (match.isComplete) return match;
  return { ...match, timeSinceLastUpdate: readableNow() };
}
