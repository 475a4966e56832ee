/*
 * Puts a scored ball into words: who bowled to whom, what came of it, and the scorer's own remark.
 * The outcome is settled in a fixed order, with a wicket first, then the extras, then a phrase for
 * the stroke. Phrases are picked by arithmetic on the ball's numbers and not at random, so a ball
 * reads the same each time it is shown.
 */
import { type BallRecord, credits } from '../../src/app/cricket/ball-record.ts';
import { ballRule } from '../../src/app/cricket/ball-types.ts';
import { dismissal } from './dismissals.ts';
import { findPlayer, fullName } from './teams.ts';

/**
 * Phrases may hold markup and go out as they are. Adding one to a list changes the choice for
 * balls already bowled, since the list's length is part of the sum.
 */
const SHOTS = {
  dot: [
    'defended back to the bowler',
    'left alone outside off',
    'pushed to cover, no run',
    'beaten by one that kept low',
    'straight to mid-on',
    'good length, blocked',
  ],
  one: [
    'worked to square leg for one',
    'dropped short of cover and they run',
    'tucked off the hips, one run',
    'driven to long-off for one',
    'a quick single to mid-wicket',
  ],
  two: ['clipped through mid-wicket, two runs', 'placed wide of deep cover, they come back for two'],
  three: ['driven past mid-off, pulled in just inside the rope, three runs'],
  four: [
    '<b>FOUR</b>, driven through extra cover',
    '<b>FOUR</b>, cut hard behind point',
    '<b>FOUR</b>, pulled in front of square',
    '<b>FOUR</b>, straight back past the stumps',
    '<b>FOUR</b>, a thick edge runs away to third man',
  ],
  six: [
    '<b>SIX</b>, over long-on and into the hedge',
    '<b>SIX</b>, lifted over mid-wicket',
    '<b>SIX</b>, swept high over square leg',
  ],
};

/** One line for each ball, as markup. What the scorer wrote comes after it. */
export function commentary(ball: BallRecord): string {
  const said = escapeMarkup(ball.comment);
  // Without both players there is nobody to name, so the scorer's text stands alone, and it may be
  // "".
  if (!ball.bowler || !ball.batsman) return said;
  const line = `${findPlayer(ball.bowler)?.lastName ?? ''} to ${findPlayer(ball.batsman)?.lastName ?? ''}, ${event(ball)}`;
  return said ? `${line}. ${said}` : line;
}

function event(ball: BallRecord): string {
  // Comes first, so a wicket that falls on a wide or a no ball is reported as a wicket.
  if (ball.outPerson) return `<b>OUT</b>, ${fullName(ball.outPerson)} ${dismissal(ball)}`;
  const shares = credits(ball);
  const { runs, noBall } = ballRule(ball.ballType);
  if (noBall) return shares.bat ? `no ball, ${count(shares.bat)} off the bat` : 'no ball';
  if (runs === 'penalties') return `${count(shares.total)} in penalties`;
  if (runs === 'wides') return shares.total > 1 ? `${shares.total} wides` : 'wide';
  if (runs === 'byes') return shares.total > 1 ? `${shares.total} byes` : 'a bye';
  if (runs === 'legByes') return shares.total > 1 ? `${shares.total} leg byes` : 'a leg bye';
  return shot(ball, shares.bat);
}

function shot(ball: BallRecord, runs: number): string {
  // Boundaries go by their flags, not by the runs. Four runs without the flag find no entry here
  // and read "they run 4".
  const kind = ball.isSix ? 'six' : ball.isFour ? 'four' : (['dot', 'one', 'two', 'three'] as const)[runs];
  const lines = kind && SHOTS[kind];
  // Ball 3 of over 2 with no run gives 23 % 6 = 5, the last dot phrase. Seven shares no factor
  // with the length of any list, so in lists of two or more the next ballId gets another phrase.
  return lines ? lines[(ball.ballId * 7 + ball.over) % lines.length]! : `they run ${runs}`;
}

function count(runs: number): string {
  return runs === 1 ? '1 run' : `${runs} runs`;
}

function escapeMarkup(text: string): string {
  // The ampersand goes first, or the one in "&lt;" would be escaped again.
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
}
