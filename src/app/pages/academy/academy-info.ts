import { inject } from '@angular/core';
import { MatchProvider } from '../../services/match-provider';
import { Load } from '../../state/load';

/** The academy's description of itself. */
export function academyInfo() {
  const match = inject(MatchProvider);
  return new Load(async () => {
    const reply = await match.getLeagueOrAcademyDetails();
    if (!reply || reply === 'error') return reply;
    // A description counts even when the reply's status says otherwise; a refusal has its reason in `data`.
    return typeof reply.data === 'object' && reply.data;
  }, 'we are unable to load the Academy Info, please try again').follow();
}
