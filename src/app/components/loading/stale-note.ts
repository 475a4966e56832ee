import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { refresh } from 'ionicons/icons';
import { Pages } from '../../navigation/pages';
import { AuthProvider } from '../../services/auth-provider';
import type { Load } from '../../state/load';

/** For an old value that couldn't be renewed: tells why, with a button to ask again, or to sign in when that helps. */
@Component({
  selector: 'app-stale-note',
  imports: [IonIcon],
  template: `
    @if (load().stale(); as status) {
      <p role="status">{{ status.reason }}</p>
      @if (auth.hasEnded(status.reason)) {
        <button type="button" (click)="signIn()">Login</button>
      } @else if (!load().isEmpty()) {
        <button type="button" (click)="load().run()">
          <ion-icon [icon]="icons.refresh" aria-hidden="true" /> Try again
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: var(--touch);
      padding: 0 var(--gap);
      font-weight: 600;
      color: var(--bad);
      background: var(--bad-soft);
    }
    :host(:empty) {
      display: none;
    }
    /* At the foot of the page it doesn't move the text that the user reads. */
    :host([slot='fixed']) {
      inset: auto 0 0;
      z-index: 2;
    }
    button {
      display: flex;
      align-items: center;
      gap: 6px;
      min-height: var(--touch);
    }
    ion-icon {
      font-size: 20px;
    }
  `,
})
export class StaleNote {
  protected readonly icons = { refresh };
  readonly load = input.required<Pick<Load<unknown>, 'stale' | 'isEmpty' | 'run' | 'runAnew'>>();
  protected readonly auth = inject(AuthProvider);
  private readonly pages = inject(Pages);

  /** The sign-in opens over the page. */
  protected async signIn() {
    const { userId } = this.auth.user();
    await this.pages.ask('SignInPage');
    // When somebody else has signed in, the old list may have been the former user's own.
    void (userId === this.auth.user().userId ? this.load().run() : this.load().runAnew());
  }
}
