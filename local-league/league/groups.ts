import type { Series } from './series.ts';

/** Which of the series' groups a team plays in, from 1; 0 in a series without groups. */
export function groupOf({ groups, teams, drawn }: Series, teamId: number): number {
  return groups > 1 ? (drawn?.[teamId] ?? (teams.indexOf(teamId) % groups) + 1) : 0;
}

export function groupName(group: number): string {
  return group ? `Group ${String.fromCharCode(64 + group)}` : '';
}

/** With one team more, in the group that has the fewest. */
export function withTeam(series: Series, teamId: number): Series {
  const size = (group: number) => series.teams.filter((team) => groupOf(series, team) === group).length;
  const groups = Array.from({ length: series.groups }, (_, index) => index + 1);
  const [smallest = 0] = groups.sort((a, b) => size(a) - size(b));
  return { ...series, teams: [...series.teams, teamId], drawn: { ...draw(series), [teamId]: smallest } };
}

/** The others keep their groups. */
export function withoutTeam(series: Series, teamId: number): Series {
  return { ...series, teams: series.teams.filter((team) => team !== teamId), drawn: draw(series) };
}

function draw(series: Series): Record<number, number> {
  return Object.fromEntries(series.teams.map((teamId) => [teamId, groupOf(series, teamId)]));
}
