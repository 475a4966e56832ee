import { inject, Injectable } from '@angular/core';
import { Store } from '../../../device/store';
import type { FixtureRecord, ResultRecord } from '../../../services/records/matches';
import type { HomePageStatsRecord } from '../../../services/records/statistics';
import { GlobalProvider } from '../../../state/global-provider';

export interface OverviewCacheRecord {
  results: ResultRecord[];
  schedule: FixtureRecord[];
  batting: HomePageStatsRecord['battingRecords'];
  bowling: HomePageStatsRecord['bowlingRecords'];
  /** The season in numbers. */
  seriesList: HomePageStatsRecord['seriesInNumbers'];
}

/** The home as the device keeps it for the time without a network: one record for each club and series. */
@Injectable({ providedIn: 'root' })
export class HomeCopy {
  private readonly store = inject(Store);
  private readonly global = inject(GlobalProvider);

  /** The copy of a series of the current club. Its cards are filled one by one, each by its own latest reply. */
  of(leagueId: number | undefined) {
    const key = `overview-${this.global.curClubId()}-${leagueId}`;
    return {
      getDataFromLocalStorage: () => this.store.get<OverviewCacheRecord>(key).catch(() => undefined),

      /** A device without room for the copy shows the home all the same. */
      setDataInLocalStorage: (rows: Partial<OverviewCacheRecord>) =>
        this.store.update<Partial<OverviewCacheRecord>>(key, (copy) => ({ ...copy, ...rows })).catch(() => undefined),
    };
  }
}
