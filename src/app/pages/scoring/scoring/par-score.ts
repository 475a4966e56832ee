import { computed, inject, Injectable, signal } from '@angular/core';
import { Pages } from '../../../navigation/pages';
import { failed, given } from '../../../records/given';
import { MatchProvider } from '../../../services/match-provider';
import { ScoredMatch } from './scored-match';

/** The par score of a side that chases a revised target. The league's service works it out. */
@Injectable()
export class ParScore {
  private readonly scored = inject(ScoredMatch);
  private readonly matches = inject(MatchProvider);
  private readonly pages = inject(Pages);

  private readonly reply = signal<{ ball?: number; score: number | string } | undefined>(undefined);
  private readonly newest = computed(() => this.scored.book().balls.at(-1)?.clientId);
  /** Unset again after the next ball. */
  readonly score = computed(() => (this.reply()?.ball === this.newest() ? this.reply()?.score : undefined));

  async ask(): Promise<void> {
    const ball = this.newest();
    const score = await this.matches.getDLParScore(this.scored.match().matchID);
    // The service refuses while the match has no target.
    if (!failed(score) || score.reason) this.reply.set({ ball, score: given(score) ? score : 'Not Available' });
  }

  showChart(): void {
    void this.pages.ask('DlsChartPage', { matchId: this.scored.match().matchID });
  }
}
