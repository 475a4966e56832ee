/*
 * Handles signing in, changing passwords, searching for scorers, contact messages and favourite
 * countries. Password checks go through `call.sessions`, and both endpoints that take a password
 * call `checkGuesses` first. Messages and favourites are kept in collections of the store, the
 * favourites by user id.
 */
import { isNamed } from '../../src/app/records/players.ts';
import type { RoleCode, UserRecord } from '../../src/app/records/users.ts';
import { type Call, type Endpoints, Refusal } from '../http/call.ts';
import { COUNTRIES } from '../league/countries.ts';
import { mayScore } from '../sessions.ts';

export const USERS: Endpoints = {
  /** Somebody's feedback or question. */
  getContactUs: (call) => {
    const [name, email, message, purpose] = ['name', 'email', 'message', 'purpose'].map((key) => call.text(key));
    if (!message) throw new Refusal('Please write a message.');
    const messages = call.store.collection<object>('message');
    messages.set(crypto.randomUUID(), { name, email, message, purpose, sent: new Date().toISOString() });
    return { message: 'Thank you, your message has been sent.' };
  },

  /** The same reply whether or not the user exists, so that nobody can find out who is registered. */
  getForgotPassword: () => ({
    message: 'The local league sends no e-mail. Its README lists who can sign in, and how.',
  }),

  /** The users who could score for the club. */
  getSearchUsers: (call) => {
    // The search runs on first and last name joined by a space, after users who may not score for
    // the club are gone.
    return [...call.sessions.users.all().values()]
      .filter((user) => mayScore(user, call.clubId))
      .map(({ userId, fName, lName }) => ({ userID: userId, fname: fName, lname: lName }))
      .filter(({ fname, lname }) => isNamed(`${fname} ${lname}`, call.text('searchStr')));
  },

  'POST app/user/login': async (call) => {
    const { sessions } = call;
    const userName = call.text('username');
    // The mere presence of this parameter chooses renewal, which takes the call's token and no
    // password; so the wait for wrong guesses doesn't apply.
    if (call.request.query.has('X-Auth-Token')) {
      const renewed = sessions.renew(call.token);
      if (!renewed) throw new Refusal('Your session has ended, please login again.');
      return withClubs(call, renewed);
    }
    checkGuesses(call);
    const user = await sessions.signIn(userName, call.text('password'), call.request.sender);
    if (!user) throw new Refusal('Invalid username or password.');
    return withClubs(call, user);
  },

  'app/user/resetpwd': async (call) => {
    const { sessions } = call;
    const [userName, before, after] = [call.text('username'), call.text('oldpassword'), call.text('newpassword')];
    if (!after) throw new Refusal('Please enter New Password');
    // Has to come before the password is tried, or a user who must wait could go on guessing.
    checkGuesses(call);
    const isRight = await sessions.isPassword(userName, before, call.request.sender);
    const user = sessions.named(userName);
    // A wrong password, an unknown name and a `userId` of somebody else get the same refusal. Past
    // this line `user` is certain to exist.
    if (!isRight || user?.userId !== call.id('userId')) throw new Refusal('The old password is wrong.', 200, 'UNF403');
    await sessions.setPassword(user.userId, after, call.token);
    return 'SUCCESS';
  },

  'app/user/getCricketCountries': () => COUNTRIES,

  /** When this is refused, the app asks the user to choose his favourites. */
  'app/user/getUserFavCountries': (call) => {
    // A saved but empty list is refused just like one that was never saved.
    const ids = favourites(call).get(call.signedIn().userId) ?? [];
    if (!ids.length) throw new Refusal('No favourite countries yet.');
    // The order is that of `COUNTRIES`, not the one in which the user chose.
    return COUNTRIES.filter(({ id }) => ids.includes(id));
  },

  'POST app/user/saveUserFavCountries': (call) => {
    const { userId } = call.signedIn();
    // Both an array and a text with commas work, since an array turns into such a text. "3,x"
    // becomes 3 and NaN, and NaN matches no country below.
    const ids = String(call.json()).split(',').map(Number);
    favourites(call).set(
      userId,
      ids.filter((id) => COUNTRIES.some((country) => country.id === id)),
    );
    return 'SUCCESS';
  },
};

/** Adds the clubs in which the user plays; he has no role there. */
function withClubs({ league }: Call, user: UserRecord): UserRecord {
  const clubs = user.playerId ? league.clubsOf(user.playerId) : [];
  const noRoles: Record<string, RoleCode[]> = Object.fromEntries(clubs.map((clubId) => [clubId, []]));
  // The user's own roles come last and win. If he plays in clubs 4 and 9 and has a role in 9, club
  // 4 gets an empty list and 9 keeps its role.
  return { ...user, rolesMapping: { ...noRoles, ...user.rolesMapping } };
}

function checkGuesses(call: Call): void {
  if (call.sessions.mustWait(call.text('username'), call.request.sender)) {
    throw new Refusal('Too many wrong passwords. Please try again in five minutes.');
  }
}

function favourites(call: Call) {
  return call.store.collection<number[]>('favourite countries');
}
