import { computed, inject, linkedSignal, type Signal } from '@angular/core';
import { failed, type Failure } from '../../records/given';
import type { PlayerMatchGroupsRecord } from '../../records/matches';
import { AuthProvider } from '../../services/auth-provider';
import { type Empty, recordOf } from '../../services/request';
import { GlobalProvider } from '../../state/global-provider';
import { Load } from '../../state/load';

export type Grouping = 'Weekly' | 'Club';

export interface MatchGroup<Match> {
  title: string;
  matches: Match[];
}

/** Whether the user's own matches stand beside those of the series: for players, but not in the league's own app. */
export function hasOwnMatches(): Signal<boolean> {
  const { isCustomApp } = inject(GlobalProvider);
  const { user } = inject(AuthProvider);
  return computed(() => !isCustomApp && !!user().token && Number(user().playerId) > 0);
}

/** The signed-in player's matches or fixtures of all his clubs: by week whenever he comes to them, or by league. */
export class OwnMatches<Match> {
  private readonly auth = inject(AuthProvider);
  private readonly visit: Signal<number>;
  readonly grouping;
  readonly groups: Load<MatchGroup<Match>[] | false | Failure>;

  constructor(
    inView: Signal<boolean>,
    request: (grouping: Grouping, playerId: number) => Promise<PlayerMatchGroupsRecord<Match> | Empty | 'error'>,
    alert: string,
  ) {
    this.visit = linkedSignal<boolean, number>({
      source: inView,
      computation: (isInView, before) => (before?.value ?? 0) + Number(isInView),
    });
    this.grouping = linkedSignal<number, Grouping>({ source: this.visit, computation: () => 'Weekly' });
    this.groups = new Load(() => {
      if (!this.visit()) return undefined;
      const playerId = Number(this.auth.user().playerId);
      // A scorer or umpire may have no player record: then there are no matches to ask for.
      return playerId
        ? request(this.grouping(), playerId).then(groupsOf)
        : this.auth.settled().then(() => false as const);
    }, alert).follow();
  }

  async group(by: Grouping) {
    if (by === this.grouping()) await this.groups.run();
    else this.grouping.set(by);
  }

  /** Pulled down, they come by week again. */
  run() {
    return this.group('Weekly');
  }
}

/** Each stands under "<place in the order>-<title>"; what follows a second hyphen is not shown. */
function groupsOf<Match>(
  reply: PlayerMatchGroupsRecord<Match> | Empty | 'error',
): MatchGroup<Match>[] | false | Failure {
  const matches = recordOf(reply);
  if (!matches || failed(matches)) return matches;
  const groups = Object.entries(matches).map(([key, matches]) => ({
    title: key.split('-')[1] ?? '',
    matches,
  }));
  return groups.length > 0 && groups;
}
