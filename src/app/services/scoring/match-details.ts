import { computed, inject, signal } from '@angular/core';
import type { BallRecord } from '../../cricket/ball-record';
import type { Crease } from '../../cricket/crease';
import { Messages } from '../../navigation/messages';
import { isOffline } from '../../records/given';
import type { LiveMatchInfoRecord, LiveMatchUpdate, ScoringMatchRecord } from '../../records/scoring';
import { MatchProvider } from '../match-provider';
import {
  changeWithGivenIds,
  givenIds,
  hasTypedIn,
  type MatchChange,
  stillPossible,
  updateFor,
  withChange,
  withGivenIds,
} from './match-changes';
import type { Outbox } from './outbox';
import { type MatchName, StoredMatches } from './stored-matches';

/**
 * Everything about a match except its balls: its players, the side that bats first, the overs. The scorer's changes
 * show at once, and wait on the device until they are sent.
 */
export class MatchDetails {
  private readonly matches = inject(MatchProvider);
  private readonly messages = inject(Messages);
  private readonly stored = inject(StoredMatches);

  /** @param about names the match in front of a notice, when that is needed */
  constructor(private readonly about: () => string) {}

  private name!: MatchName;
  /** The record that the service has sent last. */
  private readonly serviceInfo = signal<LiveMatchInfoRecord | undefined>(undefined);
  private readonly waiting = signal<readonly MatchChange[]>([]);
  readonly changes = this.waiting.asReadonly();
  readonly value = computed(() => {
    const serviceInfo = this.serviceInfo();
    return serviceInfo && this.waiting().reduce(withChange, serviceInfo);
  });
  /** The ids of players who were typed in, by their temporary ids. */
  private readonly ids = new Map<number, number>();

  /** True when the service couldn't be reached the last time that the match was read or changed. */
  isUnreached = false;

  /** Begins with what the device has stored. */
  open(name: MatchName, info: LiveMatchInfoRecord, changes: readonly MatchChange[]): void {
    this.name = name;
    this.serviceInfo.set(info);
    this.waiting.set(changes);
  }

  /** Takes new facts from the service. True when players who were typed in have got their ids. */
  take(news: Partial<LiveMatchInfoRecord>): boolean {
    const known = this.serviceInfo()!;
    const now = { ...known, ...news };
    const joined = this.waiting().filter((change) => 'joining' in change);
    const isSent = (id: string) => id in known.players1 || id in known.players2;
    const ids = givenIds(joined.reduce(withChange, known), now, isSent);
    for (const [temporaryId, id] of ids) this.ids.set(temporaryId, id);
    this.serviceInfo.set(now);
    void this.stored.keepInfo(this.name, now);
    if (ids.size) this.waiting.update((changes) => changes.map((change) => changeWithGivenIds(change, ids)));
    return ids.size > 0;
  }

  /** Gives up what the balls of another phone no longer allow. */
  fitTo(balls: readonly BallRecord[]): void {
    const left = stillPossible(this.waiting(), this.serviceInfo()!, balls);
    if (left.length || this.waiting().length) void this.wait(left).catch(() => undefined);
  }

  /** Replaces temporary ids in a ball, or in the players at the crease. */
  withIds<Players extends BallRecord | Crease>(players: Players): Players {
    return this.ids.size ? withGivenIds(players, this.ids) : players;
  }

  /** When this resolves, the change is on the device. Rejects when the device is full. */
  change(change: MatchChange): Promise<void> {
    return this.wait([...this.waiting(), change]);
  }

  /** True when a player still has a temporary id: the service would refuse his balls. */
  get hasTypedIn(): boolean {
    return hasTypedIn(this.value());
  }

  /** True when the service has a player's name, but his new id hasn't been read yet. */
  get isIdMissing(): boolean {
    return hasTypedIn(this.serviceInfo());
  }

  /** Sends the first waiting change; true when the service has accepted or refused it. */
  async sendNext({ matchID, fixtureId }: ScoringMatchRecord, outbox: Outbox): Promise<boolean> {
    const [change] = this.waiting();
    if (!change) return false;
    const update: LiveMatchUpdate = { matchID, fixtureId, ...updateFor(this.serviceInfo()!, change) };
    const sent = this.matches.setMatchData(update, this.name.clubId);
    const isMade = await outbox.answerTo(sent, (reason) => this.messages.showError('Oops !!!', this.about() + reason));
    this.isUnreached = isOffline(await sent);
    if (isMade === undefined) return false;
    if (isMade) this.take(withChange(this.serviceInfo()!, change));
    await this.wait(this.waiting().filter((other) => other !== change)).catch(() => undefined);
    return true;
  }

  private wait(changes: readonly MatchChange[]): Promise<void> {
    this.waiting.set(changes);
    return this.stored.keepChanges(this.name, changes);
  }
}
