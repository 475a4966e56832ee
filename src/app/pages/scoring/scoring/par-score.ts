import { computed, inject, Injectable, signal } from '@angular/core';
import { Pages } from '../../../navigation/pages';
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
    const { MESSAGE, DATA } = await this.matches.getDLParScore(this.scored.match().matchID);
    const score = MESSAGE === 'Data not available.' ? 'Not Available' : DATA;
    if (score !== undefined) this.reply.set({ ball, score });
  }

  showChart(): void {
    void this.pages.ask('DlsChartPage', { matchId: this.scored.match().matchID });
  }
}
