import type { Crease } from './crease.ts';
import { currentInnings, type Scorebook } from './scorebook.ts';

/** Who was chosen or changed ends since the newest record, and so stands in none. */
export interface ChosenCrease extends Crease {
  over: number;
  /** What the innings ended with then. */
  newest: string;
}

export function chosenCrease(book: Scorebook): ChosenCrease {
  return { ...book.crease, over: book.over, newest: newest(book) };
}

/** They are out there again in a book that was opened anew, unless a record has come, gone or changed since. */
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
