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
  /** Everybody who can sign in, by his id. */
  readonly users: Records<User>;
  private readonly passwords: Collection<string>;
  /** The token's digest to the user's id: who reads the data file can't sign in with it. */
  private readonly tokens: Collection<number>;
  /** When somebody tried in vain, by his address and the name he tried. */
  private readonly guesses = new Map<string, number[]>();
  /** One password at a time: checking many at once would hold up the reading of files. */
  private checking: Promise<unknown> = Promise.resolve();

  constructor(store: Store) {
    const people = new Map(PEOPLE.map(({ user }) => [user.userId, user]));
    this.users = new Records<User>(store.collection('user'), () => people);
    this.passwords = store.collection('password');
    this.tokens = store.collection('session');
  }

  /** Gives everybody who has no password yet the one of the list. */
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

  /** The token stays as it is: an app that starts renews it twice. */
  renew(userName: string, token: string): UserRecord | undefined {
    const user = this.userOf(token);
    return user && user === this.named(userName) ? { ...user, token } : undefined;
  }

  userOf(token: string): User | undefined {
    const userId = token && this.tokens.get(digest(token));
    return userId ? this.users.get(userId) : undefined;
  }

  named(userName: string): User | undefined {
    const name = userName.trim().toLowerCase();
    return [...this.users.all().values()].find((user) => user.userName === name);
  }

  ofPlayer(playerId: number): User | undefined {
    return [...this.users.all().values()].find((user) => user.playerId === playerId);
  }

  /** Whether somebody else signs in by this name or has this address. */
  isTaken(nameOrEmail: string, userId = 0): boolean {
    const wanted = nameOrEmail.trim().toLowerCase();
    const others = [...this.users.all().values()].filter((user) => user.userId !== userId);
    return !!wanted && others.some(({ userName, email }) => userName === wanted || email.toLowerCase() === wanted);
  }

  /** Nobody can sign in as this user any more. */
  remove(userId: number): void {
    this.users.remove(userId);
    this.passwords.delete(userId);
    this.endSessions(userId);
  }

  /** Whoever goes on guessing from the same address has to wait, with the right password as well. */
  mustWait(userName: string, sender: string): boolean {
    return this.guessesOf(userName, sender).length >= GUESSES;
  }

  /** Takes its time for an unknown name, too, so that nobody can find out who there is. */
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

  /** Ends the user's sessions, on a lost phone too, but for the one that asks for it. */
  async setPassword(userId: number, password: string, token = ''): Promise<void> {
    this.passwords.set(userId, await sealed(password));
    this.endSessions(userId, token);
  }

  /** With a password that is `sealed` already: the account is never there without it. */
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

/** As it is stored. */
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
