/*
 * Reads played matches and turns them into the ball records that the app works with.
 * `readMatchRecord` gets a match from its JSON file or, under one special name, puts it together
 * from others. `ballRecords` then walks through the innings and deliveries in order, swaps the
 * players' numbers for ids and numbers the balls of each over. For each delivery it merges the
 * runs, the wicket and the placement into one record.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { BallRecord, InningsNumber, PlayerId } from '../../src/app/cricket/ball-record.ts';
import type { BallType } from '../../src/app/cricket/ball-types.ts';
import type { Crease } from '../../src/app/cricket/crease.ts';
import { newRecord } from '../../src/app/cricket/new-record.ts';
import type { SeriesType } from '../../src/app/cricket/series.ts';
import type { WicketType } from '../../src/app/cricket/wickets.ts';
import { placement } from './placements.ts';

/** A played match as `matches/` holds it. Players are numbers from 1, counted per side. */
export interface MatchRecord {
  overs: number | null;
  toss: { winner: Side; decision: 'bat' | 'field' };
  innings: InningsRecord[];
}

type Side = 1 | 2;

interface InningsRecord {
  batting: Side;
  target?: { runs: number; overs: number };
  deliveries: Delivery[];
}

export interface Delivery {
  over: number;
  striker: number;
  nonStriker: number;
  bowler: number;
  runs: number;
  /** The batsmen ran all these runs: it was no boundary. */
  ran?: boolean;
  wides?: number;
  noballs?: number;
  byes?: number;
  legbyes?: number;
  penalty?: number;
  wickets?: Dismissal[];
}

export interface Dismissal {
  kind: string;
  out: number;
  fielders: number[];
}

/**
 * The kinds of dismissal in the files and the app's codes for them. A catch by the keeper has a
 * code of its own, which `wicketOf` chooses.
 */
const WICKETS: Record<string, WicketType> = {
  bowled: 'b',
  caught: 'ct',
  'caught and bowled': 'ct',
  lbw: 'lbw',
  'run out': 'ro',
  stumped: 'st',
};

export function readMatchRecord(name: string): MatchRecord {
  if (name === 'follow-on') return followOn();
  return JSON.parse(readFileSync(join(import.meta.dirname, '..', 'matches', `${name}.json`), 'utf8')) as MatchRecord;
}

/** No played match at hand has a follow-on, so this one is put together from the innings of several matches. */
function followOn(): MatchRecord {
  const innings = (name: string, number: number, batting: Side) => ({
    ...readMatchRecord(name).innings[number - 1]!,
    batting,
  });
  // The order of batting is 1, 2, 2, 1: side 2 bats twice in a row, which makes it a follow-on.
  const first = innings('mdm-01', 1, 1);
  const all = [first, innings('test-01', 4, 2), innings('test-02', 1, 2)];
  // With 300 in the first innings and 150 and 200 in the next two, side 1 needs 150 + 200 - 300 +
  // 1 = 51 to win.
  const needed = runsOf(all[1]!) + runsOf(all[2]!) - runsOf(first) + 1;

  const chase = innings('mdm-01', 4, 1);
  // Finds the first delivery after which the running sum reaches `needed`; the innings is cut
  // right after it. The borrowed innings must have at least that many runs: otherwise the index is
  // -1 and no delivery is left.
  const winningHit = chase.deliveries.findIndex((_, index) => runsOf(chase, index + 1) >= needed);
  all.push({ ...chase, deliveries: chase.deliveries.slice(0, winningHit + 1) });
  return { overs: null, toss: { winner: 1, decision: 'bat' }, innings: all };
}

/**
 * Adds up the first `count` deliveries, extras and penalties included, or all of them without a
 * count. Kinds of runs that a delivery doesn't have count as 0.
 */
function runsOf({ deliveries }: InningsRecord, count = deliveries.length): number {
  return deliveries
    .slice(0, count)
    .flatMap((ball) => [ball.runs, ball.wides, ball.noballs, ball.byes, ball.legbyes, ball.penalty])
    .reduce<number>((sum, runs) => sum + (runs ?? 0), 0);
}

interface Players {
  seriesType: SeriesType;
  /** The players of each side, the side that batted first before the other. */
  sides: [PlayerId[], PlayerId[]];
  /** Makes the ids of one match's balls differ from those of another. */
  matchId: number;
}

/** The balls of the match in order, as a scorer sends them. */
export function ballRecords(record: MatchRecord, { seriesType, sides, matchId }: Players): BallRecord[] {
  const first = record.innings[0]!.batting;
  const balls: BallRecord[] = [];

  record.innings.forEach(({ batting, deliveries }, index) => {
    // `sides` is in batting order, not by side number. If side 2 batted first, `sides[0]` has the
    // players of side 2.
    const [batsmen, fielders] = batting === first ? sides : [sides[1], sides[0]];
    let over = -1;
    let number = 1;
    const inningsNumber = (index + 1) as InningsNumber;
    const keeper = keeperOf(record, batting);
    const add = (crease: Crease, facts: Partial<BallRecord>) => {
      // Counts through all innings, so match 1 has the ids 10001, 10002 and so on. They stay apart
      // from those of the next match up to 10,000 records.
      const id = matchId * 10_000 + balls.length + 1;
      const moment = { match: { seriesType }, inningsNumber, over, crease };
      // `facts` comes last so that it wins over the defaults.
      const ball = newRecord(moment, () => id, { ballId: id, ball: number, isSaved: true, ...facts });
      balls.push({ ...ball, ...placement(ball) });
    };

    for (const delivery of deliveries) {
      if (delivery.over !== over) {
        over = delivery.over;
        number = 1;
      }
      const crease = {
        batsman: batsmen[delivery.striker - 1]!,
        runner: batsmen[delivery.nonStriker - 1]!,
        bowler: fielders[delivery.bowler - 1]!,
      };
      // False when the runs were run and 0 when there were none, so neither counts as a four or a
      // six.
      const boundary = !delivery.ran && delivery.runs;
      add(crease, {
        ...runsOfBall(delivery),
        ...wicketOf(delivery, crease.bowler, batsmen, fielders, keeper),
        isFour: boundary === 4,
        isSix: boundary === 6,
      });
      // Wides and no balls don't count towards the over: the next delivery gets the same number
      // again.
      if (!delivery.wides && !delivery.noballs) number++;
      // Penalty runs become a record of their own after the delivery. It doesn't raise `number`,
      // so the next delivery of the over has the same one.
      if (delivery.penalty) add(crease, { ballType: 'Add Penalties', runs: delivery.penalty });
    }
  });
  return balls;
}

function runsOfBall({ runs, wides = 0, noballs = 0, byes = 0, legbyes = 0 }: Delivery): Partial<BallRecord> {
  if (wides) return { ballType: 'Wide', runs: wides };
  // The record has one sum for all runs. A no ball hit for 4 becomes 'No Ball of Bat' with 5 runs,
  // and `noBallCustomRuns` tells that 1 of them was for the no ball.
  const sum = runs + noballs + byes + legbyes;
  const type = (plain: BallType, noBall: BallType) => (noballs ? noBall : plain);
  const ballType = byes
    ? type('Bye', 'No Ball Bye')
    : legbyes
      ? type('Leg Bye', 'No Ball Leg Bye')
      : type('Good Ball', runs ? 'No Ball of Bat' : 'No Ball');
  return { ballType, runs: sum, ...(noballs && { noBallCustomRuns: noballs }) };
}

/**
 * The files don't name the wicket-keeper. It is the player with a stumping, else the one with the most catches who
 * never bowled.
 */
function keeperOf({ innings }: MatchRecord, batting: Side): number | undefined {
  // The deliveries that this side faced, in all its innings: their bowlers and fielders belong to
  // the other side, whose keeper is wanted.
  const deliveries = innings.filter((one) => one.batting === batting).flatMap((one) => one.deliveries);
  const bowlers = new Set(deliveries.map(({ bowler }) => bowler));
  const taken = new Map<number, number>();
  for (const { kind, fielders } of deliveries.flatMap(({ wickets = [] }) => wickets)) {
    const [fielder] = fielders;
    if (!fielder || bowlers.has(fielder) || (kind !== 'stumped' && kind !== 'caught')) continue;
    // A stumping weighs as much as 100 catches, so one stumping beats five catches.
    taken.set(fielder, (taken.get(fielder) ?? 0) + (kind === 'stumped' ? 100 : 1));
  }
  // The sort is stable: of two players with equal sums, the one who took a wicket first is chosen.
  // Without any candidate the result is undefined.
  return [...taken].sort(([, one], [, other]) => other - one)[0]?.[0];
}

function wicketOf(
  { wickets }: Delivery,
  bowler: PlayerId,
  batsmen: PlayerId[],
  fielders: PlayerId[],
  keeper: number | undefined,
): Partial<BallRecord> {
  const wicket = wickets?.[0];
  if (!wicket) return {};
  const isKeepers = wicket.kind === 'caught' && wicket.fielders[0] === keeper;
  const outMethod = isKeepers ? 'ctw' : (WICKETS[wicket.kind] ?? 'b');
  // Numbers count from 1, the array from 0. A missing fielder becomes the id 0.
  const [one = 0, two = 0] = wicket.fielders.map((number) => fielders[number - 1] ?? 0);
  // A run out names up to two fielders and not the bowler. Otherwise the bowler comes first, then
  // the fielder, who is the bowler again for 'caught and bowled'.
  const takers = outMethod === 'ro' ? [one, two] : [bowler, wicket.kind === 'caught and bowled' ? bowler : one];
  return { outMethod, outPerson: batsmen[wicket.out - 1]!, wicketTaker1: takers[0]!, wicketTaker2: takers[1]! };
}
