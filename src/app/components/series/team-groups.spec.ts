/*
 * Renders the component with made-up teams and reads headings and names as they appear, which
 * covers the grouping, the order and the rule for headings together.
 */
import { TestBed } from '@angular/core/testing';
import type { TeamRecord } from '../../records/teams';
import { TeamGroups } from './team-groups';

const team = (teamId: number, group: string) =>
  ({ teamId, teamName: `Team ${teamId}`, logoFilePath: '', group, groupName: `Group ${group}` }) as TeamRecord;

const shown = (teams: TeamRecord[]) => {
  const list = TestBed.createComponent(TeamGroups);
  list.componentRef.setInput('teams', teams);
  list.detectChanges();
  // One query for both returns them in document order, so each heading stands before the teams of
  // its group.
  const words = (list.nativeElement as HTMLElement).querySelectorAll('h2, .name');
  return [...words].map(({ textContent }) => textContent.trim());
};

test('teams stand in their groups: the numbered ones first, the others as they come', () => {
  // Group B stays before A because its team comes first in the input; letters aren't sorted.
  expect(shown([team(5, '2'), team(6, 'B'), team(7, '1'), team(8, 'A'), team(9, '2')])).toEqual([
    ...['Group 1', 'Team 7', 'Group 2', 'Team 5', 'Team 9'],
    ...['Group B', 'Team 6', 'Group A', 'Team 8'],
  ]);
  expect(shown([team(5, '2'), team(9, '2')]), 'a single group needs no name').toEqual(['Team 5', 'Team 9']);
});
