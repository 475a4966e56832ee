/*
 * Describes the fielding lists as data: columns that each work out one figure from a row, and
 * combinations of them for the plain list and the records. FIELDING carries the request; a record
 * holds only what differs and is spread over it by the page. Variants of a column are copies with
 * another `of`.
 */
import type { FieldingRecord } from '../../records/statistics';
import type { PlayerRecord, Players } from './player-list';
import type { RankedColumn } from './ranked-list';

type Fielding = RankedColumn<FieldingRecord>;

const matches: Fielding = { label: 'M', word: 'Matches', of: (row) => row.totalMatches };
const catches: Fielding = { label: 'C', word: 'Catches', of: (row) => row.catches };
const runOuts: Fielding = { label: 'RO', word: 'Run outs', of: ({ direct, indirect }) => direct + indirect };
const stumpings: Fielding = { label: 'S', word: 'Stumpings', of: (row) => row.stumpings };
const total: Fielding = { label: 'T', word: 'Total', of: (row) => row.total };

/** Without the catches as wicket-keeper. */
const fieldCatches: Fielding = { ...catches, of: ({ catches, wkcatches }) => catches - wkcatches };
/**
 * Has the label of `runOuts`, and the ranked list knows its sorted column by label, so the two
 * can't share a list.
 */
const direct: Fielding = { label: 'RO', word: 'Direct run outs', of: (row) => row.direct };
const indirect: Fielding = { label: 'IRO', word: 'Indirect run outs', of: (row) => row.indirect };
const keeperCatches: Fielding = { label: 'WC', word: 'Catches as wicket-keeper', of: (row) => row.wkcatches };

export const FIELDING: Players<FieldingRecord> = {
  called: 'Fielding',
  request: (match, leagueId) => match.getFieldingInfo(leagueId),
  columns: [catches, runOuts, stumpings, total],
  main: 'T',
};

/**
 * Works out the total from the columns shown here: 10 catches with 4 of them as wicket-keeper, 2
 * direct and 1 indirect run outs give 6 + 2 + 1 = 9.
 */
const inTheField = (by: Fielding): PlayerRecord<FieldingRecord> => ({
  columns: [
    matches,
    fieldCatches,
    direct,
    indirect,
    { ...total, of: ({ catches, wkcatches, direct, indirect }) => catches - wkcatches + direct + indirect },
  ],
  by,
  fixed: true,
});

/**
 * A key is both the heading of the record's page and the way to find the record. Total has no
 * `by`, so it keeps the order of the reply.
 */
export const FIELDING_RECORDS: Record<string, PlayerRecord<FieldingRecord>> = {
  'Most Catches': inTheField(fieldCatches),
  'WicketKepper Dismissals': {
    columns: [matches, keeperCatches, stumpings, { ...total, of: ({ wkcatches, stumpings }) => wkcatches + stumpings }],
    by: keeperCatches,
    fixed: true,
  },
  RunOuts: inTheField(direct),
  'Indirect RunOuts': inTheField(indirect),
  Total: { columns: [matches, catches, runOuts, stumpings, total], fixed: true },
};
