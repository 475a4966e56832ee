interface WicketRule {
  readonly label: string;
  /** Counts among the bowler's wickets. */
  readonly bowlers: boolean;
}

/** The ways to get out, in the order a scorer is offered them. */
export const WICKETS = {
  b: { label: 'Bowled', bowlers: true },
  ct: { label: 'Catch Fielder', bowlers: true },
  ctw: { label: 'Catch WicketKeeper', bowlers: true },
  lbw: { label: 'LBW', bowlers: true },
  st: { label: 'Stumped', bowlers: true },
  ro: { label: 'Run Out', bowlers: false },
  ht: { label: 'Hit Wicket', bowlers: true },
  hdb: { label: 'Handled Ball', bowlers: true },
  hbt: { label: 'Hit Ball Twice', bowlers: true },
  to: { label: 'Timed Out', bowlers: false },
  mk: { label: 'Mankading', bowlers: false },
  obf: { label: 'Obstructing The Field', bowlers: false },
  rto: { label: 'Retired Out', bowlers: false },
} as const satisfies Record<string, WicketRule>;

export type WicketType = keyof typeof WICKETS;

/** Retired, not out: he leaves the crease, may come back, and is no wicket. */
export const RETIRED = 'rt';
