/** A line of text, or a short title with an explanation. */
export type ReleaseNote = string | { title: string; text?: string };

/**
 * One block of the release list. WhatsnewPage draws the entries exactly in array order and sorts
 * nothing, while WhatsNewHomePage simply takes index 0. A new release therefore has to be put in
 * front of the others: added at the end, it would stand below 4.0.267 in the list, and the home
 * variant would go on using the old first entry. The date plays no part in the order, which is why
 * entries without one, such as 4.0.270 down to 4.0.267, can still stand in their right place.
 */
export interface Release {
  /**
   * Also the key by which WhatsnewPage tracks its sections, so no two entries may share a version.
   * It is treated as plain text and never compared or split: '4.0.326' is shown as "Version :
   * 4.0.326". The steps between versions are uneven, for example 4.0.322 after 4.0.319, so nothing
   * can be worked out from a gap.
   */
  version: string;
  /** Written as month, day, year. */
  date?: string;
  /**
   * Shown as bullets in this order. Both forms may be mixed in one release: 4.0.289 has six titled
   * notes followed by a plain string. A string becomes text without a title, and a note such as {
   * title: 'Pull down to refresh' } becomes a title with nothing after it. The bullets are tracked
   * by their index, so the same wording may occur twice. An empty array is allowed by the type,
   * but leaves the version heading above an empty list.
   */
  notes: ReleaseNote[];
}

/** The newest release comes first. */
export const RELEASES: Release[] = [
  {
    version: '4.0.326',
    date: '07-07-2020',
    notes: [
      'Improved display of Matches from menu',
      'Projected Score and Partnership runs in Scorecard',
      'Bowling figures in Scorecard Overs Tab',
    ],
  },
  {
    version: '4.0.322',
    date: '06-16-2020',
    notes: [
      'Captains and umpires send their match report from the scorecard',
      'A match summary can be written for the league’s news',
      'The ball by ball tab keeps its place while new balls arrive',
      'Fixes for scoring on small phones',
    ],
  },
  {
    version: '4.0.319',
    date: '05-28-2020',
    notes: [
      'Add photos and videos to a match, with the over and ball they show',
      'Videos play inside the ball by ball commentary',
      'Share any photo from the gallery',
    ],
  },
  {
    version: '4.0.316',
    date: '05-11-2020',
    notes: [
      '100-ball matches: sets of five balls, with the bowler change asked after each set',
      'Points tables count bonus points',
      'Change the series on the home page without leaving it',
      'Faster scorecards on slow networks',
    ],
  },
  {
    version: '4.0.313',
    date: '04-20-2020',
    notes: [
      'Practice matches: score a net session or a friendly without a fixture',
      'Add players to a practice match while it is being played',
      'Practice figures stay apart from league statistics',
      'Choose the players of both sides from the whole club',
      'Fixes for signing in after a password change',
    ],
  },
  {
    version: '4.0.310',
    date: '03-30-2020',
    notes: [
      'Favourite countries: follow international scores beside your league',
      'League admins approve claims of player profiles',
      'Bug fixes and speed improvements',
    ],
  },
  {
    version: '4.0.307',
    date: '03-12-2020',
    notes: [
      'Rain rules: enter the overs lost and the target is worked out again',
      'Par score for every over while a chase is interrupted',
      'Penalty runs for either side',
      'Choose what the broadcast overlay shows while you score',
    ],
  },
  {
    version: '4.0.304',
    date: '02-24-2020',
    notes: ['Retired hurt batsmen can come back to the crease', 'Fixes for the fall of wickets after a run out'],
  },
  {
    version: '4.0.301',
    date: '02-03-2020',
    notes: [
      'Players say whether they are available, straight from the schedule',
      'Captains pick the final eleven from the players who are available',
      'Tap the bell of a fixture to choose its push messages',
      'Captains see who hasn’t answered yet',
    ],
  },
  {
    version: '4.0.298',
    date: '01-15-2020',
    notes: [
      'Player rankings of every series',
      'Batting, bowling and fielding records of your league',
      'Charts of a player’s season',
    ],
  },
  {
    version: '4.0.295',
    date: '12-18-2019',
    notes: [
      'Worm and run rate charts in the scorecard',
      'Compare both innings over by over',
      'Most valuable players of a match and how their points add up',
      'Sponsors of your league on the home page',
      'Fixes for results that were shown in the wrong order',
    ],
  },
  {
    version: '4.0.292',
    date: '11-25-2019',
    notes: ['Bug fixes and speed improvements'],
  },
  {
    version: '4.0.289',
    date: '11-04-2019',
    notes: [
      { title: 'Academy', text: 'Academies have their own home page with programs, events and coaches.' },
      { title: 'Programs', text: 'See the programs of your academy and ask for details.' },
      { title: 'Attendance', text: 'Coaches mark a whole batch with a few taps.' },
      { title: 'Performance', text: 'Players follow their figures from session to session.' },
      { title: 'Events', text: 'Camps and trials, with the day and the place.' },
      { title: 'One menu for both', text: 'Switch between league and academy in the menu.' },
      'Fixes for players who belong to two clubs',
    ],
  },
  {
    version: '4.0.287',
    date: '10-14-2019',
    notes: [
      { title: 'Wagon wheel', text: 'Mark where each shot went and see a batsman’s strong side.' },
      { title: 'Pitch map', text: 'Mark where each ball pitched, for every bowler.' },
      { title: 'Your choice', text: 'Both can be switched off under “Actions”.' },
      { title: 'Maps for the whole innings, by batsman and by bowler' },
      'The scoring buttons are larger',
    ],
  },
  {
    version: '4.0.285',
    date: '09-23-2019',
    notes: [
      { title: 'Scoring without a network', text: 'Balls are kept on the phone and sent when it is online again.' },
      { title: 'Stored matches', text: 'See every match kept on this phone and upload it when you like.' },
      { title: 'Change of scorer', text: 'Hand a match over to another phone in the middle of an over.' },
      'Fixes for the last ball of an innings',
    ],
  },
  {
    version: '4.0.283',
    date: '09-02-2019',
    notes: [
      { title: 'Undo', text: 'Take back the last ball, or edit any ball of the innings.' },
      { title: 'Swap batsmen', text: 'Put the right batsman on strike with one tap.' },
      { title: 'Lost overs and new targets' },
      'A warning when a bowler has bowled his share of overs',
    ],
  },
  {
    version: '4.0.281',
    date: '08-12-2019',
    notes: [
      { title: 'Push messages', text: 'Choose wickets, milestones or the score after every few overs.' },
      { title: 'Live matches', text: 'All matches being played now, on one page.' },
      { title: 'Quiet by default', text: 'You hear only of the matches whose bell you tapped.' },
    ],
  },
  {
    version: '4.0.279',
    date: '07-22-2019',
    notes: [
      { title: 'Team pages', text: 'Players, fixtures, results and photos of a team in one place.' },
      { title: 'Player pages', text: 'Career figures, charts and photos.' },
      { title: 'Profile photo', text: 'Take a new one and crop it in the app.' },
      { title: 'Team filter', text: 'Narrow results and schedule down to your own team.' },
      'Fixes for long team names',
    ],
  },
  {
    version: '4.0.277',
    date: '07-01-2019',
    notes: [
      { title: 'A new look', text: 'Larger figures that can be read in the sun.' },
      { title: 'Home page', text: 'Last results, next fixtures and the best players of your series.' },
      { title: 'Pull down to refresh' },
      'Scorecards open twice as fast',
    ],
  },
  {
    version: '4.0.275',
    date: '06-10-2019',
    notes: [
      'Multi-day matches with two innings a side',
      'Follow-on and declarations',
      'Leads and trails in the match header',
      'Bug fixes',
    ],
  },
  {
    version: '4.0.273',
    date: '05-20-2019',
    notes: [
      'News and articles of your league',
      'Photo albums that open full screen',
      'Fixes for the points table after a tie',
    ],
  },
  {
    version: '4.0.271',
    date: '04-24-2019',
    notes: [
      'Search for any league or academy by name',
      'Mark a league as favourite to find it again',
      'Recently visited leagues are kept',
    ],
  },
  {
    version: '4.0.270',
    notes: [
      'Economy and strike rate in every statistics list',
      'Sort the batting and bowling lists by any column',
      'Statistics of past seasons',
      'Bug fixes',
    ],
  },
  {
    version: '4.0.269',
    notes: [
      'Ball by ball commentary for live matches',
      'Scores refresh by themselves every half minute',
      'Fixes for byes off a no ball',
    ],
  },
  {
    version: '4.0.268',
    notes: ['League admins can create and edit fixtures', 'Toss and playing eleven from the phone'],
  },
  {
    version: '4.0.267',
    notes: ['Live scoring, ball by ball', 'Schedules, results and points tables of your league'],
  },
];
