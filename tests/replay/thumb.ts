/*
 * Enters the deliveries of a real match on the scoring page through Playwright, with `entryOf` and
 * `WICKET_CODES` shared with the replay that has no browser. For each delivery `watch` settles the
 * over, the departures, the new players and the value of a no ball, and then taps the ball in.
 * Decisions rest on what `look` reads from the screen at that moment. The object itself remembers
 * just the over of the last ball and the runs set for a no ball. `startInnings` comes before the
 * balls of an innings, as it resets that over.
 */
import type { Locator, Page } from '@playwright/test';
import type { ExtrasResult } from '../../src/app/cricket/delivery.ts';
import { wicketRule } from '../../src/app/cricket/wickets.ts';
import { tapTwice } from '../steps.ts';
import type { RealDelivery, RealMatch } from './real-match.ts';
import { entryOf, WICKET_CODES } from './scorer.ts';

/** The texts that can appear in place of the keys. */
const PROMPTS = [
  'Select New Batsman',
  'Select New Runner',
  'Select New Bowler',
  'Start Second Innings',
  'Start Third Innings',
  'Start Fourth Innings',
  'End Match',
] as const;
/**
 * 'keys' means that the page is ready for a ball. Undefined means that neither a known prompt nor
 * the keys are there.
 */
type Prompt = (typeof PROMPTS)[number] | 'keys' | undefined;

/**
 * What one look at the scoring page yields. A text is empty if its element isn't on the page.
 */
interface Screen {
  prompt: Prompt;
  striker: string;
  runner: string;
  bowler: string;
  score: string;
}

/**
 * Scores a real match on the scoring page as a person does: by taps on texts. `nameOf` delivers the name of a player in
 * the league.
 */
export class Thumb {
  page: Page;
  private readonly nameOf: (player: number) => string;
  /** True to tap each key twice, like nervous fingers. */
  private readonly isNervous: boolean;
  /**
   * The value that the app is set to now. It lasts from ball to ball, so the dialog is opened only
   * when a no ball brings another value.
   */
  private noBallRuns = 1;
  /** The over of the newest ball. */
  lastOver = 0;

  constructor(page: Page, nameOf: (player: number) => string, isNervous = false) {
    this.page = page;
    this.nameOf = nameOf;
    this.isNervous = isNervous;
  }

  /** Closes questions that can come at any time and aren't about the balls. */
  async setAside(): Promise<void> {
    for (const [title, answer] of [
      ['Milestone', 'No'],
      ['Bowler Overs', 'Yes'],
      ['Save Local Balls', 'Yes'],
      ['Oops!!!', 'Ok'],
    ] as const) {
      const alert = this.page.getByRole('alertdialog').filter({ hasText: title });
      // Playwright runs the handler when the alert turns up during a later action, and then goes
      // on with that action. So the other methods needn't expect these questions.
      await this.page.addLocatorHandler(alert, () => this.tap(answer, alert));
    }
  }

  /**
   * Starts an innings, also when the one before was declared or ended by rain. `findNetwork` is called before a new
   * target, which the service has to know at once.
   */
  async startInnings(index: number, { innings, overs }: RealMatch, findNetwork: () => void): Promise<void> {
    this.lastOver = 0;
    if (index === 0) return;
    // Index 1 gives 'Start Second Innings'.
    const start = `Start ${['Second', 'Third', 'Fourth'][index - 1]} Innings`;
    // If the page doesn't offer the next innings by itself, the current one is still open and has
    // to be closed under "Actions" first.
    if ((await this.look()).prompt !== start) {
      await this.act(start);
      await this.answer(start, 'Ok');
    }
    await this.tap(start);
    const [first, second, third] = innings;
    const lead = first!.scorecard.total - second!.scorecard.total;
    // The question is expected only before the third innings and with a lead for the first side.
    // It is a follow-on if the side of the second innings bats again.
    if (index === 2 && lead > 0) await this.answer('Follow On', third!.batting === second!.batting ? 'Yes' : 'No');
    const { target } = innings[index]!;
    // The usual target needs no change: after 151 that is 152 in the full number of overs.
    if (!target || (target.runs === first!.scorecard.total + 1 && Number(target.overs) === overs)) return;
    findNetwork();
    await this.act('Change Target Runs');
    const dialog = this.page.locator('app-scoring-target-runs-page');
    await dialog.getByLabel('Target Runs').fill(String(target.runs));
    await dialog.getByLabel('Target Overs').selectOption(String(target.overs));
    await this.tap('Save', dialog);
    await dialog.waitFor({ state: 'detached' });
  }

  async watch(ball: RealDelivery): Promise<void> {
    // The order matters. Once the over is ended, the page asks for a bowler, and `seeLeaving`
    // doesn't take the change of bowler for a retirement in the middle of an over. `lastOver` is
    // set at the end, because `callOver` compares with the ball before.
    await this.callOver(ball);
    await this.seeLeaving(ball);
    await this.seePlayers(ball);
    if (ball.noballs && ball.noballs !== this.noBallRuns) await this.changeNoBallRuns(ball.noballs);
    await this.enter(ball);
    this.lastOver = ball.over;
  }

  /** The phone was turned off at this ball. This finds out whether the ball had been entered. */
  async watchAgain(ball: RealDelivery, before: { score: string; lastOver: number }): Promise<void> {
    const { score } = await this.look();
    // Another score means that the ball did get in. Otherwise `lastOver` goes back too, or
    // `callOver` would take the repeated ball for a later one of the same over.
    if (score !== before.score) return;
    this.lastOver = before.lastOver;
    await this.watch(ball);
  }

  /** A player leaves without a ball: a hurt batsman, or a bowler who can't finish his over. */
  private async seeLeaving(ball: RealDelivery): Promise<void> {
    const { striker, runner, bowler, prompt } = await this.look();
    const pair = [ball.striker, ball.nonStriker].map((player) => this.nameOf(player));
    // Empty places have an empty name and are skipped.
    for (const name of [striker, runner].filter((name) => name && !pair.includes(name))) {
      await this.act('Retire Batsman');
      const question = this.page.getByRole('alertdialog');
      await question.getByRole('radio', { name, exact: true }).click();
      await this.tap('Retire', question);
    }
    // Uses the screen from before the retirements above, so a new bowler is noticed even when a
    // batsman left at the same time. Without the keys there is no bowler to retire, or the page is
    // already asking for someone.
    if (prompt !== 'keys' || bowler === this.nameOf(ball.bowler)) return;
    await this.act('Retire Bowler');
    await this.answer('Retire Bowler', 'Yes');
  }

  private async seePlayers(ball: RealDelivery): Promise<void> {
    const striker = this.nameOf(ball.striker);
    const pair = [striker, this.nameOf(ball.nonStriker)];
    // Each answer can bring up the next question, so the screen is read again until the keys are
    // back. An unexpected prompt throws, since the loop would otherwise go round forever.
    for (let screen = await this.look(); screen.prompt !== 'keys'; screen = await this.look()) {
      const { prompt } = screen;
      if (prompt === 'Select New Bowler') await this.choose(prompt, this.nameOf(ball.bowler));
      else if (prompt === 'Select New Batsman' || prompt === 'Select New Runner') {
        await this.choose(
          prompt,
          pair.find((name) => name !== screen.striker && name !== screen.runner)!,
        );
      } else throw new Error(`${prompt ?? 'Nothing'} stands where a ball is to be entered.`);
    }
    // Comes last, because a swap makes sense only when both ends are taken.
    if ((await this.look()).striker !== striker) await this.tap('Swap the batsmen');
  }

  /** Reads everything from the screen at once. */
  async look(): Promise<Screen> {
    // Runs inside the browser in one call, so the values belong to the same moment. The prompts
    // are handed over as an argument, because the function can't see the constants of this module
    // there.
    return this.page.evaluate(async (prompts) => {
      // The result of the last tap is visible in the next frame.
      const frame = () => new Promise(requestAnimationFrame);
      await frame();
      await frame();
      // Ionic keeps earlier pages in the document and hides them, so the visible one must be
      // picked.
      const page = document.querySelector('app-scoring-page:not(.ion-page-hidden)')!;
      const buttons = [...page.querySelectorAll('button')].map((button) => ({
        text: button.textContent.trim(),
        name: button.getAttribute('aria-label') ?? '',
      }));
      // Cuts the player's name out of the label: "Change the bowler, " followed by a name gives
      // the name, and a missing button gives an empty text.
      const after = (start: string) =>
        buttons.find(({ name }) => name.startsWith(start))?.name.slice(start.length) ?? '';
      return {
        prompt:
          prompts.find((prompt) => buttons.some(({ text }) => text === prompt)) ??
          (buttons.some(({ text }) => text === 'Wicket') ? ('keys' as const) : undefined),
        striker: after('Change the striker, '),
        runner: after('Change the runner, '),
        bowler: after('Change the bowler, '),
        score: page.querySelector('.scores p')?.textContent ?? '',
      };
    }, PROMPTS);
  }

  private async act(action: string | RegExp): Promise<void> {
    await this.tap('Actions');
    const dialog = this.page.locator('app-scoring-actions-page');
    await dialog.getByRole('button', { name: action, exact: true }).click();
    // Waits until the dialog is gone, so that the next tap or look meets the page below it.
    await dialog.waitFor({ state: 'detached' });
  }

  tap(name: string, within: Locator | Page = this.page): Promise<void> {
    // The exact name matters for short keys: a loose search for "1" would also match "+1 Ball".
    return within.getByRole('button', { name, exact: true }).click();
  }

  /** The umpire may miscount, so that an over has more or fewer balls than the app expects. */
  private async callOver({ over }: RealDelivery): Promise<void> {
    const { prompt } = await this.look();
    const goesOn = over === this.lastOver;
    // The page also asks for a bowler before an innings has any balls, and then there is no over
    // to prolong.
    if (goesOn && prompt === 'Select New Bowler' && (await this.hasBalls())) await this.tap('+1 Ball');
    // The keys are still there although the over has changed, so the app expects more balls than
    // were bowled.
    if (!goesOn && prompt === 'keys') {
      await this.act('End Over');
    }
  }

  /** Some leagues give two runs for a no ball. */
  private async changeNoBallRuns(runs: number): Promise<void> {
    await this.act(/^Change Runs for No Ball/);
    const question = this.page.getByRole('alertdialog');
    await question.getByRole('radio', { name: String(runs), exact: true }).click();
    await this.tap('Save', question);
    this.noBallRuns = runs;
  }

  private async hasBalls(): Promise<boolean> {
    return (await this.page.locator('app-scoring-page li').count()) > 0;
  }

  private async choose(prompt: string, name: string): Promise<void> {
    await this.tap(prompt);
    const dialog = this.page.locator('app-scoring-select-player-page');
    await dialog.getByText(name, { exact: true }).click();
    await this.tap('Save', dialog);
    await dialog.waitFor({ state: 'detached' });
  }

  private async enter(ball: RealDelivery): Promise<void> {
    const entry = entryOf(ball);
    const wicket = ball.wickets?.find(({ kind }) => WICKET_CODES[kind]);
    // A wicket goes first, since its dialog takes the extras of the ball as well. The plain keys
    // serve for 0 to 4 and 6. Five runs, or a four or six that was run, go through "Extras", where
    // the question about the boundary can be answered.
    if (wicket) await this.enterWicket(wicket, entry);
    else if (entry.ballType === 'Good Ball' && [0, 1, 2, 3, 4, 6].includes(entry.runs) && !ball.ran) {
      const key = this.page.getByRole('button', { name: String(entry.runs), exact: true });
      await (this.isNervous ? tapTwice(key) : key.click());
    } else if (entry.ballType === 'Wide') {
      await this.tap('WD');
      await this.tap(extra('WD', entry.runs), this.page.locator('app-scoring-extras-wides-page'));
    } else {
      await this.tap('Extras');
      await this.enterExtras(entry);
    }
  }

  private async enterExtras(entry: ExtrasResult): Promise<void> {
    const dialog = this.page.locator('app-scoring-extras-page');
    const [title, key] = extrasKey(entry);
    const card = dialog.getByRole('group', { name: title, exact: true });
    if (title === 'No Ball') {
      // The card for no balls needs to know where the runs came from. Types that aren't listed
      // count as off the bat.
      const from = { 'No Ball Bye': 'Bye', 'No Ball Leg Bye': 'Leg Bye' }[entry.ballType as string] ?? 'Off the Bat';
      await dialog.getByRole('radiogroup', { name: 'No Ball runs' }).getByText(from, { exact: true }).click();
    }
    const button = card.getByRole('button', { name: key, exact: true });
    // Keys that the card doesn't show at first appear after "More".
    if (!(await button.isVisible())) await this.tap(`More ${title}`, card);
    await button.click();
    // The app asks this on the "Runs" card alone. Four runs that were run have neither flag and
    // get "No".
    if (title === 'Runs' && (entry.runs === 4 || entry.runs === 6))
      await this.answer('Boundary', entry.isFour || entry.isSix ? 'Yes' : 'No');
    await dialog.waitFor({ state: 'detached' });
  }

  private async enterWicket(
    { kind, out, fielders }: NonNullable<RealDelivery['wickets']>[number],
    entry: ExtrasResult,
  ) {
    const code = WICKET_CODES[kind]!;
    // The app's own rule for the wicket decides which parts of the dialog have to be filled in.
    const rule = wicketRule(code);
    await this.tap('Wicket');
    const dialog = this.page.locator('app-scoring-wickets-page');
    await dialog.getByLabel(rule.label, { exact: true }).check();
    if (rule.takers === 'bowlerAndFielder') {
      // The catcher of a caught and bowled is read from the page below the dialog. An empty name
      // selects "Substitute".
      const fielder = kind === 'caught and bowled' ? (await this.look()).bowler : this.nameOf(fielders[0] ?? 0);
      await dialog
        .getByRole('radiogroup', { name: 'Choose Fielder' })
        .getByText(fielder || 'Substitute', { exact: true })
        .click();
    }
    if (rule.mayBeWide && entry.ballType === 'Wide') await dialog.getByLabel('Is the ball wide?').check();
    // Only where either batsman can be out does the dialog ask who it was, and only there are runs
    // entered with the wicket. A good ball without runs needs no visit to the extras.
    if (rule.out === 'either') {
      await dialog.getByRole('radiogroup').first().getByText(this.nameOf(out), { exact: true }).click();
      if (entry.runs || entry.ballType !== 'Good Ball') {
        await this.tap('Select Runs', dialog);
        await this.enterExtras(entry);
      }
    }
    await this.tap('Save', dialog);
    await dialog.waitFor({ state: 'detached' });
  }

  private answer(title: string, word: string): Promise<void> {
    return this.tap(word, this.page.getByRole('alertdialog').filter({ hasText: title }));
  }
}

function extra(kind: 'WD' | 'NB', runs: number): string {
  // `runs` includes the wide or no ball itself: 1 gives "WD" and 5 gives "WD+4".
  return runs === 1 ? kind : `${kind}+${runs - 1}`;
}

/** The card and the key of the extras dialog for this ball. */
function extrasKey({ ballType, runs }: ExtrasResult): [title: string, key: string] {
  if (ballType === 'Bye') return ['Byes', `b${runs}`];
  if (ballType === 'Leg Bye') return ['Leg Byes', `lb${runs}`];
  if (ballType === 'Wide') return ['Wide', extra('WD', runs)];
  // Matches the types for byes and leg byes too; `enterExtras` chooses between them on the card.
  if (ballType.includes('No Ball')) return ['No Ball', extra('NB', runs)];
  if (ballType === 'Add Penalties') return ['Penalties +', `+P${runs}`];
  return ['Runs', String(runs)];
}
