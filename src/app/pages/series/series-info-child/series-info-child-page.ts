/*
 * Shows one card with the facts of the selected series and one with its totals and the rates
 * worked out from them. The facts come from the record that the club's series service holds, while
 * the totals are requested through `numbers`. As long as that load has a status, its status card
 * stands in place of both groups of tiles. After that `counts` turns the totals into tiles that
 * can open further pages, and `figures` hands them to `figuresOf`, which works out the rates.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonNav } from '@ionic/angular/ion-nav';
import { type Fact, Facts } from '../../../components/facts';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { seriesCounts } from '../../../components/series/series-counts';
import { Markup } from '../../../components/text/markup';
import { type Tile, Tiles } from '../../../components/tiles';
import {
  avgExtraRuns,
  avgPartnership,
  avgPlayersPerTeam,
  avgRunsInBoundaries,
  formulaEcon,
  formulaSR,
  xBallForBoundaries,
  xBallForWkt,
  xMatchFiftyPlus,
  xMatchHundredPlus,
} from '../../../cricket/rates';
import { ballsPerOver, getSeriesType } from '../../../cricket/series';
import { Pages } from '../../../navigation/pages';
import type { SeriesNumbersRecord } from '../../../records/series';
import { ClubSeries } from '../../../services/club-series';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

/** The settings and the counts of a series. */
@Component({
  selector: 'app-series-info-child-page',
  imports: [Facts, IonContent, Markup, PageHeader, StatusCard, Tiles],
  template: `
    <ion-header heading="Series Info" />
    <ion-content>
      <section class="card">
        <h2 class="card-head">Series Info</h2>
        <app-facts [rows]="facts()" />
        @if (series()?.info; as info) {
          <app-markup [text]="info" />
        }
      </section>
      <section class="card">
        <h2 class="card-head">Series In Numbers</h2>
        @if (numbers.status()) {
          <app-status-card [load]="numbers" />
        } @else {
          <app-tiles [tiles]="counts()" />
          <app-tiles [tiles]="figures()" [columns]="2" />
        }
      </section>
    </ion-content>
  `,
  styleUrl: '../../../components/text/prose.css',
  styles: `
    app-markup {
      display: block;
      padding: 12px;
      border-top: 1px solid var(--rule);
    }
    app-tiles + app-tiles {
      border-top: 1px solid var(--rule);
    }
  `,
})
export class SeriesInfoChildPage {
  private readonly clubSeries = inject(ClubSeries);
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);
  /**
   * Where no IonNav surrounds the page, the optional inject gives null, which becomes undefined
   * here. `counts` hands this nav to `pages.push` as the place to open a list in.
   */
  private readonly nav = inject(IonNav, { optional: true }) ?? undefined;

  protected readonly series = this.clubSeries.record;
  /**
   * The rows are the same before the record is there: `?.` leaves the values undefined, and the
   * labels stay.
   */
  protected readonly facts = computed((): Fact[] => {
    const series = this.series();
    return [
      ['Series', series?.name],
      ['Series Type', getSeriesType(series?.seriesType)],
      ['Series Date', series?.startDate],
      ['Ball Type', series?.ballType],
      ['Winner', series?.winnerName],
    ];
  });

  protected readonly numbers = new Load(
    () => this.clubSeries.ask((leagueId) => this.match.getSeriesInfo(leagueId)),
    'we are unable to load the Series Info, please try again',
  ).follow();

  /** The lists of players open inside the tab. */
  protected readonly counts = computed(() =>
    seriesCounts(this.numbers.value(), (page) => this.pages.push(page, {}, this.nav)),
  );
  /**
   * The balls in an over depend on the type of the series, so this reads the record as well as the
   * totals and is worked out again when either of them changes.
   */
  protected readonly figures = computed(() => figuresOf(this.numbers.value(), ballsPerOver(this.series()?.seriesType)));
}

/**
 * Inside this function `ballsPerOver` is the number that the caller worked out. It hides the
 * imported function of the same name.
 */
function figuresOf(numbers: SeriesNumbersRecord | undefined, ballsPerOver: number): Tile[] {
  // Builds a tile from a label and a function that takes its figure from the totals. Without
  // totals the value is undefined and the tile keeps its label. The test is on the record and not
  // on the figure, so a figure of 0 stays 0.
  const tile = (label: string, of: (numbers: SeriesNumbersRecord) => string | number, every?: string): Tile => ({
    label,
    value: numbers && of(numbers),
    every,
  });
  // The runs that came from boundaries: 10 fours and 5 sixers give 4 * 10 + 6 * 5 = 70.
  const inBoundaries = ({ fours, sixers }: SeriesNumbersRecord) => 4 * fours + 6 * sixers;
  return [
    tile('% Runs in 4/6', (of) => avgRunsInBoundaries(inBoundaries(of), of.runs)),
    tile('Batting Strike Rate', ({ runs, balls }) => padded(formulaSR(runs, balls))),
    tile('% Runs in extras', ({ noBalls, wides, runs }) => avgExtraRuns(noBalls, wides, runs)),
    tile('Runs in 4/6', inBoundaries),
    tile('100+ Scores', ({ matches, centuries }) => xMatchHundredPlus(matches, centuries), 'match'),
    tile('50+ Scores', ({ matches, halfCenturies }) => xMatchFiftyPlus(matches, halfCenturies), 'match'),
    tile('Avg players per team', ({ players, teams }) => padded(avgPlayersPerTeam(players, teams))),
    tile('for 4/6', ({ balls, fours, sixers }) => padded(xBallForBoundaries(balls, fours, sixers)), 'ball'),
    tile('Bowling Economy', ({ runs, balls }) => padded(formulaEcon(runs, balls, ballsPerOver))),
    tile('for wicket', ({ balls, wickets }) => padded(xBallForWkt(balls, wickets)), 'ball'),
    tile('Avg Partnership', ({ runs, wickets }) => padded(avgPartnership(runs, wickets))),
  ];
}

/**
 * Writes at least two digits before the point and one or two after it: 5 becomes "05.0" and 12.346
 * becomes "12.35". Text that isn't a number doesn't get here, since `padded` returns it as it is.
 */
const FIGURE = new Intl.NumberFormat('en-US', {
  minimumIntegerDigits: 2,
  minimumFractionDigits: 1,
  maximumFractionDigits: 2,
});

/** "7.50" shows as "07.5", "1234.50" as "1,234.5". */
const padded = (figure: string) => (Number.isNaN(Number(figure)) ? figure : FIGURE.format(Number(figure)));
