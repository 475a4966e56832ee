/**
 * Names the ids of the league's clubs and lists the clubs themselves, each built by `club` from a
 * few facts and common defaults.
 */
export const LEAGUE = 8936;
export const ACADEMY = 9120;
export const PRACTICE_CLUB = 9300;
/** The club under which the app shows the international scores. */
export const INTERNATIONAL = 11707;

/**
 * The numbers after `country` are flags, 1 for yes and 0 for no.
 */
export interface Club {
  clubId: number;
  name: string;
  country: string;
  isAcademy: number;
  canScorerAddPlayer: number;
  isPracticeClub: number;
  clubStructureEnabled: number;
  allowRegister: number;
}

/** The clubs that a new league begins with. */
export const FIRST_CLUBS: Club[] = [
  club(LEAGUE, 'Larkmoor Cricket League', { canScorerAddPlayer: 1, clubStructureEnabled: 1, allowRegister: 1 }),
  club(ACADEMY, 'Larkmoor Cricket Academy', { isAcademy: 1, allowRegister: 1 }),
  club(PRACTICE_CLUB, 'Larkmoor Practice Nets', { isPracticeClub: 1, canScorerAddPlayer: 1 }),
  club(INTERNATIONAL, 'International Scores', { country: 'World' }),
  club(9410, 'Pell & Moss Villages League', { clubStructureEnabled: 1 }),
  club(9411, 'Tidewater Academy of Spin', { isAcademy: 1 }),
];

/**
 * `facts` is spread last, so it overrides the defaults, the country included. `FIRST_CLUBS` calls
 * this further up, which works only because a function declaration is hoisted.
 */
export function club(clubId: number, name: string, facts: Partial<Club>): Club {
  const flags = { isAcademy: 0, canScorerAddPlayer: 0, isPracticeClub: 0, clubStructureEnabled: 0, allowRegister: 0 };
  return { clubId, name, country: 'United Kingdom', ...flags, ...facts };
}
