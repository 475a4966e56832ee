/*
 * Fills an academy's store with attendance lists and ball-by-ball practice sessions. For each past
 * lesson the attendance is written first, and the players of a scored session are drawn from those
 * who came. Each session is stored before its balls, which are made up one at a time from picks
 * that depend on the ball's id. Everything runs inside one `store.together`.
 */
import type { BallType } from '../../src/app/cricket/ball-types.ts';
import { newRecord } from '../../src/app/cricket/new-record.ts';
import type { PracticeBallRecord, PracticeBallType } from '../../src/app/cricket/practice-balls.ts';
import { choose } from '../choose.ts';
import type { Store } from '../store.ts';
import { COACHES } from './academy-life.ts';
import { attendance, pastLessons, type Program, PROGRAMS } from './academy.ts';
import { ACADEMY } from './clubs.ts';
import { placement } from './placements.ts';
import { practiceBalls, type PracticeSession } from './practice.ts';

const MINUTE = 60_000;
/** Milliseconds between two balls, in a net with a few bowlers. */
const PAUSE = 30_000;

/**
 * Repeats serve as weights: seven shots and five dots stand against one wide, one no-ball and one
 * wicket.
 */
const KINDS = [
  ...(['shot', 'shot', 'shot', 'shot', 'shot', 'shot', 'shot', 'dot', 'dot', 'dot', 'dot', 'dot'] as const),
  ...(['wide', 'noBall', 'wicket'] as const),
];
/**
 * A shot, a dot and a wicket are the same type of ball in a match, where `runs` and `outMethod`
 * tell them apart.
 */
const IN_A_MATCH: Record<PracticeBallType, BallType> = {
  shot: 'Good Ball',
  dot: 'Good Ball',
  wicket: 'Good Ball',
  noBall: 'No Ball',
  wide: 'Good Wide',
};

/** The names are the app's. `shotText` is the comment, `runs` what the shot may bring. */
const SHOTS: readonly [name: string, shotText: string, runs: readonly number[]][] = [
  ['COVER DRIVE', 'driven through cover', [1, 2, 4, 4]],
  ['STRAIGHT DRIVE', 'straight past the stumps', [0, 1, 4]],
  ['SQUARE CUT', 'cut past point', [1, 2, 4]],
  ['LEG GLANCE', 'glanced fine', [1, 1, 2]],
  ['FLICK', 'off the toes', [1, 2, 4]],
  ['PULL', 'pulled', [1, 4, 6]],
  ['SWEEP SHOT', 'behind square', [1, 2, 4]],
  ['LOFT', 'over long-on', [2, 4, 6]],
];
const OUT = ['b', 'b', 'b', 'ct', 'ct', 'ct', 'ctw', 'lbw', 'lbw', 'st', 'ro'] as const;
const REMARKS = [
  'Head still, lovely',
  'Late on it',
  'Front foot further',
  'Good length, keep it there',
  'Watch the wrist',
];

/** How many balls a finished lesson has, and how many the one that is under way. */
const LESSON = 120;
const BEGUN = 24;
const PLAYERS = 10;

/** A new academy begins with half a season of finished lessons and one that is under way. Two programs are scored. */
export function addFirstSessions(store: Store): void {
  store.together(() => {
    for (const [index, program] of PROGRAMS.entries()) {
      const { startTime } = program;
      for (const [lesson, day] of pastLessons(program).entries()) {
        // This stands before the skip below, because programs without scored sessions need their
        // attendance too.
        const batches = addAttendance(store, program, day);
        if (index > 1) continue;
        // The batches take the lessons by turns, and the quotient counts how often this batch has
        // had its turn before. With two batches, lesson 5 goes to batch 1 as its turn 2.
        const players = inTurn(batches[lesson % batches.length]!, Math.floor(lesson / batches.length));
        addSession(store, program, players, Date.parse(`${day} ${startTime}`), LESSON);
      }
    }
    // Its 24 balls, half a minute apart, end 11.5 minutes after the start, so none lies in the
    // future.
    addSession(store, PROGRAMS[0]!, [601, 602, 603, 604, 605], Date.now() - 20 * MINUTE, BEGUN);
  });
}

/** Four of five came. Delivers them by batch. */
function addAttendance(store: Store, { id, batches }: Program, day: string): number[][] {
  // A day of the month is at most 31, so each pair of player and day gets its own number: player
  // 601 on the 5th gives 18636. The same day of another month gives the same number again.
  const came = (player: number) => choose([true, true, true, true, false], player * 31 + Number(day.slice(-2)), id + 3);
  const lists = attendance(store);
  return batches.map(({ batchId, players }) => {
    const present = players.filter(came);
    lists.set([id, batchId, day].join(), present);
    return present;
  });
}

/** The first player who came takes part each time; the others take turns. */
function inTurn([first, ...others]: number[], turn: number): number[] {
  // Each turn moves on by nine places and wraps round. With twelve others, turn 0 takes places 0
  // to 8, and turn 1 takes 9 to 11 and then 0 to 5. With fewer than nine others, the length below
  // stops at their number, so nobody is listed twice.
  const next = (index: number) => others[(turn * (PLAYERS - 1) + index) % others.length]!;
  return [first!, ...Array.from({ length: Math.min(PLAYERS - 1, others.length) }, (_, index) => next(index))];
}

function addSession(store: Store, program: Program, players: number[], begun: number, count: number): void {
  const sessionId = store.newId();
  const coach = COACHES.find(({ id }) => id === program.coachId);
  // The last of 120 balls comes 59.5 minutes after the start, well before this end. A session with
  // any other count is left without an end.
  const ended = count === LESSON ? begun + 85 * MINUTE : undefined;
  const createdBy = coach ? `${coach.fName} ${coach.lName}` : '';
  const session = { sessionId, clubId: ACADEMY, programId: program.id, players, createdBy, begun, ended };
  store.collection<PracticeSession>('practice session').set(sessionId, session);
  for (let index = 0; index < count; index++) {
    // Each player bats for two overs; two others bowl to him by turns.
    const batsman = Math.floor(index / 12) % players.length;
    // Balls 0 to 11 go to player 0, from players 1 and 2 alternately; the remainder wraps round at
    // the end of the list. Batsman and both bowlers are different people only if there are at
    // least three players.
    const bowler = players[(batsman + 1 + (index % 2)) % players.length]!;
    // The time of the ball is also its key, so the keys within a session differ and rise in the
    // order of play.
    const clientId = begun + index * PAUSE;
    practiceBalls(store, sessionId).set(clientId, firstBall(store.newId(), players[batsman]!, bowler, clientId));
  }
}

function firstBall(ballId: number, batsman: number, bowler: number, clientId: number): PracticeBallRecord {
  const pick = <T>(options: readonly T[], question: number) => choose(options, ballId, question);
  const ballType = pick(KINDS, 1);
  const [name, shotText, possible] = pick(SHOTS, 2);
  const runs = ballType === 'shot' ? pick(possible, 3) : 0;
  const outMethod = ballType === 'wicket' ? pick(OUT, 4) : '';
  // The `false` of a ball without a shot and the empty remarks are filtered out below, so a
  // comment has two parts, one or none.
  const said = [ballType === 'shot' && name, pick([...REMARKS, '', '', '', '', '', '', '', '', ''], 5)];
  // `newRecord` needs a moment of a match, so one is made up here. The match record serves only to
  // work out `pitchMap` and `direction`.
  const moment = {
    inningsNumber: 1,
    over: 0,
    crease: { batsman, runner: 0, bowler },
    match: { seriesType: 'Twenty20' },
  } as const;
  const likeInAMatch = newRecord(moment, () => ballId, {
    ...{ ballId, ballType: IN_A_MATCH[ballType], runs, outMethod, isFour: runs === 4, isSix: runs === 6 },
  });
  const { pitchMap, direction } = placement(likeInAMatch, ballType === 'shot' ? shotText : undefined);
  return {
    ...{ ballId, inningsNumber: 1, runs, ballType, batsman, bowler, outMethod, pitchMap, direction },
    ...{ comment: said.filter(Boolean).join(';'), isSaved: true, clientId },
  };
}
