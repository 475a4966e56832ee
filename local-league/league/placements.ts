import { type BallRecord, credits } from '../../src/app/cricket/ball-record.ts';
import { ballRule, isDelivery } from '../../src/app/cricket/ball-types.ts';
import { hasDirection } from '../../src/app/cricket/delivery.ts';
import { NO_DIRECTION, STRIKER, writeDirection } from '../../src/app/cricket/direction.ts';
import { writePitchMap } from '../../src/app/cricket/pitch-map.ts';
import { choose } from '../choose.ts';
import { angleTold, shot } from './commentary.ts';
import { FIRST_PLAYERS } from './teams.ts';

const ANYWHERE = [20, 60, 88, 118, 118, 155, 180, 205, 238, 238, 282, 330];

/** How far the ball went for no run, one and two runs: 0 is the striker, 1 the rope. */
const RUN: [from: number, to: number][] = [
  [0.08, 0.4],
  [0.4, 0.85],
  [0.7, 0.92],
];

/** Where the ball pitched when the commentary has these words: the row of the pitch, counted from the stumps. */
const LENGTHS: [words: RegExp, row: number][] = [
  [/blockhole|toes/, 1],
  [/driv|straight|swept|smothered|down the pitch/, 2],
  [/good length|left alone|edge/, 3],
  [/cut|pulled|hips|thigh|back and across/, 4],
];
const USUAL = { spin: [2, 2, 3, 3, 3, 3, 4], pace: [2, 3, 3, 3, 3, 4, 4, 5], lastOvers: [1, 1, 2, 2, 3, 4, 5] };

const ROWS = [211, 247, 315, 382, 462, 534];
const ARRIVAL_ROWS = [94, 131, 169, 209];
const ARRIVAL_CELLS = [4, 2, 3, 1, 5, 6, 7, 8, 9];
const HUNDREDTHS = Array.from({ length: 100 }, (_, index) => index / 100);

/**
 * Makes up where a ball pitched and where it was hit, since the records of these matches don't say it. The marks fit
 * the runs, the players and the commentary, and are the same at each start.
 */
export function placement(ball: BallRecord, shotText = shot(ball)): Partial<BallRecord> {
  if (!isDelivery(ball.ballType)) return {};
  const wasPlayed = ball.outMethod ? /ct|ro/.test(ball.outMethod) : hasDirection(ball);
  return { pitchMap: pitchMap(ball, shotText), direction: wasPlayed ? direction(ball, shotText) : NO_DIRECTION };
}

function pitchMap(ball: BallRecord, shotText: string): string {
  const chance = chances(ball, 20);
  const [batsman, bowler] = [FIRST_PLAYERS.get(ball.batsman), FIRST_PLAYERS.get(ball.bowler)];
  const usual = bowler?.bowlingStyle.endsWith('Spin') ? USUAL.spin : ball.over % 20 > 16 ? USUAL.lastOvers : USUAL.pace;
  const row = LENGTHS.find(([words]) => words.test(shotText))?.[1] ?? choose(usual, ball.ballId, 1);

  // Lines are counted from the middle stump to the leg side. When only one of the two players is left-handed, the ball
  // comes from the other side.
  const comesAcross = batsman?.battingStyle.split(' ')[0] !== bowler?.bowlingStyle.split(' ')[0];
  const aim = /hips|pads|thigh|leg side/.test(shotText) ? 0.6 : comesAcross ? -0.5 : -0.3;
  const isWide = ballRule(ball.ballType).runs === 'wides';
  const line = inColumn(isWide ? (chance() < 0.6 ? -1.2 : 1.2) : aim + chance() + chance() - 1);
  const y = within(ROWS, row - 1, chance());
  const depth = (y - ROWS[0]!) / 323;
  const x = 149 + 4 * depth + line * (49 + 77 * depth);

  const hitsStumps = ball.outMethod === 'b' || ball.outMethod === 'lbw';
  const rise = hitsStumps ? 0 : row - (chance() < 0.5 ? 3 : 2);
  const arrivalRow = 2 - Math.max(0, Math.min(2, rise));
  const arrivalLine = inColumn(hitsStumps ? 0 : line * 0.7 + chance() * 0.4 - 0.2);
  const arrivalY = within(ARRIVAL_ROWS, arrivalRow, chance());
  const drop = (arrivalY - ARRIVAL_ROWS[0]!) / 115;
  const arrivalX = 146 + 2 * drop + arrivalLine * (64 - 15 * drop);

  return writePitchMap({
    arrivalCell: ARRIVAL_CELLS[arrivalRow * 3 + column(arrivalLine)],
    pitchCell: row * 3 - 2 + column(line),
    pitch: { x: Math.max(5, Math.min(295, Math.round(x))), y },
    arrival: { x: Math.round(arrivalX), y: arrivalY },
  });
}

function direction(ball: BallRecord, shotText: string): string {
  const chance = chances(ball, 10);
  const degrees = (angleTold(shotText) ?? choose(ANYWHERE, ball.ballId, 9)) + chance() * 32 - 16;
  const angle = (degrees * Math.PI) / 180;
  // The striker stands off the centre, so the rope behind him is nearer.
  const toRope = 898 - 100 * Math.cos(angle);
  const [from, to] = shareOfTheWay(ball);
  const length = toRope * (from + chance() * (to - from));
  return writeDirection({ x: STRIKER.x + length * Math.sin(angle), y: STRIKER.y - length * Math.cos(angle) });
}

function shareOfTheWay(ball: BallRecord): [from: number, to: number] {
  if (ball.isSix) return [1.03, 1.09];
  if (ball.isFour) return [0.98, 1];
  if (ball.outMethod) return [0.3, 0.95];
  const { total, noBalls } = credits(ball);
  return RUN[total - noBalls] ?? [0.85, 0.96];
}

/** Delivers numbers from 0 to 1; the same ball always gets the same ones. */
function chances({ ballId }: BallRecord, question: number): () => number {
  return () => choose(HUNDREDTHS, ballId, question++);
}

/** Keeps the value away from the edges between columns, at 0.5 on both sides. */
function inColumn(line: number): number {
  return Math.round(Math.max(-1.3, Math.min(1.2, line)) * 10) / 10 + 0.05;
}

function column(line: number): number {
  return line < -0.5 ? 0 : line > 0.5 ? 2 : 1;
}

function within(rows: number[], row: number, chance: number): number {
  const [top, bottom] = [rows[row]! + 3, rows[row + 1]! - 3];
  return Math.round(top + chance * (bottom - top));
}
