import { inject, Injectable } from '@angular/core';
import { MatchProvider } from '../services/match-provider';
import type { PushSettingsRecord } from '../services/records/matches';
import { refusal } from '../services/request';
import { Pages } from '../shell/pages';
import { GlobalProvider } from '../state/global-provider';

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
