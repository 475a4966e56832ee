import { isWicket } from '../../src/app/cricket/ball-record.ts';
import { ballsToOvers } from '../../src/app/cricket/overs.ts';
import { INNINGS_KEYS } from '../../src/app/cricket/written-scores.ts';
import type { ResultRecord } from '../../src/app/records/matches.ts';
import type { Written } from '../../src/app/records/reading.ts';
import type { MatchInfo } from '../../src/app/records/scorecard.ts';
import { dayAndTime, isoDay, longDate, timeLater, timeSince } from './dates.ts';
import { dismissal, escapeMarkup } from './dismissals.ts';
import { findGround } from './grounds.ts';
import { figuresOf, isLive, type LeagueMatch } from './match.ts';
import { chosenWinner, countedScores, howEnded, latestBall, resultText, scoresOf, winnerOf } from './outcome.ts';
import type { Team } from './teams.ts';

/** A match as the lists of results show it. */
export function resultRecord(match: LeagueMatch): Written<ResultRecord> {
  const { matchId, fixture, series, lastBall } = match;
  return {
    matchID: matchId,
    matchDate: longDate(fixture.day),
    ...teamFields(match.teams),
    winner: winnerOf(match)?.teamId ?? 0,
    isComplete: isLive(match) ? 0 : 1,
    result: resultText(match),
    timeSinceLastUpdate: lastBall ? timeSince(lastBall) : '',
    seriesType: series.seriesType,
    matchType: fixture.matchType,
    overs: Number(match.rules.overs ?? 0),
    ...counters(match),
    isFollowon: match.rules.followOn ? '1' : '0',
    live_streaming_link: match.stream ?? '',
  };
}

/** The facts of a match that its page shows beside the scorecard. */
export function matchInfo(match: LeagueMatch, manOfTheMatch: number): Written<MatchInfo> {
  const { fixture, series, teams, sides, rules, ended, roster } = match;
  const [umpire1, umpire2] = fixture.umpires;
  return {
    ...resultRecord(match),
    ...counters(match),
    fixtureId: fixture.fixtureId,
    leagueId: series.leagueId,
    seriesName: series.name,
    startTime: fixture.time,
    isLeftOpen: !ended && !isLive(match),
    endTime: ended ? endTime(match) : '',
    location: findGround(fixture.groundId)?.name ?? '',
    umpire1: umpire1?.userId ?? 0,
    umpire1Name: umpire1?.name,
    umpire2: umpire2?.userId ?? 0,
    umpire2Name: umpire2?.name,
    manOfTheMatch: ended ? manOfTheMatch : 0,
    teamOneCode: teams[0].initials,
    teamTwoCode: teams[1].initials,
    teamOneCaptain: teams[0].captain,
    teamTwoCaptain: teams[1].captain,
    tossWon: match.tossWon?.teamId ?? 0,
    battingFirst: match.tossWon ? teams[0].teamId : 0,
    isDls: rules.revised ? 1 : 0,
    t2Target: rules.revised?.target ?? 0,
    t2RevisedOvers: Number(rules.revised?.overs ?? 0) * rules.ballsPerOver,
    players2: sides[1].map((playerId) => ({ playerID: playerId, name: roster.fullName(playerId) })),
    comment: match.comment,
    isAbandoned: howEnded(match) ? 1 : 0,
    abandoneType: howEnded(match),
    winner: ended ? chosenWinner(match) : undefined,
    counted: countedFigures(match),
    lastWicket: ended ? undefined : lastWicket(match),
  };
}

function countedFigures(match: LeagueMatch): MatchInfo['counted'] {
  const scores = Object.entries(countedScores(match));
  return Object.fromEntries(
    scores.flatMap(([innings, score]) => Object.entries(score).map(([name, count]) => [innings + name, count])),
  );
}

export function crestOf(team: Team | undefined): string {
  return `/crests/${team?.teamId ?? 0}.svg`;
}

/**
 * When the last ball was bowled. The balls of a match that came with the league have no times: then it is estimated,
 * with four minutes an over and the tea break. Unknown for a match of several days, and without its balls: it may never
 * have been played.
 */
function endTime({ fixture, balls, lastBall, rules }: LeagueMatch): string {
  if (!rules.overs || !balls.length) return '';
  const end = lastBall ?? latestBall({ balls });
  if (isoDay(new Date(end)) >= fixture.day) return dayAndTime(end).time;
  return timeLater(fixture.time, Math.round((balls.length / rules.ballsPerOver) * 4) + 20);
}

/** The two teams as every record of a match or fixture names them. */
export function teamFields([one, two]: [Team | undefined, Team | undefined]) {
  return {
    teamOne: one?.teamId ?? 0,
    teamTwo: two?.teamId ?? 0,
    teamOneName: one?.name ?? 'TBD',
    teamTwoName: two?.name ?? 'TBD',
    t1_logo_file_path: crestOf(one),
    t2_logo_file_path: crestOf(two),
  };
}

const COUNTERS = ['total', 'wickets', 'balls', 'byes', 'lbyes', 'penalty', 'Wides', 'noballs'] as const;
type Counter = (typeof COUNTERS)[number];
type Counters = Record<`t${1 | 2}${Counter}`, number> & Partial<Record<`t${1 | 2}_${1 | 2}${Counter}`, number>>;

/**
 * The score, by the innings of each side ("t1_2total"); in a match of one innings a side both names have the same
 * score. Wides and no balls are counted for the side that bowled them.
 */
export function counters(match: LeagueMatch): Counters {
  const test = match.series.seriesType === 'Test';
  const fields = Object.fromEntries(COUNTERS.flatMap((name) => [`t1${name}`, `t2${name}`]).map((key) => [key, 0]));
  const put = (innings: string, counts: Partial<Record<Counter, number>>) => {
    for (const [name, count] of Object.entries(counts)) {
      fields[`${innings}${name}`] = count;
      const both = `${innings.slice(0, 2)}${name}`;
      if (!test) fields[both] = fields[both]! + count;
    }
  };
  for (const { number, side, total } of figuresOf(match).innings) {
    const { byes, legByes: lbyes, penalties: penalty, wides: Wides, noBalls: noballs } = total.extras;
    const turn = number > 2 ? 2 : 1;
    put(`t${side}_${turn}`, { byes, lbyes, penalty });
    put(`t${3 - side}_${turn}`, { Wides, noballs });
  }
  const scores = scoresOf(match);
  for (const innings of INNINGS_KEYS) {
    const isToCome = !test && innings.endsWith('_1') ? { total: 0, wickets: 0, balls: 0 } : {};
    put(innings, { ...(scores[innings] ?? isToCome) });
  }
  return fields as Counters;
}

function lastWicket(match: LeagueMatch): string | undefined {
  const innings = figuresOf(match).innings.at(-1);
  const end = innings?.balls.findLast(isWicket);
  const batsman = innings?.batting.find((figures) => figures.player === end?.outPerson);
  if (!end || !batsman) return undefined;
  const { ballsPerOver } = match.rules;
  const over = ballsToOvers(end.over * ballsPerOver + end.ball, ballsPerOver);
  return `Last wicket: <b>${escapeMarkup(match.roster.fullName(end.outPerson))}</b> ${dismissal(end, match.roster)} ${batsman.runs} (${batsman.balls}), ${over} ov`;
}
