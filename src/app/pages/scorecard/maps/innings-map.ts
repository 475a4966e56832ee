/*
 * Prepares the balls of one innings for the maps. Each ball first gets its runs as `whole` gives
 * them and the runs that were hit; the lists of players to choose from are made out of all these
 * balls, while the chosen batsman and bowler narrow them down to the shown ones, from which the
 * marks follow. Everything is derived from signals, so a new record or another choice needs no
 * further call.
 */
import { Component, computed, input, signal } from '@angular/core';
import { StatusCard } from '../../../components/loading/status-card';
import { DeliveriesMap } from '../../../components/placement/deliveries-map';
import { ALL, ballsOf, MapPlayers } from '../../../components/placement/map-players';
import { type InningsNumber, whole } from '../../../cricket/ball-record';
import {
  getBatsmanList,
  getBatsmanStats,
  getBowlersList,
  getBowlersStats,
  type PlayerTally,
} from '../../../cricket/ball-tallies';
import { readDirection } from '../../../cricket/direction';
import { runsHit } from '../../../cricket/over-cards';
import { ballsToOvers } from '../../../cricket/overs';
import { readPitchMap } from '../../../cricket/pitch-map';
import { shotKind } from '../../../cricket/pitch-map-figures';
import { ballsPerOver } from '../../../cricket/series';
import type { Id } from '../../../records/ids';
import type { BallByBallRecord } from '../../../records/scorecard';
import { SHOT_KINDS, ShotsMap } from './shots-map';
import { WagonWheel } from './wagon-wheel';

export type MapKind = 'deliveries' | 'shots' | 'wagon wheel';

/** The balls of an innings on a map: all of them, or those of one batsman, one bowler or both. */
@Component({
  selector: 'app-innings-map',
  imports: [StatusCard, DeliveriesMap, MapPlayers, ShotsMap, WagonWheel],
  templateUrl: './innings-map.html',
  host: { '[hidden]': '!open()' },
})
export class InningsMap {
  readonly record = input.required<BallByBallRecord>();
  readonly innings = input.required<InningsNumber>();
  readonly kind = input.required<MapKind>();
  /** False for a closed innings, which draws nothing but keeps the chosen players. */
  readonly open = input.required<boolean>();

  /**
   * Both choices live outside the record, so a reply with new balls doesn't reset them.
   */
  protected readonly batsman = signal<Id>(ALL);
  protected readonly bowler = signal<Id>(ALL);

  private readonly balls = computed(() => {
    const balls = this.record()[`team${this.innings()}Balls`] ?? [];
    // Each ball is copied, so the record that the other innings also reads stays as it came.
    return balls.map((ball) => ({ ...ball, runs: whole(ball.runs), hit: runsHit(ball) }));
  });
  protected readonly batsmen = computed(() => {
    // Counts all balls, not the shown ones: choosing a bowler must not remove batsmen from the
    // list.
    const balls = this.balls();
    return this.options(getBatsmanStats(balls, getBatsmanList(balls)), (count) => count);
  });
  protected readonly bowlers = computed(() => {
    const balls = this.balls();
    const perOver = ballsPerOver(this.record().matchInfo.seriesType);
    // The tally holds balls, but a bowler's label gives overs, whose length depends on the type of
    // series.
    return this.options(getBowlersStats(balls, getBowlersList(balls)), (count) => ballsToOvers(count, perOver));
  });

  protected readonly shown = computed(() => ballsOf(this.balls(), this.batsman(), this.bowler()));

  protected readonly kinds = SHOT_KINDS;
  /**
   * A hit for which `shotKind` names no kind counts as a dot, so every shown ball has a colour.
   */
  protected readonly deliveries = computed(() =>
    this.shown().map(({ pitchMap, hit }) => ({ pitchMap, kind: shotKind(hit) ?? 'dot' })),
  );

  /** Whether any ball is marked: scorers can skip the marks. */
  protected readonly hasMarks = computed(() =>
    this.shown().some(({ pitchMap, direction }) =>
      this.kind() === 'wagon wheel' ? readDirection(direction) : readPitchMap(pitchMap),
    ),
  );

  /** "Ana Brook 23 (15)" */
  private options(players: PlayerTally[], length: (balls: number) => Id) {
    const { playersMap } = this.record();
    // A player missing from the map still gets an entry, with his figures but no name.
    const label = ({ playerId, runs, balls }: PlayerTally) =>
      `${playersMap[playerId] ?? ''} ${runs} (${length(balls)})`;
    return players.map((player) => ({ label: label(player), value: player.playerId }));
  }
}
