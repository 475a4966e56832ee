import { inject } from '@angular/core';
import { MatchProvider } from '../../services/match-provider';
import { Load } from '../../state/load';

/** What the academy tells about itself. */
export function academyInfo() {
  const match = inject(MatchProvider);
  return new Load(async () => {
    const reply = await match.getLeagueOrAcademyDetails();
    if (!reply || reply === 'error') return reply;
    // Whatever else the reply says; a refusal has its reason there.
    return typeof reply.data === 'object' && reply.data;
  }, 'we are unable to load the Academy Info, please try again').follow();
}
