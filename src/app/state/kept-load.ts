import type { Copy } from '../device/store';
import { type Delivered, given, unlessEmpty } from '../records/given';
import { Load } from './load';

/** In milliseconds: people read a copy that has been on screen for longer than this, so it stays when the request fails. */
const READING_TIME = 800;

/**
 * In milliseconds: an answer is shown first and written to the device later, since writing would delay a slow phone.
 */
const WRITE_AFTER = 1000;

/**
 * Shows the copy on the device until the answer comes, and when there is no network:
 *
 *     readonly results = new KeptLoad(
 *       () => this.series.ask((id) => this.match.getResults(id, 0)),
 *       () => this.store.copy<ResultRecord[]>(`results-${this.global.curClubId()}-${this.series.selected()}`),
 *       'we are unable to load the Results, please try again',
 *     ).follow();
 */
export class KeptLoad<Value> extends Load<Delivered<Value>, Value> {
  private readonly copy: () => Copy<Value>;
  /** Set while the value on screen is a copy. */
  protected copySince?: number;
  private writing?: ReturnType<typeof setTimeout>;

  constructor(
    ask: () => Promise<Delivered<Value>> | undefined,
    copy: () => Copy<Value>,
    alert?: string | (() => void),
  ) {
    super(() => {
      const asked = ask();
      return asked && this.keep(asked);
    }, alert);
    this.copy = copy;
  }

  private async keep(asked: Promise<Delivered<Value>>) {
    const copy = this.copy();
    const show = this.standIn();
    this.copySince = undefined;
    void copy.read().then((value) => {
      if (show(value)) this.copySince = performance.now();
    });
    const reply = unlessEmpty(await asked);
    if (given(reply)) this.writing = setTimeout(() => void copy.write(reply), WRITE_AFTER);
    return reply;
  }

  /** An answer that waits to be written to the device is older than this value, so it isn't written any more. */
  override set(value: Value | undefined) {
    if (value !== undefined) clearTimeout(this.writing);
    super.set(value);
  }

  protected override leftByFailure(): Value | undefined | Promise<Value | undefined> {
    const isRead = this.copySince === undefined || performance.now() - this.copySince > READING_TIME;
    return isRead ? this.value() : undefined;
  }

  protected override async leftOffline() {
    return (await this.copy().read()) ?? this.value();
  }
}
