/*
 * Runs the dialogs for entering a ball the way a scorer uses them: open one, tap labels, and
 * compare the answer. A tap that yields undefined means that the dialog has given no answer, and
 * the same dialog is then tapped further, so the order of the steps within a test matters. Further
 * dialogs, such as confirmations, get their answers from the last argument of openDialog.
 */
import { openDialog } from '../dialog.testing';
import { ScoringCommentsPage } from './scoring-comments/scoring-comments-page';
import { ScoringExtrasNoBallsPage } from './scoring-extras-no-balls/scoring-extras-no-balls-page';
import { ScoringExtrasPage } from './scoring-extras/scoring-extras-page';
import { ScoringExtrasWidesPage } from './scoring-extras-wides/scoring-extras-wides-page';
import { ScoringWicketsPage } from './scoring-wickets/scoring-wickets-page';

/**
 * Spread into expected answers, because toEqual wants both flags there even for balls that are no
 * boundary.
 */
const noBoundary = { isFour: false, isSix: false };

// For wides and no balls the runs include the one for the ball itself: WD+8 gives 9, and NB+1
// gives 2. Leg byes count as labelled, so lb4 gives 4. Penalties that are taken away are told by
// the ball type, while their runs stay positive: -P20 gives 20.
test.each([
  [['Runs: 0'], { ballType: 'Good Ball', runs: 0 }],
  [['More Runs', 'Runs: 5'], { ballType: 'Good Ball', runs: 5 }],
  [['More Runs', 'Runs: -7'], { ballType: 'Good Ball', runs: -7 }],
  [['Leg Byes: lb4'], { ballType: 'Leg Bye', runs: 4 }],
  [['Wide: WD'], { ballType: 'Wide', runs: 1 }],
  [['More Wide As Good Ball', 'Wide As Good Ball: WD+8'], { ballType: 'Good Wide', runs: 9 }],
  [['No Ball: NB'], { ballType: 'No Ball', runs: 1 }],
  [['No Ball: NB+1'], { ballType: 'No Ball of Bat', runs: 2 }],
  [['More Penalties -', 'Penalties -: -P20'], { ballType: 'Remove Penalties', runs: 20 }],
])('extras: %s', async (taps, answer) => {
  const dialog = await openDialog(ScoringExtrasPage, { extrasAsGoodBall: true });
  expect(await dialog.tap(...taps)).toEqual({ ...answer, ...noBoundary });
});

test('a four and a six are boundaries if the scorer says so', async () => {
  // The scorer declines, so four runs stay four runs without a boundary.
  const four = await openDialog(ScoringExtrasPage, {}, { confirmed: false });
  expect(await four.tap('More Runs', 'Runs: 4')).toEqual({ ballType: 'Good Ball', runs: 4, ...noBoundary });
  const six = await openDialog(ScoringExtrasPage, {}, { confirmed: true });
  expect(await six.tap('More Runs', 'Runs: 6')).toEqual({ ballType: 'Good Ball', runs: 6, isFour: false, isSix: true });
  // Without extrasAsGoodBall the cards for extras that count as good balls aren't offered.
  expect(six.page.textContent).not.toContain('As Good Ball');
});

test("a no ball's byes are told before its runs, and each card has its own", async () => {
  const dialog = await openDialog(ScoringExtrasPage, { extrasAsGoodBall: true });
  const inOver = 'No Ball As Good Ball';
  // A leg bye needs runs, and a bare NB has none beyond the no ball itself, so there is no answer
  // yet.
  expect(await dialog.tap(`${inOver} runs: Leg Bye`, `${inOver}: NB`)).toBeUndefined();
  // The leg bye chosen above still holds: three runs and the no ball make 4.
  expect(await dialog.tap(`${inOver}: NB+3`)).toMatchObject({ ballType: 'Good No Ball Leg Bye', runs: 4 });
  // The other card knows nothing of that leg bye, so its bare NB is accepted.
  expect(await dialog.tap('No Ball: NB')).toMatchObject({ ballType: 'No Ball', runs: 1 });
  expect(await dialog.tap('No Ball runs: Bye', 'No Ball: NB+2')).toMatchObject({ ballType: 'No Ball Bye', runs: 3 });
});

test('wides and no balls have dialogs of their own', async () => {
  const wides = await openDialog(ScoringExtrasWidesPage);
  expect(wides.page.textContent).not.toContain('As Good Ball');
  expect(await wides.tap('WD+9')).toEqual({ ballType: 'Wide', runs: 10 });

  // With only one kind of extra in this dialog, the choice of byes applies to both cards: Bye is
  // tapped once and shows up in the answer of the second card.
  const noBalls = await openDialog(ScoringExtrasNoBallsPage, { extrasAsGoodBall: true });
  expect(await noBalls.tap('Bye', 'No Ball: NB')).toBeUndefined();
  expect(await noBalls.tap('No Ball As Good Ball: NB+3')).toEqual({ ballType: 'Good No Ball Bye', runs: 4 });
  // Off the Bat takes the choice of byes back, after which a bare NB is an answer again.
  expect(await noBalls.tap('Off the Bat', 'No Ball: NB')).toEqual({ ballType: 'No Ball', runs: 1 });
});

/**
 * The bowler, 702, is also a member of the bowling team, and one name starts with a small letter.
 */
const data = {
  batsmanId: 801,
  batsmanName: 'Ned Cole',
  runnerId: 802,
  runnerName: 'Ian Marsh',
  bowlerId: 702,
  bowlingTeam: { 701: 'Tom Hale', 702: 'adam Sood', 703: 'Bo Reed' },
};

// Ids from the data's own fields are expected as numbers, such as 702 and 801, and those from a
// list as strings, such as '703' and '-1'. The keeper is 703 and not 701: by name Bo Reed comes
// before Tom Hale, and adam Sood is the bowler.
test.each([
  ['the bowler did it alone', ['Bowled'], { wicketType: 'b', wicketTaker1: 702, outPerson: 801, runs: 0 }],
  ['caught and bowled unless told otherwise', ['Catch Fielder'], { wicketType: 'ct', wicketTaker1: 702 }],
  ['a substitute', ['Catch Fielder', 'Substitute'], { wicketType: 'ct', wicketTaker1: '-1' }],
  ['the first who may be the keeper', ['Stumped', 'Is the ball wide?'], { wicketTaker1: '703', wide: true }],
  ['another way after all', ['Run Out', 'Ian Marsh', 'Run Out', 'LBW'], { wicketType: 'lbw', outPerson: '802' }],
])('wickets: %s', async (_, taps, answer) => {
  const dialog = await openDialog(ScoringWicketsPage, { data });
  // Save without a kind of wicket gives no answer, and the dialog remains usable for the taps
  // below.
  expect(await dialog.tap('Save')).toBeUndefined();
  // Compares only the listed properties, so each row names just what matters to it.
  expect(await dialog.tap(...taps, 'Save')).toMatchObject(answer);
});

test('a run out brings its runs and its kind of ball', async () => {
  const runs = { ballType: 'No Ball of Bat', runs: 5, isFour: true, isSix: false };
  // The prepared answer takes the place of the dialog that Select Runs opens. All four of its
  // properties must turn up in the wicket's answer.
  const dialog = await openDialog(ScoringWicketsPage, { data }, { dialogs: [runs] });
  expect(await dialog.tap('Run Out', 'Select Runs', 'Save')).toMatchObject({ wicketType: 'ro', ...runs });
  expect(dialog.page.textContent).toContain('Runs: 5, No Ball of Bat');
});

test('a comment has words, and no more than the service keeps', async () => {
  const dialog = await openDialog(ScoringCommentsPage, { data: 'regularMatch', batsmanName: 'Ned Cole' });
  expect(await dialog.tap('Save')).toBeUndefined();
  expect(dialog.page.textContent).toContain('Please Enter Comments');
  // One character above the limit, to find the exact border: 501 are refused and 500 are accepted.
  await dialog.enter('Comments', 'x'.repeat(501));
  expect(await dialog.tap('Save')).toBeUndefined();
  expect(dialog.page.textContent).toContain('Data is too long');
  await dialog.enter('Comments', 'x'.repeat(500));
  // The same dialog recovers from both refusals once the text fits, and returns it uncut.
  expect(await dialog.tap('Match Level Comments', 'Save')).toEqual({ matchLevel: true, comments: 'x'.repeat(500) });
});
