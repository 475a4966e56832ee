import type { League } from '../league/league.ts';
import { isAdmin, mayScore, type Sessions, type User } from '../sessions.ts';
import type { Store } from '../store.ts';

/** What every endpoint can use. */
export interface Services {
  league: League;
  sessions: Sessions;
  store: Store;
}

/** The service says no, and why. The app gets it as an ordinary reply: any other status counts as a lost request. */
export class Refusal extends Error {
  readonly status: number;

  constructor(reason: string, status = 200) {
    super(reason);
    this.status = status;
  }
}

interface Request {
  query: URLSearchParams;
  body: Buffer<ArrayBuffer>;
  contentType: string;
  /** Where the app reached this service, for the few replies that hold full addresses. */
  origin: string;
}

/** Values by name as they came, which may be anything. */
class Values {
  private readonly read: (key: string) => unknown;

  constructor(read: (key: string) => unknown) {
    this.read = read;
  }

  /** "" also for what the app writes when it has no value. */
  text(key: string): string {
    const value = this.read(key);
    if (typeof value === 'number') return String(value);
    return typeof value !== 'string' || value === 'undefined' || value === 'null' ? '' : value;
  }

  /** 0 for none. */
  id(key: string): number {
    return Number.parseInt(this.text(key), 10) || 0;
  }
}

/** One request to an endpoint, with the values of its address. */
export class Call extends Values {
  readonly request: Request;
  readonly league: League;
  readonly sessions: Sessions;
  readonly store: Store;

  constructor({ league, sessions, store }: Services, request: Request) {
    super((key) => request.query.get(key));
    this.request = request;
    this.league = league;
    this.sessions = sessions;
    this.store = store;
  }

  get clubId(): number {
    return this.id('clubId');
  }

  /** The two APIs name it differently. */
  get token(): string {
    return this.text('X-Auth-Token') || this.text('token') || this.text('auth_token');
  }

  json(): unknown {
    try {
      return JSON.parse(this.request.body.toString());
    } catch {
      throw new Refusal('The request could not be read.');
    }
  }

  /** The values of the record that was posted. */
  posted(): Values {
    const record = new Map(Object.entries(this.json() ?? {}));
    return new Values((key) => record.get(key));
  }

  get user(): User | undefined {
    return this.sessions.userOf(this.token);
  }

  signedIn(): User {
    const user = this.user;
    if (!user) throw new Refusal('Please Login');
    return user;
  }

  /** The refusal's text decides what some pages do next. */
  admin(refusal = 'Only the league admin can do this.'): User {
    const user = this.user;
    if (!user || !isAdmin(user, this.clubId)) throw new Refusal(refusal);
    return user;
  }

  scorer(): User {
    const user = this.signedIn();
    if (!mayScore(user, this.clubId)) throw new Refusal('Only a scorer or the league admin can do this.');
    return user;
  }
}

/** The answer is the reply's body in the league API, its `data` in the sport API. */
type Endpoint = (call: Call) => unknown;

/**
 * By the name that stands in the address, "getSeries" (league API) or "app/team/getTeams" (sport API), with "POST "
 * before it where the app posts.
 */
export type Endpoints = Record<string, Endpoint>;

/** The envelope of the league API's writes and of some of its reads. */
export function success(data: unknown = 'success', message = ''): Record<string, unknown> {
  return { STATUS: 'SUCCESS', MESSAGE: message, DATA: data };
}
