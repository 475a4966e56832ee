import type { Key } from '../../components/scoring/keys';
import type { Badge } from '../../cricket/over-cards';
import type { Choice } from '../../navigation/messages';

/** How the further runs of a no ball were made. */
export type NoBallRuns = 'bat' | 'byes' | 'legByes';

export const NO_BALL_RUNS: readonly Choice<NoBallRuns>[] = [
  { label: 'Off the Bat', value: 'bat' },
  { label: 'Bye', value: 'byes' },
  { label: 'Leg Bye', value: 'legByes' },
];

/** "WD", "WD+1" and so on. The extra itself counts as 1 run, whatever the league's rule is. */
export function extraKeys(extra: 'WD' | 'NB', runs: readonly number[]): Key<number>[] {
  const ball: Badge = extra === 'WD' ? 'wide' : 'noball';
  return runs.map((value) => ({ label: value === 1 ? extra : `${extra}+${value - 1}`, value, ball }));
}

/** Disables the bare "NB" when byes are chosen, because byes are further runs. */
export function withoutBare(keys: readonly Key<number>[], isBare: boolean): readonly Key<number>[] {
  return isBare ? keys : keys.map((key) => ({ ...key, disabled: key.value === 1 }));
}
