/** A ready comment that the scorer can tap. */
export interface PredefinedComment {
  /**
   * The place in the list of its region, counted from 1. It is unique within one region only:
   * Point and Cover both have a comment 1.
   */
  id: number;
  desc: string;
}

/** The parts of the ground, in the order of the buttons. */
export const REGIONS = [
  { label: 'Long Off', key: 'LongOff' },
  { label: 'Third Man', key: 'ThirdMan' },
  { label: 'Point', key: 'Point' },
  { label: 'Cover', key: 'Cover' },
  { label: 'Wide', key: 'Wide' },
  { label: 'Square Leg', key: 'SquareLeg' },
  { label: 'Straight', key: 'Straight' },
  { label: 'Mid Wicket', key: 'MidWicket' },
] as const;

/**
 * Follows from REGIONS, whose `as const` keeps each key as a literal type. Without it this would
 * be plain `string`, and TEXTS could miss a region unnoticed.
 */
export type Region = (typeof REGIONS)[number]['key'];

/**
 * Fills the batsman's name into the texts of one region and numbers them. The default name
 * replaces only `undefined`; an empty name would leave a gap in the sentence, so a caller has to
 * turn it into `undefined` first.
 */
export function predefinedComments(region: Region, batsman = 'the batsman'): PredefinedComment[] {
  return TEXTS[region].map((text, index) => ({ id: index + 1, desc: text(batsman) }));
}

/**
 * A function even where the text names nobody, so that the whole table can be called in the same
 * way.
 */
type Text = (batsman: string) => string;

/**
 * Takes its two values at different times: the region while TEXTS is built, the batsman when the
 * comments are asked for. It has to stand above TEXTS, which calls it at once.
 */
const six =
  (region: string): Text =>
  (batsman) =>
    `SIX! That is huge! Here ${batsman} gets right under it and sends it high over ${region}. ` +
    `Nobody in the field moves, and ${batsman} can stand and admire it!`;

/**
 * The compiler demands an entry for each key in REGIONS. The order within a list is the order of
 * the buttons, and also sets the ids.
 */
const TEXTS: Record<Region, readonly Text[]> = {
  LongOff: [
    (batsman) => `A glorious drive by ${batsman}, wide of long off and away for four!`,
    six('long off'),
    () => 'drives it along the ground to long off, and they walk a single',
    () => "lofted over the bowler's head towards long off, one bounce and over the rope for four",
    () => 'chipped in the air to long off, and it drops just short of the fielder',
  ],
  ThirdMan: [
    () => 'guided with soft hands down to third man',
    (batsman) => `${batsman} opens the face late and runs it past the slips, four to third man!`,
  ],
  Point: [
    () => 'cuts it hard past point, four all the way!',
    () => 'driven square, straight to the fielder at point',
    () => 'slashes at a wide one, and it flies over point for four',
    six('point'),
    () => 'steered behind point for a quick single',
  ],
  Cover: [
    () => 'leans into it and strokes it through the covers for four. Lovely shot!',
    () => 'punched off the back foot to cover',
    () => 'goes inside out and lifts it over cover for six!',
  ],
  Wide: [() => 'too far from the bat, and the umpire stretches out both arms: wide ball'],
  SquareLeg: [() => 'pulls it in front of square leg for four!', () => 'swept hard, up and over square leg for six!'],
  Straight: [
    () => 'driven back past the bowler, four to the sightscreen. No need to run!',
    (batsman) => `Full, in the slot, and ${batsman} hammers it straight down the ground for six!`,
  ],
  MidWicket: [
    () => 'flicks it off the pads through mid wicket for four',
    () => 'heaved over mid wicket, and that is six!',
    () => 'worked with the turn to mid wicket for one',
    () => 'pulled flat and hard to the mid wicket fence for four',
  ],
};
