/*
 * Keeps practice sessions and their balls in the store, and sums them up for one session or for
 * one player over many. A session and its balls live in separate collections tied by the session
 * id. `practiceFigures` does the summing, and `performance` runs it over the balls of several
 * sessions and adds counts of length and time. The rest fills a new academy with lessons, writing
 * balls in the same form as the readers expect.
 */
import { readPitchMap, writePitchMap } from '../../src/app/cricket/pitch-map.ts';
import { type PracticeBallRecord, practiceBatting, practiceBowling } from '../../src/app/cricket/practice-balls.ts';
import type { PracticeBattingRecord, PracticePerformanceRecord } from '../../src/app/services/records/practice.ts';
import type { Store } from '../store.ts';
import { choose } from '../choose.ts';
import { COACHES, pastLessons, type Program, PROGRAMS } from './academy.ts';
import { ACADEMY } from './clubs.ts';
import { dayAndTime, longDate } from './dates.ts';
import { escapeMarkup } from './dismissals.ts';
import type { Roster } from './roster.ts';

/**
 * In milliseconds, like `begun` and `ended`.
 */
const MINUTE = 60_000;

export interface PracticeSession {
  sessionId: number;
  clubId: number;
  /** Of a team's own practice: the team's. */
  programId: number;
  players: number[];
  createdBy: string;
  /**
   * Milliseconds since 1970, as `Date.now()` gives them.
   */
  begun: number;
  /**
   * Unset while the session goes on; the durations then run up to the present moment.
   */
  ended?: number;
}

type Lengths = Record<'yorkers' | 'fullLength' | 'goodLength' | 'short' | 'veryshort', number>;

export function practiceBalls(store: Store, sessionId: number) {
  // Each session has a collection of its own, so the name must be built here alone for readers and
  // writers to meet.
  return store.collection<PracticeBallRecord>(`balls of practice ${sessionId}`);
}

/** Everything that a session's balls come to, for those who faced or bowled one. */
export function practiceFigures(balls: readonly PracticeBallRecord[], roster: Roster) {
  // The set leaves each player once, however many balls he had.
  const those = (who: 'batsman' | 'bowler') => [...new Set(balls.map((ball) => ball[who]))];
  const faced = (player: number) =>
    balls
      .filter(({ batsman }) => batsman === player)
      .map(({ ballType, runs, comment, outMethod }) => {
        // The comment is escaped on the way out, so the stored ball keeps the text as it was
        // entered.
        return { ballType, runs, commentary: escapeMarkup(comment), outMethod };
      });
  const bat = (player: number) => ({ ...practiceBatting(balls, player), ballRecors: faced(player) });
  return {
    batting: Object.fromEntries(
      those('batsman').map((player) => [player, { ...named(player, roster), ...bat(player) }]),
    ),
    bowling: Object.fromEntries(
      those('bowler').map((player) => [player, { ...named(player, roster), ...practiceBowling(balls, player) }]),
    ),
  };
}

/** What a player has done in all his sessions. */
export function performance(
  sessions: { session: PracticeSession; balls: readonly PracticeBallRecord[] }[],
  player: number,
  roster: Roster,
): PracticePerformanceRecord {
  // One ball faced is enough to count the session, and its whole length then goes into the batting
  // time. A session in which he also bowled counts in full for both times.
  const batted = sessions.filter(({ balls }) => balls.some(({ batsman }) => batsman === player));
  const bowled = sessions.filter(({ balls }) => balls.some(({ bowler }) => bowler === player));
  const all = sessions.flatMap(({ balls }) => balls);
  // Works out everybody's figures over all the sessions; the player's own are picked below, and
  // are undefined if he never batted or never bowled.
  const { batting, bowling } = practiceFigures(all, roster);
  const his = all.filter(({ bowler }) => bowler === player);
  const bat = batting[player];
  const bowl = bowling[player];
  // Goes by the list of players, not by balls, so a session he attended without batting or bowling
  // still counts.
  return {
    sessionsCount: sessions.filter(({ session }) => session.players.includes(player)).length,
    battingSessions: batted.length,
    battingTime: timeOf(batted),
    bowlingSessions: bowled.length,
    bowlingTime: timeOf(bowled),
    battingStats: bat ? { [player]: bat } : {},
    bowlingStats: bowl
      ? {
          [player]: {
            ...bowl,
            dot: his.filter(({ ballType }) => ballType === 'dot').length,
            ...lengths(his),
            ballRecors: his.map(({ outMethod }) => ({ outMethod })),
          },
        }
      : {},
  };
}

/**
 * `programId` may be a programme's or a team's. Programmes are searched first, so a team with the
 * same id would show the programme's name.
 */
export function sessionRecord(session: PracticeSession, roster: Roster, coachName = '') {
  const { sessionId, programId, players, createdBy, begun } = session;
  const { day, time } = dayAndTime(begun);
  return {
    sessionId,
    programName: PROGRAMS.find(({ id }) => id === programId)?.name ?? roster.team(programId)?.name ?? '',
    coachName,
    scorer: createdBy,
    createTime: `${longDate(day)}, ${time}`,
    sessionTime: minutes(session),
    noOfPlayers: players.length,
    createdBy,
  };
}

function named(player: number, roster: Roster): Pick<PracticeBattingRecord, 'name' | 'profilePic'> {
  return { name: roster.fullName(player), profilePic: roster.player(player)?.photo ?? '' };
}

/**
 * A missing `ended` falls back to now. Part of a minute counts as a whole one, so 20 minutes and a
 * second read "21 min".
 */
function minutes({ begun, ended = Date.now() }: PracticeSession): string {
  return `${Math.ceil((ended - begun) / 60_000)} min`;
}

function timeOf(sessions: { session: PracticeSession }[]): string {
  // Sums first and rounds once: two sessions of 10.4 minutes give 21, not 22.
  const sum = sessions.reduce((total, { session }) => total + (session.ended ?? Date.now()) - session.begun, 0);
  return `${Math.ceil(sum / 60_000)} min`;
}

/** By the row of the pitch where it landed: three cells each, from the batsman on. */
function lengths(balls: readonly PracticeBallRecord[]): Lengths {
  const rows = ['yorkers', 'fullLength', 'goodLength', 'short', 'veryshort'] as const;
  const found: Lengths = { yorkers: 0, fullLength: 0, goodLength: 0, short: 0, veryshort: 0 };
  for (const { pitchMap = '' } of balls) {
    // Cells count from 1, so cell 7 gives ceil(7 / 3) - 1 = 2, a good length. A ball without a
    // cell gives -1, finds no row and is left out.
    const row = rows[Math.ceil((readPitchMap(pitchMap)?.pitchCell ?? 0) / 3) - 1];
    if (row) found[row]++;
  }
  return found;
}

/** Balls in a lesson of the season behind, and in the one that goes on. */
const LESSON = 120;
/**
 * At 30 seconds a ball, 24 balls fill 12 of the 20 minutes since the live session began. More than
 * 40 would put balls in the future.
 */
const BEGUN = 24;
/**
 * The most that come to one lesson, the first of the batch included.
 */
const PLAYERS = 10;

/** A new academy has half a season of lessons behind it, and one that goes on. */
export function addFirstSessions(store: Store): void {
  store.together(() => {
    for (const program of PROGRAMS.slice(0, 2)) {
      const { batches, startTime } = program;
      // Lessons go round the batches: with two batches, lesson 5 belongs to batch 1 and is its
      // turn 2, counted from 0.
      for (const [lesson, day] of pastLessons(program).entries()) {
        const players = inTurn(batches[lesson % batches.length]!.players, Math.floor(lesson / batches.length));
        addSession(store, program, players, Date.parse(`${day} ${startTime}`), LESSON);
      }
    }
    addSession(store, PROGRAMS[0]!, [601, 602, 603, 604, 605], Date.now() - 20 * MINUTE, BEGUN);
  });
}

/** The first of a batch is there each time, the others come to the net by turns. */
function inTurn([first, ...others]: number[], turn: number): number[] {
  // Each turn starts where the last one stopped. With 12 others, turn 0 takes places 0 to 8, and
  // turn 1 takes 9, 10, 11 and then 0 to 5.
  const next = (index: number) => others[(turn * (PLAYERS - 1) + index) % others.length]!;
  // Capped at the number of others so that nobody is listed twice; a batch of one comes alone. The
  // batch must not be empty.
  return [first!, ...Array.from({ length: Math.min(PLAYERS - 1, others.length) }, (_, index) => next(index))];
}

function addSession(store: Store, program: Program, players: number[], begun: number, count: number): void {
  const sessionId = store.newId();
  const coach = COACHES.find(({ id }) => id === program.coachId);
  // The number of balls decides whether the session is over, so `BEGUN` must never equal `LESSON`.
  // A full lesson's 120 balls take an hour and fit within the 85 minutes.
  const ended = count === LESSON ? begun + 85 * MINUTE : undefined;
  const createdBy = coach ? `${coach.fName} ${coach.lName}` : '';
  const session = { sessionId, clubId: ACADEMY, programId: program.id, players, createdBy, begun, ended };
  store.collection<PracticeSession>('practice session').set(sessionId, session);
  for (let index = 0; index < count; index++) {
    // Also the key of the ball in the store; the step of 30 seconds keeps it unique within the
    // session.
    const clientId = begun + index * 30_000;
    // The session id shifts the starting number: the balls of session 1005 count from 5. Each
    // property asks under a question number of its own, 1 to 5.
    const pick = <T>(options: readonly T[], question: number) => choose(options, index + (sessionId % 1000), question);
    const ballType = pick(BALLS, 1);
    const [x, y] = [pick([110, 140, 165, 190], 2), pick([120, 190, 240, 240, 300, 380], 3)];
    // Five rows of three cells, numbered from 1. A ball at x 165, y 240 is in row 2 and the middle
    // column: 3 * 2 + 2 = 8, which `lengths` reads as a good length.
    const pitchCell = 3 * Math.min(4, Math.floor(y / 80) - 1) + (x < 130 ? 1 : x < 170 ? 2 : 3);
    // Each bats for two overs, and two others take turns to bowl to him.
    const batsman = Math.floor(index / 12) % players.length;
    // With five players, ball 50 has player 4 batting and player 0 bowling, and ball 51 has player
    // 1 bowling. It takes at least three players, or somebody would bowl to himself.
    practiceBalls(store, sessionId).set(clientId, {
      ...{ ballId: store.newId(), inningsNumber: 1, ballType, comment: '', isSaved: true, clientId },
      runs: ballType === 'shot' ? pick([0, 1, 1, 2, 4, 4, 6], 4) : 0,
      batsman: players[batsman]!,
      bowler: players[(batsman + 1 + (index % 2)) % players.length]!,
      outMethod: ballType === 'wicket' ? pick(OUT_METHODS, 5) : '',
      pitchMap: writePitchMap({ arrivalCell: 5, pitchCell, pitch: { x, y }, arrival: { x: 146, y: 150 } }),
    });
  }
}

/**
 * Repeats set the shares: 7 of the 15 entries are shots, 5 are dots, and the other kinds have one
 * each.
 */
const BALLS = [
  ...(['shot', 'shot', 'shot', 'shot', 'shot', 'shot', 'shot', 'dot', 'dot', 'dot', 'dot', 'dot'] as const),
  ...(['wide', 'noBall', 'wicket'] as const),
];
/**
 * Weighted in the same way, with 3 of 11 entries each for `b` and `ct`. Asked only when the ball
 * is a wicket.
 */
const OUT_METHODS = ['b', 'b', 'b', 'ct', 'ct', 'ct', 'ctw', 'lbw', 'lbw', 'st', 'ro'];
