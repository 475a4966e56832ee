/*
 * Holds the academy's courses as a fixed list and works out the days on which they meet. Since
 * `begins` counts from today, the whole timetable moves along with the calendar: `lessons` turns a
 * program into days, and `pastLessons` keeps those before today. `attendance` opens the stored
 * lists of who came, and `academyInfo` fills in the record that describes a club.
 */
import type { AcademyInfoRecord } from '../../src/app/records/academy.ts';
import type { Store } from '../store.ts';
import { ABOUT } from './academy-life.ts';
import { ACADEMY, type Club } from './clubs.ts';
import { dayFromToday } from './dates.ts';

/** A course. In `weekdays` 0 is Sunday. */
export interface Program {
  id: number;
  name: string;
  categoryName: string;
  /**
   * From 501 to 503 in the programs that have batches, and 0 in the one that has none.
   */
  coachId: number;
  scene: string;
  /** The first lesson, in days from today. */
  begins: number;
  /**
   * Whole weeks, counted from `begins`, so each day in `weekdays` comes up exactly this many
   * times.
   */
  weeks: number;
  /**
   * Must keep the numbering of `Date.getDay`, because `lessons` compares the two.
   */
  weekdays: number[];
  startTime: string;
  endTime: string;
  price: number;
  discount: number;
  /**
   * Plain text in some programs and markup in others, as is `description`, so whoever shows them
   * has to cope with both.
   */
  details: string;
  description: string;
  batches: { batchId: number; batchName: string; players: number[] }[];
}

/** The players' ids run from Ada's, 601: first the children, then those who have grown up. */
const players = (from: number, count: number) => Array.from({ length: count }, (_, index) => 600 + from + index);

/**
 * The `players` ranges meet without gap or overlap: 601 to 631 are Under 13, 632 to 649 Under 16,
 * 650 to 672 the Sunday Group and 673 to 684 the Adults. A new count for one means moving those
 * after it. The Spin Lab and the Bowling Machine Hour pick from the same ids, so a player can be
 * in several programs.
 */
export const PROGRAMS: Program[] = [
  {
    id: 1,
    name: 'Winter Nets',
    categoryName: 'Batting',
    coachId: 501,
    scene: 'stumps',
    begins: -42,
    weeks: 12,
    weekdays: [2, 4],
    startTime: '5:30 pm',
    endTime: '7:00 pm',
    price: 120,
    discount: 20,
    details:
      'Twelve weeks of batting, from the first stance to the last over. Everybody faces sixty balls a week, thrown, bowled or from the machine, and hears one thing to work on.',
    description:
      'Helmets and pads are here; bring your own gloves if you have some. Each player is filmed once a month. Parents are welcome on the bench, with tea.',
    batches: [
      { batchId: 11, batchName: 'Under 13', players: players(1, 31) },
      { batchId: 12, batchName: 'Under 16', players: players(32, 18) },
      { batchId: 13, batchName: 'Adults', players: players(73, 12) },
    ],
  },
  {
    id: 2,
    name: 'Spin Lab',
    categoryName: 'Bowling',
    coachId: 502,
    scene: 'scorebook',
    begins: -28,
    weeks: 10,
    weekdays: [6],
    startTime: '10:00 am',
    endTime: '11:30 am',
    price: 80,
    discount: 0,
    details: '<p>Leg breaks, off breaks, and when to bowl neither.</p>',
    description: '<p>Small groups: eight to a net, so that everybody bowls ten overs in a morning.</p>',
    batches: [
      { batchId: 21, batchName: 'Wrist Spin', players: [601, 604, 609, 615, 622, 634, 640, 645] },
      { batchId: 22, batchName: 'Finger Spin', players: [602, 606, 611, 618, 627, 633, 641] },
    ],
  },
  {
    id: 3,
    name: 'First Bat',
    categoryName: 'Beginners',
    coachId: 503,
    scene: 'festival',
    begins: -56,
    weeks: 16,
    weekdays: [0],
    startTime: '9:30 am',
    endTime: '10:30 am',
    price: 25,
    discount: 25,
    details: '<p>A soft ball, a small bat and a lot of running. The league pays for everybody under nine.</p>',
    description:
      '<ul><li>Trainers and a drink are all that anybody needs</li><li>One grown-up for each family stays and runs along</li></ul>',
    batches: [{ batchId: 31, batchName: 'Sunday Group', players: players(50, 23) }],
  },
  {
    id: 4,
    name: 'Bowling Machine Hour',
    categoryName: 'Batting',
    coachId: 501,
    scene: 'stadium',
    begins: -21,
    weeks: 8,
    weekdays: [5],
    startTime: '7:15 pm',
    endTime: '8:15 pm',
    price: 19.99,
    discount: 5,
    details: 'One lane, one machine, no mercy: the speed goes up by two miles an hour each week.',
    description: 'Helmets are a must, from the first ball to the last. Six to a lane.',
    batches: [{ batchId: 41, batchName: 'Lane 1', players: [635, 638, 642, 647, 674, 679] }],
  },
  {
    id: 5,
    name: 'Fielding Clinic',
    categoryName: '',
    coachId: 0,
    scene: 'floodlights',
    begins: 33,
    weeks: 6,
    weekdays: [3],
    startTime: '6:00 pm',
    endTime: '7:00 pm',
    price: 40,
    discount: 0,
    details: '<p>Catching, stopping, throwing, and how to fall over. It starts when there are twelve of you.</p>',
    description: '<p>No gloves, no bats, old trousers.</p>',
    batches: [],
  },
];

/** The days on which it meets. */
export function lessons({ begins, weeks, weekdays }: Program): string[] {
  // Every day of the span comes first, lesson or not: 12 weeks from -42 are the 84 days from -42
  // to 41. With two weekdays, 24 of them remain.
  const days = Array.from({ length: weeks * 7 }, (_, index) => dayFromToday(begins + index));
  // Noon without a zone is read as local time. A bare day would be read as midnight UTC, which
  // west of Greenwich is still the weekday before.
  return days.filter((day) => weekdays.includes(new Date(`${day}T12:00:00`).getDay()));
}

export function pastLessons(program: Program): string[] {
  // Days written as year, month and day sort as text, so a plain comparison will do. A lesson of
  // today isn't past yet, and a program that begins in the future gives an empty list.
  return lessons(program).filter((day) => day < dayFromToday(0));
}

/** The ids of the players who came, by program, batch, day and coach. The keys of the first lessons have no coach. */
export function attendance(store: Store) {
  // Nothing here builds or checks a key, so those who write and those who read must put it
  // together in the same way.
  return store.collection<number[]>('attendance');
}

/**
 * Only the name, the country and the logo follow the club. The text about it is filled in for
 * `ACADEMY` alone, and the contact details are the same for each club.
 */
export function academyInfo({ clubId, name, country }: Club): AcademyInfoRecord {
  return {
    name,
    logo_file_path: `/clubs/${clubId}.svg`,
    about: clubId === ACADEMY ? ABOUT : '',
    address: '7 Sluice Road',
    city: 'Larkmoor',
    state: 'Pellshire',
    country,
    zipcode: 'LK4 2QT',
    phone: '+441632960144',
    email: 'hello@larkmoor.example',
  };
}
