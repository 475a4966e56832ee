import { Component, effect, inject, input, untracked } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { cloudOfflineOutline, fileTrayOutline, refresh, warningOutline } from 'ionicons/icons';
import { Pages } from '../../navigation/pages';
import { AuthProvider } from '../../services/auth-provider';
import { GlobalProvider } from '../../state/global-provider';
import { type LoadView, NOTHING, OFFLINE } from '../../state/load';

/**
 * Takes the place of a value that isn't there: shows that it is loading, or why there is none, with a button to ask
 * again.
 */
@Component({
  selector: 'app-status-card',
  imports: [IonIcon],
  template: `
    @let load = this.load();
    @let status = load ? load.status() : NOTHING;
    @if (load?.loading() && load?.value() === undefined) {
      <span class="spinner" role="progressbar" aria-label="Loading"></span>
    } @else if (status) {
      @let hasNoClub = !global.curClubId() && !auth.hasEnded(status.reason) && status !== OFFLINE;
      @let icon = status === NOTHING ? icons.empty : status === OFFLINE ? icons.offline : icons.trouble;
      <ion-icon [icon]="icon" aria-hidden="true" />
      <p role="status">
        @if (hasNoClub) {
          Please choose a league first
        } @else if (none() && status === NOTHING) {
          <strong>{{ none() }}</strong>
        } @else {
          {{ status.reason }}
        }
      </p>
      @if (hasNoClub) {
        <button type="button" (click)="pages.push('SearchLeaguesPage')">League/Academy Search</button>
      } @else if (auth.hasEnded(status.reason)) {
        <button type="button" (click)="signIn()">Login</button>
      } @else if (status !== NOTHING) {
        <button type="button" (click)="load!.run()">
          <ion-icon [icon]="icons.refresh" aria-hidden="true" /> Try again
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 6px;
      min-height: 140px;
      padding: 16px;
      color: var(--quiet);
    }
    :host(:empty) {
      display: none;
    }
    p {
      text-align: center;
      text-wrap: balance;
    }
    strong {
      display: block;
      font-weight: 600;
      color: var(--ink);
    }
    ion-icon {
      font-size: 28px;
    }
    .spinner {
      color: var(--brand);
    }
    button {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: var(--touch);
      padding: 0 16px;
      border-radius: 22px;
      font-weight: 600;
      color: var(--brand-strong);
      background: var(--brand-soft);
    }
    button ion-icon {
      font-size: 20px;
    }
  `,
})
export class StatusCard {
  /** Unset when the page was opened without the data that it shows. */
  readonly load = input<LoadView>();
  /** The text for an empty list. */
  readonly none = input<string>();
  protected readonly auth = inject(AuthProvider);
  protected readonly pages = inject(Pages);
  /** In the general app no club is chosen when a page was opened by its address. */
  protected readonly global = inject(GlobalProvider);
  protected readonly icons = { empty: fileTrayOutline, offline: cloudOfflineOutline, refresh, trouble: warningOutline };
  protected readonly NOTHING = NOTHING;
  protected readonly OFFLINE = OFFLINE;

  constructor() {
    // A refused request may succeed with a new session, so it is made again.
    effect(() => {
      const [{ token }, load] = [this.auth.user(), this.load()];
      const status = untracked(() => load?.status());
      if (token && status && this.auth.hasEnded(status.reason)) untracked(() => void load!.run());
    });
  }

  /** The sign-in opens over the page. */
  protected signIn() {
    void this.pages.ask('SignInPage');
  }
}
