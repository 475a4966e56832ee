import { Component, computed, input, signal } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { getBatsmanList, getBatsmanStats, getBowlersList, getBowlersStats } from '../../cricket/ball-tallies';
import type { InningsNumber } from '../../cricket/ball-record';
import { ballsToOvers } from '../../cricket/overs';
import { ballsPerOver } from '../../cricket/series';
import { type Id, sameId } from '../../services/records/replies';
import type { BallByBallRecord } from '../../services/records/scorecard';
import { DeliveriesMap } from './deliveries-map';
import { ShotsMap } from './shots-map';
import { WagonWheel } from './wagon-wheel';

export type MapKind = 'deliveries' | 'shots' | 'wagon wheel';

/** Stands for all players in the lists. */
const ALL = 0;

/** The balls of an innings on a map: all of them, or those of a batsman, a bowler or both. */
@Component({
  selector: 'app-innings-map',
  imports: [DeliveriesMap, IonSelect, IonSelectOption, ShotsMap, WagonWheel],
  templateUrl: './innings-map.html',
  styleUrl: './innings-map.css',
})
export class InningsMap {
  readonly record = input.required<BallByBallRecord>();
  readonly innings = input.required<InningsNumber>();
  readonly kind = input.required<MapKind>();

  protected readonly all = ALL;
  protected readonly batsman = signal<Id>(ALL);
  protected readonly bowler = signal<Id>(ALL);

  private readonly balls = computed(() => this.record()[`team${this.innings()}Balls`] ?? []);
  protected readonly batsmen = computed(() =>
    getBatsmanStats(this.balls(), getBatsmanList(this.balls())).map(({ playerId, runs, balls }) => ({
      playerId,
      text: `${this.nameOf(playerId)} ${runs} (${balls})`,
    })),
  );
  protected readonly bowlers = computed(() => {
    const perOver = ballsPerOver(this.record().matchInfo.seriesType);
    return getBowlersStats(this.balls(), getBowlersList(this.balls())).map(({ playerId, runs, balls }) => ({
      playerId,
      text: `${this.nameOf(playerId)} ${runs} (${ballsToOvers(balls, perOver)})`,
    }));
  });

  protected readonly shown = computed(() => {
    const [batsman, bowler] = [this.batsman(), this.bowler()];
    return this.balls().filter(
      (ball) => (batsman === ALL || sameId(ball.striker, batsman)) && (bowler === ALL || sameId(ball.bowler, bowler)),
    );
  });

  private nameOf(playerId: Id): string {
    return this.record().playersMap[playerId] ?? '';
  }
}
