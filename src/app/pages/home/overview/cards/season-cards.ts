import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NO_IMAGE } from '../../../../components/picture';
import { formulaEcon, formulaSR } from '../../../../cricket/rates';
import { sameId } from '../../../../services/records/replies';
import type { HomePageStatsRecord } from '../../../../services/records/statistics';
import { Pages } from '../../../../shell/pages';
import { HomeLoads } from '../home-loads';
import { NumbersCard } from './numbers-card';
import { PerformersCard } from './performers-card';
import { SponsorsCard } from './sponsors-card';
import { pictureOf, shortened } from './stories';
import { Strip } from './strip';
import { StripCard } from './strip-card';

type Batsman = HomePageStatsRecord['battingRecords'][number];
type Bowler = HomePageStatsRecord['bowlingRecords'][number];

/** What stands below the day's matches. Its code comes after theirs, so that they show at once. */
@Component({
  selector: 'app-season-cards',
  imports: [NumbersCard, PerformersCard, SponsorsCard, Strip, StripCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './season-cards.html',
  styles: `
    .albums {
      --picture: 180px;
    }
  `,
})
export class SeasonCards {
  protected readonly home = inject(HomeLoads);
  protected readonly pages = inject(Pages);
  protected readonly pictureOf = pictureOf;
  protected readonly shortened = shortened;
  protected readonly noImage = NO_IMAGE;

  protected readonly battingFigures = (player: Batsman): [number, number, string] => [
    player.matches,
    player.runsScored,
    formulaSR(player.runsScored, player.ballsFaced),
  ];
  protected readonly bowlingFigures = (player: Bowler): [number, number, string] => [
    player.matches,
    player.wickets,
    formulaEcon(player.runs, player.balls, 6),
  ];

  protected seriesDetails(): void {
    const series = this.home.LeagueData().findLast(({ leagueId }) => sameId(leagueId, this.home.selectedLeague()));
    if (series) void this.pages.push('SeriesInfoPage', { series });
  }
}
