/*
 * Supplies the academy's sample content: its introduction, coaches, facilities, events and some
 * personal details known in advance. The texts are fixed, while event dates are worked out from
 * today on each call, so the programme keeps its distance from the present however long the
 * process runs. The birth year of one player also depends on the current year, but it is set once,
 * when the module loads. Profiles are keyed by user type and id, as in "coach 501", so an id
 * changed in the coach list must change there too.
 */
import type {
  AcademyCoachRecord,
  AcademyEventRecord,
  AcademyFacilityRecord,
  AcademyUserRecord,
} from '../../src/app/records/academy.ts';
import { dayFromToday, longDate, mondayOf } from './dates.ts';

/**
 * One HTML fragment with its own paragraphs, heading and list. Nothing in it is computed, so its
 * year and its numbers stay as written while the event dates move on.
 */
export const ABOUT = `<p>Nets, coaches and patience for everybody from six to sixty.</p>
<p>We began in 2009 with one lane, two bats and a borrowed barn. Today some 140 people train here each week, and eleven of last season's Spring T20 players took their first guard on our floor.</p>
<h3>How we teach</h3>
<ul><li>Small groups: never more than eight to a coach.</li><li>Everybody bats, everybody bowls, everybody sweeps up.</li><li>Nobody is dropped. You move on when you are ready.</li></ul>
<h3>Come and look</h3>
<p>The door is open on weekdays from five. Bring trainers with a clean sole; we have the rest.</p>`;

/**
 * `details` is HTML, and a coach without listed skills has an empty array, not a missing field.
 * The id appears again in the picture's path. Events name their creator by plain text, so a
 * coach's new name has to be entered there as well.
 */
export const COACHES: AcademyCoachRecord[] = [
  {
    id: 501,
    fName: 'Cody',
    lName: 'Marchbank',
    profileImagePath: '/coaches/501.svg',
    experience: '14 years',
    gamesPlayed: 212,
    coachSkills: [{ name: 'Batting' }, { name: 'Match Awareness' }, { name: 'Running between Wickets' }],
    details: `<p>Cody opened for Mill Lane for eleven seasons and was run out in nine of them, which is why he teaches running.</p>
<p>He looks after the Winter Nets and the Under 15s. His players know three things by heart: head still, call early, and <b>say thank you to the scorer</b>.</p>
<ul><li>Level 3 coach since 2015</li><li>Highest score: 143 not out, Northgate Common</li><li>At the nets from six, most mornings too</li></ul>`,
  },
  {
    id: 502,
    fName: 'Farida',
    lName: 'Zubair',
    profileImagePath: '/coaches/502.svg',
    experience: '9 years',
    gamesPlayed: 148,
    coachSkills: [{ name: 'Spin Bowling' }],
    details: `<p>Leg spin, 302 wickets, and a googly that nobody in the league has picked since 2019.</p>
<p>Farida began the Spin Lab with four girls and a tennis ball. She films every session, and watches the films with her players, not for them.</p>`,
  },
  {
    id: 503,
    fName: 'Ned',
    lName: 'Allardyce',
    profileImagePath: '/coaches/503.svg',
    experience: '2 years',
    gamesPlayed: 61,
    coachSkills: [],
    details: `<p>Ned learned the game here, from the age of seven. Now he runs the Sunday group for those who are seven, and still plays for the Herons on Saturdays.</p>`,
  },
];

/**
 * A description may be HTML with paragraphs and lists or a plain sentence without tags, so
 * whatever shows it has to cope with both. Event locations repeat some of these names as free
 * text; "Northgate Common" is a location without an entry here.
 */
export const FACILITIES: AcademyFacilityRecord[] = [
  {
    name: 'The Long Barn',
    imagePath: '/scenes/nets.svg',
    description: `<p>Four indoor lanes, two of them with a full run-up, on a floor that takes spin from the second week of October.</p>
<p>The lights come on by themselves and go off at ten, wherever your innings stands.</p>
<ul><li>Lanes 1 and 2: full run-up, 18 yards behind the stumps</li><li>Lanes 3 and 4: throw-downs and machines</li><li>Changing rooms with three showers, one of them warm</li></ul>`,
  },
  {
    name: 'Grass Nets',
    imagePath: '/scenes/stumps.svg',
    description: 'Three lanes next to the square, open from April to the end of August.',
  },
  {
    name: 'The Machine Bay',
    imagePath: '/scenes/machine.svg',
    description: 'Two bowling machines, 40 to 85 miles an hour, and a bag of 120 balls.',
  },
  {
    name: 'Analysis Room',
    imagePath: '/scenes/replay.svg',
    description: 'A cover drive is watched here forty times and then explained just once.',
  },
  {
    name: 'Kit Library',
    imagePath: '/scenes/kit.svg',
    description: `<p>Bats, pads and helmets to borrow, from size 3 up. Bring them back <b>dry</b>.</p><p>Stan knows where everything is. Nobody else does.</p>`,
  },
];

/** Events to come, the next one first, then past ones. */
export function academyEvents(): AcademyEventRecord[] {
  // Nothing sorts this list: the order comes from the week numbers 1, 3, 6 and then -3, so a new
  // event must be put in its place by hand. The day numbers must also agree with the text:
  // `days(3, 1, 3)` runs from Tuesday to Thursday, the three evenings of the description, and
  // `days(-3, 0, 4)` gives the camp its five mornings. `createdBy` may be left out.
  return [
    {
      event: 'Open Weekend',
      coverPhotoPath: '/scenes/festival.svg',
      ...days(1, 5, 6),
      startTime: '10:00 am',
      endTime: '4:00 pm',
      createdBy: 'Stan Hobday',
      location: 'The Long Barn',
      description: `<p>Come and hit one. Every lane is open, every coach is there, and tea is on us.</p>
<ul><li>10:00 am: first nets, for under nines</li><li>1:00 pm: beat the machine</li><li>3:00 pm: coaches against everybody</li></ul>`,
    },
    {
      event: 'Umpiring for Beginners',
      coverPhotoPath: '/scenes/scorebook.svg',
      ...days(3, 1, 3),
      startTime: '7:00 pm',
      endTime: '9:00 pm',
      location: 'Analysis Room',
      description:
        '<p>Three evenings, one white coat, six stones in your pocket. Uma Fairbrook explains leg before wicket until you can explain it to her.</p>',
    },
    {
      event: 'Parents against Players',
      coverPhotoPath: '/scenes/pavilion.svg',
      ...days(6, 5, 6),
      startTime: '1:30 pm',
      endTime: '6:00 pm',
      createdBy: 'Cody Marchbank',
      location: 'Northgate Common',
      description:
        '<p>Two innings, one on each day. The parents have lost four in a row and have asked for a new ball.</p>',
    },
    {
      event: 'Spin Camp',
      coverPhotoPath: '/scenes/nets.svg',
      ...days(-3, 0, 4),
      startTime: '9:30 am',
      endTime: '12:30 pm',
      createdBy: 'Farida Zubair',
      location: 'The Long Barn',
      description:
        '<p>Five mornings, 22 bowlers, about 9,000 balls. One of them was the googly. The pictures are in the gallery.</p>',
    },
  ];
}

/** What the academy already knew of people before they filled in their profiles. */
export const PROFILES: Record<string, Partial<AcademyUserRecord>> = {
  'player 601': {
    dateOfBirth: `${new Date().getFullYear() - 14}-07-09`,
    contactNo: '01632960171',
    primaryName: 'Maud Quill',
    primaryRelation: 'Mother',
    primaryPhone: '01632960172',
  },
  'coach 501': {
    dateOfBirth: '1984-03-02',
    contactNo: '01632960146',
    primaryName: 'Jo Marchbank',
    primaryRelation: 'Wife',
    primaryPhone: '01632960147',
  },
  'staff 701': {
    dateOfBirth: '1957-11-18',
    contactNo: '01632960144',
    primaryName: 'Peg Hobday',
    primaryRelation: 'Sister',
    primaryPhone: '01632960149',
  },
};

/** The first and last day of an event. `week` 0 is this week, day 0 is Monday. */
function days(week: number, first: number, last: number): Pick<AcademyEventRecord, 'startDate' | 'endDate'> {
  // Moves by whole weeks first and then back to that week's Monday, so the weekday of the call
  // doesn't matter. On Wednesday the 12th, week 1 leads to the 19th and from there to Monday the
  // 17th. Without a zone the text is read as local time, and noon leaves room for a clock change,
  // which could push a midnight into the day before.
  const monday = new Date(`${mondayOf(dayFromToday(week * 7))}T12:00:00`);
  // Both days count from that Monday, not from each other: with Monday the 17th, 5 and 6 give
  // Saturday the 22nd and Sunday the 23rd.
  return { startDate: longDate(dayFromToday(first, monday)), endDate: longDate(dayFromToday(last, monday)) };
}
