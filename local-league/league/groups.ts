import type { Series } from './series.ts';

/** The number of a team's group, from 1; 0 in a series without groups. */
export function groupOf({ groups, teams, drawn }: Series, teamId: number): number {
  return groups > 1 ? (drawn?.[teamId] ?? (teams.indexOf(teamId) % groups) + 1) : 0;
}

export function groupName(group: number): string {
  return group ? `Group ${String.fromCharCode(64 + group)}` : '';
}

/** Adds a team to the group that has the fewest teams. */
export function withTeam(series: Series, teamId: number): Series {
  const size = (group: number) => series.teams.filter((team) => groupOf(series, team) === group).length;
  const groups = Array.from({ length: series.groups }, (_, index) => index + 1);
  const [smallest = 0] = groups.sort((a, b) => size(a) - size(b));
  return { ...series, teams: [...series.teams, teamId], drawn: { ...draw(series), [teamId]: smallest } };
}

/** Removes a team; the other teams stay in their groups. */
export function withoutTeam(series: Series, teamId: number): Series {
  return { ...series, teams: series.teams.filter((team) => team !== teamId), drawn: draw(series) };
}

function draw(series: Series): Record<number, number> {
  return Object.fromEntries(series.teams.map((teamId) => [teamId, groupOf(series, teamId)]));
}
