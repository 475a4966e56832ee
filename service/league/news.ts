/*
 * Holds the fixed content that surrounds the cricket: news and articles by club, sponsors, and
 * photo albums. It is data without functions, and importers share the same arrays and objects, so
 * sorting or editing one in place would change it for everybody. Stories are looked up by club id,
 * whereas sponsors and albums are single lists without a club.
 */
import { INTERNATIONAL, LEAGUE } from './clubs.ts';

/**
 * One shape serves both `NEWS` and `ARTICLES`, so a new field has to make sense for a short notice
 * as well as a long piece.
 */
export interface Story {
  /**
   * Carries no tags, unlike `text`, where paragraphs, lists and headings are written out.
   */
  title: string;
  /** Markup. */
  text: string;
  /** A path under /resource, or a video's address. */
  image: string;
}

/**
 * Keyed by the ids from `clubs.ts`. A club without an entry gives undefined, not an empty list, so
 * a lookup needs a fallback.
 */
export const NEWS: Record<number, Story[]> = {
  [LEAGUE]: [
    {
      title: 'Two share the Spring T20 lead',
      text: `<p>Five rounds in and nobody has run away with it: two sides share the top of the table, and two more are a single win behind.</p>
<p>The scorers have the net run rate ready, and the league asks every captain to get his overs in on time: <b>penalty runs for a late last over are back</b> from this round on.</p>
<ul><li>Balls are with the home side by noon.</li><li>Toss at 1:15 pm, first ball at 1:30 pm.</li><li>Bring your own tea; bring a cake and you are the guest of honour.</li></ul>`,
      image: '/scenes/floodlights.svg',
    },
    {
      title: 'Old Quarry opens its new pavilion',
      text: `<p>Eighteen months, four hundred volunteer hours and one very patient roofer later, Quarry Bottom has a pavilion again. There are two proper changing rooms, a ramp to the front door and a scorers' window that looks straight down the pitch.</p>
<p>The kettle was the first thing plugged in. The honours boards, rescued from the flood, go up next month.</p>`,
      image: '/scenes/pavilion.svg',
    },
    {
      title: 'Umpires wanted, whistles not needed',
      text: `<p>We have 41 fixtures before the summer break and 12 umpires. If you know your leg before from your leg bye, come to the evening course at <i>The Mill Field</i>; the league pays for the coat.</p>`,
      image: '/scenes/stumps.svg',
    },
    {
      title: 'Follow-on, fightback and a finish',
      text: `<p>Following on 187 behind, Saltmarsh Herons batted 92 overs to make Mill Lane bat again. It was not enough, but nobody at the ground wanted it to end. The whole of it is in the scorecard of the Two-Day Cup, ball by ball.</p>`,
      image: '/scenes/scoreboard.svg',
    },
    {
      title: 'Rain plan for the coming weekend',
      text: '<p>Calls by 10 am, here and by phone. No call means we play.</p>',
      image: '',
    },
    {
      title: 'Girls’ hardball festival is back for a third year',
      text: `<p>Sixteen teams, four pitches, one ice-cream van. The under-13 and under-15 festival returns to Windle Park, and entries are open to every school in the valley. Kit can be borrowed on the day.</p>`,
      image: '/scenes/festival.svg',
    },
  ],
  [INTERNATIONAL]: [
    {
      title: 'Six nations, one points table',
      text: '<p>The Nations T20 Series has reached its second half. Follow every ball here; the table is decided on points, then on net run rate.</p>',
      image: '/scenes/stadium.svg',
    },
    {
      title: 'Last-wicket stand saves the Test',
      text: '<p>Forty-one overs, two batsmen, no more than a single at a time, and a draw that felt like a win.</p>',
      image: '/scenes/stumps.svg',
    },
  ],
};

/**
 * Only the league has articles; looking up `INTERNATIONAL` here finds nothing, although it has
 * news.
 */
export const ARTICLES: Record<number, Story[]> = {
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
 * The strings are plain text: one of the names below has a bare `&`, which must be escaped before
 * it goes into markup.
 */
export interface Sponsor {
  name: string;
  /**
   * A short slogan to go with the name.
   */
  line: string;
  /**
   * Exactly two, and the order matters: each entry below puts the dark colour first and the pale
   * one second. Swapping them would reverse the contrast wherever they are used by position.
   */
  colours: [string, string];
  /**
   * A full address with its scheme, not a path within the app like the images of the stories.
   */
  link: string;
}

/**
 * The order here is the order in which a reader of the array meets them; nothing in an entry gives
 * it a rank.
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
 * Dated by its distance from today, so an album does not grow older as real time passes: with
 * `daysAgo` 10 it is ten days old whenever it is looked at.
 */
export interface Album {
  name: string;
  /** Days before today. */
  daysAgo: number;
  /**
   * Bare names such as `pavilion`, while a story's `image` spells out `/scenes/pavilion.svg`. The
   * folder and the ending must be added to make a path.
   */
  scenes: string[];
}

/**
 * Not in order of date: the ages run 30, 10, 44. Whatever wants the newest first has to sort a
 * copy.
 */
export const ALBUMS: Album[] = [
  { name: 'Opening day', daysAgo: 30, scenes: ['pavilion', 'stumps', 'festival', 'scoreboard'] },
  { name: 'Under the lights', daysAgo: 10, scenes: ['floodlights', 'stadium', 'scoreboard'] },
  { name: 'Ground day with the roller', daysAgo: 44, scenes: ['roller', 'pavilion', 'stumps'] },
];
