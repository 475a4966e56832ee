import { computed, inject, Injectable } from '@angular/core';
import type { PlayerId } from '../../../cricket/ball-record';
import { liveFigures } from '../../../cricket/live-figures';
import { standing } from '../../../cricket/result';
import { LiveMatch } from '../../../services/scoring/live-match';

/** The next thing that the scorer has to choose or enter. */
export type Prompt = 'batsman' | 'runner' | 'bowler' | 'innings' | 'end' | 'keys';

export const INNINGS_NAMES = { 2: 'Second', 3: 'Third', 4: 'Fourth' } as const;

/** The match, for the scoring board and its helpers. These are created after the match was opened. */
@Injectable()
export class ScoredMatch {
  private readonly live = inject(LiveMatch);

  readonly match = computed(() => this.live.match()!);
  readonly book = computed(() => this.live.book()!);
  readonly figures = computed(() => liveFigures(this.book()));
  readonly standing = computed(() => standing(this.book()));
  readonly info = computed(() => this.live.info()!);
  readonly sides = computed(() => this.live.sides()!);

  readonly prompt = computed<Prompt>(() => {
    const { state, superOver } = this.standing();
    if (state === 'GameEnded' || superOver) return 'end';
    if (state.endsWith('Ended')) return 'innings';
    const { batsman, runner, bowler } = this.book().crease;
    if (!this.nameOf(batsman)) return 'batsman';
    if (!this.nameOf(runner)) return 'runner';
    return this.nameOf(bowler) ? 'keys' : 'bowler';
  });

  /** Unset when a "2X" innings goes on instead. */
  readonly nextInnings = computed(() => {
    const { inningsNumber, continueInning } = this.book();
    const number = (inningsNumber + 1) as 2 | 3 | 4;
    return continueInning ? undefined : { number, label: `Start ${INNINGS_NAMES[number]} Innings` };
  });

  /** Empty for a free place, and for a player who is no longer in the match. */
  nameOf(player: PlayerId): string {
    const { players1, players2 } = this.info();
    return players1[player] ?? players2[player] ?? '';
  }
}
