import type { Written } from '../../src/app/records/reading.ts';
import type { LeagueStatusReply } from '../../src/app/records/replies.ts';
import type { Replies } from '../endpoints/replies.ts';
import { ACADEMY, LEAGUE } from '../league/clubs.ts';
import type { League } from '../league/league.ts';
import type { LeagueMatch } from '../league/match.ts';
import type { Fixture } from '../league/programme.ts';
import type { MatchEntry } from '../league/scored-matches.ts';
import type { Series } from '../league/series.ts';
import type { Team } from '../league/teams.ts';
import type { User } from '../people.ts';
import { isAdmin, mayScore, type Sessions } from '../sessions.ts';
import type { Store } from '../store.ts';

/** The parts of the league that every endpoint can use. */
export interface Services {
  league: League;
  sessions: Sessions;
  store: Store;
}

/**
 * The service refuses a request and says why. The reply has status 200: the app takes any other one for a lost request.
 */
export class Refusal extends Error {
  readonly status: number;
  readonly code?: string;

  constructor(reason: string, status = 200, code?: string) {
    super(reason);
    this.status = status;
    this.code = code;
  }
}

interface Request {
  query: URLSearchParams;
  body: Buffer<ArrayBuffer>;
  contentType: string;
  /** The address at which the app has reached this service. A few replies need it for full addresses. */
  origin: string;
  /** The sender's network address. */
  sender: string;
}

const MOST_OVERS = 500;

/** Reads values by name. The app may have sent anything, so each method checks the type. */
export class Values {
  private readonly read: (key: string) => unknown;

  constructor(read: (key: string) => unknown) {
    this.read = read;
  }

  /** Whether the app sent a value, an empty one included. */
  has(key: string): boolean {
    return this.read(key) != null;
  }

  /** "" when the app sent no value, or one of its words for "no value". */
  text(key: string): string {
    const value = this.read(key);
    if (typeof value === 'number') return String(value);
    return typeof value !== 'string' || value === 'undefined' || value === 'null' ? '' : value;
  }

  /** 0 when there is none. Counts are read the same way. */
  id(key: string): number {
    return idFrom(this.text(key));
  }

  /** Refuses more overs than a match can have: the charts have a column for each one. */
  overs(key: string): number {
    const overs = Math.max(0, this.id(key));
    if (overs > MOST_OVERS) throw new Refusal(`A match has no more than ${MOST_OVERS} overs.`);
    return overs;
  }

  flag(key: string): boolean {
    return ['true', '1'].includes(String(this.read(key)));
  }

  ids(key: string): number[] {
    return idsFrom(this.read(key));
  }

  /** A list of records. */
  list(key: string): Values[] {
    return listFrom(this.read(key)).map(valuesOf);
  }

  /** The values with these names. */
  only(names: readonly string[]): Values {
    return new Values((key) => (names.includes(key) ? this.read(key) : undefined));
  }
}

export function valuesOf(record: unknown): Values {
  const values = new Map(Object.entries(record ?? {}));
  return new Values((key) => values.get(key));
}

function idFrom(value: unknown): number {
  return Number.parseInt(String(value), 10) || 0;
}

/** The ids of the body or of one of its fields, each once. */
function idsFrom(value: unknown): number[] {
  return [...new Set(listFrom(value).map(idFrom))].filter((id) => id);
}

function listFrom(value: unknown): unknown[] {
  return Array.isArray(value) ? value : [];
}

/** A request to an endpoint. Its own values are the keys in the address. */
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

  /** The academy's id. The league's own app asks for the academy under the league's id. */
  get academyId(): number {
    return this.clubId === LEAGUE ? ACADEMY : this.clubId;
  }

  /** The two APIs have different names for the token. */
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
    return valuesOf(this.json());
  }

  postedList(): Values[] {
    return listFrom(this.json()).map(valuesOf);
  }

  postedIds(): number[] {
    return idsFrom(this.json());
  }

  /** The match that the address names. This method and the next four refuse what belongs to another club. */
  match(matchId = this.id('matchId')): LeagueMatch {
    const match = this.league.match(matchId);
    if (match?.series.clubId !== this.clubId) throw new Refusal('There is no such match.');
    return match;
  }

  /** The same match in the form that its scorers change; refused for everybody else. */
  scoredMatch(matchId?: number): MatchEntry {
    this.scorer();
    return this.league.takeOver(this.match(matchId));
  }

  fixture(fixtureId = this.id('fixtureId')): Fixture {
    const fixture = this.league.fixture(fixtureId);
    if (!fixture || this.league.findSeries(fixture.leagueId)?.clubId !== this.clubId) {
      throw new Refusal('There is no such fixture.');
    }
    return fixture;
  }

  series(leagueId = this.id('leagueId')): Series {
    const series = this.league.findSeries(leagueId);
    if (series?.clubId !== this.clubId) throw new Refusal('There is no such series.');
    return series;
  }

  team(teamId = this.id('teamId')): Team {
    const team = this.league.roster.team(teamId);
    if (team?.clubId !== this.clubId) throw new Refusal('There is no such team.');
    return team;
  }

  get user(): User | undefined {
    return this.sessions.userOf(this.token);
  }

  signedIn(): User {
    const user = this.user;
    if (!user) throw new Refusal('Please Login');
    return user;
  }

  /**
   * Some pages look for a certain text in the reply: `refusal` is that text, and it is sent for a missing token too.
   */
  admin(refusal?: string): User {
    const user = refusal ? this.user : this.signedIn();
    if (!user || !isAdmin(user, this.clubId)) throw new Refusal(refusal ?? 'Only the league admin can do this.');
    return user;
  }

  /** Refused unless the user runs an academy's lessons or scores for a club. */
  coach(): User {
    const user = this.signedIn();
    const teaches = ['coach', 'staff'].includes(user.userType) && !!user.rolesMapping[this.clubId];
    if (!teaches && !mayScore(user, this.clubId)) throw new Refusal('Only a coach of this academy can do this.');
    return user;
  }

  /** The id of the academy player whom the address names; refused for everybody but him and the coaches. */
  academyPlayer(): number {
    const playerId = this.id('playerId');
    const { userTypeId, userType } = this.signedIn();
    if (userTypeId !== playerId || userType !== 'player') this.coach();
    return playerId;
  }

  scorer(): User {
    const user = this.signedIn();
    if (!mayScore(user, this.clubId)) throw new Refusal('Only a scorer or the league admin can do this.');
    return user;
  }
}

type Endpoint<Reply> = (call: Call) => Reply | Promise<Reply>;

/**
 * The endpoints by their names in the address, "getSeries" (league API) or "app/team/getTeams" (sport API), with "POST
 * " before the name when the app posts. `Replies` has the types of their answers.
 */
export type Endpoints = { [Name in keyof Replies]?: Endpoint<Written<Replies[Name]>> } & {
  [Name in keyof Replies as `POST ${Name}`]?: Endpoint<Written<Replies[Name]>>;
};

/** The form in which the league API answers all writes and some reads. */
export function success(): LeagueStatusReply<string>;
export function success<Data>(data: Data, message?: string): LeagueStatusReply<Data>;
export function success(data: unknown = 'success', message = ''): LeagueStatusReply {
  return { STATUS: 'SUCCESS', MESSAGE: message, DATA: data };
}
