import { ballsToOvers } from '../../cricket/overs';
import { ballsPerOver } from '../../cricket/series';
import type { ResultRecord } from '../../records/matches';

/** One team's part of a result. */
export interface ResultSide {
  name: string;
  logo: string;
  lost: boolean;
  /** In a "Test" one score for each innings, with the number of the innings in the match. */
  scores: { innings: string; score: string }[];
  overs?: string;
}

export function sidesOf(result: ResultRecord): [ResultSide, ResultSide] {
  const { teamOne, teamTwo, teamOneName, teamTwoName, t1_logo_file_path, t2_logo_file_path } = result;
  const wonBy = (team: number) => result.isComplete && result.winner === team;
  const one = { name: teamOneName, logo: t1_logo_file_path, lost: wonBy(teamTwo) };
  const two = { name: teamTwoName, logo: t2_logo_file_path, lost: wonBy(teamOne) };

  if (result.seriesType === 'Test') {
    const [second, otherSecond] = result.isFollowon ? FOLLOWED_ON : IN_TURN;
    const { t1_1total, t1_1wickets, t1_2total, t1_2wickets } = result;
    const { t2_1total, t2_1wickets, t2_2total, t2_2wickets } = result;
    return [
      { ...one, scores: [...innings('I1- ', t1_1total, t1_1wickets), ...innings(second, t1_2total, t1_2wickets)] },
      { ...two, scores: [...innings('I2- ', t2_1total, t2_1wickets), ...innings(otherSecond, t2_2total, t2_2wickets)] },
    ];
  }
  const limit = result.overs ? `/${result.overs}` : '';
  const played = (total: number, wickets: number, balls: number) => {
    if (!total && !wickets && !balls) return { scores: [] };
    const overs = ballsToOvers(balls, ballsPerOver(result.seriesType));
    return { scores: innings('', total, wickets), overs: `${overs}${limit} ov` };
  };
  return [
    { ...one, ...played(result.t1total, result.t1wickets, result.t1balls) },
    { ...two, ...played(result.t2total, result.t2wickets, result.t2balls) },
  ];
}

/** The numbers of the two teams' second innings. When team two follows on, it bats again at once. */
const IN_TURN = ['I3- ', 'I4- '] as const;
const FOLLOWED_ON = ['I4- ', 'I3- '] as const;

/** Empty for an innings that hasn't begun. */
function innings(number: string, total: number | undefined, wickets: number | undefined) {
  return total === undefined ? [] : [{ innings: number, score: `${total}/${wickets ?? 0}` }];
}
