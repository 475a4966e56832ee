import type { Copy } from '../device/store';
import type { Delivered } from '../records/given';
import { Load } from './load';
import { soon } from './patience';

/**
 * Shows the copy on the device only when the service has no answer or lets people wait: so a scorer on a bad network
 * finds his match. When the service answers soon, the copy is never shown, since it may lack a match that was set up
 * later.
 */
export class OfflineLoad<Value> extends Load<Delivered<Value>, Value> {
  private runs = 0;

  constructor(
    ask: () => Promise<Delivered<Value>> | undefined,
    private readonly copy: () => Copy<Value | undefined>,
    alert: string,
  ) {
    super(ask, alert);
  }

  override async run(): Promise<boolean> {
    const copy = this.copy();
    const run = ++this.runs;
    const coming = super.run();
    const show = this.standIn();
    if ((await soon(coming)) === undefined) show(await copy.read());
    const hasCome = await coming;
    // When the service has nothing any more, the copy goes too. Later runs may have asked for something else.
    if (hasCome || (run === this.runs && this.isEmpty())) void copy.write(this.value());
    return hasCome;
  }

  protected override async leftOffline() {
    return this.value() ?? (await this.copy().read());
  }

  protected override leftByFailure() {
    return this.leftOffline();
  }
}
