/*
 * Serves the phone that scores a match: it lists what can be scored, creates the match, takes in
 * balls and facts about it, and revises targets. A fixture has the `matchId` 0 until its match is
 * begun; after that the set-up and summary endpoints reuse that match. Changes are made on a copy
 * of the scored match, which `league.scored.save` then stores. In `teams`, `sides` and `captains`
 * the same index means the same team, with the side batting first at 0, so the three have to be
 * turned together.
 */
import { isDeepStrictEqual } from 'node:util';
import type { BallRecord, InningsNumber } from '../../src/app/cricket/ball-record.ts';
import { BALL_TYPES, type BallType } from '../../src/app/cricket/ball-types.ts';
import { RETIRED, WICKETS } from '../../src/app/cricket/wickets.ts';
import type { Written } from '../../src/app/records/reading.ts';
import type { AbandonType, LiveMatchInfoRecord, ScoringMatchRecord } from '../../src/app/records/scoring.ts';
import { type Call, type Endpoints, Refusal, success, type Values } from '../http/call.ts';
import { isoDay } from '../league/dates.ts';
import { fixtureRecord } from '../league/fixture-records.ts';
import { counters } from '../league/match-records.ts';
import { figuresOf, type LeagueMatch } from '../league/match.ts';
import { chaseOf, parScore, parScoreChart, shorten } from '../league/par-score.ts';
import type { Fixture } from '../league/programme.ts';
import type { EnteredScores, ScoredMatch } from '../league/scored-matches.ts';
import { mayScore } from '../sessions.ts';
import { deletePracticeBalls, savePracticeBalls } from './practice.ts';
import { typedPlayers } from './typed-players.ts';

const UNDECIDED = 'The teams of this fixture are still to be decided.';

export const SCORING: Endpoints = {
  getScoringSchedule: (call) => {
    const { user, league } = call;
    // Answered with a message and no lists, not with a refusal, so that a guest can be shown what
    // to do.
    if (!user || !mayScore(user, call.clubId)) {
      return { message: 'Please login or select your club to start scoring.' };
    }
    const today = isoDay(new Date());
    const fixtures = league.series(call.clubId).flatMap(({ leagueId }) => league.fixtures(leagueId));
    // Ready means today, not begun yet, and with both teams known; an undecided team has the id 0.
    const ready = fixtures.filter(({ day, matchId, teamOne, teamTwo }) => {
      return day === today && !matchId && teamOne && teamTwo;
    });
    // Fixtures without a match, or whose match isn't found, drop out through the empty list. A
    // match still running stays listed whatever its day, an ended one just for the day it was
    // played.
    const matches = fixtures
      .flatMap(({ matchId }) => (matchId ? (league.match(matchId) ?? []) : []))
      .filter(({ ended, fixture }) => !ended || fixture.day === today);
    // After `endScorerSession` the scorer is 0, so the match moves to the other matches, where
    // somebody can pick it up.
    const isOwn = ({ scorer }: LeagueMatch) => scorer === user.userId;
    const record = (match: LeagueMatch) => scoringRecord(call, match.fixture, match.ended);
    return {
      // The one just set up comes first, those that are over last.
      myMatches: matches
        .filter(isOwn)
        .sort((one, other) => Number(one.ended) - Number(other.ended) || other.matchId - one.matchId)
        .map(record),
      matchesReadyToStart: ready.map((fixture) => scoringRecord(call, fixture)),
      otherInprogressMatches: matches.filter((match) => !isOwn(match)).map(record),
      message: ready.length || matches.length ? '' : 'No Fixtures available for scoring.',
    };
  },

  getSetupLiveScoringData: (call) => {
    const fixture = call.fixture();
    const { league } = call;
    // The squads and elevens below are read from these two, so both must exist before anything is
    // built.
    const [one, two] = [fixture.teamOne, fixture.teamTwo].map((teamId) => league.roster.team(teamId));
    if (!one || !two) throw new Refusal(UNDECIDED);
    return {
      team1: one.teamId,
      team2: two.teamId,
      team1Name: one.name,
      team2Name: two.name,
      team1Players: names(call, one.squad),
      team2Players: names(call, two.squad),
      team1PlayingXI: [...league.playingEleven(fixture, one.teamId)],
      team2PlayingXI: [...league.playingEleven(fixture, two.teamId)],
      team1Captain: one.captain || undefined,
      team2Captain: two.captain || undefined,
      maxOvers: league.findSeries(fixture.leagueId)!.overs,
    };
  },

  /** Sent again, because its reply was lost or by somebody else, it delivers the match that there is. */
  'POST saveSetupLiveScoringDataPhone': (call) => {
    const { userId } = call.scorer();
    const fixture = call.fixture();
    // Checked before the teams and the posted set-up: a repeat must not begin a second match or
    // read its players again.
    if (fixture.matchId) return fixture.matchId;
    if (!fixture.teamOne || !fixture.teamTwo) throw new Refusal(UNDECIDED);
    return begin(call, fixture, userId);
  },

  /**
   * No fixture stands behind a practice match, so it gets one of the day, with two teams of its own. Sent again, because
   * its reply was lost, it delivers the match that there is.
   */
  'POST saveSetupLiveScoringDataPhonePractice': (call) => {
    const { userId } = call.scorer();
    const { league, store } = call;
    const series = league.series(call.clubId)[0];
    if (!series) throw new Refusal('This club has no series to practise in.');
    const sent = call.posted();
    return store.together(() => {
      // Read before the search, because a repeat is recognised by its players, captains and overs.
      const setUp = readSetUp(call);
      const today = league.fixtures(series.leagueId).filter(({ day }) => day === isoDay(new Date()));
      const known = today.find(({ matchId }) => {
        const match = league.scored.get(matchId);
        // A match of another scorer isn't a repeat, nor is one with a ball in its log. Whoever
        // plays on with the same players after the first ball thus gets a new match.
        if (match?.scorer !== userId || league.scored.balls(matchId).log.length) return false;
        // Laying the set-up over the match changes nothing exactly when sides, captains and overs
        // agree. The other fields come from the match on both sides and cancel out.
        return isDeepStrictEqual({ ...match, ...setUp }, match);
      });
      if (known) return known.matchId;
      const teamOf = (side: 1 | 2) =>
        league.roster.addTeam(call.clubId, sent.text(`team${side}Name`) || `Team ${side}`);
      const fixture: Fixture = {
        fixtureId: store.newId(),
        leagueId: series.leagueId,
        teamOne: teamOf(1).teamId,
        teamTwo: teamOf(2).teamId,
        matchType: 'p',
        day: isoDay(new Date()),
        time: '',
        groundId: 0,
        umpires: [],
        matchId: 0,
      };
      // The set-up is handed over, so that `begin` doesn't read it, and its typed players, a
      // second time.
      return begin(call, fixture, userId, setUp);
    });
  },

  getLiveMatchInfo: (call) => {
    const match = call.league.match(call.id('matchId'));
    return match ? liveInfo(call, match) : {};
  },

  // An unknown match gives an empty list, as does one without balls.
  getBallsInfo: (call) => [...(call.league.match(call.id('matchId'))?.balls ?? [])],

  'POST saveBallsDataPhone': (call) => {
    // Balls of a practice session belong to no match, so they branch off before a match is looked
    // up.
    if (call.id('sessionId')) return savePracticeBalls(call);
    const { userId } = call.scorer();
    const { league } = call;
    const match = call.match();
    // All balls are read before anything is saved: one that can't be read refuses the whole list.
    const balls = call.postedList().map((ball) => readBall(ball, match));
    if (!balls.length) return [];
    return call.store.together(() => {
      const scored = league.takeOver(match);
      // Whoever sends balls for a match without a scorer becomes its scorer; one who is set
      // already stays. Figures typed into a summary are cleared, because from now on the balls
      // count. If neither applies, there is nothing to save here.
      if (!scored.scorer || scored.entered) {
        league.scored.save({ ...scored, scorer: scored.scorer || userId, entered: undefined });
      }
      return league.scored.saveBalls(match.matchId, userId, balls);
    });
  },

  'POST app/scorecard/deleteBallsByCids': (call) => {
    // The body is a plain text of ids, not a form: "12,15" becomes [12, 15].
    const clientIds = call.request.body.toString().split(',').map(Number);
    if (call.flag('isPractice')) deletePracticeBalls(call, clientIds);
    else call.league.deleteBalls(call.clubId, call.scorer().userId, clientIds);
    return 'SUCCESS';
  },

  deleteBallData: (call) => {
    const { userId } = call.scorer();
    call.league.deleteBalls(call.clubId, userId, [call.id('clientId')]);
    return success();
  },

  'POST saveLiveMatchInfoPhone': (call) => {
    call.scorer();
    const sent = call.posted();
    call.store.together(() => {
      // Without a match id the fixture's match is used, and created if need be. Creating it inside
      // `together` keeps it with the facts saved below.
      const match = call.match(sent.id('matchID') || beginUnscored(call, call.fixture(sent.id('fixtureId'))));
      const before = call.league.takeOver(match);
      const next = changed(call, before, sent);
      // `summary` needs both states: `match` for the balls and the figures entered earlier, `next`
      // for the order of the sides after this change.
      call.league.scored.save(sent.flag('isMatchSummary') ? summary(match, next, sent) : next);
    });
    return success();
  },

  'POST saveDLIntruption': (call) => {
    const sent = call.posted();
    const match = scoredMatch(call, sent.id('matchID'));
    const { overs, revised } = match;
    const lost = sent.id('oversLost');
    const chase = sent.id('inningNum') > 1 && chaseOf(call.match(match.matchId));
    // Goes on from an earlier cut: of 20 overs, 3 lost leave 17, and 2 more leave 15.
    const left = (revised?.overs ?? overs) - lost;
    if (lost < 1 || left < 1) throw new Refusal('Please choose how many overs are lost.');
    // In the first innings both sides lose them, and the target is still to come.
    const change = chase ? { revised: shorten(chase, left) } : { overs: left, revised: { target: 0, overs: left } };
    call.league.scored.save({ ...match, ...change });
    return success();
  },

  dlTargetInning1: (call) => {
    const match = scoredMatch(call);
    const { overs, revised } = match;
    if (!revised) throw new Refusal('This match has not been cut short.');
    // To win takes one run more than the first innings: 140 there means 141 before the target is
    // fitted to the fewer overs.
    const target = { target: call.id('t1FinalScore') + 1, overs };
    call.league.scored.save({ ...match, revised: shorten(target, revised.overs) });
    return success();
  },

  updateRevisedDlDetails: (call) => {
    const match = scoredMatch(call);
    const revised = { target: call.id('revisedTarget'), overs: call.id('revisedOvers') };
    if (revised.target < 1 || revised.overs < 1) throw new Refusal('Please enter a target and its overs.');
    call.league.scored.save({ ...match, revised });
    return success();
  },

  dlParScoreBallByBall: (call) => {
    const match = call.match();
    const chase = chaseOf(match);
    if (!chase?.target) throw new Refusal('Data not available.');
    // Index 1 is the second innings, the one in which a target is chased.
    const { balls, wickets } = figuresOf(match).innings[1]!.total;
    return success(parScore(chase, balls, wickets, match.rules.ballsPerOver));
  },

  'app/scorecard/getParScoreData': (call) => {
    const match = call.match();
    const chase = chaseOf(match);
    if (!chase?.target) throw new Refusal('Data not available.');
    return { balls: parScoreChart(chase, match.rules.ballsPerOver) };
  },

  /** Somebody else may go on. */
  'POST endScorerSession': (call) => {
    const match = scoredMatch(call);
    // 0 stands for nobody. The balls and the rest of the match stay, and the next user who sends
    // balls becomes the scorer.
    call.league.scored.save({ ...match, scorer: 0 });
    return success();
  },

  'POST saveChangeScorer': (call) => {
    const match = scoredMatch(call);
    const scorer = call.sessions.users.get(call.id('scorer'));
    // The new scorer is tested against this club, because being a known user alone isn't enough to
    // take over.
    if (!scorer || !mayScore(scorer, call.clubId)) throw new Refusal('Please choose a scorer of this club.');
    call.league.scored.save({ ...match, scorer: scorer.userId });
    return 'Success';
  },

  /** What the pictures of a match show over it. */
  matchOverlayConfig: (call) => {
    // Kept apart from the match, under its id; a later choice replaces the earlier one.
    call.store.collection<number>('overlay').set(call.match().matchId, call.id('viewId'));
    return success();
  },

  /** Which camera films the fixture. */
  createYouTubeLiveStream: (call) => {
    const device = call.text('deviceId').slice(0, 100);
    if (!device) throw new Refusal('Please Enter Device ID');
    call.store.collection<string>('camera').set(call.fixture().fixtureId, device);
    return success();
  },
};

/**
 * Adds the umpires and the state of the match to the fixture's record. `ended` is left out for a
 * fixture that hasn't begun. Ids are sent as texts, and a missing umpire as ''.
 */
function scoringRecord(call: Call, fixture: Fixture, ended = false): ScoringMatchRecord {
  const record = fixtureRecord(call.league, fixture);
  const [umpire1, umpire2] = fixture.umpires;
  return {
    ...record,
    isMatchComplete: ended,
    umpire1: String(umpire1?.userId ?? ''),
    umpire1Name: umpire1?.name ?? '',
    umpire2: String(umpire2?.userId ?? ''),
    umpire2Name: umpire2?.name ?? '',
  };
}

/**
 * Maps each player's id to his full name. Keys of an object that look like whole numbers come out
 * in ascending order, so the order of the squad can't be read from the result.
 */
function names(call: Call, players: readonly number[]): Record<string, string> {
  return Object.fromEntries(players.map((playerId) => [playerId, call.league.roster.fullName(playerId)]));
}

/** A match that the user may change. */
function scoredMatch(call: Call, matchId?: number): ScoredMatch {
  // Called for its check alone, and first, so that the match isn't touched for a user who may not
  // score.
  call.scorer();
  return call.league.takeOver(call.match(matchId));
}

/** Who plays, and how long, as it was posted. */
function readSetUp(call: Call): Pick<ScoredMatch, 'sides' | 'captains' | 'overs'> {
  const sent = call.posted();
  const side = (number: 1 | 2) => {
    // Leads from the id that the phone gave a typed player to the one he has in the roster.
    const typed = typedPlayers(call, sent.list(`team${number}NewPlayers`));
    const chosen = sent.ids(`team${number}Players`).filter((playerId) => call.league.roster.player(playerId));
    // The `Set` keeps a player once, even if he was both chosen and typed. Ids that the roster
    // doesn't know are gone by now.
    const players = [...new Set([...chosen, ...typed.values()])];
    if (!players.length) throw new Refusal('Please choose the players of both teams.');
    const captain = sent.id(`team${number}Captain`);
    // The captain may be a typed player. If `typed` leads from 900 to 41, a posted captain 900
    // becomes 41; an id that isn't in the map stays.
    return { players, captain: typed.get(captain) ?? captain };
  };
  const [one, two] = [side(1), side(2)];
  return {
    sides: [one.players, two.players],
    captains: [one.captain, two.captain],
    overs: sent.id('overs') || 20,
  };
}

/** Creates the match of a fixture from the set-up that was posted. */
function begin(call: Call, fixture: Fixture, scorer: number, setUp?: ReturnType<typeof readSetUp>): number {
  // The set-up is read inside the same `together` that begins the match, unless the caller has
  // read it already.
  return call.store.together(() =>
    call.league.begin(fixture, {
      ...(setUp ?? readSetUp(call)),
      teams: [fixture.teamOne, fixture.teamTwo],
      tossWon: 0,
      followOn: false,
      scorer,
      ended: false,
    }),
  );
}

/** The match of a fixture whose result is all that anybody wrote down. */
function beginUnscored(call: Call, fixture: Fixture): number {
  if (fixture.matchId) return fixture.matchId;
  const [one, two] = [fixture.teamOne, fixture.teamTwo].map((teamId) => call.league.roster.team(teamId));
  if (!one || !two) throw new Refusal(UNDECIDED);
  // Nobody has said who played, so the first eleven of each squad stand in, and the overs come
  // from the series. The scorer 0 leaves the match open to whoever sends balls.
  return call.league.begin(fixture, {
    teams: [one.teamId, two.teamId],
    sides: [one.squad.slice(0, 11), two.squad.slice(0, 11)],
    captains: [one.captain, two.captain],
    overs: call.league.findSeries(fixture.leagueId)!.overs,
    tossWon: 0,
    followOn: false,
    scorer: 0,
    ended: false,
  });
}

/**
 * `satisfies` holds each word to the app's `AbandonType`, so the odd spelling 'forefeit' has to
 * stay as it is.
 */
const ABANDON_TYPES = ['abandoned', 'forefeit', 'superover', 'other'] as const satisfies AbandonType[];

/** What a summary says beyond toss, overs and winner. What it doesn't mention stays. */
function summary(match: LeagueMatch, next: ScoredMatch, sent: Values): ScoredMatch {
  // Of the balls alone, and with the side that the summary has batting first in its place.
  const turned = next.teams[0] !== match.teams[0].teamId;
  // Leaves out earlier typed figures; otherwise a correction would be compared with the last
  // correction instead of with the balls.
  const counted = counters({ ...match, entered: undefined });
  const entered: EnteredScores = {};
  for (const innings of ['t1_1', 't2_1', 't1_2', 't2_2'] as const) {
    // The balls are always sent, also of an innings that nobody has filled in.
    const isFilledIn = sent.has(`${innings}total`) || sent.has(`${innings}wickets`);
    for (const figure of ['total', 'wickets', 'balls'] as const) {
      const key = `${innings}${figure}` as const;
      // '' means that there is no figure. A posted "0" is a text that isn't empty, so it counts as
      // a real 0. An innings that wasn't filled in keeps what was entered before.
      const count = isFilledIn ? sent.text(key) && sent.id(key) : (match.entered?.[key] ?? '');
      // Stores a figure only where it departs from the balls: with 150 runs counted, 150 is left
      // out and 152 is kept. After a turn the counted figures belong to the other side, so the
      // comparison means nothing and each figure is kept.
      if (count !== '' && (turned || count !== (counted[key] ?? 0))) entered[key] = count;
    }
  }
  const stream = sent.has('live_streaming_link') ? sent.text('live_streaming_link').trim() : (match.stream ?? '');
  if (stream && !stream.startsWith('https://')) throw new Refusal('The live stream needs an address with https://');
  // An unknown or missing type becomes 'other', but it is used just when the match is flagged as
  // abandoned.
  const how = ABANDON_TYPES.find((type) => type === sent.text('abandoneType')) ?? 'other';
  const abandoned = sent.flag('isAbandoned') ? how : undefined;
  // An ended match without balls gets the winner that was sent, or else the side with more runs.
  // With balls, or if it was abandoned, no winner is worked out here.
  const isDecided = next.ended && !abandoned;
  return {
    ...next,
    winner: isDecided && !match.balls.length ? (next.winner ?? leader(next, entered)) : next.winner,
    entered: Object.keys(entered).length ? entered : undefined,
    abandoned,
    comment: (sent.has('comment') ? sent.text('comment').trim().slice(0, 500) : match.comment) || undefined,
    stream: stream.slice(0, 500) || undefined,
  };
}

/** Who has more runs, where no ball tells who won. */
function leader({ teams }: ScoredMatch, entered: EnteredScores): number {
  // Adds both innings of each side; an innings without a figure counts as 0.
  const [one, two] = ([1, 2] as const).map(
    (side) => (entered[`t${side}_1total`] ?? 0) + (entered[`t${side}_2total`] ?? 0),
  );
  // Equal runs give 0, which is no team. With 150 against 148 the result is `teams[0]`, the side
  // that batted first.
  return one === two ? 0 : teams[one! > two! ? 0 : 1];
}

function liveInfo(call: Call, match: LeagueMatch): Written<LiveMatchInfoRecord> {
  const { teams, sides, rules, tossWon } = match;
  return {
    teamOne: teams[0].teamId,
    teamOneName: teams[0].name,
    teamTwo: teams[1].teamId,
    teamTwoName: teams[1].name,
    players1: names(call, sides[0]),
    players2: names(call, sides[1]),
    overs: rules.overs ?? 0,
    tossWon: tossWon?.teamId ?? '',
    isFollowon: rules.followOn ? 1 : 0,
    isDls: rules.revised ? 1 : 0,
    t2Target: rules.revised?.target ?? 0,
    t2RevisedOvers: rules.revised?.overs ?? 0,
  };
}

/** The match with what was sent about it; the rest stays. */
function changed(call: Call, match: ScoredMatch, sent: Values): ScoredMatch {
  // A shallow copy. The arrays below are replaced and not changed in place, so the match passed in
  // keeps its old state.
  const next = { ...match };
  const battingFirst = sent.id('battingFirst');
  if (battingFirst) {
    // The toss is checked as well, since both ids are needed as soon as a side is said to bat
    // first.
    if (!match.teams.includes(battingFirst) || !match.teams.includes(sent.id('tossWon'))) {
      throw new Refusal('Please choose a team of this match.');
    }
    next.tossWon = sent.id('tossWon');
    // With the teams [7, 9] and 9 batting first, the result is [9, 7], and players and captains
    // turn along. Sent again, 9 is at index 0 already and nothing turns back.
    if (battingFirst === match.teams[1]) {
      next.teams = [match.teams[1], match.teams[0]];
      next.sides = [match.sides[1], match.sides[0]];
      next.captains = [match.captains[1], match.captains[0]];
    }
  }
  if (sent.id('overs') > 0) next.overs = sent.id('overs');
  // The text is tested first, so that a flag that wasn't sent isn't taken for a false one.
  if (sent.text('isFollowon')) next.followOn = sent.flag('isFollowon');
  // Players change for both sides or for neither. This comes after the turn above, so `players1`
  // becomes the side batting first in the new order.
  if (sent.ids('players1').length && sent.ids('players2').length) {
    const side = (number: 1 | 2) => {
      const known = sent.ids(`players${number}`).filter((playerId) => call.league.roster.player(playerId));
      return [...new Set([...known, ...typedPlayers(call, sent.list(`newPlayers${number}`)).values()])];
    };
    next.sides = [side(1), side(2)];
  }
  // Reopening a match clears its winner. Completing it without naming one leaves the winner that
  // was known before.
  if (sent.text('isComplete')) {
    next.ended = sent.flag('isComplete');
    if (!next.ended) next.winner = undefined;
    else if (sent.text('winner')) next.winner = sent.id('winner');
  }
  return next;
}

/**
 * `Object.keys` gives plain strings, hence the cast. An `outMethod` that isn't among these is
 * stored as ''.
 */
const WAYS_OUT = [...Object.keys(WICKETS), RETIRED] as (keyof typeof WICKETS | typeof RETIRED)[];

/** A ball as a phone sends it, down to what a ball may hold. */
function readBall(sent: Values, { series }: LeagueMatch): BallRecord {
  const ballType = sent.text('ballType');
  const [clientId, previousPlayerId] = [sent.id('clientId'), sent.id('previousPlayerId')];
  // The phone's own id is what `deleteBallData` later names a ball by, so a ball without one is
  // refused.
  if (!clientId) throw new Refusal('A ball could not be read.');
  // Values out of range are bent, not refused: innings 0 becomes 1 and 7 becomes 4, and a negative
  // over or ball becomes 0. A ball type that isn't known is kept as 'No Count Ball'. The series
  // type comes from the match, whatever the phone sent.
  return {
    ballId: sent.id('ballId'),
    inningsNumber: Math.min(4, Math.max(1, sent.id('inningsNumber'))) as InningsNumber,
    over: Math.max(0, sent.id('over')),
    ball: Math.max(0, sent.id('ball')),
    runs: sent.id('runs'),
    ballType: Object.hasOwn(BALL_TYPES, ballType) ? (ballType as BallType) : 'No Count Ball',
    batsman: sent.id('batsman'),
    runner: sent.id('runner'),
    bowler: sent.id('bowler'),
    comment: sent.text('comment').slice(0, 2000),
    outMethod: WAYS_OUT.find((way) => way === sent.text('outMethod')) ?? '',
    outPerson: sent.id('outPerson'),
    wicketTaker1: sent.id('wicketTaker1'),
    wicketTaker2: sent.id('wicketTaker2'),
    subtPlyrName: sent.text('subtPlyrName').slice(0, 100) || undefined,
    direction: sent.text('direction').slice(0, 100),
    pitchMap: sent.text('pitchMap').slice(0, 100),
    isFour: sent.flag('isFour'),
    isSix: sent.flag('isSix'),
    isSaved: true,
    clientId,
    ballRequestFrom: sent.text('ballRequestFrom').slice(0, 30),
    seriesType: series.seriesType,
    noBallCustomRuns: sent.id('noBallCustomRuns') || undefined,
    previousPlayerId: previousPlayerId || undefined,
  };
}
