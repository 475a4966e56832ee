/*
 * Prepares the data of the season's cards for the template: strips of news, blogs and albums, and
 * tables of batting and bowling. The contents come from HomeLoads, and every list falls back to an
 * empty one until its load has a value. The series from ClubSeries sets the length of an over for
 * the bowling figures and is what seriesDetails passes on.
 */
import { Component, computed, inject } from '@angular/core';
import { gradually } from '../../../../components/loading/gradually';
import { NO_IMAGE } from '../../../../components/picture';
import type { Column } from '../../../../components/players/columns';
import { shortened } from '../../../../components/text/shortened';
import { formulaEcon, formulaSR } from '../../../../cricket/rates';
import { ballsPerOver } from '../../../../cricket/series';
import { Pages } from '../../../../navigation/pages';
import type { HomePageStatsRecord } from '../../../../records/statistics';
import { ClubSeries } from '../../../../services/club-series';
import { HomeLoads } from '../home-loads';
import { NumbersCard } from './numbers-card';
import { PerformersCard } from './performers-card';
import { SponsorsCard } from './sponsors-card';
import { pictureOf } from './stories';
import { Strip } from './strip';
import { StripCard } from './strip-card';

/**
 * The labels are more than text: the main field of the batting table below names its column by
 * label. Rename 'R' in both places.
 */
const BATTING: Column<HomePageStatsRecord['battingRecords'][number]>[] = [
  { label: 'M', word: 'Matches', of: ({ matches }) => matches },
  { label: 'R', word: 'Runs', of: ({ runsScored }) => runsScored },
  { label: 'SR', word: 'Strike rate', of: ({ runsScored, ballsFaced }) => formulaSR(runsScored, ballsFaced) },
];

const BOWLING: Column<HomePageStatsRecord['bowlingRecords'][number]>[] = [
  { label: 'M', word: 'Matches', of: ({ matches }) => matches },
  { label: 'W', word: 'Wickets', of: ({ wickets }) => wickets },
  {
    label: 'Econ',
    word: 'Economy rate',
    // The parameter hides the imported function of the same name and stands for its result. It
    // matters for the rate: 24 runs off 20 balls are 6 an over with five-ball overs, but 7.2 with
    // six-ball overs.
    of: ({ runs, balls }, ballsPerOver) => formulaEcon(runs, balls, ballsPerOver),
  },
];

/** The cards below the day's matches. Their code is loaded later, so that the matches show sooner. */
@Component({
  selector: 'app-season-cards',
  imports: [NumbersCard, PerformersCard, SponsorsCard, Strip, StripCard],
  templateUrl: './season-cards.html',
  styles: `
    .albums {
      --picture: 180px;
    }
    /* Keeps the place of the strip free while it loads, so that nothing below it moves. */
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
  /**
   * Holds the signal, not the series, so later reads follow a change of series. It can be empty,
   * as both uses below allow for.
   */
  private readonly series = inject(ClubSeries).record;
  protected readonly pictureOf = pictureOf;
  protected readonly shortened = shortened;
  protected readonly noImage = NO_IMAGE;

  /**
   * The second argument is a CSS selector for the cards of this strip, so it has to change
   * together with the class name in the template.
   */
  protected readonly news = gradually(
    computed(() => this.home.news.value() ?? []),
    '.news app-strip-card',
  );
  protected readonly blogs = gradually(
    computed(() => this.home.blogs.value() ?? []),
    '.blogs app-strip-card',
  );
  protected readonly albums = gradually(
    computed(() => this.home.albums.value() ?? []),
    '.albums app-strip-card',
  );

  protected readonly batting = computed(() => ({
    heading: 'Player',
    columns: BATTING,
    main: 'R',
    rows: this.home.batting.value() ?? [],
  }));
  /**
   * Follows both the bowling load and the series, so the economy rates are worked out anew when
   * the series type changes. Before a series is known, ballsPerOver is called with undefined.
   */
  protected readonly bowling = computed(() => ({
    heading: 'Player',
    columns: BOWLING,
    ballsPerOver: ballsPerOver(this.series()?.seriesType),
    main: 'W',
    rows: this.home.bowling.value() ?? [],
  }));

  protected seriesDetails(): void {
    // Read once, so the series that is checked is also the one passed to the page. Without a
    // series the tap does nothing.
    const series = this.series();
    if (series) void this.pages.push('SeriesInfoPage', { series });
  }
}
