/*
 * Shows the result of a completed match and, for some users, a settings button that leads to match
 * reports. The user's role is worked out from the admin state, the signed-in user and the ids in
 * the match; it decides both whether the button exists and which reports it offers. Choosing a
 * report opens its page, but only the summary is waited for and then announced through `changed`.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { settingsOutline } from 'ionicons/icons';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { type Id, sameId } from '../../../records/ids';
import type { MatchInfo } from '../../../records/scorecard';
import { AuthProvider } from '../../../services/auth-provider';
import { GlobalProvider } from '../../../state/global-provider';

type Role = 'admin' | 'captain' | 'umpire';

/**
 * `as const` keeps the keys and roles as literal types, while `satisfies` still checks each role
 * against `Role`. The keys double as the values that the menu returns.
 */
const REPORTS = {
  summary: { label: 'Update Match Summary', roles: ['admin'] },
  umpire: { label: 'Umpire Match Report', roles: ['admin', 'umpire'] },
  captain: { label: 'Captain Match Report', roles: ['admin', 'captain'] },
} as const satisfies Record<string, { label: string; roles: Role[] }>;

/** The result of the match and, for umpires and captains, a button to their report. */
@Component({
  selector: 'app-match-line',
  imports: [IonIcon],
  template: `
    @if (result()) {
      <h2>{{ result() }}</h2>
    }
    @if (role()) {
      <button type="button" aria-label="Settings" (click)="scorecardSettings()">
        <ion-icon [icon]="icons.settingsOutline" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
      margin: var(--gap);
    }
    :host(:empty) {
      display: none;
    }
    /* Without a result this element has only a button, which floats beside the middle of the card below. */
    :host(:not(:has(h2))) {
      float: right;
      margin: 26px var(--gap) 0 0;
    }
    h2 {
      overflow-wrap: anywhere;
    }
    button {
      display: grid;
      flex: none;
      place-content: center;
      width: var(--touch);
      height: var(--touch);
      margin: -8px -8px -8px auto;
      font-size: 24px;
      color: var(--quiet);
    }
  `,
})
export class MatchLine {
  protected readonly icons = { settingsOutline };
  readonly match = input.required<MatchInfo>();
  /** True when umpires can open their report here. */
  readonly forUmpires = input(false);
  /** Emits when the summary has closed: its save may have arrived although the reply was lost. */
  readonly changed = output();

  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly auth = inject(AuthProvider);
  private readonly pages = inject(Pages);

  /**
   * Empty until the match is complete, which removes the heading and makes the button float.
   */
  protected readonly result = computed(() => (this.match().isComplete ? this.match().result : ''));

  /**
   * The first role that fits wins. Admin is tested before the token, and a user without a token
   * gets no role, so no button is drawn for him.
   */
  protected readonly role = computed((): Role | undefined => {
    if (this.global.userAdmin()) return 'admin';
    const { token, playerId, userId } = this.auth.user();
    if (!token) return undefined;
    const { teamOneCaptain, teamTwoCaptain, umpire1, umpire2 } = this.match();
    // The `> 0` test stops a user without an id from matching a place in the match that is just as
    // empty: `Number(undefined)` is NaN and fails it, and so does 0. Umpires are compared by user
    // id, captains by player id.
    const isOneOf = (id: Id | undefined, ids: Id[]) => Number(id) > 0 && ids.some((one) => sameId(one, id));
    // An umpire who is also captain opens the captain's report from the scorecard.
    if (this.forUmpires() && isOneOf(userId, [umpire1, umpire2])) return 'umpire';
    return isOneOf(playerId, [teamOneCaptain, teamTwoCaptain]) ? 'captain' : undefined;
  });

  protected async scorecardSettings() {
    const match = this.match();
    // The button exists only while there is a role, which is what allows the `!`.
    const role = this.role()!;
    // An admin gets all three reports, a captain or an umpire only his own. The casts are needed
    // because `Object.entries` widens the keys to strings and `includes` on a literal list accepts
    // only its own members.
    const choices = Object.entries(REPORTS)
      .filter(([, { roles }]) => (roles as readonly Role[]).includes(role))
      .map(([value, { label }]) => ({ label, value: value as keyof typeof REPORTS }));
    const chosen = await this.messages.act('Settings', choices);
    if (chosen === 'umpire') {
      const ids = { matchIdDetails: match.matchID, fixtureIdDetails: match.fixtureId };
      await this.pages.push('SaveUmpireMatchReportPage', ids);
    }
    if (chosen === 'captain') await this.pages.push('SaveCaptainMatchReportPage', { matchIdDetails: match });
    // Any other answer ends here, so `changed` doesn't fire for the two reports.
    if (chosen !== 'summary') return;
    // Waits until the page has closed; emitting sooner would let the parent reload before a save.
    await this.pages.ask('UpdateMatchSummaryPage', { match });
    this.changed.emit();
  }
}
