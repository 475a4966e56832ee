import { given } from '../../../records/given';
import type { Id } from '../../../records/replies';
import { Load } from '../../../state/load';

/** The last reply to each of the service's requests. */
const lastRead = new WeakMap<object, { match: string; figures: unknown }>();

/**
 * Loads the figures of a match. Until the reply comes, the last figures of the same match are shown, also when another
 * page has loaded them. An empty reply doesn't replace them.
 */
export class MatchLoad<Reply> extends Load<Reply> {
  /** @param arrived the reply is shown when its promise resolves */
  constructor(ask: (matchId: Id) => Promise<Reply>, matchId: () => Id, arrived?: () => Promise<void>) {
    super(
      async () => {
        const match = `${this.global.curClubId()}/${matchId()}`;
        const asked = ask(matchId());
        const show = this.standIn();
        const last = lastRead.get(ask);
        if (last?.match === match) queueMicrotask(() => show(last.figures as never));
        const reply = await asked;
        if (given(reply)) lastRead.set(ask, { match, figures: reply });
        await arrived?.();
        return reply;
      },
      'we are unable to load Scorecard Data, please try again',
      true,
    );
  }
}
