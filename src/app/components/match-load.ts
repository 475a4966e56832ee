import type { MatchInfo } from '../services/records/scorecard';
import type { Empty } from '../services/request';
import { Load } from './load';

/** A match's figures. A reply that tells of no match counts as empty, and leaves the figures that show. */
export function matchLoad<Match extends { matchInfo: MatchInfo }>(request: () => Promise<Match | Empty | 'error'>) {
  const readMatch = async () => {
    const reply = await request();
    return reply === 'error' || tellsOfMatch(reply) ? reply : false;
  };
  return new Load(readMatch, 'we are unable to load Scorecard Data, please try again', true);
}

function tellsOfMatch<Match extends { matchInfo: MatchInfo }>(reply: Match | Empty): reply is Match {
  return 'matchInfo' in reply;
}
