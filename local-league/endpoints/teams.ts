/*
 * Answers requests about teams and their squads: reading them, creating or renaming one, letting
 * it join or leave a series, and adding or removing players. Membership lives in two places: a
 * series holds the ids of its teams, while the roster holds a team's name and squad. Changes begin
 * with the admin check, and those that touch several records write them inside one
 * `store.together`. Players who were typed in get their ids from `typedPlayers` before
 * `addToSquad` stores the squad.
 */
import type { TeamRecord } from '../../src/app/records/teams.ts';
import { type Call, type Endpoints, Refusal, success } from '../http/call.ts';
import { groundsOf } from '../league/grounds.ts';
import { groupName, groupOf, withoutTeam, withTeam } from '../league/groups.ts';
import { crestOf } from '../league/match-records.ts';
import { isTooSmallFor, type Series } from '../league/series.ts';
import type { Team } from '../league/teams.ts';
import { typedPlayers } from './typed-players.ts';

const ADMIN_ONLY = 'You are not authorize to create/Update team in this league';

export const TEAMS: Endpoints = {
  'app/team/getTeams': (call) => {
    const series = call.league.findSeries(call.id('leagueId'));
    // Ids that the roster no longer knows are dropped, and an unknown series gives an empty list.
    const teams = series?.teams.flatMap((teamId) => call.league.roster.team(teamId) ?? []) ?? [];
    return teams.map((team) => teamRecord(call, team, series));
  },

  'app/team/getTeam': (call) => teamRecord(call, findTeam(call)),
  getTeam: (call) => teamRecord(call, findTeam(call)),

  'app/team/getTeamPlayers': (call) =>
    findTeam(call).squad.flatMap((playerId) => {
      const player = call.league.roster.player(playerId);
      if (!player) return [];
      const { firstName, lastName, playingRole, photo } = player;
      return { playerId, firstName, lastName, playingRole, profilepicFilePath: photo };
    }),

  'POST createUpdateTeamApi': (call) => {
    call.admin(ADMIN_ONLY);
    const name = call.text('teamName').trim().slice(0, 100);
    if (!name) throw new Refusal('Please enter Team Name');
    const { league, store } = call;
    // An existing team stays in its series, and joins the chosen one as well.
    const known = call.id('teamID') ? call.team(call.id('teamID')) : undefined;
    // Only a known team may come without a `leagueId`; then its name is all that can change.
    const series = known && !call.id('leagueId') ? undefined : call.series();
    const team = known ?? teamFromElsewhere(call, name, series);
    const played = league.series(call.clubId).filter(({ teams }) => team && teams.includes(team.teamId));
    // This compares objects, not ids, so it relies on `call.series()` and `league.series()`
    // handing out the same object for a series.
    const isNew = series && !played.includes(series);
    // Looks through the series that the team will be in after saving. A team in two series can't
    // take the name "Lions" if either has another team called "lions". The team itself is skipped,
    // so it may change the capitals of its own name.
    const namesake = (isNew ? [...played, series] : played).find(({ teams }) =>
      teams.some((teamId) => teamId !== team?.teamId && isCalled(league.roster.team(teamId), name)),
    );
    if (namesake) {
      throw new Refusal(`${namesake === series ? 'This series' : namesake.name} has a team of this name.`);
    }
    // A joining team brings its whole squad, which has to fit the limit of the new series. A
    // brand-new team has no squad to check.
    if (isNew && team && isTooSmallFor(team.squad, series)) {
      const { message } = tooManyPlayers(series);
      throw new Refusal(`The club's team ${team.name} has ${team.squad.length} players. ${message}`);
    }
    store.together(() => {
      // The team comes first, because the series stores its id.
      const teamId = team?.teamId ?? league.roster.addTeam(call.clubId, name).teamId;
      // A team that was found by its typed name keeps its own spelling: typing "LIONS" doesn't
      // rename "Lions".
      if (known && known.name !== name) league.roster.changeTeam(teamId, { name });
      if (isNew) league.saveSeries(withTeam(series, teamId));
    });
    return success();
  },

  /**
   * Takes the team out of this series; without a `leagueId`, out of all. Its played matches stay; its place in the
   * fixtures to come is free again.
   */
  deleteTeamApi: (call) => {
    call.admin(ADMIN_ONLY);
    const { league, store } = call;
    const { teamId } = call.team();
    const left = call.has('leagueId') ? [call.series()] : league.series(call.clubId);
    store.together(() => {
      for (const series of left.filter(({ teams }) => teams.includes(teamId))) {
        league.saveSeries(withoutTeam(series, teamId));
        // Fixtures that already have a match, or are no longer ahead, keep both teams.
        for (const fixture of league
          .fixtures(series.leagueId)
          .filter((one) => !one.matchId && league.stageOf(one) === 'ahead')) {
          const { teamOne, teamTwo } = fixture;
          if (teamOne === teamId) league.saveFixture({ ...fixture, teamOne: 0 });
          if (teamTwo === teamId) league.saveFixture({ ...fixture, teamTwo: 0 });
        }
      }
    });
    return success();
  },

  'POST addPlayerToTeamApi': (call) => {
    call.admin();
    const sent = call.posted();
    const team = call.team(sent.id('teamId'));
    call.store.together(() => {
      // Ids without a player in the roster are skipped without a refusal.
      const chosen = sent.ids('playerIds').filter((playerId) => call.league.roster.player(playerId));
      addToSquad(call, team, [...chosen, ...typedPlayers(call, sent.list('newPlayers')).values()]);
    });
    return success();
  },

  'POST deletePlayerFromTeamApi': (call) => {
    call.admin();
    const team = call.team();
    const leaving = call.postedIds();
    const squad = team.squad.filter((playerId) => !leaving.includes(playerId));
    call.league.roster.changeTeam(team.teamId, { squad });
    return success();
  },

  'ground/get': (call) => groundsOf(call.clubId).map(({ groundId, name }) => ({ groundId, name })),
};

function isCalled(team: Team | undefined, name: string): boolean {
  // A missing team gives undefined, which equals no name, so an id without a team never counts as
  // a namesake.
  return team?.name.toLowerCase() === name.toLowerCase();
}

/** A team of another series, or a deleted one, joins this series with its players when somebody types its name. */
function teamFromElsewhere({ clubId, league }: Call, name: string, series?: Series): Team | undefined {
  const teams = [...league.roster.teams.all().values()];
  return teams.find((team) => team.clubId === clubId && isCalled(team, name) && !series?.teams.includes(team.teamId));
}

/** Refused when one of the team's series allows fewer players. */
export function addToSquad({ league }: Call, { teamId, squad }: Team, players: readonly number[]): void {
  // The set drops duplicates and keeps the old order: squad 4, 7 with players 7, 9 becomes 4, 7,
  // 9.
  const grown = [...new Set([...squad, ...players])];
  // The limit matters only when the squad grows. Sending players who are already in it passes,
  // even if the squad is over the limit.
  const full = grown.length > squad.length && league.seriesTooSmallFor(grown, teamId);
  if (full) throw tooManyPlayers(full);
  league.roster.changeTeam(teamId, { squad: grown });
}

function tooManyPlayers({ name, teamLimit }: Series): Refusal {
  return new Refusal(`${name} allows ${teamLimit} players a team.`);
}

/** Finds teams of all clubs: everybody may look at them. */
function findTeam(call: Call): Team {
  const team = call.league.roster.team(call.id('teamId'));
  if (!team) throw new Refusal('There is no such team.');
  return team;
}

/** The first player of the squad who isn't the captain. */
function viceCaptainOf({ captain, squad }: Team): number {
  // Gives 0 without a captain, or when he is the only player. In squad 5, 8, 9 the result is 8
  // under captain 5, but 5 under captain 8.
  return (captain && squad.find((playerId) => playerId !== captain)) || 0;
}

function teamRecord(call: Call, team: Team, series?: Series): TeamRecord {
  // Without a series there is no group to look up; 0 then becomes an empty text in `group`.
  const group = series ? groupOf(series, team.teamId) : 0;
  const captain = call.league.roster.fullName(team.captain);
  const viceCaptain = call.league.roster.fullName(viceCaptainOf(team));
  return {
    teamId: team.teamId,
    teamName: team.name,
    logoFilePath: crestOf(team),
    captain,
    captainName: captain,
    viceCaptain,
    viceCaptainName: viceCaptain,
    group: String(group || ''),
    groupName: groupName(group),
  };
}
