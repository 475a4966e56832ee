/*
 * Checks the sorting of the player table through its page: it taps the heads and reads the names
 * back in order. The taps build on each other, because the table keeps its direction and order
 * between them, so moving one changes what the later ones expect.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { type PlayerFigures, type PlayerNames, PlayerTable } from './player-table';

interface Figures extends PlayerNames {
  runs: number;
  average: string;
}

/**
 * The runs double as the id, so Cy and Di share 20.
 */
const player = (firstName: string, runs: number, average: string): Figures => ({
  playerID: runs,
  firstName,
  lastName: '',
  profilepic_file_path: '',
  runs,
  average,
});

const figuresOf = (rows: Figures[]): PlayerFigures<Figures> => ({
  heading: 'Player',
  columns: [
    { label: 'R', word: 'Runs', of: ({ runs }) => runs },
    { label: 'Ave', of: ({ average }) => average },
    { label: 'SR', of: () => '', by: false },
  ],
  rows,
  sorts: true,
});

test('each tap on a head sorts the other way, from the order on screen; new rows come in their own', async () => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular()] });
  const table = TestBed.createComponent(PlayerTable<Figures>);
  const page = table.nativeElement as HTMLElement;
  const heads = () => [...page.querySelectorAll<HTMLElement>('thead button')];
  // Digits and spaces are stripped, so a place number beside a name doesn't disturb the
  // comparison.
  const names = () => [...page.querySelectorAll('tbody .name')].map((name) => name.textContent.replace(/[\d\s]/g, ''));
  const tap = async (head: string) => {
    heads()
      .find(({ textContent }) => textContent.trim() === head)!
      .click();
    await table.whenStable();
    return names();
  };
  const rows = [
    player('bo', 9, '9.0'),
    player('Ann', 100, '--.--'),
    player('Cy', 20, '10.0'),
    player('Di', 20, '0.00'),
  ];
  table.componentRef.setInput('of', figuresOf(rows));
  await table.whenStable();
  // SR has no button because its column sets by to false.
  expect(heads().map(({ textContent }) => textContent.trim())).toEqual(['Player', 'R', 'Ave']);

  expect(await tap('R')).toEqual(['bo', 'Cy', 'Di', 'Ann']);
  expect(page.querySelector('[aria-sort]')?.getAttribute('aria-sort')).toBe('ascending');
  // Cy stays before Di: equal runs keep their order in both directions.
  expect(await tap('R')).toEqual(['Ann', 'Cy', 'Di', 'bo']);
  // "--.--" counts as lowest, and 9.0 comes before 10.0 because figures compare as numbers, not
  // text.
  expect(await tap('Ave')).toEqual(['Ann', 'Di', 'bo', 'Cy']);
  // Case is ignored; otherwise "bo" would lead this falling order.
  expect(await tap('Player')).toEqual(['Di', 'Cy', 'bo', 'Ann']);

  table.componentRef.setInput('of', figuresOf([...rows]));
  await table.whenStable();
  expect(names()).toEqual(['bo', 'Ann', 'Cy', 'Di']);
  // New rows don't reset the direction: four taps left it falling, so the fifth rises.
  expect(await tap('R')).toEqual(['bo', 'Cy', 'Di', 'Ann']);
});
