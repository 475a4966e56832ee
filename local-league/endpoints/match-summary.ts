import type { AbandonType } from '../../src/app/records/scoring.ts';
import { type Call, type Endpoints, Refusal, success, type Values } from '../http/call.ts';
import { counters } from '../league/match-records.ts';
import type { LeagueMatch } from '../league/match.ts';
import type { EnteredScores, ScoredMatch } from '../league/scored-matches.ts';
import { beginUnscored } from './match-setup.ts';
import { typedPlayers } from './typed-players.ts';

export const MATCH_SUMMARY: Endpoints = {
  'POST saveLiveMatchInfoPhone': (call) => {
    call.scorer();
    const sent = call.posted();
    call.store.together(() => {
      const match = call.match(sent.id('matchID') || beginUnscored(call, call.fixture(sent.id('fixtureId'))));
      const before = call.league.takeOver(match);
      const next = changed(call, before, sent);
      call.league.admit(match.fixture, next);
      call.league.scored.save(sent.flag('isMatchSummary') ? summary(match, next, sent) : next);
    });
    return success();
  },
};

const ABANDON_TYPES = ['abandoned', 'forefeit', 'superover', 'other'] as const satisfies AbandonType[];

/** What a summary says beyond toss, overs and winner. What it doesn't mention stays. */
function summary(match: LeagueMatch, next: ScoredMatch, sent: Values): ScoredMatch {
  // Of the balls alone, and with the side that the summary has batting first in its place.
  const turned = next.teams[0] !== match.teams[0].teamId;
  const counted = counters({ ...match, entered: undefined });
  const entered: EnteredScores = {};
  for (const innings of ['t1_1', 't2_1', 't1_2', 't2_2'] as const) {
    // The balls are always sent, also of an innings that nobody has filled in.
    const isFilledIn = sent.has(`${innings}total`) || sent.has(`${innings}wickets`);
    for (const figure of ['total', 'wickets', 'balls'] as const) {
      const key = `${innings}${figure}` as const;
      const count = isFilledIn ? sent.text(key) && sent.id(key) : (match.entered?.[key] ?? '');
      if (count !== '' && (turned || count !== (counted[key] ?? 0))) entered[key] = count;
    }
  }
  const stream = sent.has('live_streaming_link') ? sent.text('live_streaming_link').trim() : (match.stream ?? '');
  if (stream && !stream.startsWith('https://')) throw new Refusal('The live stream needs an address with https://');
  const how = ABANDON_TYPES.find((type) => type === sent.text('abandoneType')) ?? 'other';
  const abandoned = sent.flag('isAbandoned') ? how : undefined;
  const isDecided = next.ended && !abandoned;
  return {
    ...next,
    winner: isDecided && !match.balls.length ? (next.winner ?? leader(next, entered)) : next.winner,
    entered: Object.keys(entered).length ? entered : undefined,
    abandoned,
    comment: (sent.has('comment') ? sent.text('comment').trim().slice(0, 500) : match.comment) || undefined,
    stream: stream.slice(0, 500) || undefined,
  };
}

/** Who has more runs, where no ball tells who won. */
function leader({ teams }: ScoredMatch, entered: EnteredScores): number {
  const [one, two] = ([1, 2] as const).map(
    (side) => (entered[`t${side}_1total`] ?? 0) + (entered[`t${side}_2total`] ?? 0),
  );
  return one === two ? 0 : teams[one! > two! ? 0 : 1];
}

/** The match with what was sent about it; the rest stays. */
function changed(call: Call, match: ScoredMatch, sent: Values): ScoredMatch {
  const next = { ...match };
  const battingFirst = sent.id('battingFirst');
  if (battingFirst) {
    if (!match.teams.includes(battingFirst) || !match.teams.includes(sent.id('tossWon'))) {
      throw new Refusal('Please choose a team of this match.');
    }
    next.tossWon = sent.id('tossWon');
    if (battingFirst === match.teams[1]) {
      next.teams = [match.teams[1], match.teams[0]];
      next.sides = [match.sides[1], match.sides[0]];
      next.captains = [match.captains[1], match.captains[0]];
    }
  }
  if (sent.id('overs') > 0) next.overs = sent.id('overs');
  if (sent.text('isFollowon')) next.followOn = sent.flag('isFollowon');
  if (sent.ids('players1').length && sent.ids('players2').length) {
    const side = (number: 1 | 2) => {
      const known = sent.ids(`players${number}`).filter((playerId) => call.league.roster.player(playerId));
      return [...new Set([...known, ...typedPlayers(call, sent.list(`newPlayers${number}`)).values()])];
    };
    next.sides = [side(1), side(2)];
  }
  if (sent.text('isComplete')) {
    next.ended = sent.flag('isComplete');
    if (!next.ended) next.winner = undefined;
    else if (sent.text('winner')) next.winner = sent.id('winner');
  }
  return next;
}
