import { computed, inject, type Signal } from '@angular/core';
import { Load, type LoadStatus } from '../../../state/load';
import { HomeCopy, type OverviewCacheRecord } from './home-copy';

type Copy = Partial<OverviewCacheRecord>;

interface Rows<Value> {
  request: (leagueId: number) => Promise<Value | false | 'error'>;
  /** Tells that the request failed although the device is online. */
  tell: () => void;
  /** Where the rows lie in the device's copy of the series. */
  toCopy: (value: Value | undefined) => Copy;
  fromCopy: (copy: Copy) => Value | undefined;
}

/** How long a card stays empty before the device's copy fills it. */
const PATIENCE = 800;

/**
 * The rows of one series. Without a network, and as long as a slow one lets people wait, the device's copy of just
 * that series stands in for them.
 */
export class SeriesLoad<Value> extends Load<Value | false | 'error', Value> {
  private readonly copies = inject(HomeCopy);
  private readonly leagueId: Signal<number | undefined>;
  private readonly rows: Rows<Value>;
  /** What people read until the answer comes. */
  private standIn?: Value;
  private asked = 0;

  constructor(leagueId: Signal<number | undefined>, rows: Rows<Value>) {
    super(() => this.ask());
    this.leagueId = leagueId;
    this.rows = rows;
  }

  private async ask() {
    const turn = ++this.asked;
    const leagueId = this.leagueId();
    const copy = this.copies.of(leagueId);
    const slow = setTimeout(() => void this.showCopy(), PATIENCE);
    // A club without series is asked all the same: its cards hear that there is nothing.
    const reply = await this.rows.request(leagueId!);
    clearTimeout(slow);
    if (reply !== 'error') void copy.setDataInLocalStorage(this.rows.toCopy(reply || undefined));
    // Whoever asked again meanwhile needn't wait longer for that.
    const isAwaited = turn !== this.asked && this.loading() && leagueId === this.leagueId();
    if (isAwaited && reply && reply !== 'error') this.showMeanwhile(reply);
    return reply;
  }

  private async showCopy() {
    const leagueId = this.leagueId();
    const copy = await this.readCopy();
    const isEmpty = this.value() === undefined && !this.status();
    if (isEmpty && leagueId === this.leagueId()) this.showMeanwhile(copy);
  }

  private showMeanwhile(value: Value | undefined) {
    this.standIn = value;
    this.show(value);
  }

  protected override afterFailure(online: boolean) {
    if (!online) return this.readCopy();
    this.rows.tell();
    // What people are reading is not taken from them by an answer that never came.
    return this.value() === this.standIn ? this.standIn : undefined;
  }

  private async readCopy() {
    const copy = await this.copies.of(this.leagueId()).getDataFromLocalStorage();
    return copy && this.rows.fromCopy(copy);
  }
}

/** One card's share of a load that fills several. */
export function shareOf<Whole, Share extends object>(
  load: Load<unknown, Whole>,
  pick: (whole: Whole) => Share | undefined,
) {
  const value = computed(() => {
    const whole = load.value();
    const share = whole && pick(whole);
    return share && Object.keys(share).length > 0 ? share : undefined;
  });
  const status = computed((): LoadStatus | undefined => {
    if (value()) return undefined;
    return load.value() ? 'No Data' : load.status();
  });
  return { value, status, loading: load.loading, run: () => load.run() };
}
