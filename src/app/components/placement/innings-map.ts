/*
 * Shows the balls of one innings on the map its parent names, narrowed by a chosen batsman and
 * bowler. The record and innings number give one list of balls, from which both the player choices
 * and the balls on the map are derived. The two choices are kept here as signals, so a new choice
 * recomputes the shown balls and whether they carry marks for this kind of map.
 */
import { Component, computed, input, signal } from '@angular/core';
import {
  getBatsmanList,
  getBatsmanStats,
  getBowlersList,
  getBowlersStats,
  type PlayerTally,
} from '../../cricket/ball-tallies';
import { type InningsNumber, whole } from '../../cricket/ball-record';
import { readDirection } from '../../cricket/direction';
import { ballsToOvers } from '../../cricket/overs';
import { readPitchMap } from '../../cricket/pitch-map';
import { ballsPerOver } from '../../cricket/series';
import { type Id, sameId } from '../../services/records/replies';
import type { BallByBallRecord } from '../../services/records/scorecard';
import { ChoiceField } from '../form/choice-field';
import { DeliveriesMap } from './deliveries-map';
import { ShotsMap } from './shots-map';
import { WagonWheel } from './wagon-wheel';

export type MapKind = 'deliveries' | 'shots' | 'wagon wheel';

/**
 * The value 0 stands for every player, so it must not be the id of a real one.
 */
const ALL = { label: 'ALL', value: 0 };

/** The balls of an innings on a map: all of them, or those of a batsman, a bowler or both. */
@Component({
  selector: 'app-innings-map',
  imports: [ChoiceField, DeliveriesMap, ShotsMap, WagonWheel],
  templateUrl: './innings-map.html',
  styleUrl: './innings-map.css',
  host: { '[hidden]': '!open()' },
})
export class InningsMap {
  readonly record = input.required<BallByBallRecord>();
  readonly innings = input.required<InningsNumber>();
  readonly kind = input.required<MapKind>();
  /** A closed one keeps the players that were chosen, but draws nothing. */
  readonly open = input.required<boolean>();

  protected readonly batsman = signal<Id>(ALL.value);
  protected readonly bowler = signal<Id>(ALL.value);

  private readonly balls = computed(() => {
    // For innings 1 this reads team1Balls; a record without that list counts as having no balls.
    const balls = this.record()[`team${this.innings()}Balls`] ?? [];
    // The spread makes new balls, so the record keeps its own runs while the tallies and maps get
    // converted ones.
    return balls.map((ball) => ({ ...ball, runs: whole(ball.runs) }));
  });
  /**
   * The tallies come from all balls of the innings, not from the shown ones, so choosing a bowler
   * doesn't change a batsman's figures.
   */
  protected readonly batsmen = computed(() => {
    const balls = this.balls();
    return this.options(getBatsmanStats(balls, getBatsmanList(balls)), (count) => count);
  });
  protected readonly bowlers = computed(() => {
    const balls = this.balls();
    // The series type decides how many balls make an over, which the bowlers' lengths depend on.
    const perOver = ballsPerOver(this.record().matchInfo.seriesType);
    return this.options(getBowlersStats(balls, getBowlersList(balls)), (count) => ballsToOvers(count, perOver));
  });

  protected readonly shown = computed(() => {
    // Both tests must hold: with a batsman chosen and the bowler left at ALL, each ball that
    // batsman faced passes.
    const isShown = (chosen: Id, player: Id) => chosen === ALL.value || sameId(chosen, player);
    return this.balls().filter(
      ({ striker, bowler }) => isShown(this.batsman(), striker) && isShown(this.bowler(), bowler),
    );
  });

  /** Scorers need not mark where a ball went. */
  protected readonly hasMarks = computed(() =>
    this.shown().some(({ pitchMap, direction }) =>
      this.kind() === 'wagon wheel' ? readDirection(direction) : readPitchMap(pitchMap),
    ),
  );

  /** "Ana Brook 23 (15)" */
  private options(players: PlayerTally[], length: (balls: number) => Id) {
    const { playersMap } = this.record();
    const label = ({ playerId, runs, balls }: PlayerTally) =>
      `${playersMap[playerId] ?? ''} ${runs} (${length(balls)})`;
    return [ALL, ...players.map((player) => ({ label: label(player), value: player.playerId }))];
  }
}
