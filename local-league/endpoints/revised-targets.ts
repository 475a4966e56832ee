/*
 * Changes the length and target of a match that is cut short, and works out par scores for the
 * chase. The first three handlers save a copy of the scored match with a new `revised`; the last
 * two just read. A cut in the first innings stores the target 0, and `dlTargetInning1` fills it in
 * once the score is known, so it refuses a match without `revised`.
 */
import { type Endpoints, Refusal, success } from '../http/call.ts';
import { figuresOf } from '../league/match.ts';
import { chaseOf, parScore, parScoreChart, shorten } from '../league/par-score.ts';

export const REVISED_TARGETS: Endpoints = {
  'POST saveDLIntruption': (call) => {
    const sent = call.posted();
    const match = call.scoredMatch(sent.id('matchID'));
    const { overs, revised } = match;
    const lost = sent.id('oversLost');
    const chase = sent.id('inningNum') > 1 && chaseOf(call.match(match.matchId));
    // Counts on from the last cut. Of 50 overs, 10 lost leave 40; 5 more leave 35, and `lost` is
    // then 15.
    const left = (revised?.overs ?? overs) - lost;
    if (lost < 1) throw new Refusal('Please choose how many overs are lost.');
    if (left < 1) throw new Refusal('No over is left then. Please end the match.');
    // An interruption in the first innings shortens both innings; the target isn't known yet.
    const change = chase
      ? { revised: shorten(chase, left) }
      : { overs: left, revised: { target: 0, overs: left }, lost: (match.lost ?? 0) + lost };
    call.league.scored.save({ ...match, ...change });
    return success();
  },

  dlTargetInning1: (call) => {
    const match = call.scoredMatch();
    const { overs, revised } = match;
    if (!revised) throw new Refusal('This match has not been cut short.');
    // One run more than the first innings made: 180 there gives a target of 181, which `shorten`
    // then fits to the fewer overs.
    const target = { target: call.id('t1FinalScore') + 1, overs };
    call.league.scored.save({ ...match, revised: shorten(target, revised.overs) });
    return success();
  },

  updateRevisedDlDetails: (call) => {
    const match = call.scoredMatch();
    const revised = { target: call.id('revisedTarget'), overs: call.overs('revisedOvers') };
    if (revised.target < 1 || revised.overs < 1) throw new Refusal('Please enter a target and its overs.');
    call.league.scored.save({ ...match, revised });
    return success();
  },

  dlParScoreBallByBall: (call) => {
    const match = call.match();
    const chase = chaseOf(match);
    if (!chase?.target) throw new Refusal('Data not available.');
    const { balls, wickets } = figuresOf(match).innings[1]!.total;
    return success(parScore(chase, balls, wickets, match.rules.ballsPerOver));
  },

  'app/scorecard/getParScoreData': (call) => {
    const match = call.match();
    const chase = chaseOf(match);
    if (!chase?.target) throw new Refusal('Data not available.');
    return { balls: parScoreChart(chase, match.rules.ballsPerOver) };
  },
};
