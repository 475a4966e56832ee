import type { Crease } from './crease.ts';
import { currentInnings, type Scorebook } from './scorebook.ts';

/** Who was chosen, or has changed ends, after the newest record was made: no record tells it. */
export interface ChosenCrease extends Crease {
  over: number;
  /** What the innings ended with then. */
  newest: string;
}

export function chosenCrease(book: Scorebook): ChosenCrease {
  return { ...book.crease, over: book.over, newest: newest(book) };
}

/**
 * Puts these players back when the match is opened again. If a record was added, removed or changed meanwhile, the
 * records alone decide.
 */
export function returnToCrease(book: Scorebook, chosen: ChosenCrease | undefined): Scorebook {
  if (chosen?.newest !== newest(book)) return book;
  const { batsman, runner, bowler, over } = chosen;
  return { ...book, over, crease: { batsman, runner, bowler } };
}

function newest(book: Scorebook): string {
  const innings = currentInnings(book);
  const last = innings.at(-1);
  const told = last && [
    last.clientId,
    last.batsman,
    last.runner,
    last.bowler,
    last.outPerson,
    last.ballType,
    last.runs,
  ];
  return [book.inningsNumber, innings.length, ...(told ?? [])].join(' ');
}
