/*
 * Keeps the players' answers to whether they can play in a fixture, and lets a captain settle who
 * plays. Answers are stored by fixture and player, and the settled players are kept by
 * `call.league`. `sideOf` finds the team that a player belongs to, and `leads` decides who may act
 * for others. Once a team is settled, its players can no longer change their answers, but whoever
 * leads it still can.
 */
import type { AvailabilityCode } from '../../src/app/records/matches.ts';
import { choose } from '../choose.ts';
import { type Call, type Endpoints, Refusal, success } from '../http/call.ts';
import type { Fixture } from '../league/programme.ts';
import { FIRST_PLAYERS, type Team } from '../league/teams.ts';
import type { User } from '../people.ts';
import { isAdmin } from '../sessions.ts';

/**
 * Also what a player has who never answered.
 */
const PENDING = 'D';
const NO_TEAM = 'This player is in neither team.';
/**
 * The keys are the answers that are accepted, and the values are what the app shows for them.
 */
const ANSWERS: Record<string, string> = {
  A: 'Available',
  NA: 'Not Available',
  NS: 'Not Sure',
  [PENDING]: 'Decision Pending',
};

export const AVAILABILITY: Endpoints = {
  // The team is that of the `playerId` in the call, which needn't be the user's own. A player
  // without a team gets a reply with `FAILURE` instead of a refusal.
  getAvailabilityStatus: (call) => {
    const fixture = call.fixture();
    const team = sideOf(call, fixture, call.id('playerId'));
    const user = call.signedIn();
    if (!team) return { STATUS: 'FAILURE', MESSAGE: NO_TEAM, DATA: 'Invalid Request' };
    if (!leads(user, team) && !team.squad.includes(user.playerId)) {
      throw new Refusal('Only the players of this team can see this.');
    }
    // Empty until the team is finalized, so `playingXI` is 0 for the whole squad until then.
    const settled = call.league.playingEleven(fixture, team.teamId);
    return success({
      isCaptian: leads(user, team),
      fixturePlayerStatus: team.squad.map((playerId) => {
        // A player whom the roster doesn't know keeps his row, with empty names.
        const { firstName = '', lastName = '' } = call.league.roster.player(playerId) ?? {};
        const playingXI = settled.includes(playerId) ? 1 : 0;
        return {
          playerId,
          fName: firstName,
          lName: lastName,
          statusCode: answerOf(call, fixture, playerId),
          playingXI,
        };
      }),
    });
  },

  /** A player may answer for himself until his team is finalized, the captain for everybody. */
  createUpdateplayerAvailableStatus: (call) => {
    const user = call.signedIn();
    const fixture = call.fixture();
    const playerId = call.id('playerId');
    const team = sideOf(call, fixture, playerId);
    const answer = call.text('playerAvailabilityStatus');
    if (!team) throw new Refusal(NO_TEAM);
    // `hasOwn` looks at the table's own keys only. With `in`, a text like 'toString' would pass as
    // an answer.
    if (!Object.hasOwn(ANSWERS, answer)) throw new Refusal('Invalid Request');
    if (!leads(user, team)) {
      if (user.playerId !== playerId) throw new Refusal('Only the captain can answer for others.');
      // Nobody would notice the new answer: the captain has chosen already.
      const isSettled = call.league.playingEleven(fixture, team.teamId).length > 0;
      if (isSettled) throw new Refusal('The players are finalized already. Please tell your captain.');
    }
    answers(call).set(`${fixture.fixtureId} ${playerId}`, answer);
    return success();
  },

  'POST finalizePlayingXI': (call) => {
    const user = call.signedIn();
    const fixture = call.fixture();
    const players = call.postedIds();
    const teams = sidesOf(call, fixture);
    // Can be both teams, for an admin of both clubs or a captain of both sides. Which one is meant
    // follows from the players below.
    const own = teams.filter((team) => leads(user, team));
    if (!own.length) throw new Refusal('Only the captain can finalize the players.');
    // An admin may have taken a player out of the team since the captain has seen the list.
    const left = players.find((player) => !own.some(({ squad }) => squad.includes(player)));
    if (left) throw new Refusal(`${call.league.roster.fullName(left)} isn't in this team.`);
    // Some players may be in both squads.
    const team = own.find(({ squad }) => players.length && players.every((player) => squad.includes(player)));
    if (!team) throw new Refusal('Please choose players of one team.');
    if (fixture.matchId) throw new Refusal('This match has begun.');
    // Somebody in both squads can play for one side only. The team itself is left out here, so its
    // captain can finalize again with other players.
    const others = teams.flatMap((other) => (other === team ? [] : call.league.playingEleven(fixture, other.teamId)));
    const lent = players.find((player) => others.includes(player));
    if (lent) throw new Refusal(`${call.league.roster.fullName(lent)} plays for the other team.`);
    call.league.settleEleven(fixture.fixtureId, team.teamId, players);
    return success();
  },
};

/** A fixture in a player's own schedule: his answer, and how many players have given each one. */
export function availability(call: Call, fixture: Fixture, playerId: number) {
  // Without a team the counts are 0 and nothing is finalized. Pending answers have no count of
  // their own: in a squad of 15 with 8 available, 2 not available and 1 not sure, the other 4 are
  // pending.
  const team = sideOf(call, fixture, playerId);
  const statusCode = answerOf(call, fixture, playerId);
  const answered = (team?.squad ?? []).map((player) => answerOf(call, fixture, player));
  const count = (code: AvailabilityCode) => answered.filter((answer) => answer === code).length;
  return {
    statusCode,
    statusDesc: ANSWERS[statusCode]!,
    countOfPlayerStatus: {
      isTeamFinalized: !!team && call.league.playingEleven(fixture, team.teamId).length > 0,
      countOfAvailablePlayers: count('A'),
      countOfNotAvailablePlayers: count('NA'),
      countOfNotSurePlayers: count('NS'),
    },
  };
}

/**
 * The check for 0 keeps a user without a player number from leading a team whose captain is 0 too.
 */
function leads(user: User, team: Team): boolean {
  return (user.playerId !== 0 && user.playerId === team.captain) || isAdmin(user, team.clubId);
}

/**
 * A team that the roster doesn't know is left out, so the result may have fewer than two.
 */
function sidesOf(call: Call, { teamOne, teamTwo }: Fixture): Team[] {
  return [teamOne, teamTwo].flatMap((teamId) => call.league.roster.team(teamId) ?? []);
}

/** A player who is in both squads belongs to the team that he leads, or else to the first one. */
function sideOf(call: Call, fixture: Fixture, playerId: number): Team | undefined {
  const own = sidesOf(call, fixture).filter(({ squad }) => squad.includes(playerId));
  return own.find(({ captain }) => captain === playerId) ?? own[0];
}

/** Players who came with the league have made-up answers for its first fixtures, until they answer themselves. */
function answerOf(call: Call, { fixtureId }: Fixture, playerId: number): AvailabilityCode {
  const isInvented = call.league.isPlanned(fixtureId) && FIRST_PLAYERS.has(playerId);
  // 'A' stands there four times, so about four in seven are available. `choose` gives the same
  // answer for the same numbers each time, so made-up answers needn't be stored, and a stored one
  // goes before them.
  const usual = isInvented ? choose(['A', 'A', 'A', 'A', 'NA', 'NS', PENDING], playerId + fixtureId, 1) : PENDING;
  return answers(call).get(`${fixtureId} ${playerId}`) ?? usual;
}

function answers(call: Call) {
  return call.store.collection<string>('availability');
}
