/*
 * Turns a match and its computed innings into the replies for the match tabs: one with batting and
 * bowling tables, one with the balls and overs. Both start from the innings that `figuresOf`
 * delivers and share the row builders at the end, so a player looks the same in each table. The
 * ball list also needs the log with its notes on new players, from which mistaken notes are
 * dropped first.
 */
import { type BallRecord, isNote, whole } from '../../src/app/cricket/ball-record.ts';
import type { BattingFigures } from '../../src/app/cricket/batting.ts';
import type { BowlingFigures } from '../../src/app/cricket/bowling.ts';
import type { Innings } from '../../src/app/cricket/innings.ts';
import { overSummaries, type OverSummaryRecord } from '../../src/app/cricket/over-summary.ts';
import { fallOfWickets } from '../../src/app/cricket/partnerships.ts';
import { getRunsDisplay } from '../../src/app/cricket/runs-text.ts';
import type { Written } from '../../src/app/records/reading.ts';
import type {
  BallByBallRecord,
  ScorecardBallRecord,
  ScorecardBattingRecord,
  ScorecardBowlingRecord,
  ScorecardRecord,
} from '../../src/app/records/scorecard.ts';
import { commentary } from './commentary.ts';
import { dismissal } from './dismissals.ts';
import { matchInfo } from './match-records.ts';
import { figuresOf, type InningsFigures, type LeagueMatch } from './match.ts';
import { scoresOf } from './outcome.ts';
import type { Roster } from './roster.ts';

/** The reply for the Scorecard and Info tabs. */
export function scorecard(match: LeagueMatch, manOfTheMatch: number): Written<ScorecardRecord> {
  // The reply holds this same object, so the wickets that the loop adds further down appear in it.
  const partnershipMap: NonNullable<ScorecardRecord['partnershipMap']> = {};
  // When only the result was written down, nobody knows who has batted.
  const written = scoresOf(match);
  // Both sides get rows before any innings is looked at, so a team that hasn't batted still lists
  // its players. The loop replaces these rows once there is an innings.
  const reply: Written<ScorecardRecord> = {
    matchInfo: matchInfo(match, manOfTheMatch),
    team1Batting: written.t1_1 ? [] : battingRows(match, 1),
    team2Batting: written.t2_1 ? [] : battingRows(match, 2),
    team1Bowling: [],
    team2Bowling: [],
    partnershipMap,
  };
  for (const innings of figuresOf(match).innings) {
    const { number, side, balls, bowling } = innings;
    // Innings 3 and 4 are second innings. If side 1 bats in innings 3, its rows go to
    // `team1_2Batting`, and those of the bowlers to `team2_2Bowling`.
    const turn = number > 2 ? '_2' : '';
    reply[`team${side}${turn}Batting`] = battingRows(match, side, innings);
    reply[`team${side === 1 ? 2 : 1}${turn}Bowling`] = bowling.map((figures) => bowlingRow(match.roster, figures));
    fallOfWickets(balls).forEach(({ end, total }, index) => {
      // The key is the innings and the wicket, both from 1: "2-3" is the third wicket of the
      // second innings.
      partnershipMap[`${number}-${index + 1}`] = [
        { outPlayerId: end.outPerson, teamTotal: total, overNumber: end.over, ballNumber: end.ball },
      ];
    });
  }
  return reply;
}

/** The reply for the Live and Overs tabs. */
export function ballByBall(match: LeagueMatch, manOfTheMatch: number): Written<BallByBallRecord> {
  const { rules, log, ended, roster } = match;
  const { innings } = figuresOf(match);
  const players = match.sides.flat().map((playerId) => [playerId, roster.fullName(playerId)]);
  const reply: Written<BallByBallRecord> = {
    matchInfo: matchInfo(match, manOfTheMatch),
    ...(ended ? {} : atTheCrease(match, innings.at(-1))),
    playersMap: Object.fromEntries(players) as Record<string, string>,
    overMap: {},
  };
  for (const { number, balls } of innings) {
    // The log covers the whole match, so it is cut down to this innings before the notes are
    // judged. Otherwise the first ball of the next innings could decide about a note at the end of
    // this one.
    const shownBalls = log ? withoutMistakes(log.filter(({ inningsNumber }) => inningsNumber === number)) : balls;
    reply[`team${number}Balls`] = shownBalls
      .filter(({ ballType }) => ballType !== 'Bowler Count Ball')
      .map((ball) => ballRecord(ball, roster))
      .reverse();
    // Overs are summed up from the innings' own balls, not from the list shown, which may contain
    // notes.
    for (const over of oversOf(balls, rules.ballsPerOver)) reply.overMap[`${number}-${over.overNumber}`] = over;
  }
  return reply;
}

/**
 * Keyed by the innings object itself, so an entry can go when the innings does. The length of an
 * over isn't part of the key: one innings must always be asked for with the same `ballsPerOver`,
 * and mustn't be changed in place.
 */
const knownOvers = new WeakMap<Innings, OverSummaryRecord[]>();

function oversOf(innings: Innings, ballsPerOver: number): OverSummaryRecord[] {
  const overs = knownOvers.get(innings) ?? overSummaries(innings, ballsPerOver);
  knownOvers.set(innings, overs);
  return overs;
}

function ballRecord(ball: BallRecord, roster: Roster): ScorecardBallRecord {
  return {
    over: ball.over,
    ball: ball.ball,
    // A correction of a wrongly entered player is shown like any other note on a new player.
    ballType: ball.ballType === 'Auto Comment Ball Edit' ? 'Auto Comment Ball' : ball.ballType,
    runs: whole(ball.runs),
    runsDisplay: getRunsDisplay(ball),
    commentary: commentary(ball, roster),
    striker: ball.batsman,
    bowler: ball.bowler,
    pitchMap: ball.pitchMap,
    direction: ball.direction,
    noBallCustomRuns: ball.noBallCustomRuns,
  };
}

/**
 * Leaves out notes on players who didn't come in after all, because the scorer chose somebody else or took the wicket
 * back: a note holds when its player takes part in the next ball. Until then the newest note for his place holds.
 */
function withoutMistakes(log: readonly BallRecord[]): readonly BallRecord[] {
  return log.filter((note, index) => {
    if (!isNote(note)) return true;
    let next = index + 1;
    // Skips to the next real ball; the notes passed on the way are the ones that can overrule this
    // one.
    while (log[next] && isNote(log[next]!)) next++;
    const [later, ball] = [log.slice(index + 1, next), log[next]];
    // Each note must name a player in one of these places, and the first one filled decides which
    // place it is about.
    const place = (['batsman', 'runner', 'bowler'] as const).find((place) => note[place])!;
    // No ball has followed yet, so only the last note for a place stays. If 7 and then 9 are
    // announced as batsman, the note on 9 is kept.
    if (!ball) return !later.some((other) => other[place]);
    const isRepeated = later.some((other) => other[place] === note[place]);
    // Of repeated notes on one player the last stays. He may be in any of the three places at the
    // next ball, as a new batsman may start at the other end.
    return !isRepeated && [ball.batsman, ball.runner, ball.bowler].includes(note[place]);
  });
}

/** The two batsmen at the crease, and the two bowlers who bowled last. */
function atTheCrease(
  match: LeagueMatch,
  innings: InningsFigures | undefined,
): Pick<BallByBallRecord, 'latestBatting' | 'latestBowling'> {
  if (!innings) return {};
  const { teamId } = match.teams[innings.side - 1]!;
  // Reversed first, so the set keeps the latest bowlers at the front: overs by 4, 5, 4 and 6 give
  // 6 and 4.
  const bowlers = [...new Set(innings.balls.toReversed().map((ball) => ball.bowler))].slice(0, 2);
  return {
    latestBatting: innings.batting
      .filter((figures) => !figures.out)
      .map((figures) => ({ ...battingRow(match.roster, figures), innings: innings.number > 2 ? 2 : 1, teamId })),
    latestBowling: bowlers
      .flatMap((bowler) => innings.bowling.find((figures) => figures.player === bowler) ?? [])
      .map((figures) => bowlingRow(match.roster, figures)),
  };
}

/** Players who have not batted come last, without `isOut`. */
function battingRows(match: LeagueMatch, side: 1 | 2, innings?: InningsFigures): ScorecardBattingRecord[] {
  const batted = innings?.batting ?? [];
  // Without an innings nobody has batted, so the whole side is waiting.
  const waiting = match.sides[side - 1]!.filter((playerId) => !batted.some(({ player }) => player === playerId));
  const nothing = { outStringNoLink: '', runsScored: 0, ballsFaced: 0, fours: 0, sixers: 0 };
  return [
    ...batted.map((figures) => battingRow(match.roster, figures)),
    ...waiting.map((playerId) => ({ ...playerFields(match.roster, playerId), ...nothing })),
  ];
}

function battingRow(
  roster: Roster,
  { player, runs, balls, fours, sixes, out }: BattingFigures,
): ScorecardBattingRecord {
  return {
    ...playerFields(roster, player),
    isOut: out ? '1' : '0',
    outStringNoLink: out ? dismissal(out, roster) : 'not out',
    runsScored: runs,
    ballsFaced: balls,
    fours,
    sixers: sixes,
  };
}

function bowlingRow(roster: Roster, { player, ...figures }: BowlingFigures): ScorecardBowlingRecord {
  // `player` is taken out of the figures because the row carries the id as `playerID`.
  return { ...playerFields(roster, player), ...figures };
}

export function playerFields(roster: Roster, playerId: number) {
  // An unknown player still gets a row, with his id and empty names.
  const { firstName = '', lastName = '', photo = '' } = roster.player(playerId) ?? {};
  return { playerID: playerId, firstName, lastName, profilepic_file_path: photo };
}
