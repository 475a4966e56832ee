/*
 * Puts the way a batsman got out into a scorecard's short form. Names come from the roster and are
 * escaped one by one, so what `dismissal` returns is already markup and must not be escaped again;
 * `plainText` turns such markup back into typed characters.
 */
import type { BallRecord } from '../../src/app/cricket/ball-record.ts';
import type { Roster } from './roster.ts';

/** "c Penhale b Garside", as markup. */
export function dismissal(ball: BallRecord, roster: Roster): string {
  const { outMethod, bowler, wicketTaker1, wicketTaker2 } = ball;
  const name = (playerId: number) => lastName(playerId, ball, roster);
  const by = `b ${name(bowler)}`;
  switch (outMethod) {
    case 'ct':
    case 'ctw':
      return wicketTaker2 === bowler ? `c &amp; ${by}` : `c ${name(wicketTaker2)} ${by}`;
    case 'st':
      return `st ${name(wicketTaker2)} ${by}`;
    case 'lbw':
      return `lbw ${by}`;
    case 'ht':
      return `hit wicket ${by}`;
    case 'ro': {
      // Empty ids go first, so one fielder gives no slash and none gives no brackets.
      const fielders = [wicketTaker1, wicketTaker2].filter(Boolean).map(name);
      return fielders.length ? `run out (${fielders.join('/')})` : 'run out';
    }
    case 'mk':
      return `run out (${name(bowler)})`;
    case 'hdb':
      return 'handled the ball';
    case 'hbt':
      return 'hit the ball twice';
    case 'obf':
      return 'obstructing the field';
    case 'to':
      return 'timed out';
    case 'rt':
      return 'retired not out';
    case 'rto':
      return 'retired out';
    default:
      return by;
  }
}

/**
 * An id that the roster doesn't find counts as a substitute.
 */
function lastName(playerId: number, { subtPlyrName }: BallRecord, roster: Roster): string {
  const player = roster.player(playerId);
  return escapeMarkup(player ? player.lastName : subtPlyrName ? `sub (${subtPlyrName})` : 'sub');
}

/** People type names and comments, so these may contain markup. */
export function escapeMarkup(text: string): string {
  // The ampersand goes first; otherwise the one in a fresh `&lt;` would be escaped a second time.
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
}

export function plainText(markup: string): string {
  return markup.replaceAll('&lt;', '<').replaceAll('&amp;', '&');
}
