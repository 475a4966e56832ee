/*
 * Lists players who wait for approval and carries the admin's decision through to a fresh list.
 * The parent hands in the load behind the list, the two request functions and the wording, so
 * nothing here depends on which kind of approval is meant. A tap opens a choice of actions:
 * viewing pushes a page, while approving and rejecting share one step that makes the request and
 * then runs the load again.
 */
import { Component, inject, input } from '@angular/core';
import { StatusCard } from '../../components/loading/status-card';
import { Row } from '../../components/row';
import { Messages } from '../../navigation/messages';
import { Pages } from '../../navigation/pages';
import { Changes } from '../../services/changes';
import { GlobalProvider } from '../../state/global-provider';
import type { LoadView } from '../../state/load';

export interface WaitingPlayer {
  playerId: number;
  name: string;
  note?: string;
  picture: string | undefined;
}

type Change = (playerId: number) => Promise<unknown>;

/** Players who wait for a decision of the admin. A tap on one offers to view, approve or reject him. */
@Component({
  selector: 'app-waiting-players',
  imports: [Row, StatusCard],
  template: `
    @if (load().value(); as players) {
      <section class="card">
        @for (player of players; track player.playerId) {
          <button
            type="button"
            app-row
            [picture]="player.picture"
            [label]="player.name"
            [note]="player.note"
            (click)="playerOptions(player)"
          ></button>
        }
      </section>
    }
    <app-status-card [load]="load()" [none]="none()" />
  `,
})
export class WaitingPlayers {
  /**
   * Gives the rows and is also run again after a decision, so it has to be the load that fills
   * this list.
   */
  readonly load = input.required<LoadView<WaitingPlayer[]>>();
  readonly none = input.required<string>();
  readonly approve = input.required<Change>();
  readonly reject = input.required<Change>();
  /** What a rejection does. */
  readonly rejection = input.required<'Delete Player' | 'Reject Player'>();

  private readonly global = inject(GlobalProvider);
  private readonly changes = inject(Changes);
  private readonly messages = inject(Messages);
  private readonly pages = inject(Pages);

  protected async playerOptions({ playerId, name }: WaitingPlayer) {
    const action = await this.messages.act('Player Details', [
      { label: 'View Details', value: 'view' },
      { label: 'Approve Player', value: 'approve' },
      { label: 'Reject Player', value: 'reject', destructive: true },
    ]);
    if (action === 'view') void this.pages.push('PlayerDetailsPage', { playerId, clubId: this.global.curClubId() });
    // The first call reads the input signal, the second makes the request. The arrow function
    // leaves it to Changes to start the request.
    if (action === 'approve') await this.change('Approve Player', () => this.approve()(playerId), 'Player Approved');
    // The confirmation is asked only for a rejection, because && stops before it for the other
    // actions.
    if (action === 'reject' && (await this.isSure(name)))
      await this.change('Delete Player', () => this.reject()(playerId), 'Player Deleted');
  }

  private isSure(name: string) {
    const title = this.rejection();
    return this.messages.confirm(title, `Are you sure you want to ${title}? ${name}`, 'Ok', 'Cancel');
  }

  /** The list loads again after a refusal too, because another admin may have decided first. */
  private async change(title: string, request: () => Promise<unknown>, done: string) {
    // Awaited before the reload, as a list fetched too early could still hold the player just
    // decided on.
    await this.changes.make(title, request, { done });
    await this.load().run();
  }
}
