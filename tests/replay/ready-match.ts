/*
 * Prepares a match in the local league by plain requests, so that a browser test can begin at the
 * first ball. An admin makes the fixture, and a scorer then picks the squads, saves the set-up and
 * enters the toss. Each request needs an id from an earlier reply, so their order is fixed. The
 * finished object keeps the scorer's access, through which a test can add and read balls without
 * the page.
 */
import type { Page } from '@playwright/test';
import { SEASONS } from '../../local-league/league/series.ts';
import { PEOPLE } from '../../local-league/people.ts';
import type { BallRecord } from '../../src/app/cricket/ball-record.ts';
import type { LiveMatchInfoRecord, ScoringMatchRecord } from '../../src/app/records/scoring.ts';
import { writeDevice } from '../device.ts';

/**
 * All fields may be left out. The defaults give a Twenty20 match of 20 overs with eleven players a
 * side, in which the first team bats.
 */
interface SetUp {
  seriesType?: string;
  overs?: number;
  /** The number of players in each side. */
  players?: readonly [number, number];
  /** True when the fixture's second team bats first. The service then names it first. */
  guestsBat?: boolean;
}

/** Turns off all questions about a ball, so that one tap enters it. */
export const askNothing = (page: Page) =>
  writeDevice(page, 'userPreferences', {
    disableDirections: true,
    disablePitchMap: true,
    disableOnStrikePopup: true,
  });

/** A match of today, which is made in the local league by requests: with fixture, set-up and toss. */
export class ReadyMatch {
  /**
   * The entry from the scorer's schedule, with the id that the match got at set-up. The page gets
   * it as its parameter.
   */
  readonly match: ScoringMatchRecord;
  /**
   * Read after the toss, so its first list of players is the side that bats first.
   */
  readonly info: LiveMatchInfoRecord;
  private readonly api: Api;

  /**
   * Objects come from create(), because a constructor can't wait for the requests.
   */
  private constructor(api: Api, match: ScoringMatchRecord, info: LiveMatchInfoRecord) {
    this.api = api;
    this.match = match;
    this.info = info;
  }

  static async create(
    address: string,
    { seriesType = 'Twenty20', overs = 20, players = [11, 11], guestsBat = false }: SetUp = {},
  ) {
    // The season must have the wanted type and be marked as ahead. If none is, the unpacking
    // throws here, before any request is made.
    const { leagueId, teams } = SEASONS.find((series) => series.seriesType === seriesType && series.ahead)!;
    const [teamOne, teamTwo] = teams;
    const admin = await Api.signIn(address, 'league admin');
    // The date is written as month/day/year, by the clock and time zone of the machine that runs
    // the test.
    const planned = { leagueId, teamOne, teamTwo, date: new Date().toLocaleDateString('en-US') };
    const { fixtureId } = (await admin.post<{ DATA: { fixtureId: number } }>('createUpdateFixtureAPI', {}, planned))
      .DATA;

    const api = await Api.signIn(address, 'scorer');
    const { matchesReadyToStart } = await api.get<{ matchesReadyToStart: ScoringMatchRecord[] }>('getScoringSchedule');
    // The schedule can list other matches as well, so the new one is found by its fixture id.
    const fixture = matchesReadyToStart.find((match) => match.fixtureId === fixtureId)!;
    const squads = await api.get<Record<'team1Players' | 'team2Players', object>>('getSetupLiveScoringData', {
      fixtureId,
    });
    // Keys that are whole numbers come in rising order, so a size of 2 takes the two lowest ids. A
    // squad smaller than the size is taken whole.
    const side = (squad: object, size: number) => Object.keys(squad).slice(0, size);
    const setup = {
      team1Players: side(squads.team1Players, players[0]),
      team2Players: side(squads.team2Players, players[1]),
      overs,
    };
    // The reply is the id of the match itself, and the toss and all later requests need it.
    const matchID = await api.post<number>('saveSetupLiveScoringDataPhone', { fixtureId }, setup);
    await api.post(
      'saveLiveMatchInfoPhone',
      {},
      { matchID, tossWon: teamOne, battingFirst: guestsBat ? teamTwo : teamOne },
    );
    // Must come after the toss, because the service puts the side that bats first in first place.
    const info = await api.get<LiveMatchInfoRecord>('getLiveMatchInfo', { matchId: matchID });
    return new ReadyMatch(api, { ...fixture, matchID }, info);
  }

  /** The ids of the players, those of the side that bats first in the first list. */
  get sides(): [number[], number[]] {
    // The keys of an object are texts, while the records of balls have numbers for the players.
    const ids = (players: object) => Object.keys(players).map(Number);
    return [ids(this.info.players1), ids(this.info.players2)];
  }

  nameOf(player: number): string {
    // An id of neither side gives an empty text.
    return this.info.players1[player] ?? this.info.players2[player] ?? '';
  }

  /**
   * Each reading asks the service anew, so a test can poll it while the page is sending.
   */
  get balls(): Promise<BallRecord[]> {
    return this.api.get('getBallsInfo', { matchId: this.match.matchID });
  }

  async add(balls: readonly BallRecord[]): Promise<void> {
    await this.api.post('saveBallsDataPhone', { matchId: this.match.matchID }, balls);
  }

  /** Opens the match as the scorer's list does. The page must be signed in. */
  async open(page: Page): Promise<void> {
    // On this address no app runs that would change the history.
    await page.goto('/favicon.svg');
    // The state has the form in which the app's router finds its page and parameters. The address
    // can be replaced because the page is already on the app's origin.
    await page.evaluate((match) => {
      history.replaceState({ id: '', state: { page: 'ScoringPage', params: { match } } }, '', '/scoring');
    }, this.match);
    // The history state outlives a reload, so the app starts on the scoring page with this match.
    await page.reload();
  }
}

/**
 * A signed-in user of the local league. Both kinds of request go through one method, which adds
 * the club and the token to the keys.
 */
class Api {
  private readonly address: string;
  private readonly token: string;

  private constructor(address: string, token: string) {
    this.address = address;
    this.token = token;
  }

  static async signIn(address: string, as: string): Promise<Api> {
    // The role must be one of the league's people, otherwise this throws.
    const { user, password } = PEOPLE.find(({ role }) => role === as)!;
    const query = new URLSearchParams({ username: user.userName, password }).toString();
    const reply = await fetch(`${address}/sport/app/user/login?${query}`, { method: 'POST' });
    const { data } = (await reply.json()) as { data: { token: string } };
    return new Api(address, data.token);
  }

  get<Reply>(name: string, keys: object = {}): Promise<Reply> {
    return this.ask(name, keys);
  }

  post<Reply>(name: string, keys: object, body: unknown): Promise<Reply> {
    return this.ask(name, keys, { method: 'POST', body: JSON.stringify(body) });
  }

  private async ask<Reply>(name: string, keys: object, init?: RequestInit): Promise<Reply> {
    // The given keys come last and so win over the club and token of the same name. Numbers become
    // texts here.
    const query = new URLSearchParams({ clubId: '8936', 'X-Auth-Token': this.token, ...keys }).toString();
    const reply = await fetch(`${this.address}/league/${name}.do?${query}`, init);
    // The type of the reply is the caller's word; nothing compares it with the data.
    return reply.json() as Promise<Reply>;
  }
}
