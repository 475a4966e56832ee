import { inject, Injectable } from '@angular/core';
import { Messages } from '../../navigation/messages';
import { Pages } from '../../navigation/pages';
import type { Id, LeagueStatusReply } from '../../records/replies';
import { type Empty, refusal } from '../../services/request';

/** How many overs an innings may have. */
export const OVERS = Array.from({ length: 100 }, (_, i) => i + 1);

/** What follows on a match's set-up. */
@Injectable({ providedIn: 'root' })
export class NewMatch {
  private readonly messages = inject(Messages);
  private readonly pages = inject(Pages);

  /** Leads to the scorer's lists, where the match now stands; without one it tells why, and the set-up stays. */
  async open(reply: Id | LeagueStatusReply | Empty): Promise<void> {
    if (typeof reply !== 'object') await this.pages.setRoot('LiveScoringPage');
    else this.messages.showError('Oops!!!', refusal(reply) || 'Something went wrong, Please try again later.');
  }
}
