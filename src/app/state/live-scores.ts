import { inject, Injectable, signal, untracked } from '@angular/core';
import { type Delivered, given } from '../records/given';
import type { Id } from '../records/ids';
import type { PlayerMatchGroupsRecord, PlayerResultRecord, ResultRecord } from '../records/matches';
import { GlobalProvider } from './global-provider';

/** The fields that change while a match is played. The teams change places after the toss. */
const SCORE = /^(t\d(_\d)?(total|wickets|balls)|team(One|Two)(Name)?|t\d_logo_file_path|overs|isFollowon|isComplete)$/;

/** A match in a list, or the facts beside a scorecard. */
type MatchWithScore = Pick<ResultRecord, 'matchID' | 'isComplete' | 'result'> & Partial<PlayerResultRecord>;

/** A list, a player's matches by week or league, or a scorecard. */
type WithScores = MatchWithScore[] | PlayerMatchGroupsRecord<MatchWithScore> | { matchInfo: MatchWithScore };

/**
 * The newest score of each match that is being played, whichever page has asked for it. All lists and tabs show it, so
 * that none goes back to an older one.
 */
@Injectable({ providedIn: 'root' })
export class LiveScores {
  private readonly global = inject(GlobalProvider);
  private readonly newest = signal<ReadonlyMap<string, { turn: number; match: MatchWithScore }>>(new Map());
  /** Counts the requests, since a reply may come after that to a later request. */
  private turns = 0;

  /** Notes the scores in a reply, and delivers it. */
  async note<Reply extends Delivered<WithScores>>(asked: Promise<Reply>): Promise<Reply> {
    const turn = ++this.turns;
    const club = untracked(this.global.curClubId);
    const reply = await asked;
    if (!given(reply)) return reply;
    const scores = new Map(this.newest());
    for (const match of matchesIn(reply)) {
      const key = scoreKey(match, club);
      const before = scores.get(key);
      if (before ? before.turn < turn : !match.isComplete) scores.set(key, { turn, match });
    }
    this.newest.set(scores);
    return reply;
  }

  /** The match with its newest score; the same record when it has that already. */
  of<Match extends MatchWithScore>(match: Match): Match {
    const newest = this.newest().get(scoreKey(match, this.global.curClubId()))?.match;
    const news = Object.entries(newest ?? {}).filter(([field, value]) => {
      const isScore = SCORE.test(field) || (field === 'result' && newest?.isComplete);
      return isScore && value !== match[field as keyof Match];
    });
    return news.length ? { ...match, ...Object.fromEntries(news) } : match;
  }

  isLive(matchID: Id): boolean {
    const newest = this.newest().get(scoreKey({ matchID }, this.global.curClubId()));
    return !!newest && !newest.match.isComplete;
  }
}

function matchesIn(reply: WithScores): readonly MatchWithScore[] {
  if (Array.isArray(reply)) return reply;
  return ('matchInfo' in reply ? [reply.matchInfo] : Object.values(reply)).flat();
}

/** Matches of two clubs may have the same id. Only a player's own matches name their club. */
const scoreKey = ({ clubID, matchID }: { clubID?: number; matchID: Id }, club: number | undefined) =>
  `${clubID ?? club}/${matchID}`;
