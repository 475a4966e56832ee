import { Component, computed, effect, inject, input, linkedSignal, model, signal } from '@angular/core';
import { StatusCard } from '../../../components/loading/status-card';
import { PlayerTable } from '../../../components/players/player-table';
import { LabelText } from '../../../components/text/label-text';
import { Markup } from '../../../components/text/markup';
import { currentPartnership, overCards } from '../../../cricket/over-cards';
import { chase, type InningsCard, projectedScore } from '../../../cricket/scorecard';
import { ballsPerOver } from '../../../cricket/series';
import { Pages } from '../../../navigation/pages';
import { sameId } from '../../../records/ids';
import type { BallByBallRecord, ScorecardBallRecord } from '../../../records/scorecard';
import { BallLabel } from '../innings/ball-label';
import { InningsHead } from '../innings/innings-head';
import { battingFigures, bowlingFigures } from '../innings/match-figures';
import { OverCardView } from '../innings/over-card';
import type { TeamMedia } from './match-media';

/** The number of overs that are drawn with each frame: a whole innings at once would block a slow phone. */
const OVERS_A_FRAME = 2;

/** The balls of an innings. While it is being played, also the players at the crease and the projected score. */
@Component({
  selector: 'app-innings-balls',
  imports: [BallLabel, InningsHead, LabelText, Markup, OverCardView, PlayerTable, StatusCard],
  templateUrl: './innings-balls.html',
  styleUrl: './innings-balls.css',
})
export class InningsBalls {
  readonly match = input.required<BallByBallRecord>();
  readonly card = input.required<InningsCard>();
  readonly open = model.required<boolean>();
  /** True for the innings that is being played. */
  readonly current = input.required<boolean>();
  readonly photos = input.required<readonly TeamMedia[]>();
  readonly videos = input.required<readonly TeamMedia[]>();
  readonly hasParScore = input.required<boolean>();

  protected readonly pages = inject(Pages);

  protected readonly info = computed(() => this.match().matchInfo);
  protected readonly ballsPerOver = computed(() => ballsPerOver(this.info().seriesType));
  protected readonly batting = computed(() => battingFigures(this.match().latestBatting ?? []));
  protected readonly bowling = computed(() => bowlingFigures(this.match().latestBowling ?? [], this.ballsPerOver()));

  protected readonly balls = computed(() => this.match()[`team${this.card().innings}Balls`] ?? []);
  protected readonly partnership = computed(() => currentPartnership(this.balls()));
  protected readonly overs = computed(() => overCards(this.card().innings, this.balls(), this.match().overMap));

  private readonly room = signal(OVERS_A_FRAME);
  protected readonly drawn = computed(() => this.overs().slice(0, this.room()));

  protected readonly ballPhotos = computed(() => this.mediaOf(this.photos()));
  protected readonly ballVideos = computed(() => this.mediaOf(this.videos()));

  /** The balls that came with the latest reply. */
  protected readonly fresh = linkedSignal<readonly ScorecardBallRecord[], readonly ScorecardBallRecord[]>({
    source: this.balls,
    computation: (balls, before) => (before ? balls.slice(0, Math.max(0, balls.length - before.source.length)) : []),
  });

  /** The first entries of a match are about the toss. */
  protected readonly tossDetails = computed(() => {
    const { length } = this.balls();
    return this.card().innings === 1 && length > 0 && length <= 3 ? this.overs().at(-1) : undefined;
  });

  /** A Test has neither a projected score nor a target. */
  protected readonly rates = computed(() => {
    const { innings, runRate } = this.card();
    const isTest = this.info().seriesType === 'Test';
    if (innings === 1)
      return { text: `CRR : ${runRate} | Projected Score : ${isTest ? '' : projectedScore(this.info())}` };
    if (innings > 2) return undefined;
    const needed = isTest ? { requiredRate: '', target: '' } : chase(this.info());
    if (!needed) return { text: `CRR : ${runRate}` };
    return { text: `CRR : ${runRate} | RRR : ${needed.requiredRate}`, target: needed.target };
  });

  constructor() {
    effect((onCleanup) => {
      if (!this.open()) this.room.set(OVERS_A_FRAME);
      else if (this.room() >= this.overs().length) this.room.set(Infinity);
      else {
        const frame = requestAnimationFrame(() => this.room.update((room) => room + OVERS_A_FRAME));
        onCleanup(() => cancelAnimationFrame(frame));
      }
    });
  }

  /** Pictures and videos belong to a team, not to an innings, so they are shown with the team's first innings. */
  private mediaOf(media: readonly TeamMedia[]) {
    const { innings, team } = this.card();
    const { teamOne, teamTwo } = this.info();
    return innings > 2 ? [] : media.filter(({ teamId }) => sameId(teamId, team === 1 ? teamOne : teamTwo));
  }
}
