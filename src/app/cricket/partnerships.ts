import { type BallRecord, credits, isWicket, type PlayerId, runsOf } from './ball-record.ts';
import { ballRule } from './ball-types.ts';
import type { Innings } from './innings.ts';

export interface Partnership {
  partners: [Partner, Partner];
  /** All runs of the side during the partnership, extras included. */
  runs: number;
  balls: number;
  /** The record that ended the partnership; unset while it goes on. */
  end?: BallRecord;
}

export interface Partner {
  player: PlayerId;
  runs: number;
  balls: number;
}

/** All pairs of batsmen, in order. */
export function partnerships(innings: Innings): Partnership[] {
  const pairs: Partnership[] = [];
  let pair: Partnership | undefined;

  for (const ball of innings) {
    const bothIn = ball.batsman !== 0 && ball.runner !== 0;
    if (bothIn && (!pair || pair.end || !arePartners(pair, ball))) {
      pair = { partners: [newPartner(ball.batsman), newPartner(ball.runner)], runs: 0, balls: 0 };
      pairs.push(pair);
    }
    if (!pair) continue;

    const shares = credits(ball);
    const faced = ballRule(ball.ballType).faced ? 1 : 0;
    pair.runs += shares.total;
    pair.balls += faced;
    const striker = pair.partners.find((partner) => partner.player === ball.batsman);
    if (striker) {
      striker.runs += shares.bat;
      striker.balls += faced;
    }
    if (ball.outPerson) pair.end ??= ball;
  }
  return pairs;
}

/** The side's runs and wickets after each ball with a wicket. */
export function fallOfWickets(innings: Innings): { total: number; wickets: number; end: BallRecord }[] {
  let total = 0;
  let wickets = 0;
  return innings.flatMap((end) => {
    total += runsOf(end);
    return isWicket(end) ? [{ total, wickets: ++wickets, end }] : [];
  });
}

function newPartner(player: PlayerId): Partner {
  return { player, runs: 0, balls: 0 };
}

function arePartners({ partners }: Partnership, { batsman, runner }: BallRecord): boolean {
  return [batsman, runner].every((player) => partners.some((partner) => partner.player === player));
}
