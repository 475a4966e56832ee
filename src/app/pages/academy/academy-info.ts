/*
 * Sets up a load of the academy's details; call it in an injection context, because `inject()`
 * throws elsewhere.
 */
import { inject } from '@angular/core';
import { MatchProvider } from '../../services/match-provider';
import { Load } from '../../state/load';

/** The academy's description of itself. */
export function academyInfo() {
  const match = inject(MatchProvider);
  const alert = 'we are unable to load the Academy Info, please try again';
  return new Load(() => match.getLeagueOrAcademyDetails(), alert).follow();
}
