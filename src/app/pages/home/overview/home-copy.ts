import { inject, Injectable } from '@angular/core';
import { type Copy, Store } from '../../../device/store';
import type { FixtureRecord, ResultRecord } from '../../../records/matches';
import type { HomePageStatsRecord } from '../../../records/statistics';
import { ClubSeries } from '../../../services/club-series';
import { GlobalProvider } from '../../../state/global-provider';

export interface OverviewCacheRecord {
  results: ResultRecord[];
  schedule: FixtureRecord[];
  batting: HomePageStatsRecord['battingRecords'];
  bowling: HomePageStatsRecord['bowlingRecords'];
  /** The counts of the season. */
  seriesList: HomePageStatsRecord['seriesInNumbers'];
}

/** Stores what the home shows, for times without a network: one record for each club and series. */
@Injectable({ providedIn: 'root' })
export class HomeCopy {
  private readonly store = inject(Store);
  private readonly global = inject(GlobalProvider);
  private readonly series = inject(ClubSeries);

  /** The part of the stored record that one card needs. Each card updates its own part. */
  of<Value>(
    fromCopy: (copy: Partial<OverviewCacheRecord>) => Value | undefined,
    toCopy: (value: Value) => Partial<OverviewCacheRecord>,
  ): Copy<Value> {
    const team = this.global.selectedTeamId();
    const key = `overview-${this.global.curClubId()}-${this.series.selected()}${team ? `-${team}` : ''}`;
    const record = this.store.copy<Partial<OverviewCacheRecord>>(key);
    return {
      read: async () => fromCopy((await record.read()) ?? {}),
      write: (value) =>
        this.store
          .update<Partial<OverviewCacheRecord>>(key, (copy) => ({ ...copy, ...toCopy(value) }))
          .catch(() => undefined),
    };
  }
}
