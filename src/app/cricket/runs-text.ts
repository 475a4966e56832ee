import { type BallRecord, isWicket, whole } from './ball-record.ts';
import { ballRule, type BallType } from './ball-types.ts';

/** Empty for what isn't shown. */
const SHORT: Record<Exclude<BallType, 'Good Ball'>, string> = {
  'No Ball': 'nb',
  'Good No Ball': 'nb',
  'No Ball of Bat': 'rn',
  'Good No Ball of Bat': 'rn',
  'No Ball Bye': 'nb b',
  'Good No Ball Bye': 'nb b',
  'No Ball Leg Bye': 'nb lb',
  'Good No Ball Leg Bye': 'nb lb',
  Wide: 'wd',
  'Good Wide': 'wd',
  'No Count Ball': 'C',
  Bye: 'b',
  'Leg Bye': 'lb',
  'Add Penalties': '+p',
  'Remove Penalties': '-p',
  'Bowler Count Ball': '',
  'Auto Comment Ball': '',
  'Auto Comment Ball Edit': '',
};

type BallText = Pick<BallRecord, 'runs' | 'ballType' | 'outMethod'>;

/** A ball as the scorer's keys show it: "4", "wd2", "nb", "W,1". */
export function getRunsText({ runs, ballType, outMethod }: BallText): string {
  const isWide = ballRule(ballType).runs === 'wides';
  if (outMethod) return whole(runs) ? `W,${isWide ? 'wd' : ''}${runs}` : 'W';
  if (ballType === 'Good Ball') return String(runs);

  const text = SHORT[ballType];
  if (!text) return '';
  const countsOne = isWide || ballRule(ballType).noBall || ballType === 'No Count Ball';
  const count = whole(runs) - (countsOne ? 1 : 0);
  return count > 0 ? `${text}${count}` : text;
}

/** A ball as spectators see it (`runsDisplay`). Every wicket is "W", every penalty "P", every no ball has "nb". */
export function getRunsDisplay(ball: BallRecord): string {
  if (isWicket(ball)) return 'W';
  const { noBall, runs } = ballRule(ball.ballType);
  if (noBall) return `nb${whole(ball.runs) > 1 ? `+${whole(ball.runs) - 1}` : ''}`;
  if (runs === 'penalties') return `P${ball.runs}`;
  if (runs === undefined) return '';
  return getRunsText({ ...ball, outMethod: '' });
}
