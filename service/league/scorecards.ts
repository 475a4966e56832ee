/*
 * Turns the figures of a match into the replies for its tabs. Both exported functions start from
 * `figuresOf`, walk through its innings and build their rows with the same helpers, so a batsman's
 * row has the same fields in either reply. The scorecard files its rows by side, while the
 * ball-by-ball reply files balls and overs by innings number. Names and pictures are looked up
 * from player ids along the way.
 */
import type { BattingFigures } from '../../src/app/cricket/batting.ts';
import type { BowlingFigures } from '../../src/app/cricket/bowling.ts';
import { overSummaries } from '../../src/app/cricket/over-summary.ts';
import { fallOfWickets } from '../../src/app/cricket/partnerships.ts';
import { getRunsDisplay } from '../../src/app/cricket/runs-text.ts';
import type {
  BallByBallRecord,
  ScorecardBallRecord,
  ScorecardBattingRecord,
  ScorecardBowlingRecord,
  ScorecardRecord,
} from '../../src/app/services/records/scorecard.ts';
import { commentary } from './commentary.ts';
import { dismissal } from './dismissals.ts';
import { figuresOf, type InningsFigures, type LeagueMatch } from './match.ts';
import { matchInfo } from './match-records.ts';
import { findPlayer, fullName } from './teams.ts';

/** The reply behind the Scorecard and Info tabs. */
export function scorecard(match: LeagueMatch, manOfTheMatch: number): ScorecardRecord {
  // The reply holds this same object, so entries added in the loop below appear in it.
  const partnershipMap: NonNullable<ScorecardRecord['partnershipMap']> = {};
  // Before a side bats, its batting list already names the whole side as waiting, and the bowling
  // lists are empty. The loop replaces these lists as innings turn up.
  const reply: ScorecardRecord = {
    matchInfo: matchInfo(match, manOfTheMatch),
    team1Batting: battingRows(match, 1),
    team2Batting: battingRows(match, 2),
    team1Bowling: [],
    team2Bowling: [],
    partnershipMap,
  };
  for (const innings of figuresOf(match).innings) {
    const { number, side, balls, bowling } = innings;
    // Innings 3 with side 1 batting fills `team1_2Batting` and `team2_2Bowling`; innings 1 and 2
    // have no suffix.
    const turn = number > 2 ? '_2' : '';
    reply[`team${side}${turn}Batting`] = battingRows(match, side, innings);
    reply[`team${side === 1 ? 2 : 1}${turn}Bowling`] = bowling.map(bowlingRow);
    fallOfWickets(balls).forEach(({ end, total }, index) => {
      // Keys join the innings number and a count from 1: the third fall in innings 2 is `2-3`. The
      // value is a list, though it holds one entry.
      partnershipMap[`${number}-${index + 1}`] = [
        { outPlayerId: end.outPerson, teamTotal: total, overNumber: end.over, ballNumber: end.ball },
      ];
    });
  }
  return reply;
}

/** The reply behind the Live and Overs tabs. */
export function ballByBall(match: LeagueMatch, manOfTheMatch: number): BallByBallRecord {
  // While the match is not complete, the last innings in the list supplies the players at the
  // crease.
  const { innings, complete } = figuresOf(match);
  const players = match.sides.flat().map(({ playerId }) => [playerId, fullName(playerId)]);
  const reply: BallByBallRecord = {
    matchInfo: matchInfo(match, manOfTheMatch),
    ...(complete ? {} : atTheCrease(match, innings.at(-1))),
    playersMap: Object.fromEntries(players) as Record<string, string>,
    overMap: {},
  };
  for (const { number, balls } of innings) {
    // Newest ball first. `toReversed` copies, which leaves `balls` in playing order for the over
    // summaries below.
    reply[`team${number}Balls`] = balls.toReversed().map((ball): ScorecardBallRecord => ({
      over: ball.over,
      ball: ball.ball,
      ballType: ball.ballType,
      runs: Number(ball.runs),
      runsDisplay: getRunsDisplay(ball),
      commentary: commentary(ball),
      striker: ball.batsman,
      bowler: ball.bowler,
    }));
    for (const over of overSummaries(balls, match.rules.ballsPerOver)) {
      reply.overMap[`${number}-${over.overNumber}`] = over;
    }
  }
  return reply;
}

/** The batsmen who are in, and the two bowlers who bowled last. */
function atTheCrease(
  match: LeagueMatch,
  innings: InningsFigures | undefined,
): Pick<BallByBallRecord, 'latestBatting' | 'latestBowling'> {
  if (!innings) return {};
  const { teamId } = match.teams[innings.side - 1]!;
  // A Set keeps the first occurrence of each value, so going backwards puts the latest bowler
  // first. Balls by A, B, B, C give C, B, A, cut to C and B.
  const bowlers = [...new Set(innings.balls.toReversed().map((ball) => ball.bowler))].slice(0, 2);
  // A bowler without figures drops out, because `flatMap` flattens the empty list to nothing.
  return {
    latestBatting: innings.batting
      .filter((figures) => !figures.out)
      .map((figures) => ({ ...battingRow(figures), innings: innings.number > 2 ? 2 : 1, teamId })),
    latestBowling: bowlers
      .flatMap((bowler) => innings.bowling.find((figures) => figures.player === bowler) ?? [])
      .map(bowlingRow),
  };
}

/** Those who have not batted follow, without `isOut`. */
function battingRows(match: LeagueMatch, side: 1 | 2, innings?: InningsFigures): ScorecardBattingRecord[] {
  const batted = innings?.batting ?? [];
  // Without an innings nobody has batted, so the whole side is waiting, in the order of
  // `match.sides`.
  const waiting = match.sides[side - 1]!.filter(({ playerId }) => !batted.some(({ player }) => player === playerId));
  const nothing = { outStringNoLink: '', runsScored: 0, ballsFaced: 0, fours: 0, sixers: 0 };
  return [...batted.map(battingRow), ...waiting.map(({ playerId }) => ({ ...playerFields(playerId), ...nothing }))];
}

function battingRow({ player, runs, balls, fours, sixes, out }: BattingFigures): ScorecardBattingRecord {
  return {
    ...playerFields(player),
    isOut: out ? '1' : '0',
    outStringNoLink: out ? dismissal(out) : 'not out',
    runsScored: runs,
    ballsFaced: balls,
    fours,
    sixers: sixes,
  };
}

function bowlingRow({ player, ...figures }: BowlingFigures): ScorecardBowlingRecord {
  // The figures keep their own names here; `player` is taken out because `playerFields` supplies
  // it as `playerID`.
  return { ...playerFields(player), ...figures };
}

export function playerFields(playerId: number) {
  // An unknown id gives empty strings instead of an error.
  const { firstName = '', lastName = '', photo = '' } = findPlayer(playerId) ?? {};
  return { playerID: playerId, firstName, lastName, profilepic_file_path: photo };
}
