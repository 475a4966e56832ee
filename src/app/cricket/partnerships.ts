import { type BallRecord, credits, isWicket, type PlayerId } from './ball-record.ts';
import { ballRule } from './ball-types.ts';
import type { Innings } from './innings.ts';
import { RETIRED } from './wickets.ts';

export interface Partnership {
  partners: [Partner, Partner];
  /** Everything the side made while they were together, extras included. */
  runs: number;
  balls: number;
  /** The side's runs and wickets when it ended, or now. */
  total: number;
  wickets: number;
  /** The record that ended it; unset while they are in. */
  end?: BallRecord;
}

export interface Partner {
  player: PlayerId;
  runs: number;
  balls: number;
}

/** Each pair of batsmen in turn. */
export function partnerships(innings: Innings): Partnership[] {
  const pairs: Partnership[] = [];
  let pair: Partnership | undefined;
  let total = 0;
  let wickets = 0;

  for (const ball of innings) {
    const bothIn = ball.batsman !== 0 && ball.runner !== 0;
    if (bothIn && (!pair || pair.end || !arePartners(pair, ball))) {
      pair = { partners: [newPartner(ball.batsman), newPartner(ball.runner)], runs: 0, balls: 0, total, wickets };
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
    pair.total = total += shares.total;
    pair.wickets = wickets += isWicket(ball) ? 1 : 0;
    if (ball.outPerson) pair.end = ball;
  }
  return pairs;
}

/** The partnerships that a wicket ended: with `total`, `wickets` and `end` they tell how the wickets fell. */
export function fallOfWickets(innings: Innings): (Partnership & { end: BallRecord })[] {
  return partnerships(innings).filter(
    (pair): pair is Partnership & { end: BallRecord } => pair.end !== undefined && pair.end.outMethod !== RETIRED,
  );
}

function newPartner(player: PlayerId): Partner {
  return { player, runs: 0, balls: 0 };
}

function arePartners({ partners }: Partnership, { batsman, runner }: BallRecord): boolean {
  return [batsman, runner].every((player) => partners.some((partner) => partner.player === player));
}
