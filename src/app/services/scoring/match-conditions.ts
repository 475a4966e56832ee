import { isSet } from '../../cricket/flag';
import { battingSide, type MatchRules } from '../../cricket/match-rules';
import type { PlayerNames } from '../../cricket/player-names';
import { ballsPerOver, type SeriesType } from '../../cricket/series';
import type { LiveMatchInfoRecord } from '../../records/scoring';

/** The runs that a wide and a no ball count in this match. */
export type Worth = Required<Pick<MatchRules, 'runsForWide' | 'runsForNoBall'>>;

export interface ScoredSide {
  id: number;
  name: string;
  players: PlayerNames;
}

const ALL = 11;

/** The rules of the match, from the service's record. A flag in it is a number when the scorer has changed it. */
export function rulesOf(seriesType: SeriesType, info: LiveMatchInfoRecord | undefined, worth: Worth): MatchRules {
  const { players1, players2, overs, t2Target, t2RevisedOvers } = info ?? {};
  return {
    seriesType,
    ballsPerOver: ballsPerOver(seriesType),
    overs,
    players: [sizeOf(players1), sizeOf(players2)],
    followOn: isSet(info?.isFollowon),
    revised: isSet(info?.isDls) ? { target: Number(t2Target) || 0, overs: t2RevisedOvers } : undefined,
    ...worth,
  };
}

/** The players of the side that bats in this innings, and of the other one. */
export function sidesInPlay(
  info: LiveMatchInfoRecord,
  innings: 1 | 2 | 3 | 4,
  followOn?: boolean,
): { batting: ScoredSide; fielding: ScoredSide } {
  const one = { id: info.teamOne, name: info.teamOneName, players: info.players1 };
  const two = { id: info.teamTwo, name: info.teamTwoName, players: info.players2 };
  return battingSide(innings, followOn) === 1 ? { batting: one, fielding: two } : { batting: two, fielding: one };
}

const sizeOf = (players: PlayerNames | undefined) => Object.keys(players ?? {}).length || ALL;
