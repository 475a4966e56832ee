/*
 * Checks the order of the ranked list through its rendered table: `tableOf` creates one, `show`
 * gives it figures and reads the names back, `tap` clicks a head and reads them again. The tests
 * share ROWS and copy the array where newly loaded rows are meant, because the list starts over
 * only when `rows` is another array.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import type { TablePlayer } from '../../components/players/player-table';
import { RankedList, type Ranking } from './ranked-list';

interface Figures extends TablePlayer {
  runs: number;
  average: string;
}

const player = (firstName: string, runs: number, average: string): Figures => ({
  playerID: runs,
  firstName,
  lastName: '',
  profilepic_file_path: '',
  runs,
  average,
});

/**
 * SR is fixed, and the heads are found as buttons, so the expected heads leave it out.
 */
const figuresOf = (rows: Figures[]): Ranking<Figures> => ({
  columns: [
    { label: 'R', word: 'Runs', of: ({ runs }) => runs },
    { label: 'Ave', of: ({ average }) => average },
    { label: 'SR', of: () => '', fixed: true },
  ],
  rows,
});

function tableOf(figures: Ranking<Figures>) {
  TestBed.configureTestingModule({ providers: [provideIonicAngular()] });
  const table = TestBed.createComponent(RankedList<Figures>);
  const page = table.nativeElement as HTMLElement;
  const heads = () => [...page.querySelectorAll<HTMLElement>('thead button')];
  const show = async (figures: Ranking<Figures>) => {
    table.componentRef.setInput('of', figures);
    await table.whenStable();
    return [...page.querySelectorAll('tbody .name')].map((name) => name.textContent.replace(/[\d\s]/g, '')).join(' ');
  };
  const tap = (head: string) => {
    heads()
      .find(({ textContent }) => textContent.trim() === head)!
      .click();
    // Passing the same figures again changes no input, so the order made by the tap stays and only
    // the drawing is awaited.
    return show(table.componentInstance.of());
  };
  table.componentRef.setInput('of', figures);
  return { page, heads: () => heads().map(({ textContent }) => textContent.trim()), show, tap };
}

/**
 * Ann's average isn't a number, Cy and Di tie on runs, and the small b of bo shows that names are
 * compared without regard to case.
 */
const ROWS = [player('bo', 9, '9.0'), player('Ann', 100, '--.--'), player('Cy', 20, '10.0'), player('Di', 20, '0.00')];

test('each tap on a head sorts the other way, from the order on screen; new rows come in their own', async () => {
  const { page, heads, show, tap } = tableOf(figuresOf(ROWS));
  expect(await show(figuresOf(ROWS))).toBe('bo Ann Cy Di');
  expect(heads()).toEqual(['Player', 'R', 'Ave']);

  expect(await tap('R')).toBe('bo Cy Di Ann');
  expect(page.querySelector('[aria-sort]')?.getAttribute('aria-sort')).toBe('ascending');
  expect(await tap('R')).toBe('Ann Cy Di bo');
  expect(await tap('Ave')).toBe('Di bo Cy Ann');
  expect(await tap('Ave')).toBe('Cy bo Di Ann');
  expect(await tap('Player')).toBe('Ann bo Cy Di');

  // The last tap was rising and new rows keep that direction, so the next tap on R is falling,
  // although the rows are back in the order of the reply.
  expect(await show(figuresOf([...ROWS]))).toBe('bo Ann Cy Di');
  expect(await tap('R')).toBe('Ann Cy Di bo');
});

test('a record sorts its rows by its own column, and again when they are renewed', async () => {
  const record = (rows: Figures[]) => {
    const figures = figuresOf(rows);
    return { ...figures, by: figures.columns[1], rising: true as const };
  };
  const { show, tap } = tableOf(record(ROWS));
  expect(await show(record(ROWS))).toBe('Di bo Cy Ann');
  // Cy and Di tie at 20 and keep the order that the averages gave them, so Di comes first here.
  expect(await tap('R')).toBe('Ann Di Cy bo');
  expect(await show(record([...ROWS]))).toBe('Di bo Cy Ann');
  expect(await tap('Ave')).toBe('Cy bo Di Ann');
});

test('a record in the order of the reply begins with a rising tap each time it is loaded', async () => {
  const record = () => ({ ...figuresOf([...ROWS]), rising: false });
  const { show, tap } = tableOf(record());
  // Without `rising: false` the second round would give Ann Cy Di bo, since the first tap left the
  // direction rising.
  for (const _ of [1, 2]) {
    expect(await show(record())).toBe('bo Ann Cy Di');
    expect(await tap('R')).toBe('bo Cy Di Ann');
  }
});
