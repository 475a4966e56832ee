import { inject, Injectable, signal } from '@angular/core';
import { Store } from '../device/store';
import { Pages } from '../navigation/pages';
import { failed } from '../records/given';
import { sameId } from '../records/ids';
import type { FixtureRecord, RingingMatch } from '../records/matches';
import { Changes } from '../services/changes';
import { ClubSeries } from '../services/club-series';
import { MatchProvider } from '../services/match-provider';
import { GlobalProvider } from '../state/global-provider';
import { KeptLoad } from '../state/kept-load';

/** For the bell of a fixture or a live match: lets the user choose its push messages. */
@Injectable({ providedIn: 'root' })
export class PushChoice {
  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly global = inject(GlobalProvider);
  private readonly pages = inject(Pages);
  /** Fixtures whose bell the user has tapped since the app started, and whether it is on. */
  private readonly chosen = signal<ReadonlyMap<string, boolean>>(new Map());

  chosenFor(clubId: number | undefined, fixtureId: number) {
    return this.chosen().get(`${clubId}/${fixtureId}`);
  }

  /** True when the user has chosen. Then the bells are read from the service again, also after a failure. */
  async addNotification({ clubId = this.global.curClubId(), ...match }: RingingMatch): Promise<boolean> {
    const chosen = await this.pages.ask('ScheduleNotificationPage', { data: { ...match, clubId } });
    if (!chosen) return false;
    const save = () => this.match.setNotificationData({ ...match, ...chosen }, clubId);
    if (await this.changes.make('Add Notification', save, { done: 'Notification Changes Saved', retry: true })) {
      const { wickets, milestones, overs } = chosen;
      this.chosen.update((before) =>
        new Map(before).set(`${clubId}/${match.fixtureId}`, wickets || milestones || overs > 0),
      );
    }
    return true;
  }
}

/** The bells of the fixtures in the selected series, as they are on this device. */
@Injectable({ providedIn: 'root' })
export class PushMarks {
  private readonly match = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);
  private readonly series = inject(ClubSeries);
  private readonly store = inject(Store);
  private readonly choice = inject(PushChoice);

  private readonly marked = new KeptLoad(
    () =>
      this.series.ask(async (leagueId) => {
        const reply = await this.match.getSchedulesWithNotification(leagueId);
        return failed(reply) ? reply : { fixtures: reply ?? [] };
      }),
    () => this.store.copy<{ fixtures: number[] }>(`push-${this.global.curClubId()}-${this.series.selected()}`),
    'we are unable to load the Notification Schedule, please try again',
  ).follow();

  isMarked(fixture: FixtureRecord): boolean {
    const current = this.global.curClubId();
    const { fixtureId, isNotification, clubId = current } = fixture;
    const isListed = () => clubId === current && !!this.marked.value()?.fixtures.some((id) => sameId(id, fixtureId));
    return this.choice.chosenFor(clubId, fixtureId) ?? (!!isNotification || isListed());
  }

  run() {
    return this.marked.run();
  }

  /** Reads the bells again, unless that is under way. */
  refresh() {
    void this.marked.join();
  }
}

/** The league's own app has no push messages, so no bells. */
export const marksIfAny = () => (inject(GlobalProvider).isCustomApp ? undefined : inject(PushMarks));
