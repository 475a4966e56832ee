/*
 * Runs practice sessions: a coach creates one with its players, adds more, and completes it, while
 * balls are stored per session and turned into figures. The handlers for a single session go
 * through `findSession`, which ties it to the academy of the request. Saving and deleting balls
 * are exported functions instead of entries in the endpoint table. Balls are keyed by the client's
 * own id, so sending one twice doesn't duplicate it.
 */
import type { PracticeBallRecord, PracticeBallType } from '../../src/app/cricket/practice-balls.ts';
import { type Call, type Endpoints, Refusal, type Values } from '../http/call.ts';
import { COACHES } from '../league/academy-life.ts';
import { PROGRAMS } from '../league/academy.ts';
import {
  performance,
  practiceBalls,
  practiceFigures,
  type PracticeSession,
  sessionRecord,
} from '../league/practice.ts';

/**
 * The type doesn't exist at run time, so `readBall` needs this list to check what was sent.
 */
const BALL_TYPES: readonly PracticeBallType[] = ['shot', 'dot', 'noBall', 'wide', 'wicket'];

export const PRACTICE: Endpoints = {
  'app/program/sessions': (call) =>
    sessions(call)
      .all()
      .filter(({ clubId, programId }) => clubId === call.academyId && programId === call.id('programId'))
      .filter(({ ended }) => !ended || !call.text('isComplete'))
      .map((session) => record(call, session))
      .reverse(),

  'POST app/programsession/createSession': (call) => {
    const { fName, lName } = call.coach();
    const sent = call.posted();
    // Ids that the roster doesn't know are dropped, so a list of unknown players is refused like
    // an empty one.
    const players = sent.ids('playerIds').filter((player) => call.league.roster.player(player));
    if (!players.length) throw new Refusal('Please choose the players.');
    return call.store.together(() => {
      const sessionId = call.store.newId();
      const facts = {
        clubId: call.academyId,
        programId: sent.id('programId'),
        players,
        createdBy: `${fName} ${lName}`,
      };
      // A new session has no `ended`; that absence is what marks it as still running.
      sessions(call).set(sessionId, { sessionId, ...facts, begun: Date.now() });
      return sessionId;
    });
  },

  'app/programsession/getsessioninfo': (call) => {
    call.coach();
    const { programId, players } = findSession(call);
    const program = PROGRAMS.find(({ id }) => id === programId);
    // `programId` can be the id of an academy program or of a team. The program's batches come
    // first, then the team's squad, and if neither is found there is nobody to offer.
    const all = program?.batches.flatMap((batch) => batch.players) ?? call.league.roster.team(programId)?.squad ?? [];
    return {
      playerMap: names(call, players),
      nonSessionPlayers: names(
        call,
        all.filter((player) => !players.includes(player)),
      ),
    };
  },

  'POST app/programsession/saveSessionPlayers': (call) => {
    call.coach();
    const session = findSession(call);
    // The set drops repeats and keeps the order: 4, 7 joined by 7, 9 gives 4, 7, 9.
    const players = [...new Set([...session.players, ...call.posted().ids('playerIds')])];
    sessions(call).set(session.sessionId, { ...session, players });
    return 'SUCCESS';
  },

  'app/programsession/getPracticeSessionBalls': (call) => ({
    ballsDto: [...practiceBalls(call.store, findSession(call).sessionId).all()],
  }),

  'app/programsession/getSessionBalls': (call) => {
    const session = findSession(call);
    const balls = practiceBalls(call.store, session.sessionId).all();
    const { batting, bowling } = practiceFigures(balls, call.league.roster);
    return {
      playerBattingsInfo: batting,
      playerBowlingsInfo: bowling,
      sessionInfo: record(call, session),
      ballBeans: balls.map(({ pitchMap, direction, batsman, bowler, ballType }) => {
        // The app gets the batsman under the name `striker` here, unlike in
        // `getPracticeSessionBalls`, which delivers the stored balls as they are.
        return { pitchMap, direction, striker: batsman, bowler, ballType };
      }),
    };
  },

  'app/program/completeSession': (call) => {
    call.coach();
    const session = findSession(call);
    // Completing a session again keeps the first end time.
    sessions(call).set(session.sessionId, { ...session, ended: session.ended ?? Date.now() });
    return 'success';
  },

  'app/player/aca/getplayerstats': (call) => {
    const player = call.academyPlayer();
    // The figures cover every session of the academy, including those still running.
    const all = sessions(call)
      .all()
      .filter(({ clubId }) => clubId === call.academyId)
      .map((session) => ({ session, balls: practiceBalls(call.store, session.sessionId).all() }));
    return performance(all, player, call.league.roster);
  },
};

/** Delivers an id for each ball. A ball that is sent again replaces the stored one. */
export function savePracticeBalls(call: Call): number[] {
  call.coach();
  const balls = practiceBalls(call.store, findSession(call).sessionId);
  return call.store.together(() =>
    call.postedList().map((sent) => {
      const clientId = sent.id('clientId');
      // A ball that was sent before keeps its id, so ids the app already holds stay valid.
      const ballId = balls.get(clientId)?.ballId ?? call.store.newId();
      // The order matters: `readBall` sets both ids to 0, and the real ones have to overwrite
      // them.
      balls.set(clientId, { ...readBall(sent), clientId, ballId });
      return ballId;
    }),
  );
}

/**
 * The client ids come without a session, so each of them is tried in all sessions of this academy.
 * Those of other academies are left alone.
 */
export function deletePracticeBalls(call: Call, clientIds: readonly number[]): void {
  call.coach();
  for (const session of sessions(call)
    .all()
    .filter(({ clubId }) => clubId === call.academyId)) {
    for (const clientId of clientIds) practiceBalls(call.store, session.sessionId).delete(clientId);
  }
}

/**
 * Builds the stored form of a ball. Missing optional values become undefined, while a missing
 * comment becomes an empty string and a missing innings number becomes 1.
 */
function readBall(sent: Values): PracticeBallRecord {
  const ballType = BALL_TYPES.find((type) => type === sent.text('ballType'));
  // The client id is the key under which the ball is stored, so 0 can't be accepted.
  if (!ballType || !sent.id('clientId')) throw new Refusal('A ball could not be read.');
  const text = (key: string) => sent.text(key).slice(0, 500) || undefined;
  return {
    ballId: 0,
    inningsNumber: sent.id('inningsNumber') || 1,
    runs: sent.id('runs'),
    ballType,
    batsman: sent.id('batsman'),
    runner: sent.id('runner') || undefined,
    bowler: sent.id('bowler'),
    direction: text('direction'),
    comment: text('comment') ?? '',
    outMethod: text('outMethod'),
    outPerson: sent.id('outPerson') || undefined,
    wicketTaker1: sent.id('wicketTaker1') || undefined,
    isSaved: true,
    clientId: 0,
    pitchMap: text('pitchMap'),
  };
}

function sessions(call: Call) {
  return call.store.collection<PracticeSession>('practice session');
}

function findSession(call: Call): PracticeSession {
  const session = sessions(call).get(call.id('sessionId'));
  // An unknown session and one of another academy get the same answer, so the reply doesn't tell
  // whether the id exists elsewhere.
  if (session?.clubId !== call.academyId) throw new Refusal('There is no such practice session.');
  return session;
}

function record(call: Call, session: PracticeSession) {
  // A session held for a team has no program and so no coach from this list; `sessionRecord` then
  // gets undefined for the name.
  const coachId = PROGRAMS.find(({ id }) => id === session.programId)?.coachId;
  const coach = COACHES.find(({ id }) => id === coachId);
  return sessionRecord(session, call.league.roster, coach && `${coach.fName} ${coach.lName}`);
}

function names(call: Call, players: readonly number[]): Record<string, string> {
  // Object keys that are whole numbers are listed in ascending order, so the order of `players` is
  // lost: 9, 4 comes out as 4, 9.
  return Object.fromEntries(players.map((player) => [player, call.league.roster.fullName(player)]));
}
