import { createHash, randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import type { RoleCode, UserRecord } from '../src/app/records/users.ts';
import { PEOPLE, ROLES, type User } from './people.ts';
import { Records } from './records.ts';
import type { Collection, Store } from './store.ts';

const GUESSES = 10;
const GUESSING_TIME = 5 * 60_000;

const hash = promisify<string, Buffer, number, Buffer>(scrypt);

export class Sessions {
  /** All accounts, by user id. */
  readonly users: Records<User>;
  private readonly passwords: Collection<string>;
  /** The user's id by the hash of his token: nobody can sign in with what the data file holds. */
  private readonly tokens: Collection<number>;
  /** The times of failed attempts, by network address and user name. */
  private readonly guesses = new Map<string, number[]>();
  /** Passwords are checked one after another: many checks at once would hold up the reading of files. */
  private checking: Promise<unknown> = Promise.resolve();

  constructor(store: Store) {
    const people = new Map(PEOPLE.map(({ user }) => [user.userId, user]));
    this.users = new Records<User>(store.collection('user'), () => people);
    this.passwords = store.collection('password');
    this.tokens = store.collection('session');
  }

  /** Sets the listed password for everybody who has none yet. */
  async start(): Promise<void> {
    const missing = PEOPLE.filter(({ user }) => !this.passwords.get(user.userId));
    await Promise.all(missing.map(({ user, password }) => this.setPassword(user.userId, password)));
  }

  async signIn(userName: string, password: string, sender: string): Promise<UserRecord | undefined> {
    const user = this.named(userName);
    if (!(await this.isPassword(userName, password, sender)) || !user) return undefined;
    const token = randomBytes(24).toString('base64url');
    this.tokens.set(digest(token), user.userId);
    return { ...user, token };
  }

  /**
   * The token stays the same, because the app renews it twice when it starts. It alone tells who the user is: a phone may
   * still have the user name that he has changed on another one.
   */
  renew(token: string): UserRecord | undefined {
    const user = this.userOf(token);
    return user && { ...user, token };
  }

  userOf(token: string): User | undefined {
    const userId = token && this.tokens.get(digest(token));
    return userId ? this.users.get(userId) : undefined;
  }

  /** The user with this user name or e-mail address. `isTaken` keeps both apart from those of all other users. */
  named(nameOrEmail: string): User | undefined {
    const wanted = nameOrEmail.trim().toLowerCase();
    const users = [...this.users.all().values()];
    return (
      users.find(({ userName }) => userName === wanted) ?? users.find(({ email }) => email.toLowerCase() === wanted)
    );
  }

  ofPlayer(playerId: number): User | undefined {
    return [...this.users.all().values()].find((user) => user.playerId === playerId);
  }

  /** Whether another user has this name or e-mail address. */
  isTaken(nameOrEmail: string, userId?: number): boolean {
    const user = this.named(nameOrEmail);
    return !!user && user.userId !== userId;
  }

  /** From now on nobody can sign in as this user. */
  remove(userId: number): void {
    this.users.remove(userId);
    this.passwords.delete(userId);
    this.endSessions(userId);
  }

  /** After too many wrong passwords from one address, the right one is refused too for a while. */
  mustWait(userName: string, sender: string): boolean {
    return this.guessesOf(userName, sender).length >= GUESSES;
  }

  /** An unknown name takes as long as a wrong password, so that nobody can find out who has an account. */
  async isPassword(userName: string, password: string, sender: string): Promise<boolean> {
    if (this.mustWait(userName, sender)) return false;
    const guesser = guesserOf(userName, sender);
    this.guesses.set(guesser, [...this.guessesOf(userName, sender), Date.now()]);

    const known = this.passwords.get(this.named(userName)?.userId ?? 0) ?? ':';
    const [salt, stored] = known.split(':').map((part) => Buffer.from(part, 'base64'));
    const turn = this.checking.then(() => hash(password, salt!, 32));
    this.checking = turn.catch(() => undefined);
    const hashed = await turn;
    const isRight = stored!.length === hashed.length && timingSafeEqual(stored!, hashed);
    if (isRight) this.guesses.delete(guesser);
    return isRight;
  }

  /** Ends all sessions of the user, for example on a lost phone, except the one with this `token`. */
  async setPassword(userId: number, password: string, token = ''): Promise<void> {
    this.passwords.set(userId, await sealed(password));
    this.endSessions(userId, token);
  }

  /** `password` is the result of `sealed`, so that an account never exists without a password. */
  add(user: User, password: string): void {
    this.users.save(user.userId, user);
    this.passwords.set(user.userId, password);
  }

  private endSessions(userId: number, spared = ''): void {
    const sessions = this.tokens.keys().filter((key) => this.tokens.get(key) === userId && key !== digest(spared));
    for (const key of sessions) this.tokens.delete(key);
  }

  private guessesOf(userName: string, sender: string): number[] {
    const guesses = this.guesses.get(guesserOf(userName, sender)) ?? [];
    return guesses.filter((moment) => moment > Date.now() - GUESSING_TIME);
  }
}

/** The hash of a password, in the form in which it is stored. */
export async function sealed(password: string): Promise<string> {
  const salt = randomBytes(16);
  const hashed = await hash(password, salt, 32);
  return `${salt.toString('base64')}:${hashed.toString('base64')}`;
}

function guesserOf(userName: string, sender: string): string {
  return `${sender} ${userName.trim().toLowerCase()}`;
}

function digest(token: string): string {
  return createHash('sha256').update(token).digest('base64url');
}

export function isAdmin(user: User, clubId: number): boolean {
  return hasRole(user, 0, ROLES.globalAdmin) || hasRole(user, clubId, ROLES.leagueAdmin);
}

export function mayScore(user: User, clubId: number): boolean {
  return isAdmin(user, clubId) || hasRole(user, clubId, ROLES.leagueScorer) || hasRole(user, clubId, ROLES.teamScorer);
}

function hasRole(user: User, clubId: number, role: RoleCode): boolean {
  return !!user.rolesMapping[clubId]?.includes(role);
}
