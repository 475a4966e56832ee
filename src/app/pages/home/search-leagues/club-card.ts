/*
 * Draws one club as a card with two buttons side by side, one to choose the club and one to flip
 * its favourite mark. The card keeps no state of its own: club and favourite flag come in as
 * inputs, and taps go out as events. The heart therefore stays as it is until the parent passes a
 * new flag.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { heart, heartOutline } from 'ionicons/icons';
import { Picture } from '../../../components/picture';
import type { ClubRecord } from '../../../records/users';

@Component({
  selector: 'app-club-card',
  imports: [IonIcon, Picture],
  host: { class: 'card' },
  template: `
    @let club = this.club();
    <button type="button" class="club" (click)="choose.emit()">
      <app-picture [src]="club.logoURL" alt="" />
      <span>
        <strong>{{ club.name }}</strong>
        <small class="quiet">{{ club.country }} {{ kind() }}</small>
      </span>
    </button>
    <button
      type="button"
      class="heart"
      [attr.aria-label]="'Favourite: ' + club.name"
      [attr.aria-pressed]="favorite()"
      (click)="mark.emit(!favorite())"
    >
      <ion-icon [icon]="favorite() ? icons.heart : icons.heartOutline" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
    }
    .club {
      display: flex;
      flex: 1;
      align-items: center;
      gap: var(--gap);
      min-width: 0;
      padding: var(--gap);
    }
    .club:focus-visible,
    .heart:focus-visible {
      outline-offset: -4px;
    }
    app-picture {
      flex: none;
      width: 52px;
      height: 52px;
      --fit: contain;
      background: none;
      border-radius: 8px;
    }
    span {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    strong,
    small {
      display: block;
    }
    small {
      font-size: var(--small);
    }
    .heart {
      display: grid;
      place-items: center;
      flex: none;
      width: 56px;
      color: var(--brand-strong);
    }
    ion-icon {
      font-size: 26px;
    }
  `,
})
export class ClubCard {
  protected readonly icons = { heart, heartOutline };
  readonly club = input.required<ClubRecord>();
  readonly favorite = input.required<boolean>();
  /**
   * Carries no value, because the parent already knows which club it bound to this card.
   */
  readonly choose = output();
  /**
   * Emits the wanted state, not the present one: a tap while favorite is true sends false.
   */
  readonly mark = output<boolean>();
  /**
   * A record without isAcademy counts as a league.
   */
  protected readonly kind = computed(() => (this.club().isAcademy ? '(Academy)' : '(League)'));
}
