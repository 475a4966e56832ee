import { splitInnings } from './innings.ts';
import type { Played, Scorebook } from './scorebook.ts';

/**
 * What the scorer has chosen since the newest record: the players at the crease, and the end or start of an innings. No
 * record tells this yet.
 */
export interface ChosenCrease extends Omit<Scorebook, keyof Played> {
  /** Tells which record was the newest at that time. */
  newest: string;
}

export function chosenCrease({ inningsNumber, over, crease, inningsEnded, continueInning, balls }: Scorebook) {
  return { inningsNumber, over, crease, inningsEnded, continueInning, newest: newest(balls) } satisfies ChosenCrease;
}

/**
 * Puts the chosen players back when the match is opened again. When records were added, removed or changed meanwhile,
 * only the records count.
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
