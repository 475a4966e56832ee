import { inject, Injectable, signal } from '@angular/core';
import { type BallRecord, keyOf } from '../../cricket/ball-record';
import type { ChosenCrease } from '../../cricket/chosen-crease';
import { unsavedBalls } from '../../cricket/saving';
import { Store } from '../../device/store';
import type { LiveMatchInfoRecord, ScoringMatchRecord } from '../../records/scoring';
import type { MatchChange } from './match-changes';
import { type LetGo, Writers } from './writers';

/** A match as its scorer's phone stores it, with all balls, sent or not. */
export interface LocalMatchRecord {
  clubId: number;
  matchId: number;
  matchDate: string;
  teamOneId: number;
  teamOneName: string;
  teamTwoId: number;
  teamTwoName: string;
  balls: readonly BallRecord[];
  /** True until a ball is scored on this phone: before that, it has only read the match. */
  isOnlyRead?: boolean;
}

export function matchRecord(
  clubId: number,
  match: Pick<ScoringMatchRecord, 'matchID' | 'date' | 'teamOne' | 'teamOneName' | 'teamTwo' | 'teamTwoName'>,
  balls: readonly BallRecord[],
): LocalMatchRecord {
  const { matchID: matchId, date: matchDate, teamOne: teamOneId, teamOneName, teamTwo: teamTwoId, teamTwoName } = match;
  return { clubId, matchId, matchDate, teamOneId, teamOneName, teamTwoId, teamTwoName, balls };
}

/** What somebody has to know who gives a match to another scorer; '' when the service has all balls. */
export function unsentNote(balls: readonly BallRecord[]): string {
  const { length } = unsavedBalls(balls);
  if (!length) return '';
  const [they, them] = length === 1 ? ['One ball is', 'it'] : [`${length} balls are`, 'them'];
  return `${they} only on this phone, and nobody else can see ${them} yet. `;
}

export type MatchName = Pick<LocalMatchRecord, 'clubId' | 'matchId'>;

/** What the phone knows of a match when the app starts again. */
export interface KeptMatch extends Pick<LocalMatchRecord, 'isOnlyRead'> {
  /** Unset when the record is missing: then only the service knows the balls. */
  balls?: readonly BallRecord[];
  /** Balls that the scorer has undone, but that the service may still have. */
  deleted: readonly BallRecord[];
  /** Unsent changes to the match, except its balls. */
  changes: readonly MatchChange[];
  /** Names and conditions, as the service has sent them. */
  info?: LiveMatchInfoRecord;
  crease?: ChosenCrease;
}

export const matchKey = ({ clubId, matchId }: MatchName) => `match-${clubId}-${matchId}`;
const deletedKey = (name: MatchName) => `${matchKey(name)}deleted-balls`;
const infoKey = ({ clubId, matchId }: MatchName) => `scoring-${clubId}-${matchId}`;
const changesKey = (name: MatchName) => `${infoKey(name)}-changes`;
const creaseKey = (name: MatchName) => `${infoKey(name)}-crease`;

/** The scored matches that are stored on the device. */
@Injectable({ providedIn: 'root' })
export class StoredMatches {
  private readonly store = inject(Store);
  private readonly writers = inject(Writers);
  private readonly changed = signal(0);
  /** How often balls were stored since the app has started: for lists of what is still unsent. */
  readonly changes = this.changed.asReadonly();

  takeOver(name: MatchName, letGo: LetGo<KeptMatch>): KeptMatch | undefined {
    return this.writers.takeOver(matchKey(name), letGo);
  }

  /** True when the match was opened later in another tab of this browser. */
  isElsewhere(name: MatchName): boolean {
    return this.writers.isElsewhere(matchKey(name));
  }

  /** A record that can't be read counts as missing. */
  async read(name: MatchName): Promise<KeptMatch> {
    const [record, deleted = [], changes = [], info, crease] = await Promise.all([
      this.get<LocalMatchRecord>(matchKey(name)),
      this.get<BallRecord[]>(deletedKey(name)),
      this.get<MatchChange[]>(changesKey(name)),
      this.get<LiveMatchInfoRecord>(infoKey(name)),
      this.get<ChosenCrease>(creaseKey(name)),
    ]);
    return { balls: record?.balls, isOnlyRead: record?.isOnlyRead ?? !record, deleted, changes, info, crease };
  }

  /** Stores a match that was read. A record with entries of this phone stays: it may have unsent balls. */
  async keepRead(record: LocalMatchRecord): Promise<void> {
    await this.store.update<LocalMatchRecord>(matchKey(record), (known) =>
      known && !known.isOnlyRead ? known : { ...record, isOnlyRead: true },
    );
  }

  async keep(record: LocalMatchRecord): Promise<void> {
    await this.store.set(matchKey(record), record);
    this.changed.update((times) => times + 1);
  }

  keepDeleted(name: MatchName, deleted: readonly BallRecord[]): Promise<void> {
    return this.store.set(deletedKey(name), deleted);
  }

  /** The match may be open again by now, and have others. */
  async forgetDeleted(name: MatchName, sent: readonly BallRecord[]): Promise<void> {
    const isSent = new Set(sent.map(keyOf));
    await this.store.update<BallRecord[]>(deletedKey(name), (known) =>
      known?.filter((ball) => !isSent.has(keyOf(ball))),
    );
  }

  keepChanges(name: MatchName, changes: readonly MatchChange[]): Promise<void> {
    return this.store.set(changesKey(name), changes);
  }

  /** Stores names and conditions, for a start of the app without a network. */
  async keepInfo(name: MatchName, info: LiveMatchInfoRecord): Promise<void> {
    await this.store.set(infoKey(name), info).catch(() => undefined);
  }

  async keepCrease(name: MatchName, crease: ChosenCrease): Promise<void> {
    await this.store.set(creaseKey(name), crease).catch(() => undefined);
  }

  /** All matches that were scored on this device, of every club. */
  async all(): Promise<LocalMatchRecord[]> {
    const keys = (await this.store.keys()).filter((key) => /^match-\d+-\d+$/.test(key));
    const records = await Promise.all(keys.map((key) => this.get<LocalMatchRecord>(key)));
    return records.flatMap((record) => (record?.balls.length && !record.isOnlyRead ? record : []));
  }

  /** The matches in which balls were undone, also those whose balls were deleted here. */
  async withDeleted(): Promise<MatchName[]> {
    const keys = await this.store.keys();
    return keys.flatMap((key) => {
      const [clubId, matchId] = (/^match-(\d+)-(\d+)deleted-balls$/.exec(key) ?? []).slice(1).map(Number);
      return clubId && matchId ? { clubId, matchId } : [];
    });
  }

  /** Deletes the balls. A page that was closed before may still be sending them: it stops. */
  async remove(name: MatchName): Promise<void> {
    const left = this.takeOver(name, () => undefined);
    await this.store.remove(matchKey(name));
    // A full device has room for these now. Without them, undone balls would come back from the service.
    if (left) await this.keepDeleted(name, left.deleted);
    this.writers.leave(matchKey(name));
  }

  private get<T>(key: string): Promise<T | undefined> {
    return this.store.get<T>(key).catch(() => undefined);
  }
}
