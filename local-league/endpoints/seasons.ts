import { getSeriesType, type SeriesType } from '../../src/app/cricket/series.ts';
import type { Written } from '../../src/app/records/reading.ts';
import type { SeriesRecord } from '../../src/app/records/series.ts';
import { type Call, type Endpoints, Refusal, success, type Values } from '../http/call.ts';
import { dayFrom, dayFromToday, longDate } from '../league/dates.ts';
import { groupName, groupOf } from '../league/groups.ts';
import { homeStats, seriesInNumbers } from '../league/home.ts';
import { resultRecord } from '../league/match-records.ts';
import { isLive, type LeagueMatch } from '../league/match.ts';
import { winnerOf } from '../league/outcome.ts';
import { pointsTable } from '../league/points-table.ts';
import { NEW_SERIES, SEASONS as FIRST_SEASONS, type Series } from '../league/series.ts';

/** The app looks for exactly this text, also when a series is saved. */
const ADMIN_ONLY = 'Only Admin can delete Series';

/** Series types with rules of their own. Matches that are already played would end differently under another type. */
const OWN_RULES: SeriesType[] = ['Test', '2X', '100b'];

export const SEASONS: Endpoints = {
  getSeries: (call) => newestFirst(call).map(({ leagueId }) => seriesRecord(call, leagueId)),

  getAllResults: (call) => {
    const team = call.id('teamId');
    return call.league
      .matches(call.id('league'))
      .filter(({ teams }) => !team || teams.some(({ teamId }) => teamId === team))
      .slice(0, call.id('limit') || undefined)
      .map(resultRecord);
  },

  getResults: (call) =>
    call.league
      .clubMatches(call.clubId)
      .slice(0, call.id('limit') || undefined)
      .map(resultRecord),

  getClubAllLiveMatchesApi: (call) => call.league.clubMatches(call.clubId).filter(isLive).map(resultRecord),

  getHomePageStats: (call) => {
    const matches = call.league.matches(call.id('league'));
    return matches.length ? [homeStats(matches, call.league.roster)] : [];
  },

  'app/series/numbers': (call) => seriesInNumbers(call.league.matches(call.id('seriesId'))),

  getPointsTable: (call) => {
    const series = call.league.findSeries(call.id('league'));
    if (!series) return [];
    const table = pointsTable(series, call.league.matches(series.leagueId), call.league.roster);
    const group = groupName(groupOf(series, call.id('teamId')));
    return call.id('teamId') ? table.filter(({ groupName }) => groupName === group) : table;
  },

  'POST createUpdateSeriesAPI': (call) => {
    call.admin(ADMIN_ONLY);
    const sent = call.posted();
    const before = sent.id('leagueId') ? call.series(sent.id('leagueId')) : undefined;
    const series = readSeries(sent, before ?? { ...NEW_SERIES, leagueId: 0, clubId: call.clubId, name: '', teams: [] });
    const types = [before?.seriesType, series.seriesType];
    const isOther = before && before.seriesType !== series.seriesType && OWN_RULES.some((type) => types.includes(type));
    // The toss and balls of a match that is set up may still wait on a phone without a network.
    if (isOther && call.league.fixtures(before.leagueId).some(({ matchId }) => call.league.match(matchId))) {
      throw new Refusal("Matches of this series have been set up or played. Its type can't be changed any more.");
    }
    // A new series that is the same as an empty one was sent again, because the first reply was lost.
    const sentBefore = call.league.series(call.clubId).find((one) => factsOf(one) === factsOf(series));
    const leagueId = series.leagueId || (sentBefore?.leagueId ?? call.store.newId());
    call.league.saveSeries({ ...series, leagueId });
    return success({ leagueId });
  },

  deleteSeriesAPI: (call) => {
    call.admin(ADMIN_ONLY);
    const { leagueId } = call.series();
    const matches = call.league.fixtures(leagueId).flatMap(({ matchId }) => call.league.match(matchId) ?? []);
    const scored = matches.find(({ ended, scorer }) => !ended && scorer);
    if (scored) {
      const teams = scored.teams.map(({ name }) => name).join(' against ');
      throw new Refusal(`${teams} is set up for scoring. Its scorer has to end his session first.`);
    }
    call.league.deleteSeries(leagueId);
    return success();
  },
};

/**
 * The app begins with the first series, so that is the newest one that is being played. Those whose last match was more
 * than a month ago come next, and those that haven't begun come last.
 */
function newestFirst({ league, clubId }: Call): Series[] {
  const stageOf = ({ leagueId }: Series) => {
    const days = league.fixtures(leagueId).map(({ day }) => day);
    if (!days.length || days[0]! > dayFromToday(0)) return 2;
    return days.at(-1)! < dayFromToday(-30) ? 1 : 0;
  };
  // The seasons that came with the league are always half over. They keep their order, after all newer ones.
  const placeOf = (series: Series) => FIRST_SEASONS.findIndex(({ leagueId }) => leagueId === series.leagueId);
  const latest = league.series(clubId).reverse();
  return latest.sort((one, other) => stageOf(one) - stageOf(other) || placeOf(one) - placeOf(other));
}

/** Groups are called A to Z. */
const MOST_GROUPS = 26;

const factsOf = (series: Series) => JSON.stringify({ ...series, leagueId: 0 });

/** Fields that weren't sent keep their values. */
function readSeries(sent: Values, before: Series): Series {
  const name = sent.text('name').trim().slice(0, 100) || before.name;
  const seriesType = sent.text('seriesType') || before.seriesType;
  const startDate = sent.text('startDate') ? dayFrom(sent.text('startDate')) : before.startDate;
  if (!name) throw new Refusal('Please enter Series Name');
  if (!getSeriesType(seriesType)) throw new Refusal('Please choose the type of the series.');
  if (sent.text('startDate') && !startDate) throw new Refusal('Please choose a date.');
  const count = (key: string, known: number) => (sent.text(key) ? Math.max(0, sent.id(key)) : known);
  const groups = count('groups', before.groups);
  if (groups > MOST_GROUPS) throw new Refusal(`A series has no more than ${MOST_GROUPS} groups.`);
  return {
    ...before,
    name,
    seriesType: seriesType as SeriesType,
    startDate,
    overs: sent.text('maxOvers') ? sent.overs('maxOvers') : before.overs,
    ballType: sent.text('ballType').slice(0, 50) || before.ballType,
    groups,
    drawn: groups === before.groups ? before.drawn : undefined,
    maximumPlayers: count('maximumPlayers', before.maximumPlayers),
    teamLimit: count('teamLimit', before.teamLimit),
    winPoints: count('winPoints', before.winPoints),
    bonusPoints: count('bonusPoints', before.bonusPoints),
  };
}

function winnerOfFinal(matches: LeagueMatch[]): string {
  const final = matches.find((match) => match.fixture.matchType === 'f' && winnerOf(match));
  return (final && winnerOf(final)?.name) ?? '';
}

function seriesRecord(call: Call, leagueId: number): Written<SeriesRecord> {
  const series = call.league.findSeries(leagueId)!;
  const { name, hideSeries, seriesType, overs, ballType, groups } = series;
  const { maximumPlayers, teamLimit, winPoints, bonusPoints } = series;
  const startDate = series.startDate ?? call.league.fixtures(leagueId)[0]?.day ?? '';
  return {
    leagueId,
    name,
    hideSeries,
    seriesType,
    startDate: longDate(startDate),
    fixedFormatstartDate: startDate,
    ballType,
    category: 'Open',
    level: 'League',
    winnerName: winnerOfFinal(call.league.matches(leagueId)),
    info: '',
    groups,
    maxOvers: overs,
    maximumPlayers,
    teamLimit,
    winPoints,
    bonusPoints,
  };
}
