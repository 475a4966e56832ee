/*
 * Drives FixtureActions through its menu and checks what it leaves behind: the selected series and
 * team, the offered actions and the messages. ClubSeries, MatchProvider and Pages are replaced,
 * while Changes is the real one, so failures pass through its handling before they are compared.
 * The replaced functions read `answer` and `reply` only when they are called, so a test sets these
 * first and then calls `choose`. Errors, and questions other than the one before a deletion, are
 * gathered in `shown`.
 */
import { TestBed } from '@angular/core/testing';
import { Messages } from '../../navigation/messages';
import { Pages } from '../../navigation/pages';
import { RequestFailure } from '../../records/given';
import type { FixtureRecord } from '../../records/matches';
import { ClubSeries } from '../../services/club-series';
import { MatchProvider } from '../../services/match-provider';
import { GlobalProvider } from '../../state/global-provider';
import { FixtureActions } from './fixture-actions';

const SPRING = 702;
const CUP = 703;

describe('An admin’s change of a fixture', () => {
  const shown: string[] = [];
  let answer: object | undefined;
  let reply: RequestFailure | true;
  let global: GlobalProvider;
  let messages: Messages;
  // Since `of` finds no series for the fixture, saveFixture sends the form as it is and never gets
  // to `getSchedules`, which the replaced MatchProvider lacks.
  const series = { selected: () => SPRING, of: () => undefined, select: vi.fn() };

  /** Chooses an action; delivers whether the list has to load again. */
  const choose = (action: string) => {
    messages.act = () => Promise.resolve(action as never);
    return TestBed.inject(FixtureActions).fixtureOptions({ fixtureId: 9 } as FixtureRecord);
  };

  beforeEach(() => {
    vi.clearAllMocks();
    shown.length = 0;
    const change = () => Promise.resolve(reply);
    // Without an answer the form counts as cancelled. A refused save delivers undefined too, so
    // createFixture then leaves the series and the team filter alone.
    const fillIn = async (_form: string, _params: object, save: (filledIn: object) => Promise<boolean>) => {
      return answer && (await save(answer)) ? answer : undefined;
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: ClubSeries, useValue: series },
        { provide: MatchProvider, useValue: { setFixtureData: change, deleteFixture: change } },
        { provide: Pages, useValue: { fillIn, isInFront: () => false } },
      ],
    });
    global = TestBed.inject(GlobalProvider);
    messages = TestBed.inject(Messages);
    global.selectedLeagueId.set(SPRING);
    messages.showToast = () => undefined;
    messages.showError = (title, message) => shown.push(`${title}: ${message}`);
    // The question before a deletion is answered with yes. Another title is recorded and answered
    // with no, since `push` returns the new length, at least 1, and 1 < 0 is false.
    messages.confirm = (title) => Promise.resolve(title === 'Delete Fixture' || shown.push(title) < 0);
  });

  it('leaves the selected series alone when it is cancelled', async () => {
    answer = undefined;
    expect(await choose('update')).toBe(false);
    expect(global.selectedLeagueId()).toBe(SPRING);
  });

  it('shows the series that the fixture was saved in, and no other team only', async () => {
    reply = true;
    answer = { leagueId: CUP, teamOne: 1, teamTwo: 2 };
    global.selectedTeamId.set(2);
    await choose('update');
    expect(series.select).toHaveBeenCalledWith(CUP);
    expect(global.selectedTeamId()).toBe(2);
    global.selectedTeamId.set(3);
    await choose('update');
    expect(global.selectedTeamId()).toBe(false);
    expect(shown).toEqual([]);
  });

  it.each([
    ['an admin', { fixedFormatDate: '2027-01-31' }, true],
    ['an admin, while it is scored', { fixedFormatDate: '2027-01-31', matchID: 7 }, false],
    ['an admin, before its day', { fixedFormatDate: '9999-01-31' }, false],
    ['a player', { fixedFormatDate: '2027-01-31' }, false],
  ])('lets its result be written down by %s: %j', async (who, fixture, isOffered) => {
    vi.useFakeTimers({ now: new Date('2027-02-01T12:00') });
    const offered: string[] = [];
    messages.act = (_title, options) => {
      offered.push(...options.map(({ label }) => label));
      return Promise.resolve(undefined);
    };
    global.roles.set(who === 'a player' ? {} : { 0: [99] });
    // Spread before the row's own values, so that matchID 7 replaces the 0 and the fixture counts
    // as scored.
    const teams = { teamOne: 1, teamTwo: 2, matchID: 0 };
    await TestBed.inject(FixtureActions).fixtureOptions({ ...teams, ...fixture } as FixtureRecord);
    // Put back before the expectation, since a failed one would otherwise leave the fixed clock to
    // later tests.
    vi.useRealTimers();
    expect(offered.includes('Update Match Summary')).toBe(isOffered);
  });

  // `showError` adds a colon here, so the bare 'Oops!' comes from a question that was answered
  // with no. A failure without a text gets the `failed` wording of its action.
  it.each([
    ['update', new RequestFailure('Only Admin can create Fixtures'), 'Oops!'],
    ['update', new RequestFailure('No ground'), 'Create/Update Fixture: Oops!!! Error: No ground'],
    ['update', new RequestFailure(), 'Oops!!!: we are unable to Create Fixture, please try again'],
    ['delete', new RequestFailure('Has balls'), 'Delete Fixture: Oops!!! Error: Has balls'],
    ['delete', new RequestFailure(), 'Oops!!!: we are unable to Delete Fixture, please try again'],
  ] as const)('says why it failed: %s %j', async (action, failure, message) => {
    reply = failure;
    answer = { leagueId: SPRING };
    await choose(action);
    expect(shown).toEqual([message]);
  });
});
