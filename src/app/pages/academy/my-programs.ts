/*
 * Loads the programs of whoever is signed in. Both functions inject their services at once and so
 * must be called in an injection context; the functions they build run later, with each load.
 * Without an academy user, auth.whyNone() supplies the result instead of a request.
 */
import { inject } from '@angular/core';
import { AuthProvider } from '../../services/auth-provider';
import { MatchProvider } from '../../services/match-provider';
import { GlobalProvider } from '../../state/global-provider';
import { Load } from '../../state/load';

/** The signed-in academy user, as requests need him; undefined for all other users. */
export function academyUser() {
  const auth = inject(AuthProvider);
  const global = inject(GlobalProvider);
  return async () => {
    // Before this, the user might not be known yet and would pass for none.
    await auth.settled();
    const { userTypeId, userType } = auth.user();
    return userTypeId && userType ? { clubId: Number(global.playerClubId()), userTypeId, userType } : undefined;
  };
}

/** The programs of the signed-in academy user. */
export function myPrograms() {
  const auth = inject(AuthProvider);
  const match = inject(MatchProvider);
  const user = academyUser();
  const programs = async () => {
    const whose = await user();
    return whose ? match.getAcademyPlayerPrograms(whose) : auth.whyNone();
  };
  return new Load(programs, 'we are unable to load the Programs List, please try again', true).follow();
}
