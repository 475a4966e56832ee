/*
 * Flattens a `LeagueMatch` into the plain records that lists of results and the match viewer read.
 * `matchInfo` starts from `resultRecord` and adds toss, umpires, captains, target and last wicket;
 * `resultRecord` in turn spreads in the team fields and the counters of each innings. Numbers come
 * from `figuresOf`, so nothing is counted from the balls here. Ids that have no value yet are sent
 * as 0.
 */
import { ballsToOvers } from '../../src/app/cricket/overs.ts';
import { longDate, timeSince } from './dates.ts';
import { dismissal } from './dismissals.ts';
import { findGround } from './grounds.ts';
import { figuresOf, type LeagueMatch, resultText, winnerOf } from './match.ts';
import { fullName, type Team } from './teams.ts';

/**
 * Team 0 stands for a side that is not known, so callers may pass undefined and still get a path.
 */
export function crestOf(team: Team | undefined): string {
  return team ? `/crests/${team.teamId}.svg` : '/crests/0.svg';
}

/** A match as the lists of results show it. */
export function resultRecord(match: LeagueMatch): Record<string, unknown> {
  const { matchId, fixture, series, teams, lastBall } = match;
  const { complete } = figuresOf(match);
  return {
    matchID: matchId,
    fixtureId: fixture.fixtureId,
    leagueId: series.leagueId,
    leagueName: series.name,
    clubID: series.clubId,
    matchDate: longDate(fixture.day),
    ...teamFields(teams),
    winner: winnerOf(match)?.teamId ?? 0,
    isComplete: complete ? 1 : 0,
    result: resultText(match),
    timeSinceLastUpdate: lastBall ? timeSince(lastBall) : '',
    seriesType: series.seriesType,
    matchType: fixture.matchType,
    overs: series.overs,
    ...counters(match),
    isFollowon: match.rules.followOn ? '1' : '0',
    live_streaming_link: '',
  };
}

/** What the match viewer knows of a match beside its cards. */
export function matchInfo(match: LeagueMatch, manOfTheMatch: number): Record<string, unknown> {
  const { fixture, series, teams, sides, rules } = match;
  const { complete } = figuresOf(match);
  // Fewer than two umpires leave these undefined, and the record then carries id 0 for the gap.
  const [umpire1, umpire2] = fixture.umpires;
  return {
    ...resultRecord(match),
    seriesName: series.name,
    date: longDate(fixture.day),
    startTime: fixture.time,
    endTime: '',
    location: findGround(fixture.groundId)?.name ?? '',
    umpire1: umpire1?.userId ?? 0,
    umpire1Name: umpire1?.name ?? '',
    umpire2: umpire2?.userId ?? 0,
    umpire2Name: umpire2?.name ?? '',
    manOfTheMatch: complete ? manOfTheMatch : 0,
    teamOneCaptain: teams[0].captain,
    teamTwoCaptain: teams[1].captain,
    tossWon: match.tossWon.teamId,
    battingFirst: teams[0].teamId,
    isDls: rules.revised ? 1 : 0,
    t2Target: rules.revised?.target ?? 0,
    t2RevisedOvers: Number(rules.revised?.overs ?? 0) * rules.ballsPerOver,
    players2: sides[1].map((player) => ({ playerID: player.playerId, name: fullName(player.playerId) })),
    lastWicket: complete ? undefined : lastWicket(match),
  };
}

function teamFields([one, two]: [Team, Team]): Record<string, unknown> {
  return {
    teamOne: one.teamId,
    teamTwo: two.teamId,
    teamOneName: one.name,
    teamTwoName: two.name,
    t1_logo_file_path: crestOf(one),
    t2_logo_file_path: crestOf(two),
  };
}

/**
 * "t1total" and its like, by the innings of each side ("t1_2total"); a match of one innings a side has both names.
 * Wides and no balls stand with the side that bowled them.
 */
function counters(match: LeagueMatch): Record<string, number> {
  // Outside a Test each number is written twice, as `t1_1total` and as `t1total`; in a Test the
  // short name would not say which innings it means.
  const test = match.series.seriesType === 'Test';
  const fields: Record<string, number> = {};
  // Zeros are set first so that a side still waiting to bat has its short fields. A Test starts
  // with none: its fields appear as the innings begin.
  for (const prefix of test ? [] : ['t1', 't2']) {
    for (const name of ['total', 'wickets', 'balls']) fields[prefix + name] = 0;
  }
  for (const { number, side, total } of figuresOf(match).innings) {
    // Innings 1 and 2 are the first turn of a side, 3 and 4 the second. Innings 3 batted by side 1
    // gives `t1_2total`.
    const turn = number > 2 ? 2 : 1;
    const prefixes = (team: number) => [`t${team}_${turn}`, ...(test ? [] : [`t${team}`])];
    for (const prefix of prefixes(side)) {
      fields[`${prefix}total`] = total.runs;
      fields[`${prefix}wickets`] = total.wickets;
      fields[`${prefix}balls`] = total.balls;
      fields[`${prefix}byes`] = total.extras.byes;
      fields[`${prefix}lbyes`] = total.extras.legByes;
      fields[`${prefix}penalty`] = total.extras.penalties;
    }
    // `3 - side` is the other side: 2 for side 1, 1 for side 2. Wides in the first innings, batted
    // by side 1, therefore land in `t2_1Wides`.
    for (const prefix of prefixes(3 - side)) {
      fields[`${prefix}Wides`] = total.extras.wides;
      fields[`${prefix}noballs`] = total.extras.noBalls;
    }
  }
  return fields;
}

/**
 * Looks only at the newest innings that has begun, so a wicket from the innings before is not
 * shown once the next has started.
 */
function lastWicket(match: LeagueMatch): string | undefined {
  const innings = figuresOf(match).innings.at(-1);
  // Searched from the end, as later balls may have brought no wicket.
  const end = innings?.balls.findLast((ball) => ball.outPerson);
  const batsman = innings?.batting.find((figures) => figures.player === end?.outPerson);
  if (!end || !batsman) return undefined;
  // Turns the place of the ball into a count of balls first: over 12, ball 3 with six to the over
  // is 12 * 6 + 3 = 75.
  const at = ballsToOvers(end.over * match.rules.ballsPerOver + end.ball, match.rules.ballsPerOver);
  const score = `${batsman.runs} (${batsman.balls})`;
  return `Last wicket: <b>${fullName(end.outPerson)}</b> ${dismissal(end)} ${score}, ${at} ov`;
}
