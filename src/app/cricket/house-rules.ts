import { type BallRecord, whole } from './ball-record.ts';
import { ballRule } from './ball-types.ts';
import type { ExtrasWorth } from './match-rules.ts';

export interface HouseRules extends Required<ExtrasWorth> {
  /** Whether wides and no balls aren't bowled again. */
  extrasAsGoodBall: boolean;
}

/**
 * A league's own rules for wides and no balls, as the balls so far tell them. They are for a phone on which nobody has
 * set the rules, because another one has scored the match until now.
 */
export function houseRules(balls: readonly BallRecord[]): HouseRules {
  const isWide = ({ ballType }: BallRecord) => ballRule(ballType).runs === 'wides';
  const wides = balls.flatMap((ball, index) => (isWide(ball) ? [{ runs: whole(ball.runs), ball, index }] : []));
  // Two runs without a change of ends are a wide that counts 2. Three may as well be a wide and two runs.
  const countsTwo = wides.some(({ runs, ball: { batsman, over }, index }) => {
    const next = balls[index + 1];
    return runs === 2 && next?.batsman === batsman && next.over === over;
  });
  return {
    runsForWide: countsTwo && wides.every(({ runs }) => runs >= 2) ? 2 : 1,
    runsForNoBall: whole(balls.findLast(({ noBallCustomRuns }) => noBallCustomRuns)?.noBallCustomRuns) || 1,
    extrasAsGoodBall: balls.some((ball) => {
      const { inOver, noBall } = ballRule(ball.ballType);
      return inOver && (noBall || isWide(ball));
    }),
  };
}
