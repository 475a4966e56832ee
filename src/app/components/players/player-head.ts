/*
 * Draws the head of a player's page from its inputs and reports a tap on the camera through an
 * output; it neither picks nor sends a picture itself. The page that uses it answers the tap and
 * hands the result back through `src` and `busy`. While `src` is set, the record's own path is
 * withheld, so the picture component gets one source at a time.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { camera } from 'ionicons/icons';
import { nameOf, type PlayerInfoRecord } from '../../records/players';
import { Picture } from '../picture';

/** The player of a page: picture, name and team. With `mayChange` a tap on the camera asks for a new picture. */
@Component({
  selector: 'app-player-head',
  imports: [IonIcon, Picture],
  template: `
    <div class="photo">
      <app-picture [path]="src() ? null : player()?.profilepic_file_path" [src]="src()" alt="" />
      @if (mayChange()) {
        <button
          type="button"
          aria-label="Change the picture"
          [disabled]="busy()"
          [attr.aria-busy]="busy()"
          (click)="changePicture.emit()"
        >
          @if (busy()) {
            <span class="spinner" role="progressbar" aria-label="Uploading"></span>
          } @else {
            <ion-icon [icon]="icons.camera" aria-hidden="true" />
          }
        </button>
      }
    </div>
    @if (player(); as player) {
      <h2>{{ nameOf(player) }}</h2>
      @if (player.teamName || !player.firstName) {
        <p class="quiet">{{ player.teamName }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      padding: 16px;
      text-align: center;
      overflow-wrap: anywhere;
    }
    .photo {
      position: relative;
    }
    app-picture {
      width: 112px;
      height: 112px;
      border-radius: 50%;
      border: 3px solid var(--brand-soft);
    }
    button {
      position: absolute;
      right: -8px;
      bottom: -8px;
      display: grid;
      place-items: center;
      width: var(--touch);
      height: var(--touch);
      border: 3px solid var(--surface);
      border-radius: 50%;
      background: var(--brand-strong);
      color: #fff;
      font-size: 20px;
    }
    /* Both lines have their height before the player is loaded. */
    h2 {
      min-height: 1.25em;
      margin-top: 12px;
      font-size: min(var(--huge), 9.5vw);
    }
    p {
      min-height: 1.4em;
    }
  `,
})
export class PlayerHead {
  protected readonly icons = { camera };
  /**
   * A template reaches only members of its class, so the imported function needs a field here.
   */
  protected readonly nameOf = nameOf;
  /**
   * A partial record is enough. Without a `firstName` the team line is drawn even when empty,
   * which holds its space; a player with a first name but no team gets no line.
   */
  readonly player = input<Partial<PlayerInfoRecord>>();
  /** The address of a new picture, which the player's record doesn't have yet. */
  readonly src = input<string>();
  /**
   * While this is false there is no button, so `busy` shows nothing either.
   */
  readonly mayChange = input(false);
  /** True while a new picture is being sent. */
  readonly busy = input(false);
  /**
   * Carries no value, and can't fire while `busy` is true because the button is disabled then.
   */
  readonly changePicture = output();
}
