import { splitInnings } from './innings.ts';
import type { Played, Scorebook } from './scorebook.ts';

/**
 * What was chosen after the newest record was made, and no record tells: who is at the crease, and that an innings has
 * ended or begun.
 */
export interface ChosenCrease extends Omit<Scorebook, keyof Played> {
  /** What the innings ended with then. */
  newest: string;
}

export function chosenCrease({ inningsNumber, over, crease, inningsEnded, continueInning, balls }: Scorebook) {
  return { inningsNumber, over, crease, inningsEnded, continueInning, newest: newest(balls) } satisfies ChosenCrease;
}

/**
 * Goes on from there when the match is opened again. If a record was added, removed or changed meanwhile, the records
 * alone decide.
 */
export function returnToCrease(book: Scorebook, chosen: ChosenCrease | undefined): Scorebook {
  if (chosen?.newest !== newest(book.balls)) return book;
  const { inningsNumber, over, crease, inningsEnded, continueInning } = chosen;
  return { ...book, inningsNumber, over, crease, inningsEnded, continueInning };
}

function newest(balls: Scorebook['balls']): string {
  const told = splitInnings(balls).map((innings) => {
    const last = innings.at(-1);
    if (!last) return '-';
    const { clientId, batsman, runner, bowler, outPerson, ballType, runs } = last;
    return [innings.length, clientId, batsman, runner, bowler, outPerson, ballType, runs].join(' ');
  });
  return told.join();
}
