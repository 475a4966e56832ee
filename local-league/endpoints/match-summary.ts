import { ballsToOvers } from '../../src/app/cricket/overs.ts';
import { inningsLength } from '../../src/app/cricket/result.ts';
import { INNINGS_KEYS, type InningsKey } from '../../src/app/cricket/written-scores.ts';
import type { AbandonType } from '../../src/app/records/scoring.ts';
import { type Call, type Endpoints, Refusal, success, type Values, valuesOf } from '../http/call.ts';
import { figuresOf, hasBegun, type LeagueMatch } from '../league/match.ts';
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
  /** All changes to a match except its balls: toss, players, conditions, how it ended, or a summary by hand. */
  'POST saveLiveMatchInfoPhone': (call) => {
    call.scorer();
    const { league, store } = call;
    const sent = changes(call);
    const isSummary = sent.flag('isMatchSummary');
    store.together(() => {
      const matchId = sent.id('matchID') || beginUnscored(call, call.fixture(sent.id('fixtureId')), isSummary);
      const match = () => call.match(matchId);
      const save = (change: Partial<MatchEntry>) => league.scored.save({ ...league.takeOver(match()), ...change });
      const say = (change: Said) => save({ said: { ...match().said, ...change } });

      // Each step reads the match with the changes of the steps before it.
      const before = match();
      const players = league.takeOver(before).sides.flat();
      save(conditions(call, match(), sent));
      league.admit(before.fixture, league.takeOver(match()), players);
      if (isSummary) {
        const { players: side = before.series.maximumPlayers } = league.takeOver(before);
        save({ ...texts(sent), players: side });
        say({ figures: typedFigures(match(), sent) });
        checkScores(match(), before);
      }
      say(ending(match(), sent, before));
      if (match().ended && sent.has('winner')) say({ winner: saidWinner(match(), sent, before) });
      // When the summary says the same as the stored one, it was sent again because its reply was lost.
      const isOther = !sent.id('matchID') && hasBegun(before) && outcome(before) !== outcome(match());
      // A result that was taken back and typed again belongs to another match.
      const isReplaced = isSummary && ![0, matchId].includes(before.fixture.matchId);
      if (isOther || isReplaced) {
        throw new Refusal('Somebody has written this match down meanwhile. Please open it again.');
      }
      // A result that was typed at the wrong fixture can be taken back, and typed again after all.
      const isBegun = hasBegun(match());
      if (isSummary && !before.scorer && isBegun !== hasBegun(before)) league.attach(match(), isBegun);
    });
    return success();
  },
};

/** A summary has all fields of the match. When the app tells which of them its user has changed, only these count. */
function changes(call: Call): Values {
  if (!call.has('changed')) return call.posted();
  const counted = ['matchID', 'fixtureId', 'isMatchSummary', ...call.text('changed').split(',')];
  return valuesOf(Object.fromEntries(Object.entries(call.json() as object).filter(([name]) => counted.includes(name))));
}

const outcome = (match: LeagueMatch) => JSON.stringify([resultText(match), scoresOf(match)]);

/** Reads toss, overs and players, as far as they were sent; the others stay as they are. */
function conditions(call: Call, match: LeagueMatch, sent: Values): Partial<MatchEntry> {
  const known = call.league.takeOver(match);
  const next: Partial<MatchEntry> = {};
  const team = (name: string) => {
    const teamId = sent.id(name);
    if (teamId && !known.teams.includes(teamId)) throw new Refusal('Please choose a team of this match.');
    return teamId;
  };
  const [tossWon, battingFirst] = [team('tossWon'), team('battingFirst')];
  // The form for a new result always names a winner of the toss, also for a match that was given away before it.
  const isGivenAway = !sent.id('matchID') && sent.text('abandoneType') === 'forefeit' && !sent.has('t1_1total');
  if (tossWon && !isGivenAway) next.tossWon = tossWon;
  if (battingFirst === known.teams[1]) {
    // The scorer's phone may send the toss after his first balls, or after somebody has written the result down.
    const isSummary = sent.flag('isMatchSummary');
    if (isSummary && match.balls.length) {
      throw new Refusal(`${match.teams[0].name} batted first: the balls of this match tell it.`);
    }
    if (!isSummary && !match.balls.length) next.said = { ...known.said, figures: turned(known.said.figures) };
    next.teams = [known.teams[1], known.teams[0]];
    next.sides = [known.sides[1], known.sides[0]];
    next.captains = [known.captains[1], known.captains[0]];
  }
  if (sent.overs('overs')) next.overs = sent.overs('overs');
  if (sent.text('isFollowon')) next.followOn = sent.flag('isFollowon');
  if (sent.ids('players1').length && sent.ids('players2').length) {
    const side = (number: 1 | 2) => {
      const players = sent.ids(`players${number}`).filter((playerId) => call.league.roster.player(playerId));
      return [...new Set([...players, ...typedPlayers(call, sent.list(`newPlayers${number}`)).values()])];
    };
    next.sides = [side(1), side(2)];
  }
  return next;
}

/** Swaps the names of the two teams' figures, so that each team keeps its own. */
function turned(figures: Said['figures'] = {}): Said['figures'] {
  const other = (name: string) => (name.startsWith('t1') ? 't2' : 't1') + name.slice(2);
  return Object.fromEntries(Object.entries(figures).map(([name, figure]) => [other(name), figure]));
}

function texts(sent: Values): Partial<MatchEntry> {
  const next: Partial<MatchEntry> = {};
  if (sent.has('comment')) next.comment = sent.text('comment').trim().slice(0, 500) || undefined;
  if (sent.has('live_streaming_link')) {
    const stream = sent.text('live_streaming_link').trim();
    if (stream && !stream.startsWith('https://')) throw new Refusal('The live stream needs an address with https://');
    next.stream = stream.slice(0, 500) || undefined;
  }
  return next;
}

/**
 * The figures that somebody typed in place of the counted ones. Where a field was emptied, the counted figure holds
 * again.
 */
function typedFigures(match: LeagueMatch, sent: Values): Said['figures'] {
  const figures = { ...match.said.figures };
  const [counted, shown] = [countedScores(match), scoresOf(match)];
  for (const innings of INNINGS_KEYS) {
    // Phones send the balls of every innings, 0 for one that nobody has filled in.
    const isFilledIn = sent.has(`${innings}total`) || sent.has(`${innings}wickets`);
    for (const figure of ['total', 'wickets', 'balls'] as const) {
      const name = `${innings}${figure}` as const;
      const text = sent.text(name).trim();
      if (!sent.has(name) || (text === '0' && !isFilledIn)) continue;
      if (text && !/^\d+$/.test(text)) throw new Refusal('Runs, wickets and overs are whole numbers, 0 or more.');
      const insteadOf = figureOf(counted, name);
      if (!text || Number(text) === insteadOf) figures[name] = undefined;
      else if (Number(text) !== figureOf(shown, name))
        figures[name] = { is: Number(text), insteadOf, at: momentOf(match) };
    }
  }
  return figures;
}

/** No side may lose more wickets than it has players, or bat for more overs than the match has. */
function checkScores(match: LeagueMatch, before: LeagueMatch): void {
  const { rules, teams } = match;
  const known = scoresOf(before);
  for (const [innings, score] of Object.entries(scoresOf(match))) {
    // An old figure doesn't hold up a summary in which only the comment is new.
    const isKnown = JSON.stringify(score) === JSON.stringify(known[innings as InningsKey]);
    if (isKnown && rules.overs === before.rules.overs) continue;
    const { wickets, balls } = score;
    const side = innings.startsWith('t1') ? 1 : 2;
    const { name } = teams[side - 1]!;
    const players = rules.players[side - 1]!;
    if (wickets > Math.max(1, players - 1)) {
      throw new Refusal(`${name} can't lose ${wickets} wickets with ${players} players.`);
    }
    const length = inningsLength(rules, side);
    const overs = (count: number) => ballsToOvers(count, rules.ballsPerOver);
    if (length && balls > length) {
      throw new Refusal(`${name} can't bat for ${overs(balls)} overs: there are ${overs(length)}.`);
    }
  }
}

const ABANDON_TYPES = ['abandoned', 'forefeit', 'superover', 'other'] as const satisfies AbandonType[];

/**
 * The match ends when the changes say that it is complete or abandoned, or name a winner. It goes on again only when
 * "complete" is taken away. A summary tells the end each time, so only what differs from the stored match counts.
 */
function ending(match: LeagueMatch, sent: Values, before: LeagueMatch): Said {
  const known = howEnded(before);
  const isCalledOffNow = sent.flag('isAbandoned') && !known;
  const isAskedToGoOn = before.ended && sent.text('isComplete') && !sent.flag('isComplete') && !isCalledOffNow;
  if (isAskedToGoOn) return { ended: undefined, how: undefined, closed: undefined, winner: undefined };
  const isCalledOff = sent.has('isAbandoned') ? sent.flag('isAbandoned') : !!known;
  const how = isCalledOff
    ? (ABANDON_TYPES.find((type) => type === sent.text('abandoneType')) ?? known ?? 'other')
    : undefined;
  const isOver = before.ended || !!how || sent.flag('isComplete') || !!sent.text('winner');
  // The scorer's phone names the end only when he ends the match, perhaps once more after some balls.
  const isNews = sent.flag('isMatchSummary') ? how !== known || isOver !== before.ended : sent.has('isComplete');
  return isOver && (isNews || match.ended !== before.ended) ? { how, ended: endNow(match) } : {};
}

/**
 * Unset when the chosen winner is the one that the score shows. At the end of a match a phone sends the winner by its
 * balls: a winner that somebody has chosen before stays.
 */
function saidWinner(match: LeagueMatch, sent: Values, before: LeagueMatch): Said['winner'] {
  if (!sent.text('winner')) return undefined;
  const [is, insteadOf] = [sent.id('winner'), leaderOf(match)];
  const isKnown = [0, -1, -2].includes(is) || match.teams.some(({ teamId }) => teamId === is);
  if (!isKnown) throw new Refusal('Please choose a team of this match.');
  if (is === chosenWinner(before)) return before.said.winner;
  const { decision } = figuresOf(match);
  const byBalls = decision && decision !== 'level' ? match.teams[decision.winner - 1]!.teamId : undefined;
  if (is === byBalls && !sent.flag('isMatchSummary')) {
    return chosenWinner(before) === undefined ? undefined : before.said.winner;
  }
  return is === insteadOf ? undefined : { is, insteadOf };
}
