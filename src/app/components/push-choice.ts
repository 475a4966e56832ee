import { inject, Injectable } from '@angular/core';
import { Store } from '../device/store';
import { ClubSeries } from '../services/club-series';
import { MatchProvider } from '../services/match-provider';
import type { FixtureRecord, PushSettingsRecord } from '../services/records/matches';
import { sameId } from '../services/records/replies';
import { refusal } from '../services/request';
import { Pages } from '../shell/pages';
import { GlobalProvider } from '../state/global-provider';
import { KeptLoad } from '../state/kept-load';

/** How the bells of the selected series' fixtures stand on this device. */
@Injectable({ providedIn: 'root' })
export class PushMarks {
  private readonly match = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);
  private readonly series = inject(ClubSeries);
  private readonly store = inject(Store);

  private readonly marked = new KeptLoad(
    () =>
      this.series.ask(async (leagueId) => {
        const reply = await this.match.getSchedulesWithNotification(leagueId);
        return reply === 'error' ? reply : { fixtures: (reply && reply.DATA) || [] };
      }),
    () => this.store.copy<{ fixtures: number[] }>(`push-${this.global.curClubId()}-${this.series.selected()}`),
    'we are unable to load the Notification Schedule, please try again',
  ).follow();

  isMarked({ fixtureId, isNotification }: FixtureRecord): boolean {
    return !!isNotification || !!this.marked.value()?.fixtures.some((id) => sameId(id, fixtureId));
  }

  run() {
    return this.marked.run();
  }
}

/** What a bell does: people choose the messages that they get of a fixture or of a running match. */
@Injectable({ providedIn: 'root' })
export class PushChoice {
  private readonly match = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);
  private readonly pages = inject(Pages);

  /** True when a choice was sent: the service then knows best how the bell stands. */
  async addNotification(data: Pick<PushSettingsRecord, 'fixtureId' | 'matchId'>): Promise<boolean> {
    const chosen = (await this.pages.ask('ScheduleNotificationPage', { data })) as PushSettingsRecord | undefined;
    if (!chosen) return false;
    const { wickets, milestones, overs } = chosen;
    const deviceToken = this.global.mobileNotificationToken();
    const reason = refusal(await this.match.setNotificationData({ ...data, wickets, milestones, overs, deviceToken }));
    if (reason === undefined) this.global.showToast('Notification Changes Saved');
    else this.global.showError('Add Notification', `Oops!!! Error: ${reason}`);
    return true;
  }
}
