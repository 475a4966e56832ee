/*
 * Lists the sides of a match and a table of its facts, both worked out from one full scorecard
 * that is loaded by the match id. The squads come from the batting lists of that record, and the
 * facts use them again to turn the id of the chosen player into a name. Two of the rows carry an
 * action that opens another page. Until the record has match info, both lists are empty and the
 * template shows neither card.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Fact, Facts } from '../../../components/facts';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { inningsCards } from '../../../cricket/scorecard';
import { getMatchType, getSeriesType } from '../../../cricket/series';
import { getTossText } from '../../../cricket/toss';
import { Pages } from '../../../navigation/pages';
import { type Id, sameId } from '../../../records/ids';
import { nameOf } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchLoad } from '../innings/match-load';

/** The squads and the facts of a match. */
@Component({
  selector: 'app-scorecard-match-info-page',
  imports: [Facts, IonContent, PageHeader, Row, StatusCard],
  template: `
    <ion-header heading="Match Info" />
    <ion-content>
      <app-status-card [load]="scorecard" />
      @if (scorecard.value()?.matchInfo) {
        <section class="card">
          <h2 class="card-head">Squads</h2>
          @for (squad of squads(); track $index) {
            <button
              type="button"
              app-row
              logo
              [picture]="squad.logo"
              [label]="squad.teamName"
              (click)="pages.push('ScorecardTeamsInfoPage', { teamInfo: squad })"
            ></button>
          }
        </section>
        <section class="card">
          <h2 class="card-head">Match Info</h2>
          <app-facts [rows]="facts()" />
        </section>
      }
    </ion-content>
  `,
})
export class ScorecardMatchInfoPage {
  readonly matchId = input.required<Id>();

  private readonly auth = inject(AuthProvider);
  protected readonly pages = inject(Pages);

  /**
   * The input signal itself is handed over, not its value: a required input throws when it is read
   * before Angular has set it.
   */
  protected readonly scorecard = new MatchLoad('getFullScorecards', this.matchId).follow();
  private readonly match = computed(() => this.scorecard.value()?.matchInfo);

  protected readonly squads = computed(() => {
    // A batting list that is missing becomes an empty squad, so the side still gets its row.
    const { matchInfo, team1Batting = [], team2Batting = [] } = this.scorecard.value() ?? {};
    if (!matchInfo) return [];
    const squads = [team1Batting, team2Batting];
    // Cards and squads are paired by position: card 0 takes `team1Batting` and card 1 takes
    // `team2Batting`. The cut to two cards is what makes the `!` on `squads[side]` hold, as a
    // third card would find no squad.
    return inningsCards(matchInfo)
      .slice(0, 2)
      .map(({ title, logo }, side) => ({ teamName: title, logo, teamDetails: squads[side]! }));
  });

  protected readonly facts = computed((): Fact[] => {
    const match = this.match();
    if (!match) return [];
    // The name wins and the other field is the fallback. The Umpires row then drops empty values
    // and ids equal to 0, so 'X' and 0 give "X" without a stray comma.
    const umpires = [match.umpire1Name || match.umpire1, match.umpire2Name || match.umpire2];
    // Undefined leaves the player's row out, while an empty string still adds it. The test below
    // therefore compares with undefined and not for truth.
    const chosen = this.manOftheMatch();
    return [
      ['Match ID', match.matchID],
      ['Series Name', match.seriesName, () => this.goToSeriesDetails(match.leagueId, match.seriesName)],
      ['Series Type', getSeriesType(match.seriesType)],
      ['Toss', getTossText(match)],
      ['Location', match.location],
      ['Date', match.matchDate],
      ['Start Time', match.startTime],
      ['End Time', match.endTime],
      ['Match Type', getMatchType(match.matchType)],
      ['Overs', match.overs || ''], // a Test has no limit
      ['Umpires', umpires.filter((umpire) => umpire && !sameId(umpire, 0)).join(', ')],
      ...(this.hasParScores() ? [['ParScore Chart', 'ParScore Chart', () => this.goToDLSChart()] as const] : []),
      ['Result', match.result],
      ...(chosen === undefined ? [] : [['Player Of The Match', chosen] as const]),
    ];
  });

  /**
   * The chart row needs a signed-in user, a match that isn't complete and a `t2balls` above 0.
   * Before the match is loaded the result is falsy, too.
   */
  private readonly hasParScores = computed(() => {
    const match = this.match();
    return this.auth.isAuthenticated() && match && !match.isComplete && match.t2balls > 0;
  });

  /** Undefined until a player of the match is chosen. */
  private readonly manOftheMatch = computed(() => {
    const chosen = this.match()?.manOfTheMatch;
    // `Number` turns a missing id into NaN and "0" into 0. Both are falsy, so neither counts as a
    // choice.
    if (!Number(chosen)) return undefined;
    const player = this.squads()
      .flatMap(({ teamDetails }) => teamDetails)
      .find(({ playerID }) => sameId(playerID, chosen));
    // An id that is in neither squad gives an empty name instead of undefined, so `facts` keeps
    // the row.
    return player ? nameOf(player) : '';
  });

  private goToSeriesDetails(leagueId: number, name: string): void {
    void this.pages.push('SeriesInfoPage', { series: { leagueId, name } });
  }

  private goToDLSChart(): void {
    void this.pages.ask('DlsChartPage', { matchId: this.matchId() });
  }
}
