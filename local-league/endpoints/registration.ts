import { countryOf } from '../../src/app/state/countries.ts';
import { type Call, type Endpoints, Refusal, success, type Values } from '../http/call.ts';
import { type Club, club } from '../league/clubs.ts';
import { dayFrom } from '../league/dates.ts';
import { NEW_SERIES } from '../league/series.ts';
import { ROLES } from '../people.ts';
import { isAdmin, sealed } from '../sessions.ts';
import { addToSquad } from './teams.ts';

/** A user who claims a player's profile as his own. */
interface Claim {
  playerId: number;
  userId: number;
}

const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

export const REGISTRATION: Endpoints = {
  /** A player who registers himself waits for the admin; a player whom the admin registers may play at once. */
  'POST app/player/createplayer': async (call) => {
    const { league, sessions, store } = call;
    // An admin whose session has ended isn't taken for a guest: his player would be in no team.
    const user = call.token ? call.signedIn() : undefined;
    const sent = call.posted();
    const text = (key: string) => sent.text(key).trim().slice(0, 100);
    const byAdmin = !!user && isAdmin(user, call.clubId);
    if (!league.clubs.get(call.clubId)?.allowRegister && !byAdmin)
      throw new Refusal('This club takes no registrations here.');
    const [firstName, lastName, email] = [text('firstName'), text('lastName'), text('email').toLowerCase()];
    if (!firstName || !lastName) throw new Refusal('Please enter First Name and Last Name');
    if (!EMAIL.test(email) || !sent.text('password')) throw new Refusal('Please enter an Email and a Password');
    const password = await sealed(sent.text('password'));
    // Somebody else may have taken the address during the wait.
    const known = sessions.named(email);
    if (known) {
      const player = league.roster.player(known.playerId);
      // As this registration would have made him: waiting for the admin, or free to play.
      const isThere = player?.clubId === call.clubId && player.pending === !byAdmin && !player.left;
      await checkSentAgain(call, isThere && player.firstName === firstName && player.lastName === lastName);
      return { playerId: known.playerId };
    }
    const team = sent.id('teamId') ? call.team(sent.id('teamId')) : undefined;

    return store.together(() => {
      const player = league.roster.addPlayer(call.clubId, { firstName, lastName, email, phone: text('phoneNo') });
      league.roster.players.save(player.playerId, {
        ...player,
        woman: sent.text('gender') === 'F',
        born: dayFrom(sent.text('dateOfBirth')),
        pending: !byAdmin,
        wantedTeam: byAdmin ? undefined : team?.teamId,
      });
      if (team && byAdmin) addToSquad(call, team, [player.playerId]);
      const account = { userId: store.newId(), userName: email, email, fName: firstName, lName: lastName };
      const place = { playerId: player.playerId, userType: '', userTypeId: 0, rolesMapping: { [call.clubId]: [] } };
      sessions.add({ ...account, ...place }, password);
      return { playerId: player.playerId };
    });
  },

  /** Registers a league that wants to join. The app expects these two words as the reply. */
  'POST saveClubInfo': (call) => {
    registerClub(call, false);
    return success('success', 'LEAGUE_REGISTERED');
  },

  /** A practice league can be used at once, and the person who registers it becomes its admin. */
  'POST savePracticeClubInfo': async (call) => {
    const sent = call.posted();
    const email = sent.text('email').trim().toLowerCase();
    if (!EMAIL.test(email) || !sent.text('password')) throw new Refusal('Please enter an Email and a Password');
    // The app writes "FullName:Bo Reed".
    const [fName = '', ...lNames] = sent
      .text('about')
      .replace(/^FullName:/, '')
      .trim()
      .slice(0, 100)
      .split(/\s+/);
    const lName = lNames.join(' ');
    const password = await sealed(sent.text('password'));
    const known = call.sessions.named(email);
    if (known) {
      const clubs = [...call.league.clubs.all().values()];
      const isThere = clubs.some(({ clubId, name }) => name === clubName(sent) && isAdmin(known, clubId));
      await checkSentAgain(call, isThere && known.fName === fName && known.lName === lName);
      return success('success', 'LEAGUE_REGISTERED');
    }
    call.store.together(() => {
      const { clubId } = registerClub(call, true);
      const rolesMapping = { [clubId]: [ROLES.leagueAdmin, ROLES.leagueScorer] };
      const account = { userId: call.store.newId(), userName: email, email, fName, lName, playerId: 0 };
      call.sessions.add({ ...account, userType: '', userTypeId: 0, rolesMapping }, password);
    });
    return success('success', 'LEAGUE_REGISTERED');
  },

  getUnApprovedPlayer: (call) => {
    call.admin();
    const waiting = [...call.league.roster.players.all().values()].filter(
      ({ pending, clubId }) => pending && clubId === call.clubId,
    );
    const newPlayers = waiting.map(({ playerId, firstName, lastName, playingRole, email = '', photo }) => {
      return { playerID: playerId, firstName, lastName, playingRole, email, profilepic_file_path: photo };
    });
    return success({ newPlayers });
  },

  'POST approvePlayerApi': (call) => {
    const { roster } = call.league;
    const { wantedTeam = 0, ...player } = ownPlayer(call);
    const team = roster.team(wantedTeam);
    call.store.together(() => {
      roster.players.save(player.playerId, { ...player, pending: false });
      if (team) addToSquad(call, team, [player.playerId]);
    });
    return success();
  },

  /** Only for a player who still waits for the admin. He can register again. */
  'POST deletePlayerApi': (call) => {
    const { roster } = call.league;
    const { playerId, pending } = ownPlayer(call);
    if (!pending) throw new Refusal('This player has been approved meanwhile.');
    call.store.together(() => {
      const account = call.sessions.ofPlayer(playerId);
      if (account) call.sessions.remove(account.userId);
      roster.players.remove(playerId);
    });
    return success();
  },

  'app/player/getProfileClaims': (call) => {
    call.admin();
    return claims(call)
      .all()
      .flatMap(({ playerId }) => {
        const player = call.league.roster.player(playerId);
        if (player?.clubId !== call.clubId) return [];
        return { playerId, playerName: `${player.firstName} ${player.lastName}`, profilepic_file_path: player.photo };
      });
  },

  'app/player/approveProfileClaim': (call) => {
    const { playerId } = ownPlayer(call);
    const claim = claims(call).get(playerId);
    const user = claim && call.sessions.users.get(claim.userId);
    if (!user) throw new Refusal('There is no such claim.');
    call.store.together(() => {
      call.sessions.users.save(user.userId, { ...user, playerId });
      claims(call).delete(playerId);
    });
    return 'SUCCESS';
  },

  'app/player/rejectProfileClaim': (call) => {
    claims(call).delete(ownPlayer(call).playerId);
    return 'SUCCESS';
  },
};

/**
 * For an address that a user has already: whoever got no reply sends his registration again, and it is the same one if the
 * password is right too. Refused otherwise. The password is checked in any case and counted like that of a sign-in, so
 * that nobody can guess it here.
 */
async function checkSentAgain(call: Call, isSame: boolean): Promise<void> {
  const sent = call.posted();
  const isOwner = await call.sessions.isPassword(sent.text('email'), sent.text('password'), call.request.sender);
  if (!isOwner || !isSame) throw new Refusal('There is a user with this Email already.');
}

function clubName(sent: Values): string {
  return sent.text('name').trim().slice(0, 100);
}

function registerClub(call: Call, practice: boolean): Club {
  const sent = call.posted();
  const name = clubName(sent);
  if (!name) throw new Refusal('Please enter League Name');
  const { clubs } = call.league;
  if ([...clubs.all().values()].some((known) => known.name.toLowerCase() === name.toLowerCase())) {
    throw new Refusal('LEAGUE_NAME_EXISTS');
  }
  const flag = practice ? 1 : 0;
  const country = countryOf(sent.text('country'))?.name ?? sent.text('country').slice(0, 100);
  const facts = { country, isPracticeClub: flag, canScorerAddPlayer: flag, allowRegister: 1 };
  const registered = club(call.store.newId(), name, facts);
  call.store.together(() => {
    clubs.save(registered.clubId, registered);
    const series = {
      ...NEW_SERIES,
      leagueId: call.store.newId(),
      clubId: registered.clubId,
      name: 'Practice',
      teams: [],
    };
    if (practice) call.league.saveSeries(series);
  });
  return registered;
}

function claims(call: Call) {
  return call.store.collection<Claim>('profile claim');
}

/** The player that the address names, for an admin of his club only. */
function ownPlayer(call: Call) {
  call.admin();
  const player = call.league.roster.player(call.id('playerId'));
  if (player?.clubId !== call.clubId) throw new Refusal('There is no such player.');
  return player;
}
