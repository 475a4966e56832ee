import { createHash, randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import type { RoleCode, UserRecord } from '../src/app/services/records/users.ts';
import { PEOPLE, ROLES } from './people.ts';
import type { Collection, Store } from './store.ts';

/** Somebody's account, as the app keeps it while he is signed in. */
export type User = Required<Omit<UserRecord, 'token' | 'curClubId' | 'leagueId' | 'img'>>;

const GUESSES = 10;
const GUESSING_TIME = 5 * 60_000;

const hash = promisify<string, Buffer, number, Buffer>(scrypt);

export class Sessions {
  private readonly passwords: Collection<string>;
  /** The token's digest to the user's name: who reads the data file can't sign in with it. */
  private readonly tokens: Collection<string>;

  /** When somebody was wrong, by his address and the name he tried. */
  private readonly guesses = new Map<string, number[]>();
  /** One password at a time: checking many at once would hold up the reading of files. */
  private checking: Promise<unknown> = Promise.resolve();

  constructor(store: Store) {
    this.passwords = store.collection('password');
    this.tokens = store.collection('session');
  }

  /** Gives everybody who has no password yet the one of the list. */
  async start(): Promise<void> {
    const missing = PEOPLE.filter(({ user }) => !this.passwords.get(user.userName));
    await Promise.all(missing.map(({ user, password }) => this.setPassword(user.userName, password)));
  }

  /** Whoever goes on guessing from the same address has to wait, with the right password too. */
  async signIn(userName: string, password: string, sender = ''): Promise<UserRecord | undefined> {
    const user = userNamed(userName);
    const guesser = `${sender} ${userName.trim().toLowerCase()}`;
    const guesses = (this.guesses.get(guesser) ?? []).filter((moment) => moment > Date.now() - GUESSING_TIME);
    if (guesses.length >= GUESSES) return undefined;
    const right = await this.isPassword(user?.userName ?? '', password);
    if (!user || !right) {
      this.guesses.set(guesser, [...guesses, Date.now()]);
      return undefined;
    }
    this.guesses.delete(guesser);
    const token = randomBytes(24).toString('base64url');
    this.tokens.set(digest(token), user.userName);
    return { ...user, token };
  }

  /** The token stays as it is: an app that starts renews it twice. */
  renew(userName: string, token: string): UserRecord | undefined {
    const user = this.userOf(token);
    return user && user === userNamed(userName) ? { ...user, token } : undefined;
  }

  userOf(token: string): User | undefined {
    const userName = token && this.tokens.get(digest(token));
    return userName ? userNamed(userName) : undefined;
  }

  /** Takes its time for an unknown name, too, so that nobody can find out who there is. */
  private async isPassword(userName: string, password: string): Promise<boolean> {
    const [salt, stored] = (this.passwords.get(userName) ?? ':').split(':').map((part) => Buffer.from(part, 'base64'));
    const turn = this.checking.then(() => hash(password, salt!, 32));
    this.checking = turn;
    const hashed = await turn;
    return stored!.length === hashed.length && timingSafeEqual(stored!, hashed);
  }

  private async setPassword(userName: string, password: string): Promise<void> {
    const salt = randomBytes(16);
    const hashed = await hash(password, salt, 32);
    this.passwords.set(userName, `${salt.toString('base64')}:${hashed.toString('base64')}`);
  }
}

export function findUser(userId: number): User | undefined {
  return PEOPLE.find(({ user }) => user.userId === userId)?.user;
}

function userNamed(userName: string): User | undefined {
  const name = userName.trim().toLowerCase();
  return PEOPLE.find(({ user }) => user.userName === name)?.user;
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
