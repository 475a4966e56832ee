/*
 * Shows the chosen player with his picture and team, as a button that opens his details page.
 * Admins also get an Edit button, which opens a dialog and afterwards tells the parent through
 * `changed`. The card never alters the player itself: a new choice appears when the parent passes
 * it in.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { pencil } from 'ionicons/icons';
import { Picture } from '../../../components/picture';
import { Pages } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import { GlobalProvider } from '../../../state/global-provider';

/**
 * Without a `teamName` the brackets after the name are left out. The team can also be hidden from
 * outside by setting the CSS variable `--team` to `none`.
 */
export interface PlayerOfTheMatch {
  playerId: Id;
  name: string;
  teamName: string;
  profilepic_file_path?: string;
}

/** The player of the match. Content inside the element comes below his name. Admins can choose another player. */
@Component({
  selector: 'app-player-of-the-match',
  imports: [IonIcon, Picture],
  template: `
    <header>
      <h3>Player Of The Match</h3>
      @if (global.userAdmin()) {
        <button type="button" class="edit" (click)="choose()">
          Edit <ion-icon [icon]="icons.pencil" aria-hidden="true" />
        </button>
      }
    </header>
    @if (player(); as player) {
      <button type="button" class="player" (click)="pages.push('PlayerDetailsPage', { playerId: player.playerId })">
        <app-picture [path]="player.profilepic_file_path" alt="" />
        <span>
          <strong>
            {{ player.name }}
            @if (player.teamName) {
              <span>({{ player.teamName }})</span>
            }
          </strong>
          <ng-content />
        </span>
      </button>
    }
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: var(--touch);
      padding: 0 var(--gap);
      background: var(--brand-soft);
    }
    h3 {
      font-size: var(--normal);
    }
    .edit {
      min-height: var(--touch);
      white-space: nowrap;
      font-weight: 600;
      color: var(--brand-strong);
    }
    /* The card has its full height before the player is loaded. */
    :host {
      min-height: 112px;
    }
    .player {
      display: flex;
      align-items: center;
      gap: var(--gap);
      width: 100%;
      padding: 10px var(--gap);
    }
    /* The team is shown only when nothing else is below the name. */
    strong span {
      display: var(--team, inline);
    }
    app-picture {
      flex: none;
      width: 48px;
      height: 48px;
      border-radius: 50%;
    }
  `,
  host: { class: 'card' },
})
export class PlayerOfTheMatchCard {
  protected readonly icons = { pencil };
  readonly matchId = input.required<Id>();
  /**
   * The parent has to bind this, but may pass undefined while no player is known. The header and
   * the Edit button stay then, while the player button and the content projected into it are
   * absent.
   */
  readonly player = input.required<PlayerOfTheMatch | undefined>();
  /** Emits when the dialog has closed: another player may have been chosen. */
  readonly changed = output();
  /**
   * This and `global` are protected, not private, because the template uses them.
   */
  protected readonly pages = inject(Pages);
  protected readonly global = inject(GlobalProvider);

  /**
   * Emits only after the dialog's promise has resolved, so a parent that reloads on `changed` asks
   * after the choice was made. It also emits when the dialog closes without a new choice, as the
   * result of `ask` isn't looked at; if `ask` rejects, nothing is emitted.
   */
  protected async choose() {
    await this.pages.ask('ManOfTheMatchPage', { matchId: this.matchId() });
    this.changed.emit();
  }
}
