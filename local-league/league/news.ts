/*
 * Holds the written content of the clubs as plain data: news, articles, sponsors and photo albums.
 * News, articles and albums are kept by club id, while the sponsors are one list for all. News and
 * albums also carry a `Moment`, which ties them to a match or to a distance from today, so no
 * calendar date is written down anywhere here. Nothing is computed in this module; whoever reads
 * the data has to turn a moment into a day.
 */
import { ACADEMY, INTERNATIONAL, LEAGUE } from './clubs.ts';

/**
 * What news and articles have in common. It has no date: news get one by being joined with
 * `Moment`, while articles are used as they are and stay undated.
 */
export interface Story {
  /**
   * Unlike `text`, not declared as markup, so tags and entities don't belong here.
   */
  title: string;
  /** Markup. */
  text: string;
  /** A path under /resource, or the address of a video. */
  image: string;
}

/** The day of a match, or a number of days before today. */
export type Moment = { matchId: number } | { daysAgo: number };

/**
 * The news of each club. An entry has either `matchId` or `daysAgo`: one with neither doesn't
 * compile, but the compiler would let both pass, so giving just one is up to the writer. The
 * entries are not sorted by day, as the league's run 6, 9, 4 and 20 days ago with matches in
 * between; the first is not necessarily the newest. Scores in the texts are typed by hand and
 * don't follow the balls of the match, so a change to a match that is named here needs a look at
 * its story too.
 */
export const NEWS: Record<number, (Story & Moment)[]> = {
  [ACADEMY]: [
    {
      daysAgo: 2,
      title: 'A second machine, and it swings',
      text: '<p>The new bowling machine came on Tuesday in four boxes. By Wednesday it bowled outswing, by Thursday it had bowled Cody. Lessons with it can be booked at the tea hatch.</p>',
      image: '/scenes/machine.svg',
    },
    {
      daysAgo: 12,
      title: 'Three of ours in the county squad',
      text: '<p>Two batters and a wicketkeeper from the Under 18 batch have been asked to train with the county. All three learned to hold a bat in the Sunday group.</p>',
      image: '/scenes/festival.svg',
    },
  ],
  [LEAGUE]: [
    {
      matchId: 170220,
      title: 'Two share the Spring T20 lead',
      text: `<p>Five rounds in and nobody has run away with it. Windle Park made 226 before the rain came; Saltmarsh Herons crept past Old Quarry's 104 with <b>one wicket and three balls to spare</b>. They are level at the top, Northgate Foxes a point behind, Mill Lane a single win away.</p>
<p>Every captain is asked to get the overs in on time: penalty runs for a late last over are back from the next round on.</p>
<ul><li>Balls are with the home side by noon.</li><li>Toss at 1:15 pm, first ball at 1:30 pm.</li><li>Bring your own tea; bring a cake and you are the guest of honour.</li></ul>`,
      image: '/scenes/scoreboard.svg',
    },
    {
      matchId: 170412,
      title: 'All out for 45, home by nine',
      text: `<p>Station Road came to Northgate Common with a minibus, two physios and a plan. It lasted fifteen overs. Barney Rusbridge took three for 12, Samira Lakhani two for a single run, and the Foxes needed 57 balls to win by nine wickets.</p>
<p>Old Quarry, meanwhile, have played four in the Floodlit Shield and won four.</p>`,
      image: '/scenes/floodlights.svg',
    },
    {
      matchId: 170604,
      title: 'A hundred balls, four runs in it',
      text: `<p>Samira Lakhani made 55 and Hamza Qureishi 45 off 21 balls, and it still wasn't enough: Station Road held Northgate Foxes to 141 and keep their clean sheet on Friday nights.</p>`,
      image: '',
    },
    {
      matchId: 170503,
      title: 'From 65 all out to 250',
      text: `<p>Copper Beech had a week to think about it. Bowled out for 65 at Windle Park, they went home, netted twice and made 250 for 6 against Northgate Foxes in the One Day Plate. Glenroy Philbert's 89 set it up, Celia Wiltshire's four wickets finished it.</p>`,
      image: '/scenes/scorebook.svg',
    },
    {
      daysAgo: 6,
      title: 'Old Quarry opens its new pavilion',
      text: `<p>Eighteen months, four hundred volunteer hours and one very patient roofer later, Quarry Bottom has a pavilion again. There are two proper changing rooms, a ramp to the front door and a scorers' window that looks straight down the pitch.</p>
<p>The kettle was the first thing plugged in. The honours boards, rescued from the flood, go up next month.</p>`,
      image: '/scenes/pavilion.svg',
    },
    {
      daysAgo: 9,
      title: 'Umpires wanted, whistles not needed',
      text: `<p>Four matches every Saturday want eight umpires, and we have five. If you know your leg before from your leg bye, come to the evening course at <i>The Mill Field</i>; the league pays for the coat.</p>`,
      image: '/scenes/stumps.svg',
    },
    {
      matchId: 170302,
      title: 'Follow-on, fightback and a finish',
      text: `<p>Following on 187 behind, Saltmarsh Herons batted 92 overs to make Mill Lane bat again. It was not enough, but nobody at the ground wanted it to end. The whole of it is in the scorecard of the Two-Day Cup, ball by ball.</p>`,
      image: '/scenes/scoreboard.svg',
    },
    {
      daysAgo: 4,
      title: 'Rain plan for the coming weekend',
      text: '<p>Calls by 10 am, here and by phone. No call means we play.</p>',
      image: '',
    },
    {
      daysAgo: 20,
      title: 'Girls’ hardball festival is back for a third year',
      text: `<p>Sixteen teams, four pitches, one ice-cream van. The under-13 and under-15 festival returns to Windle Park, and entries are open to every school in the valley. Kit can be borrowed on the day.</p>`,
      image: '/scenes/festival.svg',
    },
  ],
  [INTERNATIONAL]: [
    {
      matchId: 180103,
      title: 'Six nations, one trophy',
      text: '<p>India opened the Nations T20 Series with 243 for 5, England needed no more than 115, and the rain took two overs from Australia and the West Indies. Follow every ball of the next match here.</p>',
      image: '/scenes/stadium.svg',
    },
    {
      matchId: 180202,
      title: 'England bat 142 overs to save the Test',
      text: '<p>Bowled out for 176 and 270 behind, England had one way out and took it slowly. Australia got seven wickets in more than two days and ran out of time.</p>',
      image: '/scenes/stumps.svg',
    },
  ],
};

/**
 * Longer pieces that belong to no day. Not every club has an entry: looking up the international
 * one gives undefined, not an empty list. Line breaks inside the template strings are part of the
 * text, but between the elements of the markup they are mere white space.
 */
export const ARTICLES: Record<number, Story[]> = {
  [ACADEMY]: [
    {
      title: 'What to do between two nets',
      text: `<p>Parents ask me this every week, and they expect a drill. Play in the yard. Throw a ball at a wall and catch it with the wrong hand. Watch an over from behind the sightscreen and guess each ball.</p><p>And once a week, do nothing. A child who has missed the game for a day bats better than one who hasn't. <i>Cody Marchbank</i></p>`,
      image: '/scenes/nets.svg',
    },
  ],
  [LEAGUE]: [
    {
      title: 'How to keep score and warm tea',
      text: `<p>I have kept the book at Mill Lane for twenty-two summers. Here is what I tell everyone who sits down beside me for the first time.</p>
<h3>Watch the umpire, not the ball</h3><p>The ball will be in the hedge. The umpire will tell you what it was worth.</p>
<h3>Call it out</h3><p>Say each ball aloud as you enter it. Your neighbour has the other book, and two people rarely make the same mistake.</p>
<h3>Wides break maidens, byes don't</h3><p>Somebody will argue. Offer him a biscuit and show him this page.</p>`,
      image: '/scenes/scorebook.svg',
    },
    {
      title: 'A groundsman’s year',
      text: `<p>People think the square begins in April. It begins the day after the last match, with a rake, a bucket of seed and a bad back.</p><p>In winter I mend the roller. In March I roll. By the first Saturday of the season the pitch has had forty hours of work for every hour of cricket, and somebody will still say it kept low.</p>`,
      image: '/scenes/roller.svg',
    },
    {
      title: 'Leg spin at fifty-one',
      text: `<p>My daughter taught me. She had been shown how at the academy, came home, and put a tennis ball past me on the patio eleven times in a row. I asked for a lesson. Last Saturday I took <b>2 for 31</b>, both stumped, and I have been unbearable since.</p>`,
      image: '',
    },
  ],
};

/**
 * A sponsor as plain text, not markup: one of the names has a bare ampersand, so the fields need
 * escaping before they go into a page.
 */
export interface Sponsor {
  name: string;
  line: string;
  /**
   * Two CSS colours as a pair in fixed order: in each entry below the dark one comes first and the
   * light one second.
   */
  colours: [string, string];
  link: string;
}

/**
 * Shared by all clubs, unlike the other lists here. The links end in `.example`, a domain reserved
 * for examples, so none of them leads to a real shop.
 */
export const SPONSORS: Sponsor[] = [
  {
    name: 'Quayside Bakery',
    line: 'Teas that stop play',
    colours: ['#9a3412', '#ffedd5'],
    link: 'https://quayside-bakery.example/',
  },
  {
    name: 'Tranter & Daughters',
    line: 'Roofs, gutters, pavilions',
    colours: ['#1e3a5f', '#dbeafe'],
    link: 'https://tranter-roofs.example/',
  },
  {
    name: 'Larkmoor Cycles',
    line: 'To the ground on two wheels',
    colours: ['#166534', '#dcfce7'],
    link: 'https://larkmoor-cycles.example/',
  },
  {
    name: 'The Twelfth Man',
    line: 'Food and ales, Mill Lane',
    colours: ['#581c87', '#f3e8ff'],
    link: 'https://the-twelfth-man.example/',
  },
];

/**
 * An album has a name and scenes, and its day comes from a match or from a number of days before
 * today, as with the news. The scenes are bare names such as 'pavilion', without the folder and
 * the file ending that `image` of a story has; a full path doesn't belong here.
 */
export type Album = { name: string; scenes: string[] } & Moment;

/**
 * The albums by club id; again the international club has no entry, and a lookup gives undefined.
 * An album may have no scenes at all, as the last one of the academy shows, so code that takes the
 * first scene as a cover has to expect that there is none. The same scene may appear in several
 * albums.
 */
export const ALBUMS: Record<number, Album[]> = {
  [LEAGUE]: [
    { name: 'Opening day', matchId: 170201, scenes: ['pavilion', 'stumps', 'festival', 'scoreboard'] },
    { name: 'Under the lights', matchId: 170409, scenes: ['floodlights', 'stadium', 'scoreboard'] },
    { name: 'Ground day with the roller', daysAgo: 44, scenes: ['roller', 'pavilion', 'stumps'] },
  ],
  [ACADEMY]: [
    { name: 'Spin camp', daysAgo: 18, scenes: ['nets', 'replay', 'machine'] },
    { name: 'New bats for the kit library', daysAgo: 35, scenes: ['kit'] },
    { name: 'The next tour', daysAgo: 2, scenes: [] },
  ],
};
