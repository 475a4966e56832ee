import type { Copy } from '../../../device/store';
import type { NoValue } from '../../../records/given';
import type { ScoringScheduleReply } from '../../../records/scoring';
import { Load } from '../../../state/load';

/**
 * The matches that may be scored. Without a network those last read stand in, so that a scorer whose phone went off at
 * the ground gets back to his match. They never do otherwise: a match set up since would seem to wait for that.
 */
export class ScoringLists extends Load<ScoringScheduleReply | NoValue, ScoringScheduleReply> {
  constructor(
    ask: () => Promise<ScoringScheduleReply | NoValue>,
    private readonly copy: () => Copy<ScoringScheduleReply>,
  ) {
    super(ask, 'we are unable to load Scoring Matches, please try again');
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
}
