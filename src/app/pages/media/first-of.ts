import type { Failure } from '../../records/given';
import { failed } from '../../records/given';
import type { SportApiReply } from '../../records/replies';
import { dataOf } from '../../services/request';

/** The first story of a list that may have more. */
export function firstOf<Item>(reply: SportApiReply<Item[]> | false | 'error'): Item | false | Failure {
  const stories = dataOf(reply);
  return failed(stories) ? stories : (stories[0] ?? false);
}
