/*
 * Runs the actions on one fixture, from the menu through the form or question to the request and
 * its outcome. Changes and deletions start in the options menu, while details and push messages
 * can also be opened directly. After a change the schedule card of the home is loaded again, or
 * another series is selected. The reloads aren't awaited, so a method may finish before the new
 * rows are there.
 */
import { inject, Injectable } from '@angular/core';
import { PushChoice } from '../../../components/push-choice';
import { ClubSeries } from '../../../services/club-series';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import type { FixtureRecord, FixtureSaveRecord } from '../../../services/records/matches';
import { sameId } from '../../../services/records/replies';
import { refusal } from '../../../services/request';
import { Pages } from '../../../shell/pages';
import { GlobalProvider } from '../../../state/global-provider';
import { HomeLoads } from './home-loads';

/** What people do with a fixture of the home: look, change, delete, choose its push messages. */
@Injectable()
export class FixtureActions {
  private readonly match = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);
  private readonly pages = inject(Pages);
  private readonly auth = inject(AuthProvider);
  private readonly home = inject(HomeLoads);
  private readonly series = inject(ClubSeries);
  private readonly pushChoice = inject(PushChoice);

  schedulePopup(fixture: FixtureRecord) {
    void this.pages.push('ScheduleInfoPage', { data: fixture });
  }

  async fixtureOptions(fixture: FixtureRecord) {
    const action = await this.global.act('Schedule Details', [
      { label: 'View Details', value: 'view' },
      { label: 'Update Fixture', value: 'update' },
      { label: 'Delete Fixture', value: 'delete', destructive: true },
    ]);
    // An answer that matches none of the three values, as when the menu is closed, does nothing.
    if (action === 'view') this.schedulePopup(fixture);
    if (action === 'update') await this.createFixture(fixture);
    if (action === 'delete') await this.deleteFixture(fixture.fixtureId);
  }

  async addNotification({ fixtureId }: FixtureRecord) {
    const sent = await this.pushChoice.addNotification({ fixtureId, matchId: 0 });
    // Without a truthy answer from the dialog the schedule stays as it is.
    if (sent) void this.home.matchSchedules.run();
  }

  private async createFixture(fixture: FixtureRecord) {
    const { selectedLeagueId } = this.global;
    // Read before the form opens, since the form writes to the same signal. It is put back whether
    // or not the form was saved.
    const selected = selectedLeagueId();
    const saved = (await this.pages.ask('CreateSchedulesPage', { data: fixture })) as FixtureSaveRecord | undefined;
    // The form chooses its series in the shared selection.
    selectedLeagueId.set(selected);
    if (saved) await this.saveFixture(saved);
  }

  private async saveFixture(fixture: FixtureSaveRecord) {
    // A text in the reason is shown to the user, an empty one leads to the general message, and
    // undefined means that there is nothing to report.
    const reason = refusal(await this.match.setFixtureData(fixture));
    // Must be compared before the general case, which would show this text as a plain error and
    // not ask for a new sign-in.
    if (reason === 'Only Admin can create Fixtures')
      void this.auth.askToSignIn('Your Session expired! Please Login to continue...');
    else if (reason) this.global.showError('Create/Update Fixture', `Oops!!! Error: ${reason}`);
    else if (reason === '') this.showFailure('we are unable to Create Fixture');

    // Selecting the series that is already shown would change nothing, so its schedule is loaded
    // explicitly. With 702 shown and a fixture saved for 703, the home changes to 703 instead, and
    // its cards follow the selection.
    if (sameId(fixture.leagueId, this.series.selected())) void this.home.matchSchedules.run();
    else this.series.select(fixture.leagueId);
  }

  private async deleteFixture(fixtureId: number) {
    const sure = await this.global.confirm(
      'Delete Fixture',
      'Are you sure you want to delete Fixture?',
      'Ok',
      'Cancel',
    );
    // Nothing is sent unless the user confirms.
    if (!sure) return;
    const reason = refusal(await this.match.deleteFixture(fixtureId));
    if (reason) this.global.showError('Delete Fixture', `Oops!!! Error: ${reason}`);
    else if (reason === '') this.showFailure('we are unable to Delete Fixture');
    // Runs after a refusal too, so the card shows what the service holds now.
    void this.home.matchSchedules.run();
  }

  /**
   * For failures without a reason from the service. Offline, the missing network is named in place
   * of the given text.
   */
  private showFailure(what: string) {
    const reason = this.global.isNetworkConnected() ? what : 'No Network Connection';
    this.global.showError('Oops!!!', `${reason}, please try again`);
  }
}
