/** The message above the scorer's lists, by the service's text about them. */
export function scoringMessage(
  said: string | undefined,
  { signedIn, isCustomApp, clubName }: { signedIn: boolean; isCustomApp: boolean; clubName: string | undefined },
): string {
  if (!said) return '';
  // Checked before the kind of app, so a signed-out user is asked to log in whatever the text
  // says.
  if (!signedIn) return 'Please login to continue scoring';
  if (isCustomApp) {
    return said === NOTHING ? said : 'Please login with valid User Name associated to this League';
  }
  return isOtherClub(said) ? `You are viewing '${clubName}', Please select your club to start scoring.` : said;
}

export const isOtherClub = (said: string | undefined) => said === ELSEWHERE;

/**
 * Compared as a whole with `===`: one different letter or full stop in the service's text and it
 * is no longer recognised.
 */
const NOTHING = 'No Fixtures available for scoring.';
const ELSEWHERE = 'Please login or select your club to start scoring.';
