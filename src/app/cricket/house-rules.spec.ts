/*
 * Checks that the rules for extras can be worked out from the scored balls alone.
 */
import { houseRules } from './house-rules.ts';
import { score, TWENTY20 } from './scoring.testing.ts';

const CHILDREN = { ...TWENTY20, runsForWide: 2, runsForNoBall: 3 };

it.each([
  ['1 WD 2 WD+1', TWENTY20, [1, 1, false]],
  ['WD+1 0', TWENTY20, [1, 1, false]],
  ['WD+4 0', TWENTY20, [1, 1, false]],
  ['1 WD 0 WD+1', CHILDREN, [2, 3, false]],
  ['goodNB 0', CHILDREN, [1, 3, true]],
])('another phone learns the rules for wides and no balls from "%s"', (taps, match, rules) => {
  // The expected arrays follow the order in which houseRules writes its properties: wide, no ball,
  // extras as good balls.
  expect(Object.values(houseRules(score(taps, match).balls))).toEqual(rules);
});
