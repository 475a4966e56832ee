/*
 * Turns the balls of practice sessions into figures and records for display. Each session has a
 * collection of balls of its own, and the figures are worked out from the balls on each call
 * instead of being stored. One session's figures and a player's totals over many sessions go
 * through the same calculation, which is simply given more balls for the totals.
 */
import { readPitchMap } from '../../src/app/cricket/pitch-map.ts';
import { type PracticeBallRecord, practiceBatting, practiceBowling } from '../../src/app/cricket/practice-balls.ts';
import { readableTime } from '../../src/app/records/dates.ts';
import type { PracticeBattingRecord, PracticePerformanceRecord } from '../../src/app/records/practice.ts';
import type { Store } from '../store.ts';
import { PROGRAMS } from './academy.ts';
import { isoDay, longDate } from './dates.ts';
import { practiceCommentary } from './practice-commentary.ts';
import type { Roster } from './roster.ts';

export interface PracticeSession {
  sessionId: number;
  clubId: number;
  /** The team's id when a team practises on its own. */
  programId: number;
  players: number[];
  createdBy: string;
  begun: number;
  ended?: number;
}

type Lengths = Record<'yorkers' | 'fullLength' | 'goodLength' | 'short' | 'veryshort', number>;

/**
 * The name holds the session's id, which keeps the balls of sessions apart. Rewording it would
 * leave balls that are already stored out of reach.
 */
export function practiceBalls(store: Store, sessionId: number) {
  return store.collection<PracticeBallRecord>(`balls of practice ${sessionId}`);
}

/** The figures of a session, for every player who batted or bowled. */
export function practiceFigures(balls: readonly PracticeBallRecord[], roster: Roster) {
  // The set names each player once, however many balls he had.
  const those = (who: 'batsman' | 'bowler') => [...new Set(balls.map((ball) => ball[who]))];
  const faced = (player: number) =>
    balls
      .filter(({ batsman }) => batsman === player)
      .map((ball) => {
        const { ballType, runs, outMethod } = ball;
        return { ballType, runs, commentary: practiceCommentary(ball, roster), outMethod };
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
  // One ball faced is enough for a session to count here, and then its whole duration goes into
  // the batting time, not just his turn at the crease. The same session can count for bowling as
  // well.
  const batted = sessions.filter(({ balls }) => balls.some(({ batsman }) => batsman === player));
  const bowled = sessions.filter(({ balls }) => balls.some(({ bowler }) => bowler === player));
  const all = sessions.flatMap(({ balls }) => balls);
  // The balls of all sessions are pooled first, so the totals come from one pass and needn't be
  // added up session by session.
  const { batting, bowling } = practiceFigures(all, roster);
  const his = all.filter(({ bowler }) => bowler === player);
  // The page reads the player's name from these two records, so they exist without balls too.
  const bat = batting[player] ?? { ...named(player, roster), ...practiceBatting([], player), ballRecors: [] };
  const bowl = bowling[player] ?? { ...named(player, roster), ...practiceBowling([], player) };
  return {
    sessionsCount: sessions.filter(({ session }) => session.players.includes(player)).length,
    battingSessions: batted.length,
    battingTime: timeOf(batted),
    bowlingSessions: bowled.length,
    bowlingTime: timeOf(bowled),
    battingStats: { [player]: bat },
    bowlingStats: {
      [player]: {
        ...bowl,
        dot: his.filter(({ ballType }) => ballType === 'dot').length,
        ...lengths(his),
        ballRecors: his.map(({ outMethod }) => ({ outMethod })),
      },
    },
  };
}

export function sessionRecord(session: PracticeSession, roster: Roster, coachName = '') {
  const { sessionId, programId, players, createdBy, begun } = session;
  // The programme's id is looked up among the academy's programmes first, then among the teams;
  // the name is empty when neither knows it.
  return {
    sessionId,
    programName: PROGRAMS.find(({ id }) => id === programId)?.name ?? roster.team(programId)?.name ?? '',
    coachName,
    scorer: createdBy,
    createTime: longDate(isoDay(new Date(begun))),
    // To the minute: two nets often begin one soon after the other.
    sessionTime: readableTime(begun),
    noOfPlayers: players.length,
    createdBy,
  };
}

function named(player: number, roster: Roster): Pick<PracticeBattingRecord, 'name' | 'profilePic'> {
  return { name: roster.fullName(player), profilePic: roster.player(player)?.photo ?? '' };
}

/** In milliseconds: a coach may forget to end a session. */
const LONGEST = 3 * 60 * 60_000;

/**
 * A session that hasn't ended counts up to now, and none counts for more than LONGEST. The sum is
 * rounded up once, at the end: sessions of 50 min and 39.5 min make 89.5, then 90, shown as "1 h
 * 30 min". Without sessions it is "0 min".
 */
function timeOf(sessions: { session: PracticeSession }[]): string {
  const sum = sessions.reduce(
    (total, { session }) => total + Math.min((session.ended ?? Date.now()) - session.begun, LONGEST),
    0,
  );
  const minutes = Math.ceil(sum / 60_000);
  return `${minutes < 60 ? '' : `${Math.floor(minutes / 60)} h `}${minutes % 60} min`;
}

/** How many balls landed in each length: each one is a row of three cells, counted from the batsman. */
function lengths(balls: readonly PracticeBallRecord[]): Lengths {
  // The order matters: a name's position is the number of its row of cells, counted from 0.
  const rows = ['yorkers', 'fullLength', 'goodLength', 'short', 'veryshort'] as const;
  const found: Lengths = { yorkers: 0, fullLength: 0, goodLength: 0, short: 0, veryshort: 0 };
  for (const { pitchMap = '' } of balls) {
    // Cells count from 1: cell 3 gives ceil(3 / 3) - 1 = 0, a yorker, and cell 4 gives 2 - 1 = 1,
    // full length. Without a readable cell the index is -1, which finds no row, so the ball isn't
    // counted.
    const row = rows[Math.ceil((readPitchMap(pitchMap)?.pitchCell ?? 0) / 3) - 1];
    if (row) found[row]++;
  }
  return found;
}
