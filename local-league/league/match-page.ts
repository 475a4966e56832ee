/*
 * Builds a small page for one match from the league's data: the teams with their scores, the
 * result and a link to the scorecard. Names and the result are escaped here, because they are put
 * straight into markup.
 */
import { ballsToOvers } from '../../src/app/cricket/overs.ts';
import { INNINGS_KEYS } from '../../src/app/cricket/written-scores.ts';
import { longDate } from './dates.ts';
import { escapeMarkup } from './dismissals.ts';
import type { League } from './league.ts';
import { crestOf } from './match-records.ts';
import { resultText, scoresOf } from './outcome.ts';
import { webPage } from './web-page.ts';

/** The web page behind the link of a match: the score, and a link that opens the app. */
export function matchPage(league: League, matchId: number): string | undefined {
  const match = league.match(matchId);
  if (!match) return undefined;
  const { teams, fixture, series, rules } = match;
  const scores = scoresOf(match);
  // Gives the innings of one side, two of them on separate lines. Innings without a score drop
  // out, so a side that hasn't batted has an empty text.
  const score = (side: number) =>
    INNINGS_KEYS.filter((innings) => innings.startsWith(`t${side}`))
      .flatMap((innings) => scores[innings] ?? [])
      .map(({ total, wickets, balls }) => `${total}/${wickets} (${ballsToOvers(balls, rules.ballsPerOver)})`)
      .join('<br>');
  const rows = teams.map(
    (team, index) =>
      `<li><img src="/resource${crestOf(team)}" alt=""><b>${escapeMarkup(team.name)}</b><span>${score(index + 1)}</span></li>`,
  );
  // Empty while the match goes on; this decides both the sentence and the words of the link below.
  const result = resultText(match);
  const title = escapeMarkup(`${teams[0].name} v ${teams[1].name}`);
  return webPage(
    title,
    `${escapeMarkup(series.name)}, ${longDate(fixture.day)}
<ul>${rows.join('')}</ul>
<p>${escapeMarkup(result || 'The match goes on.')}</p>
<a href="/scorecard-info?matchId=${matchId}&amp;clubId=${series.clubId}">
${result ? 'See the scorecard' : 'Follow it'} in the league’s app</a>`,
  );
}
