/*
 * Writes the line of commentary for a ball. `commentary` first decides whether a ball was bowled:
 * if so, `event` puts together the extras, the shot and a wicket; if not, `happening` tells of
 * penalties or a player who left. `shot` picks a phrase by the id of the ball and checks it
 * against the angle that the scorer marked. The result is markup, so names and the scorer's
 * comment are escaped on the way.
 */
import { type BallRecord, credits, isWicket } from '../../src/app/cricket/ball-record.ts';
import { ballRule, isDelivery } from '../../src/app/cricket/ball-types.ts';
import { RETIRED } from '../../src/app/cricket/wickets.ts';
import { choose } from '../choose.ts';
import { dismissal, escapeMarkup } from './dismissals.ts';
import type { Roster } from './roster.ts';

/**
 * The place named in a phrase is read back through `DIRECTIONS`. A new phrase with a place needs
 * words that are matched there, or it will be taken to suit any direction, as "the outfield is
 * slow there, and they run three" does.
 */
const SHOTS = {
  dot: [
    'defended back to the bowler',
    'left alone outside off',
    'pushed to cover, no run',
    'beaten by one that kept low',
    'straight to mid-on',
    'good length, blocked',
    'past the outside edge',
    'forward and smothered',
    'cut, but straight to point',
    'into the pads and away, no run there',
    'turned to square leg, where a hand goes down',
    'driven hard, stopped at mid-off',
    'back and across, patted down',
    'swings and misses',
    'a call, a stop, and both are back in their ground',
    'up it goes off the thigh, and lands safely',
    'right in the blockhole, dug out',
  ],
  one: [
    'worked to square leg for one',
    'dropped short of cover and they run',
    'tucked off the hips, one run',
    'driven to long-off for one',
    'a quick single to mid-wicket',
    'opens the face, down to third man',
    'pushed into the gap at cover, one',
    'off the inside edge to fine leg for a single',
    'pulled along the ground to deep square',
    'nudged behind square, an easy one',
    'punched down to long-on',
    'dabbed past the keeper, they take one',
    'a leading edge drops over the bowler, one run',
  ],
  two: [
    'clipped through mid-wicket, two runs',
    'placed wide of deep cover, they come back for two',
    'cut behind point, the throw is late: two',
    'chipped over mid-on, two',
    'off the pads to deep backward square, good running',
    'driven straight, hauled in before the rope, two',
    'a thick edge wide of third man, two',
    'pulled into space, they turn for the second',
  ],
  three: [
    'driven past mid-off, pulled in just inside the rope, three runs',
    'the outfield is slow there, and they run three',
    'a long chase to deep extra cover, three',
  ],
  four: [
    '<b>FOUR</b>, driven through extra cover',
    '<b>FOUR</b>, cut hard behind point',
    '<b>FOUR</b>, pulled in front of square',
    '<b>FOUR</b>, straight back past the stumps',
    '<b>FOUR</b>, a thick edge runs away to third man',
    '<b>FOUR</b>, swept fine, nobody there',
    '<b>FOUR</b>, whipped off the toes',
    '<b>FOUR</b>, over the infield, one bounce and over the rope',
    '<b>FOUR</b>, on the up past mid-off',
    '<b>FOUR</b>, glanced, and the keeper can only watch',
    '<b>FOUR</b>, through the fielder’s hands at cover',
  ],
  six: [
    '<b>SIX</b>, over long-on, and nobody moves',
    '<b>SIX</b>, lifted over mid-wicket',
    '<b>SIX</b>, swept high over square leg',
    '<b>SIX</b>, straight, over the sightscreen',
    '<b>SIX</b>, picked up off the pads, deep into the leg side',
    '<b>SIX</b>, down the pitch and over long-off',
    '<b>SIX</b>, pulled flat and hard, out of the ground',
  ],
};

/**
 * Where a shot goes when the commentary has these words, in degrees clockwise from behind the wicket. Places come first,
 * since they tell more than the way in which the ball was hit.
 */
const DIRECTIONS: [words: RegExp, angle: number][] = [
  [/left alone|beaten|past the outside|misses/, 0],
  [/third man/, 330],
  [/fine|glanced|keeper/, 20],
  [/behind square|backward square/, 72],
  [/square/, 88],
  [/mid-wicket/, 118],
  [/mid-on|long-on/, 155],
  [/mid-off|long-off/, 205],
  [/cover/, 238],
  [/point/, 282],
  [/straight|bowler/, 180],
  [/hips|pads|thigh/, 88],
  [/toes|pulled|over the infield/, 118],
];
/**
 * For when no phrase suits the angle. Each ends so that the name of a region can follow, and the
 * keys must be those of `SHOTS`, since the same kind looks up both.
 */
const PLAIN = {
  dot: 'no run, to',
  one: 'one run to',
  two: 'two runs to',
  three: 'three runs to',
  four: '<b>FOUR</b> to',
  six: '<b>SIX</b> over',
};

/** Each name stands for an eighth of the ground, clockwise from behind the wicket. */
const REGIONS = ['fine leg', 'square leg', 'mid-wicket', 'long-on', 'long-off', 'cover', 'point', 'third man'];

/** One line for each ball, as markup. What the scorer wrote comes after it. */
export function commentary(ball: BallRecord, roster: Roster): string {
  // A player whom the roster doesn't know gives an empty name, not an error.
  const name = (playerId: number) => escapeMarkup(roster.player(playerId)?.lastName ?? '');
  const bowled = isDelivery(ball.ballType) && `${name(ball.bowler)} to ${name(ball.batsman)}, ${event(ball, roster)}`;
  // Empty parts are dropped before joining, so a note that has only a comment doesn't begin with a
  // full stop.
  return [bowled || happening(ball, roster), escapeMarkup(ball.comment)].filter(Boolean).join('. ');
}

/** Notes without a ball: penalty runs, or a player who left. */
function happening(ball: BallRecord, roster: Roster): string {
  if (ball.outPerson) return departure(ball, roster);
  const { penalties } = credits(ball);
  if (!penalties) return '';
  // Penalties of -5 read "5 runs taken off in penalties".
  return penalties > 0 ? `${count(penalties)} in penalties` : `${count(-penalties)} taken off in penalties`;
}

function event(ball: BallRecord, roster: Roster): string {
  const runs = runsOfBall(ball);
  // Extras take the place of the shot: a wide is just "wide", with no stroke made up for it.
  if (ball.outPerson === 0) return runs || shot(ball);
  // Retiring doesn't undo the ball, so the shot is told first and the departure follows as a
  // sentence of its own.
  if (ball.outMethod === RETIRED) return `${runs || shot(ball)}. ${departure(ball, roster)}`;
  const { bat } = credits(ball);
  // With a wicket no phrase is chosen, since "swings and misses" could contradict a catch. Runs
  // off the bat are only counted, as in a run out that ends with "1 run".
  return [departure(ball, roster), runs || (bat ? count(bat) : '')].filter(Boolean).join(', ');
}

function departure(ball: BallRecord, roster: Roster): string {
  const who = `${escapeMarkup(roster.fullName(ball.outPerson))} ${dismissal(ball, roster)}`;
  // Someone who retires not out leaves without the word OUT.
  return isWicket(ball) ? `<b>OUT</b>, ${who}` : who;
}

/** Names the extras of a ball; "" for runs off the bat alone. */
function runsOfBall(ball: BallRecord): string {
  const { bat, byes, legByes, wides } = credits(ball);
  // Parts that are 0 are falsy and fall out, so only what happened is named.
  const more = [
    bat && `${count(bat)} off the bat`,
    byes && (byes > 1 ? `${byes} byes` : 'a bye'),
    legByes && (legByes > 1 ? `${legByes} leg byes` : 'a leg bye'),
    wides && (wides > 1 ? `${wides} wides` : 'wide'),
  ].filter(Boolean);
  // A no ball is named even when nothing else came of it; with a hit for four it reads "no ball, 4
  // runs off the bat".
  if (ballRule(ball.ballType).noBall) return ['no ball', ...more].join(', ');
  // An empty answer tells `event` to describe the shot instead.
  return bat ? '' : more.join(', ');
}

/** Describes the shot. When the scorer marked where the ball went, the words agree with it. */
export function shot(ball: BallRecord): string {
  const { bat } = credits(ball);
  // The flags go before the number. Four runs without `isFour` were all run, find no kind here and
  // become "they run 4".
  const kind = ball.isSix ? 'six' : ball.isFour ? 'four' : (['dot', 'one', 'two', 'three'] as const)[bat];
  // Where a wicket costs runs, the scorer enters them as runs below 0.
  if (bat < 0) return `${count(-bat)} taken off`;
  if (!kind) return `they run ${bat}`;
  const usual = choose(SHOTS[kind], ball.ballId, 0);
  // "46;708;70-1500.00,400.00" begins with the angle.
  const angle = Number.parseInt(ball.direction, 10);
  // A phrase without a place is compared with the angle itself, and so always fits.
  const fits = (line: string) => isNear(angleTold(line) ?? angle, angle);
  // The test for NaN must come first: without an angle nothing is near, and the last line would
  // look for a region that doesn't exist.
  if (Number.isNaN(angle) || fits(usual)) return usual;
  const fitting = SHOTS[kind].filter(fits);
  // No phrase for a four lies near 60 degrees, so the line becomes "FOUR to square leg": 60 / 45
  // rounds down to 1. The remainder brings 360 degrees back to the first region.
  return fitting.length ? choose(fitting, ball.ballId, 0) : `${PLAIN[kind]} ${REGIONS[Math.floor(angle / 45) % 8]}`;
}

/** In degrees clockwise from behind the wicket; unset when the words name no place. */
export function angleTold(line: string): number | undefined {
  // The first match wins. "cut, but straight to point" is 282 degrees, because point stands before
  // straight in the list.
  return DIRECTIONS.find(([words]) => words.test(line))?.[1];
}

function isNear(one: number, other: number): boolean {
  // Measured the shorter way round the circle: 350 and 10 are 340 apart one way but 20 the other,
  // and so count as near.
  const apart = Math.abs(one - other) % 360;
  return Math.min(apart, 360 - apart) <= 22;
}

function count(runs: number): string {
  return runs === 1 ? '1 run' : `${runs} runs`;
}
