import type { SportApiReply } from '../../services/records/replies';
import { dataOf } from '../../services/request';

/** The story that was asked for, of a list that may hold more. */
export function firstOf<Item>(reply: SportApiReply<Item[]> | false | 'error'): Item | false | 'error' {
  const stories = dataOf(reply);
  return stories === 'error' ? stories : (stories[0] ?? false);
}
