/** Under which name the scorebook counts a delivery's runs. */
export type RunsKind = 'bat' | 'byes' | 'legByes' | 'wides' | 'noBalls' | 'penalties';

interface BallRule {
  /** Whether it counts as one of the over's balls. */
  readonly inOver: boolean;
  /** Whether it counts as a ball faced by the striker. */
  readonly faced: boolean;
  /** What its runs count as. For a no ball: the runs beyond the no ball itself. */
  readonly runs?: RunsKind;
  readonly noBall?: true;
}

/** The "Good" extras are for leagues in which wides and no balls aren't bowled again. */
export const BALL_TYPES = {
  'Good Ball': { inOver: true, faced: true, runs: 'bat' },
  Bye: { inOver: true, faced: true, runs: 'byes' },
  'Leg Bye': { inOver: true, faced: true, runs: 'legByes' },

  Wide: { inOver: false, faced: false, runs: 'wides' },
  'Good Wide': { inOver: true, faced: false, runs: 'wides' },

  'No Ball': { inOver: false, faced: true, runs: 'noBalls', noBall: true },
  'No Ball of Bat': { inOver: false, faced: true, runs: 'bat', noBall: true },
  'No Ball Bye': { inOver: false, faced: true, runs: 'byes', noBall: true },
  'No Ball Leg Bye': { inOver: false, faced: true, runs: 'legByes', noBall: true },
  'Good No Ball': { inOver: true, faced: false, runs: 'noBalls', noBall: true },
  'Good No Ball of Bat': { inOver: true, faced: true, runs: 'bat', noBall: true },
  'Good No Ball Bye': { inOver: true, faced: true, runs: 'byes', noBall: true },
  'Good No Ball Leg Bye': { inOver: true, faced: true, runs: 'legByes', noBall: true },

  'Add Penalties': { inOver: false, faced: false, runs: 'penalties' },
  'Remove Penalties': { inOver: false, faced: false, runs: 'penalties' },

  /** Takes the place of a missing ball when an over ended early. */
  'Bowler Count Ball': { inOver: true, faced: false },
  /** A comment, or a wicket that fell without a delivery. */
  'No Count Ball': { inOver: false, faced: false },
  /** Tells the service which player came in; never part of the innings. */
  'Auto Comment Ball': { inOver: false, faced: false },
  'Auto Comment Ball Edit': { inOver: false, faced: false },
} as const satisfies Record<string, BallRule>;

export type BallType = keyof typeof BALL_TYPES;

export function ballRule(type: BallType): BallRule {
  return BALL_TYPES[type];
}

/** Whether the bowler bowled a ball: false for comments, penalties and fillers. */
export function isDelivery(type: BallType): boolean {
  const { runs } = ballRule(type);
  return runs !== undefined && runs !== 'penalties';
}
