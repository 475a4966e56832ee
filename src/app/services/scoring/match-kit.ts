import { inject, Injectable } from '@angular/core';
import { mergeDevice, unsavedBalls } from '../../cricket/saving';
import { Store } from '../../device/store';
import { type Delivered, failed, given } from '../../records/given';
import type { LiveScoringSetupRecord, ScoringMatchRecord } from '../../records/scoring';
import { GlobalProvider } from '../../state/global-provider';
import { soon } from '../../state/patience';
import { MatchProvider } from '../match-provider';
import { matchRecord, StoredMatches } from './stored-matches';

/** Only the newest matches are read: some lists have matches that nobody has ended for years. */
const AT_MOST = 5;

/** Stores on the phone what is needed to score a match at a ground without a network. */
@Injectable({ providedIn: 'root' })
export class MatchKit {
  private readonly matches = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);
  private readonly stored = inject(StoredMatches);
  private readonly store = inject(Store);

  /** Reads one match after the other, since nobody waits for it. */
  async pack(matches: readonly ScoringMatchRecord[]): Promise<void> {
    const clubId = this.global.curClubId()!;
    for (const match of matches.slice(0, AT_MOST)) {
      const name = { clubId, matchId: match.matchID };
      const known = await this.stored.read(name);
      // The phone's record has unsent balls or changes, so it must not be replaced.
      if (known.changes.length || unsavedBalls(known.balls ?? []).length) continue;
      const info = await this.matches.getLiveScoringTeamsData(match.matchID, clubId);
      if (!given(info)) return;
      await this.stored.keepInfo(name, info);
      await this.squads(match.fixtureId, clubId);
      // Another phone may have gone on since a match was only read here.
      if (known.balls && !known.isOnlyRead) continue;
      const balls = await this.matches.getBallsData(match.matchID, clubId);
      if (failed(balls)) return;
      const left = mergeDevice(balls, [], known.deleted);
      await this.stored.keepRead(matchRecord(clubId, match, left)).catch(() => undefined);
    }
  }

  /** The players who may still join the match; on a bad network the stored ones. */
  async squads(fixtureId: number, clubId = this.global.curClubId()): Promise<Delivered<LiveScoringSetupRecord>> {
    const copy = this.store.copy<LiveScoringSetupRecord>(`squads-${clubId}-${fixtureId}`);
    const asked = this.matches.getSetupLiveScoringTeams(fixtureId, clubId);
    const known = given(await soon(asked)) ? undefined : await copy.read();
    if (known) return known;
    const reply = await asked;
    if (given(reply)) await copy.write(reply);
    return reply;
  }
}
