import type { Store } from '../store.ts';
import { LEAGUE } from './clubs.ts';
import type { League } from './league.ts';

const UMA = 3;

/** The people who wait for the admin of a new league: two players, and the umpire, who wants to play as well. */
export function addFirstApplicants({ roster }: League, store: Store): void {
  store.together(() => {
    for (const [firstName, lastName, playingRole] of [
      ['Robin', 'Thistlewood', 'All Rounder'],
      ['Meera', 'Sathe', 'Bowler'],
    ] as const) {
      const email = `${firstName.toLowerCase()}@larkmoor.example`;
      const player = roster.addPlayer(LEAGUE, { firstName, lastName, email });
      roster.players.save(player.playerId, { ...player, playingRole, pending: true });
    }
    const playerId = 10403;
    store.collection<object>('profile claim').set(playerId, { playerId, userId: UMA });
  });
}
