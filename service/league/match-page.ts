/*
 * Builds a small HTML page for one match: crests, names, scores and the result, with a link into
 * the app. The match comes from the league by id, and an unknown id gives undefined instead of a
 * page. Scores and result both rest on `figuresOf`, which remembers its work per array of balls,
 * so asking once for each team costs little.
 */
import { ballsToOvers } from '../../src/app/cricket/overs.ts';
import { longDate } from './dates.ts';
import { escapeMarkup } from './dismissals.ts';
import type { League } from './league.ts';
import { figuresOf, resultText } from './match.ts';
import { crestOf } from './match-records.ts';

/** What somebody sees who was sent the link of a match: how it stands, and the way into the app. */
export function matchPage(league: League, matchId: number): string | undefined {
  const match = league.match(matchId);
  if (!match) return undefined;
  const { teams, fixture, series, rules } = match;
  // Sides count from 1 while `teams` counts from 0, hence the `index + 1` below. Two innings of
  // one side are joined by a line break, and a side that has not batted gets nothing.
  const score = (side: number) =>
    figuresOf(match)
      .innings.filter((innings) => innings.side === side)
      .map(({ total }) => `${total.runs}/${total.wickets} (${ballsToOvers(total.balls, rules.ballsPerOver)})`)
      .join('<br>');
  // The name is escaped, but the score goes in as it is, because it may hold a `<br>`.
  const rows = teams.map(
    (team, index) =>
      `<li><img src="/resource${crestOf(team)}" alt=""><b>${escapeMarkup(team.name)}</b><span>${score(index + 1)}</span></li>`,
  );
  // Escaped once here for both the title and the heading.
  const title = escapeMarkup(`${teams[0].name} v ${teams[1].name}`);
  return `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>
  body { margin: 0 auto; max-width: 30rem; padding: 1.5rem 1rem; font: 1rem/1.5 system-ui, sans-serif; color: #1c1917; }
  h1 { font-size: 1.25rem; margin: 0; }
  ul { list-style: none; padding: 0; }
  li { display: flex; align-items: center; gap: 0.75rem; padding: 0.5rem 0; border-top: 1px solid #e7e5e4; }
  img { width: 2.5rem; height: 2.5rem; }
  span { margin-left: auto; text-align: right; font-variant-numeric: tabular-nums; }
  a { display: inline-block; margin-top: 1rem; padding: 0.75rem 1.25rem; border-radius: 0.5rem; background: #b4481a; color: #fff; font-weight: 600; text-decoration: none; }
</style>
<h1>${title}</h1>
${escapeMarkup(series.name)}, ${longDate(fixture.day)}
<ul>${rows.join('')}</ul>
<p>${escapeMarkup(resultText(match) || 'The match goes on.')}</p>
<a href="/">Follow it in the league’s app</a>
</html>
`;
}
