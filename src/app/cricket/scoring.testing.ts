import type { PlayerId } from './ball-record.ts';
import { undo } from './corrections.ts';
import { type Delivery, extrasDelivery, noBallType, type WicketResult, wicketDelivery } from './delivery.ts';
import type { MatchRules } from './match-rules.ts';
import { clientIds } from './new-record.ts';
import {
  addBallToOver,
  chooseBatsman,
  chooseBowler,
  endOver,
  retireBatsman,
  retireBowler,
  swapBatsmen,
} from './players.ts';
import { addBall, openScorebook, type Scorebook, startInnings } from './scorebook.ts';
import type { WicketType } from './wickets.ts';

/** The players of the tests: A and B open, and A faces first; X and Y bowl, F and G field. */
export const [A, B, C, D, X, Y, F, G] = [1, 2, 3, 4, 21, 22, 23, 24] as const;
const PLAYERS: Partial<Record<string, PlayerId>> = { A, B, C, D, X, Y, F, G };

export const TWENTY20: MatchRules = { seriesType: 'Twenty20', ballsPerOver: 6, overs: 20, players: [11, 11] };

const newId = clientIds(() => 1000);

/**
 * Scores what is written as on the scoring screen: "0 1 4 WD+1 NB+4 goodNB b2 lb1 +P5" for balls, "ct:F", "st:wd" or
 * "ro:B:1" for wickets, "C" or "Y" for a player who comes in, and the actions named below. Takes a book to go on with,
 * or the rules of a new match.
 */
export function score(taps: string, start: MatchRules | Scorebook = TWENTY20): Scorebook {
  const book = 'balls' in start ? start : openers(openScorebook([], start));
  return taps.split(' ').reduce((scored, tap) => ACTIONS[tap]?.(scored) ?? enter(tap, scored), book);
}

function openers(book: Scorebook): Scorebook {
  return chooseBowler(chooseBatsman(chooseBatsman(book, 'batsman', A), 'runner', B), X);
}

const ACTIONS: Partial<Record<string, (book: Scorebook) => Scorebook>> = {
  '+1Ball': addBallToOver,
  endOver: (book) => endOver(book, newId),
  retireBowler,
  undo: (book) => undo(book).book,
  swap: swapBatsmen,
  innings2: (book) => openers(startInnings(book, 2)),
  innings3: (book) => openers(startInnings(book, 3)),
  innings4: (book) => openers(startInnings(book, 4)),
};

function enter(tap: string, book: Scorebook): Scorebook {
  const player = PLAYERS[tap];
  if (player && player >= X) return chooseBowler(book, player);
  if (player) return chooseBatsman(book, book.crease.batsman ? 'runner' : 'batsman', player);

  const [code = '', who = '', runs = '0'] = tap.split(':');
  if (code === 'rt') return retireBatsman(book, PLAYERS[who]!, newId);
  const isBall = /\d|WD|NB/.test(code);
  return addBall(book, isBall ? ball(code, book.match) : wicket(code as WicketType, who, Number(runs), book), newId);
}

function ball(button: string, match: MatchRules): Delivery {
  const [, kind, count] = /^(.*?)([+-]?\d*)$/.exec(button)!;
  const runs = Number(count);
  const penalty = /^([+-])P$/.exec(kind!);
  if (penalty) return { ballType: penalty[1] === '+' ? 'Add Penalties' : 'Remove Penalties', runs };
  if (kind === 'WD') return extrasDelivery({ ballType: 'Wide', runs: runs + 1 }, match);
  if (kind?.includes('NB')) {
    const from = kind.endsWith('lb') ? 'legByes' : kind.endsWith('b') ? 'byes' : 'bat';
    const ballType = noBallType(from, runs + 1, kind.startsWith('good'));
    return extrasDelivery({ ballType, runs: runs + 1 }, match);
  }
  if (kind === 'b') return { ballType: 'Bye', runs };
  if (kind === 'lb') return { ballType: 'Leg Bye', runs };
  return { ballType: 'Good Ball', runs: button, isFour: runs === 4, isSix: runs === 6 };
}

function wicket(wicketType: WicketType, who: string, runs: number, book: Scorebook): Delivery {
  const result: WicketResult = {
    wicketType,
    wicketTaker1: F,
    wicketTaker2: G,
    outPerson: PLAYERS[who] ?? book.crease.batsman,
    runs,
    wide: who === 'wd',
  };
  return wicketDelivery(result, book);
}
