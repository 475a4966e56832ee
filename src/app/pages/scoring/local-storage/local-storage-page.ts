/*
 * Lists the matches stored on this device, each with its number of unsent balls and the time of
 * its last ball, and lets the user delete one. A load reads the store, and the rows are computed
 * from its value. Deleting changes the store and then runs the load again, so the list shows what
 * is really stored.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward, trashOutline } from 'ionicons/icons';
import { PullDown } from '../../../components/loading/pull-down';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { unsavedBalls } from '../../../cricket/saving';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { readableTime } from '../../../records/dates';
import { LeftMatches } from '../../../services/scoring/left-matches';
import { type LocalMatchRecord, StoredMatches } from '../../../services/scoring/stored-matches';
import { Load } from '../../../state/load';

/** The matches that were scored on this device, in all clubs. Matches with unsent balls come first. */
@Component({
  selector: 'app-local-storage-page',
  imports: [IonContent, IonIcon, PageHeader, PullDown, StatusCard],
  templateUrl: './local-storage-page.html',
  styleUrl: './local-storage-page.css',
})
export class LocalStoragePage {
  protected readonly icons = { chevronForward, trashOutline };

  private readonly stored = inject(StoredMatches);
  private readonly left = inject(LeftMatches);
  protected readonly pages = inject(Pages);
  private readonly messages = inject(Messages);

  protected readonly matches = new Load(() => this.stored.all());
  /**
   * More unsent balls come first, then the higher match id. Match 5 and match 9 with none and
   * match 3 with four give the order 3, 9, 5. The sort works in place, but on the new array from
   * `map`, so the loaded value keeps its order.
   */
  protected readonly rows = computed(() =>
    (this.matches.value() ?? [])
      .map((match) => ({
        match,
        unsaved: unsavedBalls(match.balls).length,
        // Two teams may meet twice on one day. A ball's `clientId` is the moment of its entry.
        lastBall: readableTime(Math.max(...match.balls.map(({ clientId }) => clientId))),
      }))
      .sort((one, other) => other.unsaved - one.unsaved || other.match.matchId - one.match.matchId),
  );

  constructor() {
    // This load depends on no input, so it is started by hand here.
    void this.matches.run();
  }

  protected async delete(match: LocalMatchRecord): Promise<void> {
    const [title, question] = ['Delete Local Data', 'Are you sure you want to delete the balls?'];
    // Only a confirmed question goes on; after any other answer the store is untouched.
    if (!(await this.messages.confirm(title, question, 'Ok', 'Cancel'))) return;
    // The removal has to finish before the load runs again, or the deleted match could still be in
    // the list.
    await this.stored.remove(match);
    void this.left.takeBack();
    await this.matches.run();
  }
}
