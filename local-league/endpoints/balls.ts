/*
 * Takes in the balls that scorers' phones send, gives them out again and deletes them. The same
 * calls serve matches and practice sessions: a `sessionId` or the flag `isPractice` leads to the
 * practice functions. Each ball of a match goes through `readBall`, which brings it into the shape
 * and range of a `BallRecord` before anything is stored. Phones name a ball by its `clientId`,
 * also for deleting.
 */
import type { BallRecord, InningsNumber } from '../../src/app/cricket/ball-record.ts';
import { BALL_TYPES, type BallType } from '../../src/app/cricket/ball-types.ts';
import { RETIRED, WICKETS } from '../../src/app/cricket/wickets.ts';
import { type Endpoints, Refusal, success, type Values } from '../http/call.ts';
import type { LeagueMatch } from '../league/match.ts';
import { chosenWinner } from '../league/outcome.ts';
import { deletePracticeBalls, savePracticeBalls } from './practice.ts';

export const BALLS: Endpoints = {
  // An unknown match gives an empty list and no refusal.
  getBallsInfo: (call) => [...(call.league.match(call.id('matchId'))?.balls ?? [])],

  'POST saveBallsDataPhone': (call) => {
    if (call.id('sessionId')) return savePracticeBalls(call);
    const { userId } = call.scorer();
    const { league } = call;
    const match = call.match();
    // All balls are read before the store is touched, so one that can't be read refuses the whole
    // list and nothing is half saved.
    const balls = call.postedList().map((ball) => readBall(ball, match));
    if (!balls.length) return [];
    return call.store.together(() => {
      const scored = league.takeOver(match);
      // Whoever saves the first balls of a match without a scorer becomes its scorer. Later ones
      // don't replace him.
      if (!scored.scorer) league.scored.save({ ...scored, scorer: userId });
      const saved = league.scored.saveBalls(match.matchId, userId, balls);
      // The match was put off and its fixture has a new time. When the scorer's phone doesn't know that, or goes on with
      // the same match then, the fixture gets it back.
      const { fixture, matchId } = match;
      if (!fixture.matchId && chosenWinner(call.match()) !== -2) league.saveFixture({ ...fixture, matchId });
      return saved;
    });
  },

  'POST app/scorecard/deleteBallsByCids': (call) => {
    const clientIds = call.request.body.toString().split(',').map(Number);
    if (call.flag('isPractice')) deletePracticeBalls(call, clientIds);
    else call.league.deleteBalls(call.clubId, call.scorer().userId, clientIds);
    return 'SUCCESS';
  },

  deleteBallData: (call) => {
    const { userId } = call.scorer();
    call.league.deleteBalls(call.clubId, userId, [call.id('clientId')]);
    return success();
  },
};

/**
 * `RETIRED` is added by hand, as it isn't among the keys of `WICKETS`.
 */
const WAYS_OUT = [...Object.keys(WICKETS), RETIRED] as (keyof typeof WICKETS | typeof RETIRED)[];

/** A ball as a phone sends it, down to what a ball may hold. */
function readBall(sent: Values, { series }: LeagueMatch): BallRecord {
  const ballType = sent.text('ballType');
  const [clientId, previousPlayerId] = [sent.id('clientId'), sent.id('previousPlayerId')];
  // Without this id the ball couldn't be deleted by its phone.
  if (!clientId) throw new Refusal('A ball could not be read.');
  // Values out of range are moved to the nearest allowed one: innings 0 becomes 1, innings 7
  // becomes 4, ball -1 becomes 0. An unknown type becomes 'No Count Ball' and an unknown way out
  // an empty text. Optional fields are left undefined when they are 0 or empty.
  return {
    ballId: sent.id('ballId'),
    inningsNumber: Math.min(4, Math.max(1, sent.id('inningsNumber'))) as InningsNumber,
    over: sent.overs('over'),
    ball: Math.max(0, sent.id('ball')),
    runs: sent.id('runs'),
    ballType: Object.hasOwn(BALL_TYPES, ballType) ? (ballType as BallType) : 'No Count Ball',
    batsman: sent.id('batsman'),
    runner: sent.id('runner'),
    bowler: sent.id('bowler'),
    comment: sent.text('comment').slice(0, 2000),
    outMethod: WAYS_OUT.find((way) => way === sent.text('outMethod')) ?? '',
    outPerson: sent.id('outPerson'),
    wicketTaker1: sent.id('wicketTaker1'),
    wicketTaker2: sent.id('wicketTaker2'),
    subtPlyrName: sent.text('subtPlyrName').slice(0, 100) || undefined,
    direction: sent.text('direction').slice(0, 100),
    pitchMap: sent.text('pitchMap').slice(0, 100),
    isFour: sent.flag('isFour'),
    isSix: sent.flag('isSix'),
    isSaved: true,
    clientId,
    ballRequestFrom: sent.text('ballRequestFrom').slice(0, 30),
    seriesType: series.seriesType,
    noBallCustomRuns: sent.id('noBallCustomRuns') || undefined,
    previousPlayerId: previousPlayerId || undefined,
  };
}
