interface WicketRule {
  readonly label: string;
  /** Whether it counts as a wicket of the bowler. */
  readonly bowlers: boolean;
  /** Which batsman is out. For "either" the scorer enters who it was, and the runs before it. */
  readonly out: 'striker' | 'nonStriker' | 'either';
  /** The players that the record names for it, first and second. */
  readonly takers: 'bowler' | 'bowlerAndFielder' | 'fielders';
  readonly mayBeWide?: true;
  readonly withoutDelivery?: true;
}

/** The kinds of dismissal, in the order in which the scorer sees them. */
export const WICKETS = {
  b: { label: 'Bowled', bowlers: true, out: 'striker', takers: 'bowler' },
  ct: { label: 'Catch Fielder', bowlers: true, out: 'striker', takers: 'bowlerAndFielder' },
  ctw: { label: 'Catch WicketKeeper', bowlers: true, out: 'striker', takers: 'bowlerAndFielder' },
  lbw: { label: 'LBW', bowlers: true, out: 'striker', takers: 'bowler' },
  st: { label: 'Stumped', bowlers: true, out: 'striker', takers: 'bowlerAndFielder', mayBeWide: true },
  ro: { label: 'Run Out', bowlers: false, out: 'either', takers: 'fielders' },
  ht: { label: 'Hit Wicket', bowlers: true, out: 'striker', takers: 'bowler', mayBeWide: true },
  hdb: { label: 'Handled Ball', bowlers: true, out: 'striker', takers: 'bowler' },
  hbt: { label: 'Hit Ball Twice', bowlers: true, out: 'striker', takers: 'bowler' },
  to: { label: 'Timed Out', bowlers: false, out: 'striker', takers: 'bowler', withoutDelivery: true },
  mk: { label: 'Mankading', bowlers: false, out: 'nonStriker', takers: 'bowler', withoutDelivery: true },
  obf: { label: 'Obstructing The Field', bowlers: false, out: 'either', takers: 'bowler' },
  rto: { label: 'Retired Out', bowlers: false, out: 'striker', takers: 'bowler', withoutDelivery: true },
} as const satisfies Record<string, WicketRule>;

export type WicketType = keyof typeof WICKETS;

export function wicketRule(type: WicketType): WicketRule {
  return WICKETS[type];
}

/** Retired, not out: the batsman leaves the crease and may come back. It is no wicket. */
export const RETIRED = 'rt';
