import { type InningsNumber, whole } from './ball-record.ts';
import { leftOfChase, parScoreTells } from './chase.ts';
import { ballsToOvers, formulaOverToBalls } from './overs.ts';
import { formulaRR } from './rates.ts';
import { ballsPerOver } from './series.ts';

type Count = number | string;
/** Team one or two; in a Test with the number of its innings. */
type InningsPrefix = 't1' | 't2' | 't1_1' | 't2_1' | 't1_2' | 't2_2';
/** The counters of an innings at the service. */
export type Counter = 'total' | 'wickets' | 'balls' | 'byes' | 'lbyes' | 'penalty' | 'Wides' | 'noballs';
type InningsCounters = Partial<Record<`${InningsPrefix}${Counter}`, Count>>;

/** The score in the service's `matchInfo`. Team one bats first. */
export interface ScoreInfo extends InningsCounters {
  seriesType?: string;
  teamOne?: Count;
  teamTwo?: Count;
  teamOneName?: string;
  teamTwoName?: string;
  t1_logo_file_path?: string;
  t2_logo_file_path?: string;
  overs?: Count;
  isFollowon?: boolean;
  isDls?: boolean;
  /** The target of a revised chase, and its length in balls. */
  t2Target?: Count;
  t2RevisedOvers?: Count;
  players2?: readonly unknown[];
  isComplete?: boolean;
}

/** Where the service keeps the figures of an innings. Wides and no balls belong to the side that bowled them. */
const LIMITED_OVERS = [
  { team: 1, second: false, bat: 't1', field: 't2', batting: 'team1Batting', bowling: 'team2Bowling' },
  { team: 2, second: false, bat: 't2', field: 't1', batting: 'team2Batting', bowling: 'team1Bowling' },
] as const;
const TEST = [
  { team: 1, second: false, bat: 't1_1', field: 't2_1', batting: 'team1Batting', bowling: 'team2Bowling' },
  { team: 2, second: false, bat: 't2_1', field: 't1_1', batting: 'team2Batting', bowling: 'team1Bowling' },
  { team: 1, second: true, bat: 't1_2', field: 't2_2', batting: 'team1_2Batting', bowling: 'team2_2Bowling' },
  { team: 2, second: true, bat: 't2_2', field: 't1_2', batting: 'team2_2Batting', bowling: 'team1_2Bowling' },
] as const;

type InningsPlace = (typeof LIMITED_OVERS | typeof TEST)[number];

export interface InningsCard {
  innings: InningsNumber;
  team: 1 | 2;
  title: string;
  /** The name of the other team, as long as it hasn't batted: then nothing else names it. */
  against?: string;
  /** The path of the team's picture. */
  logo: string;
  begun: boolean;
  /** "145/6" */
  score: string;
  /** "20.0/20" */
  overs: string;
  /** "12 (b2, lb1, w3, nb1)" */
  extras: string;
  runRate: string;
  batting: InningsPlace['batting'];
  bowling: InningsPlace['bowling'];
}

/** The innings in the order they are played: two, or the four of a Test. */
export function inningsCards(info: ScoreInfo): InningsCard[] {
  const places = inningsPlaces(info);
  // A batsman can be out before the first ball.
  const hasBegun = ({ bat }: InningsPlace) =>
    (['total', 'wickets', 'balls'] as const).some((counter) => whole(info[`${bat}${counter}`]) > 0);
  return places.map((place, index) => {
    const { team, second, bat } = place;
    const { teamOneName = '', teamTwoName = '' } = info;
    const [name, other] = team === 1 ? [teamOneName, teamTwoName] : [teamTwoName, teamOneName];
    const [runs, balls] = [whole(info[`${bat}total`]), whole(info[`${bat}balls`])];
    return {
      innings: (index + 1) as InningsNumber,
      team,
      title: isTest(info) ? `${name} - ${second ? 2 : 1}` : name,
      against: places.some((one) => one.team !== team && hasBegun(one)) ? undefined : other,
      logo: (team === 1 ? info.t1_logo_file_path : info.t2_logo_file_path) ?? '',
      begun: hasBegun(place),
      score: `${runs}/${whole(info[`${bat}wickets`])}`,
      overs: oversOf(info, place),
      extras: extrasText(info, place),
      runRate: formulaRR(runs, balls, ballsPerOver(info.seriesType)),
      batting: place.batting,
      bowling: place.bowling,
    };
  });
}

interface AtTheCrease {
  /** 1 for the team's first innings, 2 for its second. */
  innings: Count;
  teamId: Count;
}

/** The innings that the scorecard opens with: the one that is being played, or the last one of a finished match. */
export function inningsToOpen(info: ScoreInfo, latestBatting?: readonly AtTheCrease[]): InningsNumber | undefined {
  if (latestBatting?.length) return inningsBeingPlayed(info, latestBatting[0]);
  if (!info.isComplete) return undefined;
  return inningsCards(info).findLast(({ begun }) => begun)?.innings;
}

/** The innings in which these players bat. */
export function inningsBeingPlayed(info: ScoreInfo, latest: AtTheCrease | undefined): InningsNumber | undefined {
  const team = [info.teamOne, info.teamTwo].findIndex((id) => Number(id) === Number(latest?.teamId)) + 1;
  const index = inningsPlaces(info).findIndex(
    (place) => place.team === team && place.second === (Number(latest?.innings) === 2),
  );
  return index < 0 ? undefined : ((index + 1) as InningsNumber);
}

/** The first innings' final score at the present run rate, rounded down to whole runs an over. */
export function projectedScore(info: ScoreInfo): number {
  const perOver = ballsPerOver(info.seriesType);
  const [runs, balls] = [whole(info.t1total), whole(info.t1balls)];
  const oversLeft = Number(ballsToOvers(Math.max(0, formulaOverToBalls(info.overs, perOver) - balls), perOver));
  return Math.round(whole(formulaRR(runs, balls, perOver)) * oversLeft) + runs;
}

/** What the side that bats second still needs. Undefined when it has won, or can't win any more. */
export function chase(info: ScoreInfo): { target: string; requiredRate: string } | undefined {
  const perOver = ballsPerOver(info.seriesType);
  const [wickets, players] = [whole(info.t2wickets), info.players2?.length || 11];
  const left = leftOfChase({
    target: info.isDls ? whole(info.t2Target) : whole(info.t1total) + 1,
    length: info.isDls ? whole(info.t2RevisedOvers) : formulaOverToBalls(info.overs, perOver),
    runs: whole(info.t2total),
    balls: whole(info.t2balls),
    wickets,
    players,
  });
  if (!left.runs || !left.balls || wickets >= Math.max(1, players - 1)) return undefined;
  return {
    target: `${left.runs} runs in ${ballsToOvers(left.balls, perOver)} overs ${left.wickets} wkts`,
    requiredRate: formulaRR(left.runs, left.balls, perOver),
  };
}

export function hasParScore(info: ScoreInfo): boolean {
  return parScoreTells(whole(info.t2balls), whole(info.overs), ballsPerOver(info.seriesType));
}

/** A partnership, as the service keeps it under "<innings>-<number>", with the wicket that ended it. */
interface PartnershipEnd {
  outPlayerId: number;
  teamTotal: Count;
  overNumber: Count;
  ballNumber: Count;
}

export interface FallenWicket {
  player: number;
  score: Count;
  /** "12.4" */
  over: string;
}

/** The wickets of an innings, in the order of the reply. */
export function fallenWickets(
  innings: number,
  partnershipMap: Readonly<Record<string, readonly PartnershipEnd[]>> = {},
): FallenWicket[] {
  return Object.entries(partnershipMap)
    .filter(([key]) => Number(key.split('-')[0]) === innings)
    .flatMap(([, partnership]) => partnership.slice(0, 1))
    .map(({ outPlayerId, teamTotal, overNumber, ballNumber }) => ({
      player: outPlayerId,
      score: teamTotal,
      over: `${overNumber}.${ballNumber}`,
    }));
}

function isTest(info: ScoreInfo): boolean {
  return info.seriesType === 'Test';
}

function inningsPlaces(info: ScoreInfo): readonly InningsPlace[] {
  if (!isTest(info)) return LIMITED_OVERS;
  const [first, second, third, fourth] = TEST;
  return info.isFollowon ? [first, second, fourth, third] : TEST;
}

function oversOf(info: ScoreInfo, { team, bat }: InningsPlace): string {
  const perOver = ballsPerOver(info.seriesType);
  const bowled = ballsToOvers(info[`${bat}balls`], perOver);
  if (isTest(info)) return `${bowled} Overs`;
  const length = team === 2 && info.isDls ? ballsToOvers(info.t2RevisedOvers, perOver) : (info.overs ?? '');
  return `${bowled}/${length}`;
}

function extrasText(info: ScoreInfo, { bat, field }: InningsPlace): string {
  const byes = whole(info[`${bat}byes`]);
  const legByes = whole(info[`${bat}lbyes`]);
  const wides = whole(info[`${field}Wides`]);
  const noBalls = whole(info[`${field}noballs`]);
  const sum = byes + legByes + wides + noBalls + whole(info[`${bat}penalty`]);
  return `${sum} (b${byes}, lb${legByes}, w${wides}, nb${noBalls})`;
}
