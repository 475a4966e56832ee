/*
 * Serves player profiles, searches and lists of a club's players, and saves what a player or an
 * admin changes. `mayChange` is the common gate: it decides who may edit and who sees contact
 * details. A profile is spread over three places: the player in the roster, the settings in the
 * `profile` collection, and the account in the sessions, which a player may lack. The lists start
 * from `clubMembers`, which also brings in visitors from other clubs.
 */
import {
  type ClubPlayerRecord,
  isNamed,
  nameOf,
  type PlayerInfoRecord,
  type PlayerProfileRecord,
} from '../../src/app/records/players.ts';
import type { RoleCode } from '../../src/app/records/users.ts';
import { type Call, type Endpoints, Refusal, success } from '../http/call.ts';
import { pictureFrom } from '../http/uploads.ts';
import { career, careerCharts } from '../league/careers.ts';
import { dayFrom } from '../league/dates.ts';
import { playerFields } from '../league/scorecards.ts';
import type { Player } from '../league/teams.ts';
import { isAdmin } from '../sessions.ts';

/** The settings that a player has chosen in his profile. */
interface Wishes {
  /**
   * Stored as 1 or 0, not as a boolean.
   */
  playerProfileSearch: number;
  notifications: NonNullable<PlayerProfileRecord['Notifications']>;
}

/**
 * Saving a profile rebuilds the stored notifications from this list alone, so a new setting has to
 * be added here to be kept.
 */
const NOTIFICATIONS = ['news', 'articles', 'scorecard', 'documents', 'comments', 'album', 'weeklySummary'] as const;

export const PLAYERS: Endpoints = {
  getPlayerNew: (call) => {
    const player = call.league.roster.player(call.id('playerId'));
    return player ? { player: playerRecord(call, player), ...career(call.league, call.clubId, player.playerId) } : {};
  },

  'app/player/getPlayerChart': (call) => careerCharts(call.league, call.clubId, call.id('playerId')),

  /** Only the player himself and the admin see more than what is public. The password never leaves. */
  getUserPlayerProfile: (call) => {
    const player = call.league.roster.player(call.id('playerId'));
    if (!player) return success<PlayerProfileRecord>({});
    const Player = { ...playerRecord(call, player), gender: player.woman ? 'F' : 'M' };
    // `Player` can go to anybody up to here, because `playerRecord` has already left out the
    // contact details for those who may not change him.
    if (!mayChange(call, player)) return success({ Player });
    const account = call.sessions.ofPlayer(player.playerId);
    // A player who has never saved his profile has no entry, so the defaults apply.
    const { playerProfileSearch = 0, notifications = {} } = wishes(call).get(player.playerId) ?? {};
    // Empty for a player who doesn't sign in.
    const User = {
      userName: account?.userName ?? '',
      email: account?.email ?? '',
      roles: account?.rolesMapping[call.clubId] ?? [],
      playerProfileSearch,
    };
    // The date of birth joins the reply only here, after the check of `mayChange`.
    return success({ User, Player: { ...Player, dateOfBirth: player.born }, Notifications: notifications });
  },

  'POST updateUserPlayerProfile': async (call) => {
    const me = call.signedIn();
    const player = call.league.roster.player(call.id('playerId'));
    if (!player || !mayChange(call, player))
      throw new Refusal('Only the player himself or the league admin can do this.');
    const sent = call.posted();
    // Trims, cuts to 100 characters and falls back to the former value. "  Ann " becomes "Ann",
    // while an empty field keeps what was stored.
    const text = (key: string, before = '') => sent.text(key).trim().slice(0, 100) || before;
    // True only for a field that consists of nothing but spaces. An empty one passes, since `text`
    // then keeps the old value.
    const isBlank = (key: string) => !!sent.text(key) && !sent.text(key).trim();
    if (['firstName', 'lastName', 'userName'].some(isBlank))
      throw new Refusal('Please enter First Name, Last Name and UserName');
    const account = call.sessions.ofPlayer(player.playerId);
    // An admin may edit the rest of another person's profile, but not the password. Without an
    // account the ids can't be equal, so a password is refused there too.
    if (sent.text('password') && me.userId !== account?.userId)
      throw new Refusal('Only the user himself can change his password.');
    const userName = text('userName', account?.userName).toLowerCase();
    const email = text('email', account?.email);
    // A value that stays the same needs no lookup. The account id goes along with the name that is
    // looked up.
    const isTaken = (name: string, before?: string) => name !== before && call.sessions.isTaken(name, account?.userId);
    if (isTaken(userName, account?.userName)) throw new Refusal('This User Name is taken.');
    if (isTaken(email, account?.email)) throw new Refusal('There is a user with this Email already.');

    // All refusals come before this point, so none of them can leave a profile half saved.
    call.store.together(() => {
      call.league.roster.players.save(player.playerId, {
        ...player,
        firstName: text('firstName', player.firstName),
        lastName: text('lastName', player.lastName),
        woman: sent.text('gender') ? sent.text('gender') === 'F' : player.woman,
        playingRole: text('playingRole', player.playingRole),
        battingStyle: text('battingStyle', player.battingStyle),
        bowlingStyle: text('bowlingStyle', player.bowlingStyle),
        born: sent.has('dateOfBirth') ? dayFrom(sent.text('dateOfBirth')) : player.born,
      });
      const notifications = Object.fromEntries(NOTIFICATIONS.map((name) => [name, sent.flag(name)]));
      const playerProfileSearch = sent.flag('playerProfileSearch') ? 1 : 0;
      wishes(call).set(player.playerId, { playerProfileSearch, notifications });
      // For a player without an account, the roster entry and the settings are all there is to
      // save.
      if (!account) return;
      // Drops codes outside 1 to 4: from 0, 2 and 7 only 2 remains.
      const roles = sent.ids('roles').filter((role): role is RoleCode => role >= 1 && role <= 4);
      // Roles change only when the sender is an admin of the club in the request; from others they
      // are ignored. Only that club's entry is replaced: with club 5 and role 4, `{3: [1], 5:
      // [2]}` becomes `{3: [1], 5: [4]}`.
      const club = call.clubId && isAdmin(me, call.clubId) ? { [call.clubId]: roles } : {};
      call.sessions.users.save(account.userId, {
        ...account,
        userName,
        email,
        fName: text('firstName', account.fName),
        lName: text('lastName', account.lName),
        rolesMapping: { ...account.rolesMapping, ...club },
      });
    });
    // Has to be awaited, which the synchronous function above can't do. The earlier check ensures
    // that only the owner of the account gets here with a password.
    if (account && sent.text('password'))
      await call.sessions.setPassword(account.userId, sent.text('password'), call.token);
    return success();
  },

  // A club id without a club yields an empty list, which `flatMap` drops from the reply.
  getPlayerClubInfoByPlayerId: (call) => {
    const { league } = call;
    return success(
      league
        .clubsOf(call.id('playerId'))
        .flatMap((clubId) => league.clubs.get(clubId) ?? [])
        .map((club) => ({
          clubId: club.clubId,
          name: club.name,
          logoURL: `${call.request.origin}/resource/clubs/${club.clubId}.svg`,
          country: club.country,
          isAcademy: club.isAcademy,
        })),
    );
  },

  'POST app/player/searchplayer': (call) => {
    const sent = call.posted();
    const wanted = (key: string, value = '') => isNamed(value, sent.text(key));
    // Only a whole address finds a player: otherwise anybody could find it out letter by letter.
    const email = sent.text('email').trim().toLowerCase();
    // An empty search field matches everybody. Otherwise a player without an address is left out.
    const hasEmail = (player: Player) => !email || emailOf(call, player)?.toLowerCase() === email;
    return clubMembers(call)
      .map((player) => ({
        ...player,
        teamName: teamNames(call, player.playerId),
        isActive: player.left ? 3 : 1,
      }))
      .filter((player) => {
        // An id of 0 means that the criterion wasn't given. With `isActive` 3, only players who
        // have left remain.
        if (sent.id('playerID') && sent.id('playerID') !== player.playerId) return false;
        if (sent.id('isActive') && sent.id('isActive') !== player.isActive) return false;
        return wanted('firstName', nameOf(player)) && wanted('teamName', player.teamName) && hasEmail(player);
      })
      .map(({ playerId, firstName, lastName, teamName, isActive }) => {
        // Picks the fields by name because the filtered objects still hold the whole player,
        // including his email and phone.
        return { playerID: playerId, firstName, lastName, teamName, isActive };
      });
  },

  /** With `teamId`, only players who aren't in that team yet. */
  getClubPlayers: (call) => {
    // An unknown team has an empty squad here, so nobody is left out.
    const squad = call.league.roster.team(call.id('teamId'))?.squad ?? [];
    const found = clubPlayers(call, call.text('searchStr'));
    // The squad is removed before the cut to 50; otherwise its members would use up places in the
    // list.
    return found.filter(({ playerID }) => !squad.includes(playerID)).slice(0, 50);
  },

  getAllPlayerByClub: (call) => clubPlayers(call),

  'POST savePlayerProfilePhoto': (call) => {
    call.signedIn();
    const player = call.league.roster.player(call.id('playerId'));
    const picture = pictureFrom(call.request.body.toString());
    // Decided before `addFile`, so a failed request leaves no file in the store.
    if (!player || !mayChange(call, player) || !picture) return { status: 'failure' };
    const path = `files/${call.store.addFile(picture)}`;
    // The roster keeps the path with a leading slash and the reply has it without one: `/files/81`
    // and `files/81`.
    call.league.roster.players.save(player.playerId, { ...player, photo: `/${path}` });
    return { status: 'success', path };
  },
};

/**
 * Keyed by player id, not user id, so that players without an account can have settings too.
 */
function wishes(call: Call) {
  return call.store.collection<Wishes>('profile');
}

/** For players who can sign in, the account has the newer address. */
function emailOf(call: Call, { playerId, email }: Player): string | undefined {
  return call.sessions.ofPlayer(playerId)?.email ?? email;
}

/**
 * What counts for an admin is the player's own club, not the club of the request. For a visitor,
 * that is the club he came from.
 */
function mayChange(call: Call, player: Player): boolean {
  const { user } = call;
  return !!user && (user.playerId === player.playerId || isAdmin(user, player.clubId));
}

/** Sorted by name. */
function clubPlayers(call: Call, search = ''): ClubPlayerRecord[] {
  return clubMembers(call)
    .filter(({ left }) => !left)
    .map(({ playerId, firstName, lastName }) => ({ playerID: playerId, firstName, lastName }))
    .filter((player) => isNamed(nameOf(player), search))
    .sort((a, b) => a.firstName.localeCompare(b.firstName) || a.lastName.localeCompare(b.lastName));
}

/** The club's own players, and those of other clubs who play for a team of its series. */
function clubMembers({ league, clubId }: Call): Player[] {
  const { roster } = league;
  const teams = league.series(clubId).flatMap((series) => series.teams);
  const visitors = new Set(teams.flatMap((teamId) => roster.team(teamId)?.squad ?? []));
  // One pass over the roster lists nobody twice, even if he plays in several squads. Pending
  // players are left out, but those who have left stay in: the search reports them as inactive,
  // and `clubPlayers` removes them itself.
  return [...roster.players.all().values()].filter(
    (player) => !player.pending && (player.clubId === clubId || visitors.has(player.playerId)),
  );
}

/** All teams that a player plays for in any series: "Harbour Kites, Dock Rats". */
function teamNames({ league }: Call, playerId: number): string {
  // A team that takes part in no series isn't named, even if the player is in its squad.
  const playing = new Set(league.allSeries().flatMap(({ teams }) => teams));
  const teams = league.roster.teamsOf(playerId).filter((teamId) => playing.has(teamId));
  return teams.map((teamId) => league.roster.team(teamId)!.name).join(', ');
}

function playerRecord(call: Call, player: Player): PlayerInfoRecord {
  const { roster } = call.league;
  const { playerId, playingRole, battingStyle, bowlingStyle } = player;
  // A pending player shows the team he asked for, as "Dock Rats (to be approved)". If that team
  // isn't found, the name is undefined and his current teams are shown instead.
  const wanted = player.pending && roster.team(player.wantedTeam ?? 0)?.name;
  const teamName = wanted ? `${wanted} (to be approved)` : teamNames(call, playerId);
  // For other viewers the two keys are missing altogether, not empty.
  const contact = mayChange(call, player) ? { email: emailOf(call, player), contactNo: player.phone } : {};
  return { ...playerFields(roster, playerId), teamName, playingRole, battingStyle, bowlingStyle, ...contact };
}
