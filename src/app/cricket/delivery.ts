import { type PlayerId, whole } from './ball-record.ts';
import { ballRule, type BallType } from './ball-types.ts';
import type { ExtrasWorth } from './match-rules.ts';
import type { Cursor } from './new-record.ts';
import { type WicketType, wicketRule } from './wickets.ts';

/** A ball as the scorer enters it. The scorebook adds players and number. */
export interface Delivery {
  runs: number | string;
  ballType: BallType;
  isFour?: boolean;
  isSix?: boolean;
  wicket?: Wicket;
  direction?: string;
  pitchMap?: string;
}

export interface Wicket {
  outMethod: WicketType;
  outPerson: PlayerId;
  wicketTaker1: PlayerId;
  wicketTaker2: PlayerId;
  subtPlyrName?: string;
}

/** What the dialogs for extras return. They count a wide or a no ball as 1 run, whatever the league's rule is. */
export interface ExtrasResult {
  ballType: BallType;
  runs: number;
  isFour?: boolean;
  isSix?: boolean;
}

/** What the wickets dialog returns. Ids that were chosen from a list are texts. */
export interface WicketResult {
  wicketType: WicketType;
  wicketTaker1?: PlayerId | string;
  wicketTaker2?: PlayerId | string;
  outPerson: PlayerId | string;
  runs: number;
  ballType?: BallType;
  isFour?: boolean;
  isSix?: boolean;
  wide?: boolean;
  substituteName?: string;
}

export function extrasDelivery({ ballType, runs, isFour, isSix }: ExtrasResult, match: ExtrasWorth): Delivery {
  const { noBall, runs: kind } = ballRule(ballType);
  const { runsForWide = 1, runsForNoBall = 1 } = match;
  const worth = noBall ? runsForNoBall : kind === 'wides' ? runsForWide : 1;
  const offNoBall = noBall && kind !== 'noBalls' ? runs - 1 : 0;
  return {
    ballType,
    runs: runs + worth - 1,
    isFour: Boolean(isFour) || offNoBall === 4,
    isSix: !isFour && (Boolean(isSix) || offNoBall === 6),
  };
}

export function wicketDelivery(result: WicketResult, { crease, match }: Pick<Cursor, 'crease' | 'match'>): Delivery {
  const { wicketType, wide, substituteName } = result;
  const { out, takers, mayBeWide, withoutDelivery } = wicketRule(wicketType);
  const fielders = [whole(result.wicketTaker1), whole(result.wicketTaker2)] as const;
  const [wicketTaker1, wicketTaker2] = {
    bowler: [crease.bowler, 0] as const,
    bowlerAndFielder: [crease.bowler, fielders[0]] as const,
    fielders,
  }[takers];
  const outPerson = { striker: crease.batsman, nonStriker: crease.runner, either: whole(result.outPerson) }[out];
  const wicket = { outMethod: wicketType, outPerson, wicketTaker1, wicketTaker2, subtPlyrName: substituteName };

  if (withoutDelivery) return { ballType: 'No Count Ball', runs: 0, wicket };
  if (mayBeWide && wide) return { ...extrasDelivery({ ballType: 'Wide', runs: 1 }, match), wicket };
  if (out !== 'either') return { ballType: 'Good Ball', runs: 0, wicket };
  return { ...extrasDelivery({ ...result, ballType: result.ballType ?? 'Good Ball' }, match), wicket };
}

/** Whether the scorer is asked where the ball went. */
export function hasDirection({ ballType, wicket }: Delivery): boolean {
  if (wicket) return wicket.outMethod === 'ct' || wicket.outMethod === 'ro';
  const { runs } = ballRule(ballType);
  return runs !== 'wides' && runs !== 'noBalls' && ballType !== 'Bye';
}

/** The ball type of a no ball, by the way in which its further runs came. `runs` includes 1 for the no ball itself. */
export function noBallType(from: 'bat' | 'byes' | 'legByes', runs: number, inOver = false): BallType {
  const kind = { bat: runs === 1 ? '' : ' of Bat', byes: ' Bye', legByes: ' Leg Bye' } as const;
  return `${inOver ? 'Good ' : ''}No Ball${kind[from]}`;
}
