/*
 * Shows a player's practice figures in a batting and a bowling tab, with rows of facts and pie
 * charts. `getPerformanceInfo` settles whose figures and which club are meant, makes the request
 * and picks that player's parts out of the reply. `tabs` then turns the result into rows and hands
 * the balls to `dismissalsInNets` and `lengths`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Legend } from '../../../components/charts/legend';
import { Pie } from '../../../components/charts/pie';
import { type Fact, Facts } from '../../../components/facts';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Picture } from '../../../components/picture';
import { Slide, SwipedTabs } from '../../../components/tabs/swiped-tabs';
import { given } from '../../../records/given';
import type { Id } from '../../../records/ids';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { dismissalsInNets, lengths } from './practice-charts';

/** A player's figures in practice, for himself or for his coach. */
@Component({
  selector: 'app-academy-player-performance-page',
  imports: [Facts, Legend, PageHeader, Picture, Pie, Slide, StatusCard, SwipedTabs],
  templateUrl: './academy-player-performance-page.html',
  styles: `
    .player {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 12px;
    }
    .player app-picture {
      flex: none;
      width: 56px;
      height: 56px;
      border-radius: 50%;
    }
    .player p {
      font-weight: 600;
    }
    .player .quiet {
      font-weight: 400;
    }
    app-pie {
      max-width: 260px;
      margin: 8px auto 16px;
    }
  `,
})
export class AcademyPlayerPerformancePage {
  /** The player whom a coach has chosen; unset for the signed-in player. */
  readonly playerId = input<Id>();

  private readonly match = inject(MatchProvider);
  private readonly auth = inject(AuthProvider);
  private readonly global = inject(GlobalProvider);

  protected readonly performance = new Load(
    () => this.getPerformanceInfo(),
    'We are unable to load data, please try again',
  ).follow();

  protected readonly tabs = computed(() => {
    // Until there is a result the empty object stands in, so both tabs exist from the start, with
    // undefined figures and pies without slices.
    const { info, bat, bowl } = this.performance.value() ?? {};
    // Extras are added up only when both figures are known: 3 no-balls and 2 wides give 5, while
    // one missing figure gives undefined and not NaN.
    const { noBall, wide } = bowl ?? {};
    const batting: Fact[] = [
      ['Sessions Attended', info?.battingSessions],
      ['Balls Faced', bat?.balls],
      ['Time Spent', info?.battingTime],
      ['#Outs', bat?.wicket],
      ['#Dots Played', bat?.dot],
      ['#Shots Played', bat?.shot],
    ];
    const bowling: Fact[] = [
      ['Sessions Attended', info?.bowlingSessions],
      ['Balls Bowled', bowl?.balls],
      ['Time Spent', info?.bowlingTime],
      ['Wickets', bowl?.wicket],
      ['#Dots Bowled', bowl?.dot],
      // For a length without any ball nothing is shown, not 0.
      ['#Yorkers Bowled', bowl?.yorkers || ''],
      ['#Full Length Bowled', bowl?.fullLength || ''],
      ['#Good Length Bowled', bowl?.goodLength || ''],
      ['#Short Length Bowled', bowl?.short || ''],
      ['#Very Short Length Bowled', bowl?.veryshort || ''],
      ['#Extras Bowled', noBall === undefined || wide === undefined ? undefined : noBall + wide],
    ];
    return [
      { label: 'BATTING', facts: batting, pies: [dismissalsInNets(bat?.ballRecors)] },
      { label: 'BOWLING', facts: bowling, pies: [lengths(bowl), dismissalsInNets(bowl?.ballRecors)] },
    ];
  });

  private async getPerformanceInfo() {
    // Read before the first await, because Angular doesn't track a signal that is read after one.
    const tapped = this.playerId();
    // User and club are read after this wait, as an earlier read could miss the signed-in user.
    await this.auth.settled();
    const { userType, userTypeId } = this.auth.user();
    const isOwn = userType === 'player';
    // A player gets his own figures even if `playerId` is set; for other users the input decides.
    const playerId = isOwn ? userTypeId : tapped;
    const clubId = isOwn ? this.global.playerClubId() : this.global.curClubId();
    // A missing or zero id ends here without a request.
    if (!playerId || !clubId) return undefined;
    const info = await this.match.getPlayerPerformanceInfo(clubId, playerId);
    // A reply that fails this check is handed on as it is, since there are no figures to pick from
    // it.
    if (!given(info)) return info;
    // Both maps are keyed by player id. A player who has batted but never bowled has no entry in
    // the second, and `bowl` is then undefined.
    return { info, bat: info.battingStats?.[playerId], bowl: info.bowlingStats?.[playerId] };
  }
}
