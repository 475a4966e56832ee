/*
 * Brings a fixture to the point where its match can be scored, and decides who scores it. The app
 * lists the fixtures that are ready, fetches the teams and squads of one, and posts the chosen
 * players; begin then creates the match from that set-up. A practice match first gets two new
 * teams and a fixture of its own, while a match with only a written result is created from the
 * teams' squads. Posts for setting up may arrive twice, so both kinds look for an existing match
 * before they create one. Handing over the scoring only changes the scorer in the stored entry.
 */
import { isDeepStrictEqual } from 'node:util';
import type { Written } from '../../src/app/records/reading.ts';
import type { LiveMatchInfoRecord, ScoringMatchRecord } from '../../src/app/records/scoring.ts';
import { type Call, type Endpoints, Refusal, success } from '../http/call.ts';
import { byMoment, dayFromToday, isNear, isoDay } from '../league/dates.ts';
import { fixtureRecord } from '../league/fixture-records.ts';
import { isLive, type LeagueMatch } from '../league/match.ts';
import type { Fixture } from '../league/programme.ts';
import type { MatchEntry } from '../league/scored-matches.ts';
import { isAdmin, mayScore } from '../sessions.ts';
import { typedPlayers } from './typed-players.ts';

const UNDECIDED = 'The teams of this fixture are still to be decided.';

export const MATCH_SETUP: Endpoints = {
  getScoringSchedule: (call) => {
    const { user, league } = call;
    // Whoever may not score gets a message in an ordinary reply here, not a Refusal.
    if (!user || !mayScore(user, call.clubId)) {
      return { message: 'Please login or select your club to start scoring.' };
    }
    // Days are ISO text, so comparing them as strings puts them in the order of time. The week is
    // exclusive at its far end: on 2027-01-15 weekAgo is 2027-01-08, so an ended match of 9
    // January is still listed and one of 8 January isn't.
    const [today, weekAgo] = [dayFromToday(0), dayFromToday(-7)];
    const runsLeague = isAdmin(user, call.clubId);
    const fixtures = league.series(call.clubId).flatMap(({ leagueId }) => league.fixtures(leagueId));
    // An admin also finds earlier fixtures without a result, below those of today.
    const ready = fixtures
      .filter((fixture) => {
        // Only a fixture without a match (matchId 0) and with both teams known (neither id 0) can
        // be started.
        const { day, matchId, teamOne, teamTwo } = fixture;
        return (isNear(fixture) || (runsLeague && day < today)) && !matchId && teamOne && teamTwo;
      })
      .sort((one, other) => other.day.localeCompare(one.day) || byMoment(one, other));
    // A finished match can be corrected for a week, by the admin too. One that nobody has ended waits for its end.
    const matches = fixtures
      .flatMap(({ matchId }) => league.match(matchId) ?? [])
      .filter(({ ended, fixture }) => !ended || fixture.day > weekAgo);
    // A match in play belongs to its scorer alone, so an admin finds it under the others unless he
    // scores it himself. Once it isn't live any more, it also counts as the admin's own.
    const isOwn = (match: LeagueMatch) => match.scorer === user.userId || (!isLive(match) && runsLeague);
    const record = (match: LeagueMatch) => scoringRecord(call, match.fixture, match);
    return {
      // The match that was just set up comes first. Those that are over come last, the latest of them first.
      myMatches: matches
        .filter(isOwn)
        .sort(
          (one, other) =>
            Number(isLive(other)) - Number(isLive(one)) ||
            (isLive(one) ? other.matchId - one.matchId : byMoment(other.fixture, one.fixture)),
        )
        .map(record),
      matchesReadyToStart: ready.map((fixture) => scoringRecord(call, fixture)),
      otherInprogressMatches: matches.filter((match) => !isOwn(match)).map(record),
      message: ready.length || matches.length ? '' : 'No Fixtures available for scoring.',
    };
  },

  getSetupLiveScoringData: (call) => {
    const fixture = call.fixture();
    const { league } = call;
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

  /** When the match exists already, its id is the reply: the first reply was lost, or somebody else was quicker. */
  'POST saveSetupLiveScoringDataPhone': (call) => {
    const { userId } = call.scorer();
    const fixture = call.fixture();
    // Comes before the check of the teams and before the posted players are read, so a repeated
    // request changes nothing in the existing match.
    if (fixture.matchId) return fixture.matchId;
    if (!fixture.teamOne || !fixture.teamTwo) throw new Refusal(UNDECIDED);
    return begin(call, fixture, userId);
  },

  /**
   * A practice match has no fixture, so it gets one of today with two new teams. When the app sends it again because
   * the reply was lost, the reply is the id of the existing match.
   */
  'POST saveSetupLiveScoringDataPhonePractice': (call) => {
    const { userId } = call.scorer();
    const { league, store } = call;
    const series = league.series(call.clubId)[0];
    if (!series) throw new Refusal('This club has no series to practise in.');
    const sent = call.posted();
    return store.together(() => {
      // Read before the search, because the comparison needs the final player ids, also those of
      // players whose names were typed.
      const setUp = readSetUp(call);
      const today = league.fixtures(series.leagueId).filter(({ day }) => day === isoDay(new Date()));
      // A repeated request is recognised by the same scorer, a fixture of today, no ball in the
      // log and an equal set-up. After the first ball, the same players can start another practice
      // match.
      const known = today.find(({ matchId }) => {
        const match = league.scored.get(matchId);
        if (match?.scorer !== userId || league.scored.balls(matchId).log.length) return false;
        // Laying the set-up over the stored match must change nothing. If 20 overs are stored and
        // 10 are sent, the two differ and a new match begins.
        return isDeepStrictEqual({ ...match, ...setUp }, match);
      });
      if (known) return known.matchId;
      // Teams are added only after the search has failed, so a repeated request leaves no spare
      // teams behind.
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
      // The set-up is handed over, so begin neither reads the post again nor compares its team ids
      // with those of the new teams.
      return begin(call, fixture, userId, setUp);
    });
  },

  getLiveMatchInfo: (call) => {
    const match = call.league.match(call.id('matchId'));
    return match ? liveInfo(call, match) : {};
  },

  /** From now on somebody else may score the match. */
  'POST endScorerSession': (call) => {
    const match = call.scoredMatch();
    // Scorer 0 stands for nobody; the rest of the entry stays as it is.
    call.league.scored.save({ ...match, scorer: 0 });
    return success();
  },

  'POST saveChangeScorer': (call) => {
    const match = call.scoredMatch();
    const scorer = call.sessions.users.get(call.id('scorer'));
    if (!scorer || !mayScore(scorer, call.clubId)) throw new Refusal('Please choose a scorer of this club.');
    call.league.scored.save({ ...match, scorer: scorer.userId });
    return 'Success';
  },

  /** Chooses what is shown over the match's video. */
  matchOverlayConfig: (call) => {
    call.scorer();
    // Kept per match, so a new choice replaces the one before.
    call.store.collection<number>('overlay').set(call.match().matchId, call.id('viewId'));
    return success();
  },

  /** Which camera films the fixture. */
  createYouTubeLiveStream: (call) => {
    call.scorer();
    const device = call.text('deviceId').slice(0, 100);
    if (!device) throw new Refusal('Please Enter Device ID');
    // Kept under the fixture's id, not the match's, so a camera can be chosen before the match is
    // set up.
    call.store.collection<string>('camera').set(call.fixture().fixtureId, device);
    return success();
  },
};

function scoringRecord(call: Call, fixture: Fixture, match?: LeagueMatch): ScoringMatchRecord {
  const record = fixtureRecord(call.league, fixture);
  const [umpire1, umpire2] = fixture.umpires;
  // The two flags differ for a match that is no longer live but that nobody has ended:
  // isMatchComplete is true, isComplete still false.
  return {
    ...record,
    isMatchComplete: !!match && !isLive(match),
    isComplete: !!match?.ended,
    umpire1: String(umpire1?.userId ?? ''),
    umpire1Name: umpire1?.name ?? '',
    umpire2: String(umpire2?.userId ?? ''),
    umpire2Name: umpire2?.name ?? '',
  };
}

/**
 * Whole-number keys of an object are listed in ascending order, so the reply doesn't keep the
 * order of the squad: players 12 and 5 come out as 5, 12.
 */
function names(call: Call, players: readonly number[]): Record<string, string> {
  return Object.fromEntries(players.map((playerId) => [playerId, call.league.roster.fullName(playerId)]));
}

/** Reads from the posted set-up who plays, and how many overs. */
function readSetUp(call: Call): Pick<MatchEntry, 'sides' | 'captains' | 'overs'> {
  const sent = call.posted();
  const side = (number: 1 | 2) => {
    // Maps the ids under which the app sent typed players to their ids in the league.
    const typed = typedPlayers(call, sent.list(`team${number}NewPlayers`));
    const chosen = sent.ids(`team${number}Players`).filter((playerId) => call.league.roster.player(playerId));
    // The set drops a player who was both chosen and typed, or sent twice.
    const players = [...new Set([...chosen, ...typed.values()])];
    if (!players.length) throw new Refusal('Please choose the players of both teams.');
    const captain = sent.id(`team${number}Captain`);
    // A captain who was typed in is named by the id that the app sent, so it is exchanged for his
    // real one. Any other id stays as sent.
    return { players, captain: typed.get(captain) ?? captain };
  };
  const [one, two] = [side(1), side(2)];
  return {
    sides: [one.players, two.players],
    captains: [one.captain, two.captain],
    overs: sent.overs('overs') || 20,
  };
}

/** The players were chosen for these teams. An admin may have changed the fixture's teams, or their order, since then. */
function teamsAsChosen(call: Call, teamOne: number, teamTwo: number): [number, number] {
  const sent = call.posted();
  // A post without team ids means the fixture's present teams, in their present order.
  const [one, two] = [sent.id('team1Id') || teamOne, sent.id('team2Id') || teamTwo];
  if (one === teamOne && two === teamTwo) return [one, two];
  // The order of the post wins, since the sides and captains follow it. With a fixture of 7
  // against 9 and a post of 9 and 7, the match gets [9, 7]; a post of 7 and 8 is refused.
  if (one === teamTwo && two === teamOne) return [one, two];
  throw new Refusal('This fixture has other teams by now. Please open it again.');
}

/** Creates the match of a fixture from the set-up that was posted. */
function begin(call: Call, fixture: Fixture, scorer: number, setUp?: ReturnType<typeof readSetUp>): number {
  const { teamOne, teamTwo } = fixture;
  return call.store.together(() =>
    call.league.begin(fixture, {
      ...(setUp ?? readSetUp(call)),
      teams: setUp ? [teamOne, teamTwo] : teamsAsChosen(call, teamOne, teamTwo),
      tossWon: 0,
      followOn: false,
      scorer,
      said: {},
    }),
  );
}

/** Creates the match of a fixture for which somebody writes down the result only. */
export function beginUnscored(call: Call, fixture: Fixture): number {
  // The first eleven of each squad stand as the sides: a squad of 15 gives 11 players, one of 8
  // gives all 8. Both whole squads are stored as well, because who was in them at this time can't
  // be told from the teams later.
  const [one, two] = [fixture.teamOne, fixture.teamTwo].map((teamId) => call.league.roster.team(teamId));
  if (!one || !two) throw new Refusal(UNDECIDED);
  return call.league.begin(fixture, {
    teams: [one.teamId, two.teamId],
    sides: [one.squad.slice(0, 11), two.squad.slice(0, 11)],
    squads: [...one.squad, ...two.squad],
    captains: [one.captain, two.captain],
    overs: call.league.findSeries(fixture.leagueId)!.overs,
    tossWon: 0,
    followOn: false,
    scorer: 0,
    said: {},
  });
}

function liveInfo(call: Call, match: LeagueMatch): Written<LiveMatchInfoRecord> {
  const { teams, rules, tossWon } = match;
  // The sides of the stored entry come first; those of the match serve only when there is no
  // entry.
  const { sides } = call.league.scored.get(match.matchId) ?? match;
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
