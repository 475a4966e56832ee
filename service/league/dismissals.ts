/*
 * Writes how a batsman got out in scorecard shorthand, as markup, hence the escaped ampersand.
 */
import type { BallRecord } from '../../src/app/cricket/ball-record.ts';
import { findPlayer } from './teams.ts';

/** "c Penhale b Garside" */
export function dismissal({ outMethod, bowler, wicketTaker1, wicketTaker2 }: BallRecord): string {
  const by = `b ${lastName(bowler)}`;
  switch (outMethod) {
    case 'ct':
    case 'ctw':
      // The catcher is in wicketTaker2. If that is the bowler too, it reads "c & b Garside".
      return wicketTaker2 === bowler ? `c &amp; ${by}` : `c ${lastName(wicketTaker2)} ${by}`;
    case 'st':
      return `st ${lastName(wicketTaker2)} ${by}`;
    case 'lbw':
      return `lbw ${by}`;
    case 'ro': {
      // Drops the empty ids, so one fielder gives "run out (Penhale)" without a stray slash.
      const fielders = [wicketTaker1, wicketTaker2].filter(Boolean).map(lastName);
      return fielders.length ? `run out (${fielders.join('/')})` : 'run out';
    }
    case 'rt':
      return 'retired not out';
    case 'rto':
      return 'retired out';
    // Bowled ends here, as does any method not named above.
    default:
      return by;
  }
}

function lastName(playerId: number): string {
  // An id that belongs to no known player, as 0 for a substitute.
  return findPlayer(playerId)?.lastName ?? 'sub';
}
