import type { Copy } from '../device/store';
import type { NoValue } from '../records/given';
import { Load } from './load';

/**
 * A load that the device's copy stands in for only where the service has no answer: a scorer whose phone went off at the
 * ground gets back to his match. Where it has one, nothing old shows: a match set up since would be missing.
 */
export class OfflineLoad<Value> extends Load<Value | NoValue, Value> {
  constructor(
    ask: () => Promise<Value | NoValue> | undefined,
    private readonly copy: () => Copy<Value>,
    alert: string,
  ) {
    super(ask, alert);
  }

  override async run(): Promise<boolean> {
    const copy = this.copy();
    const hasCome = await super.run();
    if (hasCome) void copy.write(this.value()!);
    return hasCome;
  }

  protected override async leftOffline() {
    return this.value() ?? (await this.copy().read());
  }

  protected override leftByFailure() {
    return this.leftOffline();
  }
}
