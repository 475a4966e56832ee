import type { PracticeBallRecord } from '../../src/app/cricket/practice-balls.ts';
import { escapeMarkup } from './dismissals.ts';
import type { Roster } from './roster.ts';

const OUT: Partial<Record<string, string>> = {
  b: 'bowled',
  ct: 'caught',
  ctw: 'caught behind',
  lbw: 'leg before',
  st: 'stumped',
  ro: 'run out',
  ht: 'hit wicket',
};

/** "Vale to Quill, 4 runs, cover drive. Head still": one line for a ball, as markup. */
export function practiceCommentary(ball: PracticeBallRecord, roster: Roster): string {
  const [bowler, batsman] = [ball.bowler, ball.batsman].map((id) => escapeMarkup(roster.player(id)?.lastName ?? ''));
  const comments = ball.comment.split(';').filter(Boolean);
  // The app puts the name of a shot first, in capitals, when the coach wants to be asked for it.
  const shot =
    ball.ballType === 'shot' && /^[A-Z ]+$/.test(comments[0] ?? '') ? comments.shift()!.toLowerCase() : undefined;
  const event = [`${bowler} to ${batsman}`, eventOf(ball), shot].filter(Boolean).join(', ');
  return [event, ...comments.map(escapeMarkup)].join('. ');
}

function eventOf({ ballType, runs, outMethod = '' }: PracticeBallRecord): string {
  switch (ballType) {
    case 'wicket':
      return `<b>OUT</b>${OUT[outMethod] ? `, ${OUT[outMethod]}` : ''}`;
    case 'wide':
      return 'wide';
    case 'noBall':
      return 'no ball';
    default:
      return runs === 1 ? '1 run' : `${runs || 'no'} runs`;
  }
}
