import { computed, inject, linkedSignal, type Signal } from '@angular/core';
import { type Delivered, given } from '../../records/given';
import type { PlayerMatchGroupsRecord } from '../../records/matches';
import { AuthProvider } from '../../services/auth-provider';
import { GlobalProvider } from '../../state/global-provider';
import { Load } from '../../state/load';

export type Grouping = 'Weekly' | 'Club';

export interface MatchGroup<Match> {
  title: string;
  matches: Match[];
}

/**
 * Whether the pages show the user's own matches beside those of the series: only in the general app, and for players.
 */
export function hasOwnMatches(): Signal<boolean> {
  const { isCustomApp } = inject(GlobalProvider);
  const { user } = inject(AuthProvider);
  return computed(() => !isCustomApp && !!user().token && Number(user().playerId) > 0);
}

/** The matches or fixtures of the signed-in player, in all his clubs. They come by week at first, or by league. */
export class OwnMatches<Match> {
  private readonly auth = inject(AuthProvider);
  private readonly visit: Signal<number>;
  readonly grouping;
  readonly groups: Load<Delivered<MatchGroup<Match>[]>>;

  constructor(
    inView: Signal<boolean>,
    request: (grouping: Grouping, playerId: number) => Promise<Delivered<PlayerMatchGroupsRecord<Match>>>,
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
      // A scorer or umpire may have no player record, and then has no matches.
      return playerId ? request(this.grouping(), playerId).then(groupsOf) : this.auth.whyNone();
    }, alert).follow();
  }

  async group(by: Grouping) {
    if (by === this.grouping()) await this.groups.run();
    else this.grouping.set(by);
  }

  /** After the page is pulled down, the matches come by week again. */
  run() {
    return this.group('Weekly');
  }
}

/** The key of a group is "<place in the order>-<title>". Text after a second hyphen isn't shown. */
function groupsOf<Match>(reply: Delivered<PlayerMatchGroupsRecord<Match>>): Delivered<MatchGroup<Match>[]> {
  if (!given(reply)) return reply;
  return Object.entries(reply).map(([key, matches]) => ({ title: key.split('-')[1] ?? '', matches }));
}
