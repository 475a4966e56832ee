import { playersIn } from '../../src/app/cricket/ball-record.ts';
import { ballsToOvers } from '../../src/app/cricket/overs.ts';
import { FIGURE_NAMES, mostOf } from '../../src/app/cricket/written-scores.ts';
import { ABANDON_TYPES, type AbandonType } from '../../src/app/records/scoring.ts';
import { type Call, type Endpoints, Refusal, success, type Values } from '../http/call.ts';
import { hasBegun, type LeagueMatch } from '../league/match.ts';
import {
  chosenWinner,
  countedScores,
  endNow,
  figureOf,
  howEnded,
  leaderOf,
  momentOf,
  resultText,
  scoresOf,
} from '../league/outcome.ts';
import type { MatchEntry, Said } from '../league/scored-matches.ts';
import { beginUnscored } from './match-setup.ts';
import { typedPlayers } from './typed-players.ts';

export const MATCH_SUMMARY: Endpoints = {
  /** Takes all changes to a match except its balls, from the scorer's phone and from the form for a summary. */
  'POST saveLiveMatchInfoPhone': (call) => {
    call.scorer();
    const sent = call.posted();
    call.store.together(() => (sent.flag('isMatchSummary') ? saveSummary(call, sent) : saveFromScorer(call, sent)));
    return success();
  },
};

/** The scorer's phone sends one of these changes at a time. */
function saveFromScorer(call: Call, sent: Values): void {
  const { league } = call;
  const match = call.match(sent.id('matchID'));
  const stored = league.takeOver(match);
  const changed: MatchEntry = {
    ...stored,
    ...(sent.has('tossWon') && toss(match, stored, sent)),
    ...(sent.has('players1') && { sides: [side(call, match, sent, 1), side(call, match, sent, 2)] }),
    ...(sent.has('overs') && { overs: sent.overs('overs') }),
    ...(sent.has('isFollowon') && { followOn: sent.flag('isFollowon') }),
    ...(sent.has('winner') && { said: endOfPlay(match, sent) }),
  };
  league.admit(match.fixture, changed, stored.sides.flat());
  league.scored.save(changed);
}

function toss(match: LeagueMatch, stored: MatchEntry, sent: Values): Partial<MatchEntry> {
  const tossWon = teamFrom(match, sent, 'tossWon');
  if (teamFrom(match, sent, 'battingFirst') !== stored.teams[1]) return { tossWon };
  const [opener] = match.balls;
  if (opener && stored.sides[0].includes(opener.batsman)) throw new Refusal(battedFirst(match));
  // The toss may arrive after somebody has written the result down. Then each team keeps its own figures.
  const figures = match.balls.length ? stored.said.figures : swapped(stored.said.figures);
  return { tossWon, ...otherSideFirst(stored), said: { ...stored.said, figures } };
}

const battedFirst = ({ teams }: LeagueMatch) => `The balls of this match show that ${teams[0].name} batted first.`;

/** Swaps the names of the two teams' figures. */
function swapped(figures: Said['figures'] = {}): Said['figures'] {
  const other = (name: string) => (name.startsWith('t1') ? 't2' : 't1') + name.slice(2);
  return Object.fromEntries(Object.entries(figures).map(([name, figure]) => [other(name), figure]));
}

/** Whoever is named by a ball stays: the phone may not know yet that he has come in on another one. */
function side(call: Call, { sides, balls }: LeagueMatch, sent: Values, number: 1 | 2): number[] {
  const named = playersIn(balls);
  const staying = sides[number - 1]!.filter((playerId) => named.has(playerId));
  const players = sent.ids(`players${number}`).filter((playerId) => call.league.roster.player(playerId));
  return [...new Set([...staying, ...players, ...typedPlayers(call, sent.list(`newPlayers${number}`)).values()])];
}

/** The phone names the winner by its balls. Then a winner that somebody has chosen before stays. */
function endOfPlay(match: LeagueMatch, sent: Values): Said {
  const winner = winnerFrom(match, sent);
  const isByBalls = !!winner && winner === leaderOf({ ...match, said: {} });
  return endedNow(match, howEnded(match), isByBalls ? undefined : winner).said;
}

/** The form sends all fields each time, but only those count that its user has changed. In a new result, all count. */
function saveSummary(call: Call, record: Values): void {
  const { league } = call;
  const sent = call.has('changed') ? record.only(['matchID', ...call.text('changed').split(',')]) : record;
  // Since the form was opened, the fixture may have got its match, or another one.
  const known = record.id('matchID');
  const fixture = known ? call.match(known).fixture : call.fixture(record.id('fixtureId'));
  const before = call.match(fixture.matchId || known || beginUnscored(call, fixture));
  const { matchId, scorer } = before;
  const stored = league.takeOver(before);
  const changed: MatchEntry = {
    ...stored,
    ...typedToss(before, stored, sent),
    ...(sent.has('overs') && { overs: sent.overs('overs') }),
    ...(sent.has('isFollowon') && { followOn: sent.flag('isFollowon') }),
    ...(sent.has('comment') && { comment: sent.text('comment').trim().slice(0, 500) || undefined }),
    ...(sent.has('live_streaming_link') && { stream: streamFrom(sent) }),
  };
  const scored = withFigures(league.match(matchId, changed)!, sent);
  const match = withEnd(scored, sent, before);

  const isTaken = matchId !== known && (!!scorer || hasBegun(before));
  // When the summary says the same as the stored one, it was sent again because its reply was lost.
  if (isTaken && outcome(match) !== outcome(before)) {
    throw new Refusal('Somebody else has begun this match meanwhile. Please open it again.');
  }
  league.scored.save({ ...changed, said: match.said });
  // A result that was typed at the wrong fixture can be taken back, and typed again after all.
  const isBegun = hasBegun(match);
  if (!scorer && isBegun !== hasBegun(before)) league.saveFixture({ ...fixture, matchId: isBegun ? matchId : 0 });
}

const outcome = (match: LeagueMatch) => JSON.stringify([resultText(match), scoresOf(match)]);

function typedToss(match: LeagueMatch, stored: MatchEntry, sent: Values): Partial<MatchEntry> {
  // The form for a new result always names a winner of the toss, also for a match that was given away before it.
  const isGivenAway = !sent.id('matchID') && sent.text('abandoneType') === 'forefeit' && !sent.has('t1_1total');
  const tossWon = (!isGivenAway && teamFrom(match, sent, 'tossWon')) || stored.tossWon;
  if (teamFrom(match, sent, 'battingFirst') !== stored.teams[1]) return { tossWon };
  if (match.balls.length) throw new Refusal(battedFirst(match));
  return { tossWon, ...otherSideFirst(stored) };
}

function streamFrom(sent: Values): string | undefined {
  const stream = sent.text('live_streaming_link').trim();
  if (stream && !stream.startsWith('https://')) throw new Refusal('The live stream needs an address with https://');
  return stream.slice(0, 500) || undefined;
}

/** Typed figures stand in place of the counted ones. Where a field was emptied, the counted figure holds again. */
function withFigures(match: LeagueMatch, sent: Values): LeagueMatch {
  const counted = countedScores(match);
  const figures = new Map(Object.entries(match.said.figures ?? {}));
  for (const name of FIGURE_NAMES.filter((name) => sent.has(name))) {
    const text = sent.text(name).trim();
    if (!/^\d*$/.test(text)) throw new Refusal('Runs, wickets and overs are whole numbers, 0 or more.');
    const [is, insteadOf] = [Number(text), figureOf(counted, name)];
    figures.delete(name);
    if (text && is !== insteadOf) figures.set(name, { is, insteadOf, at: momentOf(match) });
  }
  const scored = { ...match, said: { ...match.said, figures: Object.fromEntries(figures) } };
  checkScores(scored, sent);
  return scored;
}

/** No side may lose more wickets than it has players, or bat for more overs than the match has. */
function checkScores(match: LeagueMatch, sent: Values): void {
  const { rules, teams } = match;
  for (const [innings, { wickets, balls }] of Object.entries(scoresOf(match))) {
    // An old figure doesn't hold up a summary in which only the comment is new.
    const isNew = sent.has('overs') || FIGURE_NAMES.some((name) => name.startsWith(innings) && sent.has(name));
    if (!isNew) continue;
    const side = innings.startsWith('t1') ? 1 : 2;
    const { name } = teams[side - 1]!;
    const most = mostOf(rules, side);
    if (wickets > most.wickets) {
      throw new Refusal(`${name} can't lose ${wickets} wickets with ${rules.players[side - 1]} players.`);
    }
    const overs = (count: number) => ballsToOvers(count, rules.ballsPerOver);
    if (balls > most.balls) {
      throw new Refusal(`${name} can't bat for ${overs(balls)} overs: there are ${overs(most.balls)}.`);
    }
  }
}

/** The match goes on or ends, as far as the summary tells that. */
function withEnd(match: LeagueMatch, sent: Values, before: LeagueMatch): LeagueMatch {
  const isComplete = sent.has('isComplete') ? sent.flag('isComplete') : before.ended || sent.has('winner');
  if (!isComplete && !sent.flag('isAbandoned')) {
    // When it goes on again, only the typed figures stay.
    return before.ended ? { ...match, ended: false, said: { figures: match.said.figures } } : match;
  }
  // An ended match stays so, also when it could go on by its new overs.
  const isNews = ['isComplete', 'isAbandoned', 'abandoneType', 'winner'].some((name) => sent.has(name));
  if (!isNews && match.ended) return match;
  const known = howEnded(before);
  const isCalledOff = sent.has('isAbandoned') ? sent.flag('isAbandoned') : !!known;
  const type = ABANDON_TYPES.find((type) => type === sent.text('abandoneType')) ?? known ?? 'other';
  return endedNow(match, isCalledOff ? type : undefined, sent.has('winner') ? winnerFrom(match, sent) : undefined);
}

/** @param chosen the winner, whatever the score says; when unset, the one that somebody has chosen before */
function endedNow(match: LeagueMatch, how?: AbandonType, chosen = chosenWinner(match)): LeagueMatch {
  const ended = { ...match, ended: true, said: { ...match.said, how, ended: endNow(match) } };
  const insteadOf = leaderOf(ended);
  const winner = chosen === undefined || chosen === insteadOf ? undefined : { is: chosen, insteadOf };
  return { ...ended, said: { ...ended.said, winner } };
}

const otherSideFirst = ({ teams, sides, captains }: MatchEntry): Partial<MatchEntry> => ({
  teams: [teams[1], teams[0]],
  sides: [sides[1], sides[0]],
  captains: [captains[1], captains[0]],
});

/** The id of a team, or 0 for nobody. -1: no points for either; -2: the match will be played again. */
const winnerFrom = (match: LeagueMatch, sent: Values) => teamFrom(match, sent, 'winner', [0, -1, -2]);

function teamFrom({ teams }: LeagueMatch, sent: Values, name: string, others = [0]): number {
  const teamId = sent.id(name);
  if ([...others, ...teams.map(({ teamId }) => teamId)].includes(teamId)) return teamId;
  throw new Refusal('Please choose a team of this match.');
}
