/*
 * Holds the academy's courses, coaches and facilities as constants, and builds its profile and
 * events on request. Courses point to coaches and players by id, and to pictures by a bare scene
 * name. The constants are made once when the module loads, while the events are made anew on each
 * call because their dates depend on today.
 */
import type {
  AcademyCoachRecord,
  AcademyEventRecord,
  AcademyFacilityRecord,
  AcademyInfoRecord,
} from '../../src/app/services/records/academy.ts';
import { ACADEMY, type Club } from './clubs.ts';
import { dayFromToday, shortDate } from './dates.ts';

/** A course with the days of the week on which it meets, from Sunday, 0. */
export interface Program {
  /**
   * Batch ids begin with this number: course 2 has the batches 21 and 22.
   */
  id: number;
  name: string;
  /**
   * May be "", as for First Bat.
   */
  categoryName: string;
  /**
   * The id of an entry in COACHES, or 0 while the course has no coach.
   */
  coachId: number;
  /**
   * A name without folder or ending, unlike the full paths in FACILITIES.
   */
  scene: string;
  /**
   * [2, 4] is Tuesday and Thursday.
   */
  weekdays: number[];
  /**
   * Text for display. It doesn't sort by time: "10:00 am" comes before "9:30 am".
   */
  startTime: string;
  endTime: string;
  price: number;
  discount: number;
  /**
   * Markup, like the description, which may be "".
   */
  details: string;
  description: string;
  /**
   * Empty for a course that has no groups yet. A player may be in batches of several courses, as
   * 601 is in 11 and 21.
   */
  batches: { batchId: number; batchName: string; players: number[] }[];
}

/** The players' ids run from Ada's, 601. */
const players = (from: number, count: number) => Array.from({ length: count }, (_, index) => 600 + from + index);

/**
 * The helper above must stay above: it is a const, and this list calls it while the module loads.
 * It takes a first position and a count, so players(6, 4) gives 606 to 609 and players(10, 4) goes
 * on with 610 to 613.
 */
export const PROGRAMS: Program[] = [
  {
    id: 1,
    name: 'Winter Nets',
    categoryName: 'Batting',
    coachId: 501,
    scene: 'stumps',
    weekdays: [2, 4],
    startTime: '5:30 pm',
    endTime: '7:00 pm',
    price: 120,
    discount: 19.5,
    details: '<p>Twelve weeks of batting, from the first stance to the last over.</p>',
    description: '<ul><li>Machines and throw-downs</li><li>Filmed once a month</li></ul>',
    batches: [
      { batchId: 11, batchName: 'Under 15', players: players(1, 5) },
      { batchId: 12, batchName: 'Under 18', players: players(6, 4) },
      { batchId: 13, batchName: 'Adults', players: players(10, 4) },
    ],
  },
  {
    id: 2,
    name: 'Spin Lab',
    categoryName: 'Bowling',
    coachId: 502,
    scene: 'scorebook',
    weekdays: [6],
    startTime: '10:00 am',
    endTime: '11:30 am',
    price: 80,
    discount: 0,
    details: '<p>Leg breaks, off breaks, and when to bowl neither.</p>',
    description: '',
    batches: [
      { batchId: 21, batchName: 'Wrist', players: [601, 604, 607, 610] },
      { batchId: 22, batchName: 'Finger', players: [602, 605, 608, 611] },
    ],
  },
  {
    id: 3,
    name: 'First Bat',
    categoryName: '',
    coachId: 503,
    scene: 'festival',
    weekdays: [0],
    startTime: '9:30 am',
    endTime: '10:30 am',
    price: 25,
    discount: 25,
    details: '<p>A soft ball, a small bat and a lot of running. Free for all under nine.</p>',
    description: '',
    batches: [{ batchId: 31, batchName: 'Sunday Group', players: players(8, 6) }],
  },
  {
    id: 4,
    name: 'Fielding Clinic',
    categoryName: 'Fielding',
    coachId: 0,
    scene: 'floodlights',
    weekdays: [3],
    startTime: '6:00 pm',
    endTime: '7:00 pm',
    price: 40,
    discount: 0,
    details: '<p>Starts when there are twelve of you.</p>',
    description: '',
    batches: [],
  },
];

/**
 * These calls may stand before coach() because function declarations are hoisted.
 */
export const COACHES: AcademyCoachRecord[] = [
  coach(501, 'Cody', 'Marchbank', ['Batting', 'Match Awareness', 'Running between Wickets'], '14 years', 212),
  coach(502, 'Farida', 'Zubair', ['Spin Bowling'], '9 years', 148),
  coach(503, 'Ned', 'Allardyce', [], '2 years', 61),
];

export const FACILITIES: AcademyFacilityRecord[] = [
  {
    name: 'The Long Barn',
    imagePath: '/scenes/stadium.svg',
    description:
      '<p>Four indoor lanes, two of them with a full run-up, and a bowling machine that has never once said sorry.</p>',
  },
  { name: 'Grass Nets', imagePath: '/scenes/stumps.svg', description: '<p>Three lanes, April to September.</p>' },
  {
    name: 'Analysis Room',
    imagePath: '/scenes/scorebook.svg',
    description: '<p>Where a cover drive is watched forty times and explained once.</p>',
  },
];

/**
 * The name, country and logo follow the club, and the introduction is filled in for the academy
 * alone. The address and contact details are the same whichever club is passed.
 */
export function academyInfo({ clubId, name, country }: Club): AcademyInfoRecord {
  return {
    name,
    logo_file_path: `/clubs/${clubId}.svg`,
    about: clubId === ACADEMY ? '<p>Nets, coaches and patience for everybody from six to sixty.</p>' : '',
    address: '7 Sluice Road',
    city: 'Larkmoor',
    state: 'Pellshire',
    country,
    zipcode: 'LK4 2QT',
    phone: '+441632960144',
    email: 'hello@larkmoor.example',
  };
}

/**
 * Days are counted from the day of the call, so the events never slip into the past.
 */
export function academyEvents(): AcademyEventRecord[] {
  // An event starts and ends on the same day. The hours and the place are fixed here.
  const event = (
    days: number,
    name: string,
    scene: string,
    createdBy: string,
    description: string,
  ): AcademyEventRecord => ({
    event: name,
    coverPhotoPath: `/scenes/${scene}.svg`,
    startDate: shortDate(dayFromToday(days)),
    endDate: shortDate(dayFromToday(days)),
    startTime: '2:00 pm',
    endTime: '5:00 pm',
    createdBy,
    location: 'The Long Barn',
    description,
  });
  // Nothing sorts this list, so new events belong in order of their days to keep the soonest
  // first.
  return [
    event(9, 'Open Day', 'pavilion', 'Stan Hobday', '<p>Come and hit one. Tea is on us.</p>'),
    event(23, 'Parents against Players', 'scoreboard', 'Cody Marchbank', '<p>The parents have lost four in a row.</p>'),
    event(40, 'Umpiring for Beginners', 'stumps', '', '<p>One evening, one coat, six stones in your pocket.</p>'),
  ];
}

/**
 * The id also names the portrait, so coach 501 needs /coaches/501.svg.
 */
function coach(
  id: number,
  fName: string,
  lName: string,
  skills: string[],
  experience: string,
  gamesPlayed: number,
): AcademyCoachRecord {
  const details = `<p>${fName} has played ${gamesPlayed} games and coached for ${experience}.</p>`;
  // The record wants objects, not plain names: ['Spin Bowling'] becomes [{ name: 'Spin Bowling'
  // }], and no skills give an empty list.
  const coachSkills = skills.map((name) => ({ name }));
  return { id, fName, lName, profileImagePath: `/coaches/${id}.svg`, experience, gamesPlayed, coachSkills, details };
}
