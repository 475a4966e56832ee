import type { BattingFigures } from '../../src/app/cricket/batting.ts';
import type { BowlingFigures } from '../../src/app/cricket/bowling.ts';
import { overSummaries } from '../../src/app/cricket/over-summary.ts';
import { fallOfWickets } from '../../src/app/cricket/partnerships.ts';
import { getRunsDisplay } from '../../src/app/cricket/runs-text.ts';
import { commentary } from './commentary.ts';
import { dismissal } from './dismissals.ts';
import { figuresOf, type InningsFigures, type LeagueMatch } from './match.ts';
import { matchInfo } from './match-records.ts';
import { findPlayer, fullName, type Player } from './teams.ts';

type Row = Record<string, unknown>;

/** The reply behind the Scorecard and Info tabs. */
export function scorecard(match: LeagueMatch, manOfTheMatch: number): Row {
  const reply: Row = { matchInfo: matchInfo(match, manOfTheMatch) };
  for (const side of [1, 2] as const) {
    reply[`team${side}Batting`] = battingRows(match, side);
    reply[`team${side}Bowling`] = [];
  }
  const partnershipMap: Row = {};
  for (const innings of figuresOf(match).innings) {
    const turn = innings.number > 2 ? '_2' : '';
    reply[`team${innings.side}${turn}Batting`] = battingRows(match, innings.side, innings);
    reply[`team${3 - innings.side}${turn}Bowling`] = innings.bowling.map(bowlingRow);
    fallOfWickets(innings.balls).forEach(({ end, total, runs, balls }, index) => {
      partnershipMap[`${innings.number}-${index + 1}`] = [
        { outPlayerId: end.outPerson, teamTotal: total, overNumber: end.over, ballNumber: end.ball, runs, balls },
      ];
    });
  }
  return { ...reply, partnershipMap };
}

/** The reply behind the Live and Overs tabs. */
export function ballByBall(match: LeagueMatch, manOfTheMatch: number): Row {
  const { innings, complete } = figuresOf(match);
  const reply: Row = { matchInfo: matchInfo(match, manOfTheMatch), latestBatting: [], latestBowling: [] };
  const overMap: Row = {};
  for (const { number, balls } of innings) {
    reply[`team${number}Balls`] = balls.toReversed().map((ball) => ({
      ballId: ball.ballId,
      over: ball.over,
      ball: ball.ball,
      ballType: ball.ballType,
      runs: ball.runs,
      runsDisplay: getRunsDisplay(ball),
      commentary: commentary(ball),
      striker: ball.batsman,
      bowler: ball.bowler,
    }));
    for (const over of overSummaries(balls, match.rules.ballsPerOver)) overMap[`${number}-${over.overNumber}`] = over;
  }
  const current = innings.at(-1);
  if (current && !complete) Object.assign(reply, atTheCrease(match, current));

  const playersMap = Object.fromEntries(match.sides.flat().map(({ playerId }) => [playerId, fullName(playerId)]));
  return { ...reply, overMap, playersMap };
}

/** The batsmen who are in, and the two bowlers who bowled last. */
function atTheCrease(match: LeagueMatch, innings: InningsFigures): Row {
  const { teamId } = match.teams[innings.side - 1]!;
  const turn = innings.number > 2 ? 2 : 1;
  const bowlers = new Set(innings.balls.toReversed().map((ball) => ball.bowler));
  return {
    latestBatting: innings.batting
      .filter((figures) => !figures.out)
      .map((figures) => ({ ...battingRow(figures), innings: turn, teamId })),
    latestBowling: [...bowlers]
      .slice(0, 2)
      .flatMap((bowler) => innings.bowling.find((figures) => figures.player === bowler) ?? [])
      .map(bowlingRow),
  };
}

/** Who has not batted follows without `isOut`. */
function battingRows(match: LeagueMatch, side: 1 | 2, innings?: InningsFigures): Row[] {
  const batted = innings?.batting ?? [];
  const waiting = match.sides[side - 1]!.filter(({ playerId }) => !batted.some(({ player }) => player === playerId));
  return [...batted.map(battingRow), ...waiting.map(playerFields)];
}

function battingRow({ player, runs, balls, fours, sixes, out }: BattingFigures): Row {
  return {
    ...playerFields(findPlayer(player)),
    isOut: out ? '1' : '0',
    outStringNoLink: out ? dismissal(out) : 'not out',
    runsScored: runs,
    ballsFaced: balls,
    fours,
    sixers: sixes,
  };
}

function bowlingRow({ player, ...figures }: BowlingFigures): Row {
  return { ...playerFields(findPlayer(player)), ...figures };
}

export function playerFields(player: Player | undefined): Row {
  const { playerId = 0, firstName = '', lastName = '', photo = '' } = player ?? {};
  return { playerID: playerId, firstName, lastName, profilepic_file_path: photo };
}
