import { inject, Injectable } from '@angular/core';
import { Messages } from '../../navigation/messages';
import { Pages } from '../../navigation/pages';
import { pickerTime, serviceDate, serviceTime, today } from '../../records/dates';
import { type Delivered, failed } from '../../records/given';
import { sameId } from '../../records/ids';
import { type FixtureRecord, type FixtureSaveRecord, teamsAndTime } from '../../records/matches';
import { merged } from '../../records/merged';
import { Changes } from '../../services/changes';
import { ClubSeries } from '../../services/club-series';
import { MatchProvider } from '../../services/match-provider';
import { GlobalProvider } from '../../state/global-provider';

/** The actions for a fixture: look, change, delete. Each delivers true when the list has to load again. */
@Injectable({ providedIn: 'root' })
export class FixtureActions {
  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly messages = inject(Messages);
  private readonly pages = inject(Pages);
  private readonly series = inject(ClubSeries);
  private readonly global = inject(GlobalProvider);
  /** The time of the fixture that was saved last. Many matches of a league begin at the same time. */
  private usualTime = '';

  schedulePopup(fixture: FixtureRecord) {
    void this.pages.push('ScheduleInfoPage', { data: fixture });
  }

  async fixtureOptions(fixture: FixtureRecord): Promise<boolean> {
    const action = await this.messages.act('Schedule Details', [
      { label: 'View Details', value: 'view' },
      { label: 'Update Fixture', value: 'update' },
      { label: 'Umpire Match Report', value: 'report' },
      ...(this.lacksResult(fixture) ? [{ label: 'Update Match Summary', value: 'result' }] : []),
      { label: 'Delete Fixture', value: 'delete', destructive: true },
    ]);
    const { fixtureId } = fixture;
    if (action === 'view') this.schedulePopup(fixture);
    if (action === 'report') void this.pages.push('SaveUmpireMatchReportPage', { fixtureIdDetails: fixtureId });
    if (action === 'update') return this.createFixture(fixture);
    if (action === 'result') {
      await this.pages.ask('UpdateMatchSummaryPage', { match: fixture });
      return true;
    }
    if (action === 'delete') return this.deleteFixture(fixture);
    return false;
  }

  /** True for a past match without a score: then an admin can enter the result. */
  private lacksResult({ matchID, teamOne, teamTwo, fixedFormatDate }: FixtureRecord): boolean {
    const isPlayed = !(matchID > 0) && !!teamOne && !!teamTwo && fixedFormatDate <= today();
    return isPlayed && this.global.userAdmin();
  }

  /** Opens the form for a fixture, an empty one for a new fixture. */
  async createFixture(fixture: Partial<FixtureRecord> = {}): Promise<boolean> {
    const params = { data: fixture, usualTime: this.usualTime };
    const saved = await this.pages.fillIn('CreateSchedulesPage', params, (filledIn, sent) =>
      this.changes.make('Create/Update Fixture', () => this.saveFixture(filledIn, fixture, sent), {
        done: 'Data Saved Successfully',
        failed: 'we are unable to Create Fixture, please try again',
      }),
    );
    if (saved) {
      this.usualTime = pickerTime(saved.time ?? '') || this.usualTime;
      this.bringIntoList(saved);
    }
    return saved !== undefined;
  }

  /** Selects the series of the fixture, and removes the filter by a team that doesn't play in it. */
  private bringIntoList({ leagueId, teamOne, teamTwo }: FixtureSaveRecord) {
    if (!sameId(leagueId, this.series.selected())) this.series.select(leagueId);
    const listed = this.global.selectedTeamId();
    if (listed && !sameId(listed, teamOne) && !sameId(listed, teamTwo)) this.global.selectedTeamId.set(false);
  }

  private async saveFixture(
    filledIn: FixtureSaveRecord,
    before: Partial<FixtureRecord>,
    sent: readonly FixtureSaveRecord[],
  ) {
    const leagueId = before.fixtureId && this.series.of(before);
    if (!leagueId) return this.match.setFixtureData(filledIn);
    const now = await this.newest(leagueId, before.fixtureId!);
    if (failed(now)) return now;
    return this.match.setFixtureData(merged(filledIn, planOf(before), now && planOf(now), sent));
  }

  /** The fixture as it is now; undefined when it isn't in the series any more. */
  async newest(leagueId: number, fixtureId: number): Promise<Delivered<FixtureRecord>> {
    const reply = await this.match.getSchedules(leagueId, 0, {});
    if (failed(reply)) return reply;
    const fixtures = [...(reply?.upcomingFixtures ?? []), ...(reply?.pastFixtures ?? [])];
    return fixtures.find((fixture) => fixture.fixtureId === fixtureId);
  }

  private async deleteFixture(fixture: FixtureRecord): Promise<boolean> {
    const isGone = await this.changes.make('Delete Fixture', () => this.match.deleteFixture(fixture.fixtureId), {
      sure: `Are you sure you want to delete Fixture? ${teamsAndTime(fixture)}`,
      done: 'Fixture Deleted',
      failed: 'we are unable to Delete Fixture, please try again',
    });
    return isGone !== undefined;
  }
}

/** The fixture as its form sends it. */
const planOf = ({ fixedFormatDate = '', time, ...fixture }: Partial<FixtureRecord>) => ({
  ...fixture,
  date: serviceDate(fixedFormatDate),
  time: serviceTime(pickerTime(time)),
});
