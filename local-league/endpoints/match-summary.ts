import { ballsToOvers } from '../../src/app/cricket/overs.ts';
import { INNINGS_KEYS } from '../../src/app/cricket/written-scores.ts';
import { lengthOf } from '../../src/app/cricket/result.ts';
import type { AbandonType } from '../../src/app/records/scoring.ts';
import { type Call, type Endpoints, Refusal, success, type Values } from '../http/call.ts';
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
import type { Said, ScoredMatch } from '../league/scored-matches.ts';
import { beginUnscored } from './match-setup.ts';
import { typedPlayers } from './typed-players.ts';

export const MATCH_SUMMARY: Endpoints = {
  /** Whatever changes in a match beside its balls: toss, players and conditions, how it ended, or a summary by hand. */
  'POST saveLiveMatchInfoPhone': (call) => {
    call.scorer();
    const { league, store } = call;
    const sent = call.posted();
    const isSummary = sent.flag('isMatchSummary');
    store.together(() => {
      const matchId = sent.id('matchID') || beginUnscored(call, call.fixture(sent.id('fixtureId')), isSummary);
      const match = () => call.match(matchId);
      const save = (change: Partial<ScoredMatch>) => league.scored.save({ ...league.takeOver(match()), ...change });
      const say = (change: Said) => save({ said: { ...match().said, ...change } });

      // Each of them is read with what the ones before it have changed.
      const before = match();
      const players = league.takeOver(before).sides.flat();
      save(conditions(call, match(), sent));
      league.admit(before.fixture, league.takeOver(match()), players);
      if (isSummary) {
        save(texts(sent));
        say({ figures: typedFigures(match(), sent) });
        checkScores(match(), sent);
      }
      say(ending(match(), sent, before));
      if (sent.has('winner')) say({ winner: saidWinner(match(), sent, before) });
      // The same once more is only the second try of somebody who got no reply.
      if (!sent.id('matchID') && hasBegun(before) && outcome(before) !== outcome(match())) {
        throw new Refusal('Somebody has written this match down meanwhile. Please open it again.');
      }
    });
    return success();
  },
};

const outcome = (match: LeagueMatch) => JSON.stringify([resultText(match), scoresOf(match)]);

/** What was sent of toss, overs and players; the rest stays. */
function conditions(call: Call, match: LeagueMatch, sent: Values): Partial<ScoredMatch> {
  const known = call.league.takeOver(match);
  const next: Partial<ScoredMatch> = {};
  const team = (name: string) => {
    const teamId = sent.id(name);
    if (teamId && !known.teams.includes(teamId)) throw new Refusal('Please choose a team of this match.');
    return teamId;
  };
  const [tossWon, battingFirst] = [team('tossWon'), team('battingFirst')];
  if (tossWon) next.tossWon = tossWon;
  if (battingFirst === known.teams[1]) {
    // The scorer's own toss may arrive after his first balls, or after somebody has written the result down.
    const isSummary = sent.flag('isMatchSummary');
    if (isSummary && match.balls.length) {
      throw new Refusal(`${match.teams[0].name} batted first: the balls of this match tell it.`);
    }
    if (!isSummary && !match.balls.length) next.said = { ...known.said, figures: turned(known.said.figures) };
    next.teams = [known.teams[1], known.teams[0]];
    next.sides = [known.sides[1], known.sides[0]];
    next.captains = [known.captains[1], known.captains[0]];
  }
  if (sent.id('overs') > 0) next.overs = sent.id('overs');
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

/** Each team keeps what was typed for it. */
function turned(figures: Said['figures'] = {}): Said['figures'] {
  const other = (name: string) => (name.startsWith('t1') ? 't2' : 't1') + name.slice(2);
  return Object.fromEntries(Object.entries(figures).map(([name, figure]) => [other(name), figure]));
}

function texts(sent: Values): Partial<ScoredMatch> {
  const next: Partial<ScoredMatch> = {};
  if (sent.has('comment')) next.comment = sent.text('comment').trim().slice(0, 500) || undefined;
  if (sent.has('live_streaming_link')) {
    const stream = sent.text('live_streaming_link').trim();
    if (stream && !stream.startsWith('https://')) throw new Refusal('The live stream needs an address with https://');
    next.stream = stream.slice(0, 500) || undefined;
  }
  return next;
}

/** The figures that somebody has typed in place of what the balls come to. An emptied one is the balls' again. */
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

/** Nobody loses more wickets than he has players, or bats longer than the match lasts. */
function checkScores(match: LeagueMatch, sent: Values): void {
  const { rules, teams } = match;
  for (const [innings, { wickets, balls }] of Object.entries(scoresOf(match))) {
    const isTouched = ['total', 'wickets', 'balls'].some((figure) => sent.has(innings + figure));
    if (!isTouched && !sent.id('overs')) continue;
    const side = innings.startsWith('t1') ? 1 : 2;
    const { name } = teams[side - 1]!;
    const players = rules.players[side - 1]!;
    if (wickets > Math.max(1, players - 1)) {
      throw new Refusal(`${name} can't lose ${wickets} wickets with ${players} players.`);
    }
    const length = lengthOf(rules, side);
    const overs = (count: number) => ballsToOvers(count, rules.ballsPerOver);
    if (length && balls > length) {
      throw new Refusal(`${name} can't bat for ${overs(balls)} overs: there are ${overs(length)}.`);
    }
  }
}

const ABANDON_TYPES = ['abandoned', 'forefeit', 'superover', 'other'] as const satisfies AbandonType[];

/**
 * A match has ended when any of it says so: completed, abandoned, or that somebody has won. It goes on again when
 * somebody asks for that, and not because of a summary that says nothing of it.
 */
function ending(match: LeagueMatch, sent: Values, before: LeagueMatch): Said {
  const isAskedToGoOn = sent.text('isComplete') && !sent.flag('isComplete') && !sent.flag('isAbandoned');
  if (isAskedToGoOn) return { ended: undefined, how: undefined, closed: undefined, winner: undefined };
  const isAboutTheEnd = ['isComplete', 'isAbandoned', 'abandoneType', 'winner'].some((name) => sent.has(name));
  if (!isAboutTheEnd && match.ended === before.ended) return {};
  const known = howEnded(before);
  const isCalledOff = sent.has('isAbandoned') ? sent.flag('isAbandoned') : !!known;
  const how = isCalledOff
    ? (ABANDON_TYPES.find((type) => type === sent.text('abandoneType')) ?? known ?? 'other')
    : undefined;
  const isOver = before.ended || !!how || sent.flag('isComplete') || !!sent.text('winner');
  return isOver ? { how, ended: endNow(match) } : {};
}

/**
 * Unset where it is the one whom the score names. A phone at the end of a match says whom its balls name: that takes
 * nothing back of what somebody has decided.
 */
function saidWinner(match: LeagueMatch, sent: Values, before: LeagueMatch): Said['winner'] {
  if (!sent.text('winner')) return undefined;
  const [is, insteadOf] = [sent.id('winner'), leaderOf(match)];
  const isKnown = [0, -1, -2].includes(is) || match.teams.some(({ teamId }) => teamId === is);
  if (!isKnown) throw new Refusal('Please choose a team of this match.');
  const { decision } = figuresOf(match);
  const byBalls = decision && decision !== 'level' ? match.teams[decision.winner - 1]!.teamId : undefined;
  if (is === byBalls && !sent.flag('isMatchSummary')) {
    return chosenWinner(before) === undefined ? undefined : before.said.winner;
  }
  return is === insteadOf ? undefined : { is, insteadOf };
}
