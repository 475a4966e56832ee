/*
 * Loads the charts' record of a match and derives everything that is drawn from it. The record
 * goes through `chartTeams()` into `teams`, from which the legend, the plots, the kinds of runs
 * and the two sides are computed, so a newly loaded record updates them together. Each of these
 * also has a result while there are no teams, which lets the template read them at any time.
 */
import { afterNextRender, Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ChartView } from '../../../components/charts/chart';
import { Legend } from '../../../components/charts/legend';
import { Pie } from '../../../components/charts/pie';
import { TEAMS } from '../../../components/charts/plot';
import { keepFresh } from '../../../components/loading/keep-fresh';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { LabelText } from '../../../components/text/label-text';
import type { Id } from '../../../records/ids';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { LiveScores } from '../../../state/live-scores';
import { Load } from '../../../state/load';
import { FirstBallToCome } from '../innings/first-ball-to-come';
import { MatchLoad } from '../innings/match-load';
import { chartTeams, extras, overByOver, pairs, runRate, typesOfRuns, worm } from './match-charts';
import { Partnerships } from './partnerships';
import { RunTypes } from './run-types';

/** The charts of a match. */
@Component({
  selector: 'app-scorecard-charts-page',
  imports: [
    ChartView,
    FirstBallToCome,
    IonContent,
    LabelText,
    Legend,
    PageHeader,
    Partnerships,
    Pie,
    RunTypes,
    StaleNote,
    StatusCard,
  ],
  templateUrl: './scorecard-charts-page.html',
  styleUrl: './scorecard-charts-page.css',
})
export class ScorecardChartsPage {
  readonly matchId = input.required<Id>();

  private readonly global = inject(GlobalProvider);
  private readonly matches = inject(MatchProvider);
  private readonly scores = inject(LiveScores);
  /**
   * The id is read inside the function, because a required input has no value yet while the fields
   * are being set up.
   */
  protected readonly record = new Load(() => this.matches.getScorecardChartsData(this.matchId())).follow();
  /** What the other tabs have loaded. */
  protected readonly match = new MatchLoad('getBallByBallScorecard', this.matchId);

  /** The first chart is drawn alone, and the others, which are further down, after it. */
  protected readonly isFirstDrawn = signal(false);

  protected readonly teams = computed(() => {
    const record = this.record.value();
    // Undefined both without a record and with a record in which neither team has an over. Only
    // `record` tells these cases apart.
    return record && chartTeams(record);
  });
  protected readonly legend = computed(() => {
    const names = TEAMS.map((_, index) => this.teams()?.[index]?.name);
    const short = names.map((name) => this.global.trimString(name, 9) ?? '');
    // "Larkmoor Juniors" and "Larkmoor Seniors" begin with the same letters.
    const shown = short[0] === short[1] ? names : short;
    // Without teams both short names are '' and therefore equal, so `shown` holds the undefined
    // full names, and `?? ''` keeps "undefined" out of the text.
    return TEAMS.map((paint, index) => {
      const team = this.teams()?.[index];
      // A team without overs has its name alone, not "(0/0)". One with 143 runs and 6 wickets gets
      // "(143/6)".
      const score = team?.overs.length ? `(${team.runs}/${team.wickets})` : '';
      return { ...paint, text: `${shown[index] ?? ''}${score}` };
    });
  });
  protected readonly plots = computed(() => {
    // The record is needed besides the teams because the labels of the first chart are in it and
    // not in `chartTeams()`. The names of the charts are there even while their plots are
    // undefined.
    const [teams, record] = [this.teams(), this.record.value()];
    return [
      { name: 'Over By Over Chart', plot: teams && record && overByOver(teams, record.oversChartData) },
      { name: 'Worm Chart', plot: teams && worm(teams) },
      { name: 'Run Rate Chart', plot: teams && runRate(teams) },
    ];
  });
  protected readonly types = computed(() => typesOfRuns(this.teams() ?? []));
  /**
   * Goes through `TEAMS` and not through the loaded teams, so there is an entry for each side,
   * with empty lists, before anything has arrived.
   */
  protected readonly sides = computed(() =>
    TEAMS.map((_, index) => {
      const team = this.teams()?.[index];
      return { title: team?.title ?? '', extras: team ? extras(team) : [], pairs: team ? pairs(team) : [] };
    }),
  );

  constructor() {
    const isLive = () => this.scores.isLive(this.matchId());
    keepFresh(this.record, isLive, isLive);
    // The timeout moves the change into a later task, which gives the browser a chance to paint
    // the first chart before the work on the others begins.
    afterNextRender(() => setTimeout(() => this.isFirstDrawn.set(true)));
  }
}
