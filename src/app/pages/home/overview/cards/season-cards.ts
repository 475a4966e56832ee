import { Component, computed, inject } from '@angular/core';
import { NO_IMAGE } from '../../../../components/picture';
import type { PlayerFigures } from '../../../../components/player-table';
import { ballsPerOver } from '../../../../cricket/series';
import { formulaEcon, formulaSR } from '../../../../cricket/rates';
import { ClubSeries } from '../../../../services/club-series';
import { sameId } from '../../../../services/records/replies';
import { Pages } from '../../../../shell/pages';
import { HomeLoads } from '../home-loads';
import { NumbersCard } from './numbers-card';
import { PerformersCard } from './performers-card';
import { SponsorsCard } from './sponsors-card';
import { pictureOf, shortened } from './stories';
import { Strip } from './strip';
import { StripCard } from './strip-card';

/** What stands below the day's matches. Its code comes after theirs, so that they show at once. */
@Component({
  selector: 'app-season-cards',
  imports: [NumbersCard, PerformersCard, SponsorsCard, Strip, StripCard],
  templateUrl: './season-cards.html',
  styles: `
    .albums {
      --picture: 180px;
    }
    /* Room for a strip: late news don't push the players away under somebody's eyes. */
    .to-come {
      --card: min(70%, 300px);
      height: 284px;
      margin: 20px var(--gap);
      background: repeating-linear-gradient(
          90deg,
          var(--surface) 0 var(--card),
          transparent 0 calc(var(--card) + var(--gap))
        )
        0 36px / 100% 234px no-repeat;
    }
  `,
})
export class SeasonCards {
  protected readonly home = inject(HomeLoads);
  protected readonly pages = inject(Pages);
  private readonly clubSeries = inject(ClubSeries);
  protected readonly pictureOf = pictureOf;
  protected readonly shortened = shortened;
  protected readonly noImage = NO_IMAGE;

  private readonly series = computed(() =>
    this.clubSeries.all().findLast(({ leagueId }) => sameId(leagueId, this.clubSeries.selected())),
  );
  protected readonly batting = computed((): PlayerFigures => ({
    heading: 'Player',
    columns: ['M', 'R', 'SR'],
    main: 'R',
    rows: (this.home.BattingInfo.value() ?? []).map((player) => {
      const { matches, runsScored, ballsFaced } = player;
      return { player, figures: [matches, runsScored, formulaSR(runsScored, ballsFaced)] };
    }),
  }));
  protected readonly bowling = computed((): PlayerFigures => ({
    heading: 'Player',
    columns: ['M', 'W', 'Econ'],
    main: 'W',
    rows: (this.home.BowlingInfo.value() ?? []).map((player) => {
      const { matches, wickets, runs, balls } = player;
      return { player, figures: [matches, wickets, formulaEcon(runs, balls, ballsPerOver(this.series()?.seriesType))] };
    }),
  }));

  protected seriesDetails(): void {
    const series = this.series();
    if (series) void this.pages.push('SeriesInfoPage', { series });
  }
}
