/*
 * Draws the heading of an innings as one wide button with the logo, title, score and overs. A tap
 * flips the `open` model, which also decides the chevron and the `aria-expanded` state. The
 * component only reports the change: whatever opens or closes below the heading belongs to the
 * parent. The heading is sticky, except on screens at most 500px high.
 */
import { Component, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronDown, chevronUp } from 'ionicons/icons';
import { Picture } from '../../../components/picture';
import type { InningsCard } from '../../../cricket/scorecard';

/** The team and the score of an innings. A tap opens and closes what is below. */
@Component({
  selector: 'app-innings-head',
  imports: [IonIcon, Picture],
  template: `
    @let innings = card();
    <h2>
      <button type="button" [attr.aria-expanded]="open()" (click)="open.set(!open())">
        <app-picture [path]="innings.logo" alt="" />
        <span class="words">
          <span class="title">
            {{ innings.title }}
            @if (innings.against) {
              <small>v {{ innings.against }}</small>
            }
          </span>
          <span class="score">
            {{ innings.score }} <small>({{ innings.overs }})</small>
          </span>
        </span>
        <ion-icon [icon]="open() ? icons.chevronUp : icons.chevronDown" aria-hidden="true" />
      </button>
    </h2>
  `,
  host: { class: 'card' },
  styles: `
    /* The head stays at the top while its innings scrolls. Its background hides the text that passes under it. */
    :host {
      position: sticky;
      top: 8px;
      z-index: 1;
      box-shadow:
        var(--shadow),
        0 0 0 8px var(--paper);
    }
    /* A phone in landscape has no room for it. */
    @media (max-height: 500px) {
      :host {
        position: relative;
        top: 0;
      }
    }
    button {
      display: flex;
      align-items: center;
      gap: 10px;
      width: 100%;
      min-height: 56px;
      padding: 8px var(--gap);
    }
    button:focus-visible {
      outline-offset: -4px;
      border-radius: var(--radius);
    }
    app-picture {
      flex: none;
      width: 36px;
      height: 36px;
      background: none;
      --fit: contain;
    }
    .words {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      align-items: center;
      gap: 4px 10px;
    }
    .title {
      flex: 1 1 5em;
      font-size: 1rem;
      overflow-wrap: anywhere;
    }
    .score {
      margin-left: auto;
      font-variant-numeric: tabular-nums;
      line-height: 1.2;
      text-align: right;
    }
    small {
      display: block;
      font-size: var(--small);
      font-weight: 400;
      color: var(--quiet);
    }
    ion-icon {
      flex: none;
      font-size: 20px;
      color: var(--brand-strong);
    }
  `,
})
export class InningsHead {
  /**
   * A template can reach only members of its class, so the imported icons are kept in a field.
   */
  protected readonly icons = { chevronDown, chevronUp };
  /**
   * The template reads this once into `innings`, and its title, score and logo come from that same
   * card. An empty `against` leaves out the "v" line.
   */
  readonly card = input.required<InningsCard>();
  /**
   * A two-way binding: setting it here also emits `openChange` to the parent. From false, with the
   * chevron down, a tap sets true and the chevron turns up; the next tap sets false again. It is
   * required, so the parent has to decide the first state.
   */
  readonly open = model.required<boolean>();
}
