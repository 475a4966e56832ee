import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { matchLoad } from '../../../components/match/match-load';
import { PageHeader } from '../../../components/page-header';
import { Picture } from '../../../components/picture';
import { StatusCard } from '../../../components/status-card';
import { inningsCards } from '../../../cricket/scorecard';
import { getMatchType, getSeriesType } from '../../../cricket/series';
import { getTossText } from '../../../cricket/toss';
import { AuthProvider } from '../../../services/auth-provider';
import { isFinished } from '../../../services/records/matches';
import { nameOf } from '../../../services/records/players';
import { sameId, type Id } from '../../../services/records/replies';
import { MatchProvider } from '../../../services/match-provider';
import { Pages } from '../../../shell/pages';
import { GlobalProvider } from '../../../state/global-provider';

/** The squads of a match, and its facts. */
@Component({
  selector: 'app-scorecard-match-info-page',
  imports: [IonContent, IonIcon, PageHeader, Picture, StatusCard],
  templateUrl: './scorecard-match-info-page.html',
  styleUrl: './scorecard-match-info-page.css',
})
export class ScorecardMatchInfoPage {
  protected readonly icons = { chevronForward };
  readonly matchId = input.required<Id>();

  protected readonly global = inject(GlobalProvider);
  private readonly auth = inject(AuthProvider);
  private readonly matches = inject(MatchProvider);
  private readonly pages = inject(Pages);

  protected readonly scorecard = matchLoad(() => this.matches.getFullScorecards(this.matchId())).follow();
  private readonly match = computed(() => this.scorecard.value()?.matchInfo);

  protected readonly squads = computed(() => {
    const { matchInfo, team1Batting = [], team2Batting = [] } = this.scorecard.value() ?? {};
    if (!matchInfo) return [];
    const squads = [team1Batting, team2Batting];
    return inningsCards(matchInfo)
      .slice(0, 2)
      .map(({ title, logo }, side) => ({ teamName: title, logo, teamDetails: squads[side]! }));
  });

  protected readonly facts = computed((): [label: string, value: Id | undefined][] => {
    const match = this.match();
    if (!match) return [];
    const umpires = [match.umpire1Name || match.umpire1, match.umpire2Name || match.umpire2];
    return [
      ['Series Type', getSeriesType(match.seriesType)],
      ['Toss', getTossText(match)],
      ['Location', match.location],
      ['Date', match.matchDate],
      ['Start Time', match.startTime],
      ['End Time', match.endTime],
      ['Match Type', getMatchType(match.matchType)],
      ['Overs', match.overs || ''], // a Test has no number of them
      ['Umpires', umpires.filter((umpire) => umpire && !sameId(umpire, 0)).join(', ')],
    ];
  });

  protected readonly hasParScores = computed(() => {
    const match = this.match();
    return this.auth.isAuthenticated() && match && !isFinished(match) && match.t2balls > 0;
  });

  /** Undefined while nobody is chosen. */
  protected readonly manOftheMatch = computed(() => {
    const chosen = this.match()?.manOfTheMatch;
    if (!Number(chosen)) return undefined;
    const player = this.squads()
      .flatMap(({ teamDetails }) => teamDetails)
      .find(({ playerID }) => sameId(playerID, chosen));
    return player ? nameOf(player) : '';
  });

  teamPlayers({ teamName, teamDetails }: ReturnType<typeof this.squads>[number]): void {
    void this.pages.push('ScorecardTeamsInfoPage', { teamInfo: { teamName, teamDetails } });
  }

  goToSeriesDetails(leagueId: number, name: string): void {
    this.global.selectedLeagueId.set(leagueId);
    void this.pages.push('SeriesInfoPage', { series: { leagueId, name } });
  }

  goToDLSChart(): void {
    void this.pages.ask('DlsChartPage', { matchId: this.matchId() });
  }
}
