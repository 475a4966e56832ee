/*
 * Turns the numbers of a series into tiles by walking a fixed table. Each row ties a label to the
 * field that is read and to the page that a tap passes to the caller's `open`.
 */
import type { SeriesNumbersRecord } from '../../records/series';
import type { Tile } from '../tiles';

type PlayersPage = 'BattingPage' | 'BowlingPage' | 'PlayerRankingsPage';

/**
 * The order here is the order of the tiles. A count that isn't a field of the record doesn't
 * compile.
 */
const COUNTS: [label: string, count: keyof SeriesNumbersRecord, page: PlayersPage][] = [
  ['Players', 'players', 'PlayerRankingsPage'],
  ['Balls', 'balls', 'BowlingPage'],
  ['Runs', 'runs', 'BattingPage'],
  ['Wickets', 'wickets', 'BowlingPage'],
  ['Fours', 'fours', 'BattingPage'],
  ['Sixers', 'sixers', 'BattingPage'],
  ['Wides', 'wides', 'BowlingPage'],
  ['No Balls', 'noBalls', 'BowlingPage'],
  ['100s', 'centuries', 'BattingPage'],
  ['50s', 'halfCenturies', 'BattingPage'],
  ['4 Ws', 'fourWickets', 'BowlingPage'],
  ['5 Ws', 'fiveWickets', 'BowlingPage'],
  ['Catches', 'catches', 'BowlingPage'],
  ['Runouts', 'runOuts', 'BowlingPage'],
  ['Maidens', 'maidens', 'BowlingPage'],
  ['Ducks', 'ducks', 'BattingPage'],
];

/** The counts of a series; each one opens the list of its players. A count that the service leaves out is 0. */
export function seriesCounts(
  numbers: Partial<SeriesNumbersRecord> | undefined,
  open: (page: PlayersPage) => unknown,
): Tile[] {
  // While `numbers` is undefined, so is each value. With { runs: 0 } the tile for runs has 0, and
  // the others have '-', because `??` replaces only null and undefined.
  return COUNTS.map(([label, count, page]) => ({
    label,
    value: numbers && (numbers[count] ?? '-'),
    tap: () => open(page),
  }));
}
