import type { Fact } from '../../components/facts';
import type { AcademyCoachRecord } from '../../records/academy';

/** "Batting, Spin". `end` adds a full stop when the skills stand alone. */
export function coachFacts({ experience, gamesPlayed, coachSkills }: AcademyCoachRecord, end = ''): Fact[] {
  const skills = (coachSkills ?? []).map(({ name }) => name).join(', ');
  return [
    ['Experience:', experience],
    ['Games Played:', gamesPlayed],
    ['Skills:', skills && skills + end],
  ];
}
