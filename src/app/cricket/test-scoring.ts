/*
 * Lets a test write an innings as a line of text and get the scorebook that results. Each word is
 * tried as a named action first, then as a player, a retirement, a ball or a wicket, and each step
 * starts from the book that the last one returned. Unless a test passes its own book, A and B
 * already bat and X bowls.
 */
import type { PlayerId } from './ball-record.ts';
import { type Delivery, extrasDelivery, noBallType, type WicketResult, wicketDelivery } from './delivery.ts';
import type { Match } from './match.ts';
import { clientIds } from './new-record.ts';
import { addBallToOver, chooseBatsman, chooseBowler, endOver, retireBatsman, swapBatsmen } from './players.ts';
import { addBall, openScorebook, type Scorebook, startInnings, undo } from './scorebook.ts';
import type { WicketType } from './wickets.ts';

/** Two sides for the tests: A opens with B and faces first; X and Y bowl, F and G field. */
export const [A, B, C, D, X, Y, F, G] = [1, 2, 3, 4, 21, 22, 23, 24] as const;
const PLAYERS: Partial<Record<string, PlayerId>> = { A, B, C, D, X, Y, F, G };

export const TWENTY20: Match = { seriesType: 'Twenty20', ballsPerOver: 6, overs: 20, players: [11, 11] };

const newId = clientIds(() => 1000);

/**
 * Scores what is written as on the scoring screen: "0 1 4 WD+1 NB+4 b2 lb1 +P5" for balls, "ct:F", "st:wd" or
 * "ro:B:1" for wickets, "C" or "Y" for a player who comes in, and the actions named below.
 */
export function score(taps: string, match = TWENTY20, book = openers(openScorebook([], match), match)): Scorebook {
  return taps.split(' ').reduce((scored, tap) => ACTIONS[tap]?.(scored, match) ?? enter(tap, scored, match), book);
}

function openers(book: Scorebook, match: Match): Scorebook {
  return chooseBowler(chooseBatsman(chooseBatsman(book, 'batsman', A), 'runner', B), X, match);
}

const ACTIONS: Partial<Record<string, (book: Scorebook, match: Match) => Scorebook>> = {
  '+1Ball': addBallToOver,
  endOver: (book, match) => endOver(book, match, newId),
  undo: (book, match) => undo(book, match).book,
  swap: swapBatsmen,
  // The same three open again, so a test need not name them after this word.
  innings2: (book, match) => openers(startInnings(book, 2), match),
};

function enter(tap: string, book: Scorebook, match: Match): Scorebook {
  const player = PLAYERS[tap];
  // The bowling side has the ids from 21 up, so a bare name tells whether a bowler or a batsman
  // comes in.
  if (player && player >= X) return chooseBowler(book, player, match);
  if (player) return chooseBatsman(book, book.crease.batsman ? 'runner' : 'batsman', player);

  const [code = '', who = '', runs = '0'] = tap.split(':');
  if (code === 'rt') return retireBatsman(book, PLAYERS[who]!, match, newId);
  // Only the part before the first colon is tested: in "ro:B:1" that is "ro", so the digit of the
  // runs doesn't make it a ball.
  const isBall = /\d|WD|NB/.test(code);
  return addBall(
    book,
    isBall ? ball(code, match) : wicket(code as WicketType, who, Number(runs), book, match),
    match,
    newId,
  );
}

function ball(button: string, match: Match): Delivery {
  // The first group is lazy, so the second takes a sign with its digits: "WD+1" gives "WD" and 1,
  // "+P5" gives "+P" and 5. A bare "WD" gives 0.
  const [, kind, count] = /^(.*?)([+-]?\d*)$/.exec(button)!;
  const runs = Number(count);
  const penalty = /^([+-])P$/.exec(kind!);
  if (penalty) return { ballType: penalty[1] === '+' ? 'Add Penalties' : 'Remove Penalties', runs };
  // The extra for the wide itself comes on top: "WD+1" is 2 runs.
  if (kind === 'WD') return extrasDelivery({ ballType: 'Wide', runs: runs + 1 }, match);
  if (kind?.startsWith('NB')) {
    const from = kind === 'NBb' ? 'byes' : kind === 'NBlb' ? 'legByes' : 'bat';
    return extrasDelivery({ ballType: noBallType(from, runs + 1), runs: runs + 1 }, match);
  }
  if (kind === 'b') return { ballType: 'Bye', runs };
  if (kind === 'lb') return { ballType: 'Leg Bye', runs };
  return { ballType: 'Good Ball', runs: button, isFour: runs === 4, isSix: runs === 6 };
}

/**
 * In "st:wd" no player is called "wd", so the crease's batsman is given as out and the ball as
 * wide.
 */
function wicket(wicketType: WicketType, who: string, runs: number, book: Scorebook, match: Match): Delivery {
  const result: WicketResult = {
    wicketType,
    wicketTaker1: F,
    wicketTaker2: G,
    outPerson: PLAYERS[who] ?? book.crease.batsman,
    runs,
    wide: who === 'wd',
  };
  return wicketDelivery(result, book.crease, match);
}
