/*
 * Checks what a scorer can do to a match in play, mostly through the dialogs themselves. A test
 * opens a page with its data, taps controls by their labels and compares what the dialog closes
 * with; undefined means that it stayed open. The rules for the offered actions and for e-mail
 * addresses are plain functions and are called directly. The fixtures are shared between the tests
 * of a group, so a page must leave them as they were.
 */
import { TestBed } from '@angular/core/testing';
import { isEmail } from '../../components/form/email';
import type { BallRecord } from '../../cricket/ball-record';
import { newRecord } from '../../cricket/new-record';
import { Pages } from '../../navigation/pages';
import { openDialog } from '../dialog.testing';
import { type MatchFacts, offeredActions } from './scoring-actions/offered-actions';
import { ScoringActionsPage } from './scoring-actions/scoring-actions-page';
import { ScoringAddballPage } from './scoring-addball/scoring-addball-page';
import { type EditBallsResult, ScoringEditBallsPage } from './scoring-edit-balls/scoring-edit-balls-page';
import { ScoringLossOfOversPage } from './scoring-loss-of-overs/scoring-loss-of-overs-page';
import { ScoringRemovePlayersPage } from './scoring-remove-players/scoring-remove-players-page';
import { ScoringTargetRunsPage } from './scoring-target-runs/scoring-target-runs-page';
import { ScoringTossPage } from './scoring-toss/scoring-toss-page';

// Each case changes a few facts of one basic match, so the change alone explains the outcome.
describe('What can be done to a match', () => {
  // A Twenty20 match in its first innings with 30 records. One of the runs is a string and the
  // other a number, as the type allows both.
  const facts: MatchFacts = {
    ballsLength: 30,
    innings: 'FirstInning',
    seriesType: 'Twenty20',
    runsForWide: '3',
    runsForNoBall: 1,
    isDLsMatch: false,
    hasClubPlayers: true,
  };
  // Keeps the types of the actions that start or continue an innings and can be tapped. Hidden
  // ones are already gone from the list, and "endMatch" or "endOver" don't end in "Innings".
  const innings = (change: Partial<MatchFacts>) =>
    offeredActions({ ...facts, ...change })
      .filter(({ type, disabled }) => type.endsWith('Innings') && !disabled)
      .map(({ type }) => type);

  // Without a ball no innings can follow, whatever the state says. In a 2X match the second
  // innings offers the way back to the first, unless continueInning is already 2; with
  // continueInning at 1 and the first innings in play, the second can be started or continued.
  test.each<[Partial<MatchFacts>, string[]]>([
    [{ ballsLength: 0 }, []],
    [{}, ['startSecondInnings']],
    [{ innings: 'FirstInningEnded' }, ['startSecondInnings']],
    [{ innings: 'SecondInning' }, []],
    [{ innings: 'GameEnded' }, []],
    [{ seriesType: 'Test', innings: 'SecondInningEnded' }, ['startThirdInnings']],
    [{ seriesType: 'Test', innings: 'ThirdInning' }, ['startFourthInnings']],
    [{ seriesType: '2X', innings: 'SecondInning' }, ['continueFirstInnings']],
    [{ seriesType: '2X', innings: 'SecondInning', continueInning: 2 }, []],
    [{ seriesType: '2X', continueInning: 1 }, ['startSecondInnings', 'continueSecondInnings']],
  ])('no innings is played twice or left out: %o', (change, offered) => {
    // The comparison covers the order too, so moving an entry in the list of actions can break a
    // case.
    expect(innings(change)).toEqual(offered);
  });

  // The third and fourth innings appear in none of these lists, since a match that isn't a Test
  // hides them instead of disabling them.
  test('the toss is settled by the first ball, the overs by the second innings, the target in it', () => {
    const disabled = (change: Partial<MatchFacts>) =>
      offeredActions({ ...facts, ...change })
        .filter((action) => action.disabled)
        .map(({ label }) => label);
    // Before the first ball the toss and the overs are still open, while ending an over needs a
    // record.
    expect(disabled({ ballsLength: 0, innings: undefined })).toEqual([
      'Change Target Runs',
      'Start Second Innings',
      'End Over',
    ]);
    // The target is missing here, because the second innings is the one state in which it can be
    // changed.
    expect(disabled({ innings: 'SecondInning' })).toEqual(['Change Toss', 'Change Max Overs', 'Start Second Innings']);
    // Still in the first innings: the overs are locked by isDLsMatch alone, and the target by the
    // state.
    expect(disabled({ isDLsMatch: true, hasClubPlayers: false })).toEqual([
      'Add Players from Club',
      'Change Toss',
      'Change Max Overs',
      'Change Target Runs',
    ]);
  });

  // One switch comes with the data and one is tapped. The result has all four, and those that
  // nobody set are false.
  test('an action takes the switches along', async () => {
    const data = { ...facts, disablePitchMap: true };
    const dialog = await openDialog(ScoringActionsPage, { data });
    expect(dialog.page.textContent).toContain('Change Runs for Wide - 3 run(s)');
    expect(await dialog.tap('Disable Directions', 'End Over')).toEqual({
      actionType: 'endOver',
      disablePitchMap: true,
      disableDirections: true,
      disableOnStrikePopup: false,
      extrasAsGoodBall: false,
    });
  });
});

// The result holds two ids, the winner's and that of the side batting first, which differ when the
// winner chooses to bowl.
describe('The toss', () => {
  const teams = [
    { id: 11, name: 'Falcons' },
    { id: 12, name: 'Otters' },
  ];

  // A winner without a choice isn't enough, so the first Save leaves the dialog open. Then Otters,
  // 12, choose to bowl, and Falcons, 11, bat first.
  test('is entered by hand', async () => {
    const dialog = await openDialog(ScoringTossPage, { teams });
    expect(await dialog.tap('Otters', 'Save')).toBeUndefined();
    expect(await dialog.tap('Bowling', 'Save')).toEqual({ tossWon: 12, battingFirst: 11 });
  });

  // The limit itself belongs to the first team: 0.5 gives 11, and anything above it, such as 0.51,
  // gives 12.
  test.each([
    [0.5, 11],
    [0.51, 12],
  ])('or by the coin, whatever was tapped while it spun: %d', async (drawn, winner) => {
    vi.spyOn(Math, 'random').mockReturnValue(drawn);
    const dialog = await openDialog(ScoringTossPage, { teams });
    // The clock is faked only after the dialog has opened, and it keeps moving with real time so
    // that awaited steps inside a tap can still finish.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    await dialog.tap('TOSS Tap N Flip!', 'Otters', 'Bowling');
    // Long enough for the coin to come to rest. The taps on Otters and Bowling made before that
    // must leave no trace: the winner bats.
    await vi.advanceTimersByTimeAsync(3100);
    vi.useRealTimers();
    expect(await dialog.tap('Save')).toEqual({ tossWon: winner, battingFirst: winner });
    // Otherwise the fixed number would stay in place for the tests that follow.
    vi.restoreAllMocks();
  });
});

// The page gets all records of the innings and returns them all, with separate lists of what was
// deleted and whose bowler changed.
describe('Balls put right', () => {
  // Ids in the 700s bat and those in the 800s bowl, so a player on the wrong side is easy to spot.
  const [HALE, SOOD, COLE, MARSH] = [701, 702, 801, 802];
  // Counts on through the whole group, so that no two records share an id.
  let id = 0;
  // Makes a saved good ball of the first over, bowled by Cole to Hale. The last argument overrides
  // any of this, such as the over or the bowler.
  const ball = (number: number, runs: number | string, more: Partial<BallRecord> = {}) =>
    newRecord(
      {
        inningsNumber: 1,
        over: 0,
        crease: { batsman: HALE, runner: SOOD, bowler: COLE },
        match: { seriesType: 'Twenty20' },
      },
      () => ++id,
      { ball: number, runs, ballType: 'Good Ball', isSaved: true, ...more },
    );
  // One over with a single, a dot ball, a four and a wide. The runs are partly strings and partly
  // numbers, and an untouched record must keep its form.
  const ballsData = [ball(1, '1'), ball(2, '0'), ball(3, '4', { isFour: true }), ball(4, 1, { ballType: 'Wide' })];
  const data = {
    oversList: 0,
    batsmanList: { [HALE]: 'Tom Hale', [SOOD]: 'Ravi Sood' },
    bowlersList: { [COLE]: 'Ned Cole', [MARSH]: 'Ian Marsh' },
    ballsData,
    currentInnings: 1,
    seriesType: 'Twenty20',
    runsForNoBall: 2,
  };
  // Reduces each record to the fields that an edit may change, so that the expected list stays
  // readable.
  const told = ({ ballsData: balls }: EditBallsResult) =>
    balls.map(({ ball, ballType, runs, isSaved }) => [ball, ballType, runs, isSaved]);

  // The first ball is edited twice and its batsmen are swapped twice, yet it counts as one
  // modified ball. The second edit replaces the bye, and its 5 runs become 6 in a match with 2
  // runs for a no ball. Only this record loses its saved mark.
  test('each counts once, and no other changes', async () => {
    const noBall = { ballType: 'No Ball of Bat', runs: 5 };
    const dialog = await openDialog(
      ScoringEditBallsPage,
      { data },
      { dialogs: [{ ballType: 'Bye', runs: 2 }, noBall] },
    );
    expect(dialog.page.textContent).toContain('1 Run(s)');
    const swap = 'Swap batsman and runner';
    await dialog.tap('Edit', 'Edit', swap, swap);
    expect(dialog.page.querySelector('[role=status]')!.textContent).toContain('1 Ball(s) Modified');
    const result = (await dialog.tap('Save')) as EditBallsResult;
    expect(told(result)).toEqual([
      [1, 'No Ball of Bat', 6, false],
      [2, 'Good Ball', '0', true],
      [3, 'Good Ball', '4', true],
      [4, 'Wide', 1, true],
    ]);
    // Two swaps put Hale back on strike, but the record still tells that a swap was made.
    expect(result.ballsData[0]).toMatchObject({ isFour: true, batsman: HALE, ballRequestFrom: 'SwapPlayersApp' });
    // The record that was passed in is unchanged, so the page must edit a copy.
    expect(ballsData[0]).toMatchObject({ ballType: 'Good Ball', isSaved: true });
  });

  // Only the first record goes to the list of deletions. The other three keep their numbers 2, 3
  // and 4, as nothing is renumbered.
  test('one of several that were never sent is deleted alone', async () => {
    const dialog = await openDialog(ScoringEditBallsPage, { data }, { confirmed: true });
    const result = (await dialog.tap('Delete', 'Save')) as EditBallsResult;
    expect(result.deleteBallsFromEdit).toEqual([ballsData[0]]);
    expect(result.ballsData).toEqual(ballsData.slice(1));
  });

  // The scorer sees overs counted from 1 while the records count from 0, so entering 1 selects the
  // records with over 0. Looking at another over is no change, and the first Save proves it.
  test("another bowler takes the whole over, the scorer's choice of an over changes nobody", async () => {
    const second = ball(1, '0', { over: 1, bowler: MARSH });
    const dialog = await openDialog(ScoringEditBallsPage, {
      data: { ...data, oversList: 1, ballsData: [...ballsData, second] },
    });
    await dialog.enter('Over :', '1');
    expect(await dialog.tap('Save')).toMatchObject({ changedBowler: [], ballsData: [...ballsData, second] });
    await dialog.enter('Bowler :', 'Ian Marsh');
    const result = (await dialog.tap('Save')) as EditBallsResult;
    // The whole over is told as one change, with the former bowler beside the new one.
    expect(result.changedBowler).toEqual([{ over: 0, bowlerId: MARSH, bowlerName: 'Ian Marsh', prePlayerId: COLE }]);
    // The four balls of the first over move to Marsh; the fifth, in the second over, was his
    // already.
    expect(result.ballsData.map(({ bowler }) => bowler)).toEqual([MARSH, MARSH, MARSH, MARSH, MARSH]);
  });

  // Marsh bowled the latest over, but the ball is added to the one before, so the dialog must
  // start with Cole.
  test('a missed ball of an earlier over begins with the players of that over', async () => {
    const second = ball(1, '0', { over: 1, bowler: MARSH });
    const dialog = await openDialog(ScoringEditBallsPage, {
      data: { ...data, oversList: 1, ballsData: [...ballsData, second] },
    });
    // The spy only listens and lets the real method run. The second argument of the last call
    // holds the data for the dialog.
    const ask = vi.spyOn(TestBed.inject(Pages), 'ask');
    await dialog.enter('Over :', '1');
    await dialog.tap('Add Extra Ball');
    expect(ask.mock.lastCall![1]).toMatchObject({ data: { over: 1, lastBallOfOver: { bowler: COLE } } });
  });

  test('a missed ball is told with players of the right sides only', async () => {
    // The over is the number that the scorer sees: 1 here is saved as over 0.
    const added = { over: 1, ballsPerOverArray: [1, 2, 3, 4, 5, 6], lastBallOfOver: ballsData[0] };
    const { batsmanList, bowlersList } = data;
    const same = await openDialog(ScoringAddballPage, { data: { ...added, batsmanList, bowlersList } });
    // Saved untouched, it is a dot ball as number 1, with the players of the last ball.
    expect(await same.tap('Save')).toMatchObject({ over: 0, ball: 1, runs: 0, batsman: HALE, bowler: COLE });

    // The lists change places as between innings. Hale and Cole are now in neither list where they
    // would be needed, so Save is locked until others are chosen.
    const nextInnings = { ...added, batsmanList: bowlersList, bowlersList: batsmanList };
    const next = await openDialog(ScoringAddballPage, { data: nextInnings });
    expect(next.page.querySelector('app-save-bar ion-button')).toHaveProperty('disabled', true);
  });
});

// The proposal is one run more than the first innings made, 150 + 1 = 151, but the overs have none
// and must be entered. Text that isn't a number leaves the 151 in force. A typed target comes back
// as a string, the proposal as a number.
test('a revised target is a number, and has its overs', async () => {
  const dialog = await openDialog(ScoringTargetRunsPage, { data: { firstInningRuns: '150' } });
  expect(await dialog.tap('Save')).toBeUndefined();
  expect(dialog.page.textContent).toContain('Please Enter Valid Fields with *');
  await dialog.enter('Target Overs', '18');
  expect(await dialog.tap('Save')).toEqual({ targetRuns: 151, targetOvers: 18 });
  await dialog.enter('Target Runs', '150&revisedOvers=5');
  expect(await dialog.tap('Save')).toEqual({ targetRuns: 151, targetOvers: 18 });
  await dialog.enter('Target Runs', '140');
  expect(await dialog.tap('Save')).toEqual({ targetRuns: '140', targetOvers: 18 });
});

// Ten is proposed only if the match can lose that many. With at most 8 nothing is proposed, and
// Save waits until the scorer enters a number; the full 8 is then accepted.
test('a quick Save loses the usual ten overs, but never all of fewer', async () => {
  const long = await openDialog(ScoringLossOfOversPage, { data: { maxLostOvers: 10 } });
  expect(await long.tap('Save')).toEqual({ lostOvers: 10 });

  const short = await openDialog(ScoringLossOfOversPage, { data: { maxLostOvers: 8 } });
  expect(await short.tap('Save')).toBeUndefined();
  await short.enter('Lost Overs :', '8');
  expect(await short.tap('Save')).toEqual({ lostOvers: 8 });
});

// The ids hold the whole side, and the result is that list without the tapped player. The ids stay
// strings, and the other side is returned unchanged.
test('who is taken off is missing from his side alone', async () => {
  const teamsData = {
    team1Name: 'Falcons',
    team2Name: 'Otters',
    team1playerids: ['701', '702', '703'],
    team2playerids: ['801'],
    team1players: [{ playerId: '702', playerName: 'Ravi Sood' }],
    team2players: [],
  };
  const dialog = await openDialog(ScoringRemovePlayersPage, { teamsData });
  expect(await dialog.tap('X Ravi Sood', 'Save')).toEqual({ team1Players: ['701', '703'], team2Players: ['801'] });
});

// Capitals, a quoted name with a space, an address in brackets and a hyphen in the domain are all
// accepted. A domain without a dot, two dots in a row and a space outside quotes are not.
test.each([
  ['BO@CLUB.ORG', true],
  ['"bo reed"@[10.0.0.1]', true],
  ['bo.reed@two-words.club', true],
  ['BO@CLUB', false],
  ['bo..reed@club.org', false],
  ['bo reed@club.org', false],
])('is %s an address?', (text, expected) => {
  expect(isEmail(text)).toBe(expected);
});
