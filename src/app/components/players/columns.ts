export type Figure = string | number | null | undefined;

export interface Column<Row> {
  label: string;
  /** The label in full, for screen readers. */
  word?: string;
  of: (row: Row, ballsPerOver: number) => Figure;
}

/** A digit is about twice as wide as a dot or dash, so "44.6" needs more room than "--.--". */
const widthOf = (figure: string) => figure.length + figure.replace(/\D/g, '').length;

/** The longest figure of each column. */
export function longestFigures<Row>(
  columns: readonly Column<Row>[],
  rows: readonly Row[],
  ballsPerOver: number,
): string[] {
  return columns.map(({ of }) =>
    rows.reduce((longest, row) => {
      const text = String(of(row, ballsPerOver) ?? '');
      return widthOf(text) > widthOf(longest) ? text : longest;
    }, ''),
  );
}

/** How many letters wide each column is, and all together. The styles need it for very large letters. */
export function lettersOf(columns: readonly { label: string }[], longest: readonly string[]) {
  const letters = columns.map(({ label }, i) => Math.max(2, label.length, longest[i]!.length));
  return {
    each: letters.map((count) => `minmax(0, ${count}fr)`).join(' '),
    all: letters.reduce((sum, count) => sum + count, 0),
  };
}
