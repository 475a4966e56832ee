import { inject, signal } from '@angular/core';
import { fieldsOf, given } from '../../../records/given';
import { type Id, sameId } from '../../../records/ids';
import { nameOf } from '../../../records/players';
import type { BallByBallRecord, PerformerRecord } from '../../../records/scorecard';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import type { PlayerOfTheMatch } from '../innings/player-of-the-match';

/** The player of the match and his figures, which need requests of their own. */
export class BestPlayer {
  readonly player = signal<PlayerOfTheMatch | undefined>(undefined);
  /** The player's figures. */
  readonly performance = signal<PerformerRecord | undefined>(undefined);

  private readonly match = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);

  async load(playerId: Id, matchId: Id, match: BallByBallRecord) {
    if (!sameId(this.player()?.playerId, playerId)) {
      this.player.set(undefined);
      this.performance.set(undefined);
    }
    const details = this.match.getPlayerDetails(playerId, this.global.curClubId());
    const performers = await this.match.getManOfTheMatchInfo(matchId);
    if (given(performers)) this.performance.set(performers.find((one) => sameId(one.playerId, playerId)));
    const { player } = fieldsOf(await details);
    if (player) this.player.set({ ...player, playerId, name: nameOf(player), teamName: teamIn(match, playerId) });
  }
}

/** The team for which he batted or bowled in this match. He may have changed to another one since then. */
function teamIn({ matchInfo, team1Balls = [], team2Balls = [] }: BallByBallRecord, playerId: Id): string {
  const has = (balls: typeof team1Balls, part: 'striker' | 'bowler') =>
    balls.some((ball) => sameId(ball[part], playerId));
  if (has(team1Balls, 'striker') || has(team2Balls, 'bowler')) return matchInfo.teamOneName;
  return has(team2Balls, 'striker') || has(team1Balls, 'bowler') ? matchInfo.teamTwoName : '';
}
