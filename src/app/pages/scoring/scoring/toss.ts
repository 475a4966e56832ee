import { inject, Injectable } from '@angular/core';
import { startInnings } from '../../../cricket/scorebook';
import { Pages } from '../../../navigation/pages';
import { LiveMatch } from '../../../services/scoring/live-match';
import { ScoredMatch } from './scored-match';

/** Asks who won the toss and who bats first. */
@Injectable()
export class Toss {
  private readonly live = inject(LiveMatch);
  private readonly scored = inject(ScoredMatch);
  private readonly pages = inject(Pages);

  /** False when the scorer cancels. */
  async ask(): Promise<boolean> {
    const { teamOne, teamOneName, teamTwo, teamTwoName } = this.scored.match();
    const teams = [
      { id: teamOne, name: teamOneName },
      { id: teamTwo, name: teamTwoName },
    ];
    const toss = await this.pages.ask('ScoringTossPage', { teams });
    if (!toss) return false;
    const [tossWon, battingFirst] = [Number(toss.tossWon), Number(toss.battingFirst)];
    await this.live.change({ tossWon, battingFirst });
    // The chosen players may belong to the other side now, so they are chosen again. After the first ball they stay.
    const book = this.scored.book();
    if (!book.balls.length) await this.live.enter(startInnings(book, 1));
    return true;
  }
}
