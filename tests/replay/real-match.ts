/*
 * Reads files of real matches and gives their players ids that are unique across both sides. The
 * files number the players of each side from 1, so a 7 alone could mean two people. All places
 * where a player occurs are changed together, in deliveries, wickets and scorecards, so that they
 * can still be matched afterwards.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Delivery as RealDelivery, Dismissal as RealWicket } from '../../local-league/league/match-files.ts';

export type { RealDelivery, RealWicket };

/** A match file; `local-league/matches/README.md` describes its fields. */
export interface RealMatch {
  type: string;
  overs: number | null;
  ballsPerOver: number;
  players: [number, number];
  winner: 0 | 1 | 2;
  outcome: string;
  by?: { innings?: number; runs?: number; wickets?: number };
  innings: RealInnings[];
}

export interface RealInnings {
  batting: 1 | 2;
  target?: { runs: number; overs: number | string };
  deliveries: RealDelivery[];
  scorecard: Scorecard;
}

export interface Scorecard {
  total: number;
  wickets: number;
  balls: number;
  batting: { player: number; runs: number; balls: number; fours: number; sixes: number; out?: string }[];
  bowling: {
    player: number;
    balls: number;
    maidens: number;
    runs: number;
    wickets: number;
    wides: number;
    noballs: number;
  }[];
}

export function matchFiles(folder: string): string[] {
  // The names are sorted because the order of a folder's entries isn't promised. Reports of two
  // runs can then be compared.
  return readdirSync(folder)
    .filter((name) => name.endsWith('.json'))
    .sort()
    .map((name) => join(folder, name));
}

/** In the file the players of each side have numbers from 1. Here their ids begin with 101 and 201. */
export function readMatch(file: string): RealMatch {
  const match = JSON.parse(readFileSync(file, 'utf8')) as RealMatch;
  for (const { batting, deliveries, scorecard } of match.innings) {
    // Player 7 of side 1 becomes 107, and of side 2 becomes 207. This needs fewer than 100 players
    // in a side.
    const bats = (player: number) => 100 * batting + player;
    // The other side has the number 3 - batting: when side 2 bats, fielder 7 becomes 107.
    const fields = (player: number) => 100 * (3 - batting) + player;
    for (const ball of deliveries) {
      // The records are changed in place, which is possible once: a second pass would add the
      // hundreds again.
      ball.striker = bats(ball.striker);
      ball.nonStriker = bats(ball.nonStriker);
      ball.bowler = fields(ball.bowler);
      for (const wicket of ball.wickets ?? []) {
        wicket.out = bats(wicket.out);
        wicket.fielders = wicket.fielders.map(fields);
      }
    }
    for (const row of scorecard.batting) row.player = bats(row.player);
    for (const row of scorecard.bowling) row.player = fields(row.player);
  }
  return match;
}

/**
 * A missing count and a 0 both mean none. Byes and leg byes don't matter, so such a ball is fair.
 */
export function isFair({ wides, noballs }: RealDelivery): boolean {
  return !wides && !noballs;
}
