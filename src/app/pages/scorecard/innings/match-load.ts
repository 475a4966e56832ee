import { Load } from '../../../state/load';

/** A match's figures; an empty reply leaves those that show. */
export function matchLoad<Reply>(request: () => Promise<Reply>) {
  return new Load(request, 'we are unable to load Scorecard Data, please try again', true);
}
