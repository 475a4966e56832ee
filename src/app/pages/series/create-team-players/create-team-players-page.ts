/*
 * Collects players for a team in two separate lists and hands both back when the page closes.
 * Players picked in the club search go into one list, and those typed into a prompt go into the
 * other after a check of the entries. Both lists are signals whose arrays are replaced, not
 * changed in place. Nothing is sent to a service from here; the caller gets the ids of the club
 * players and the full entries of the new ones.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline } from 'ionicons/icons';
import { isEmail } from '../../../components/form/email';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { ClubSearch } from '../../../components/series/club-search';
import { Messages } from '../../../navigation/messages';
import { answers } from '../../../navigation/pages';
import { type ClubPlayerRecord, nameOf, namesOf } from '../../../records/players';
import type { NewTeamPlayerRecord, TeamPlayersResult } from '../../../records/teams';
import { GlobalProvider } from '../../../state/global-provider';

/** Lets an admin add players to a team: from the club, or typed in. */
@Component({
  selector: 'app-create-team-players-page',
  imports: [ClubSearch, IonButton, IonContent, IonIcon, PageHeader, Row, SaveBar],
  template: `
    <ion-header class="with-arrow" heading="Create Team Players" />
    <ion-content>
      <section class="card">
        <h2 class="card-head">Existing Players</h2>
        @for (player of clubPlayers(); track player.playerID) {
          @let name = names()[player.playerID]!;
          <div app-row [label]="name">
            <button type="button" [attr.aria-label]="'X ' + name" (click)="removePlayer(player)">X</button>
          </div>
        }
        <app-club-search [teamId]="teamId()" (picked)="selectedPlayersFromClub($event)" />
      </section>
      <section class="card">
        <header class="card-head">
          <h2>New Players</h2>
          @if (isAdmin()) {
            <ion-button fill="clear" (click)="addNewPlayer()">
              Add New Player <ion-icon slot="end" [icon]="icons.addCircleOutline" aria-hidden="true" />
            </ion-button>
          }
        </header>
        @for (player of newPlayers(); track player.tempId) {
          @let name = nameOf(player);
          <div app-row [label]="name" [note]="player.email">
            <button type="button" [attr.aria-label]="'X ' + name" (click)="removeNewPlayer(player)">X</button>
          </div>
        }
      </section>
    </ion-content>
    <app-save-bar [save]="addClubPlayers" [unsaved]="clubPlayers().length + newPlayers().length > 0" />
  `,
})
export class CreateTeamPlayersPage {
  protected readonly icons = { addCircleOutline };
  protected readonly nameOf = nameOf;
  readonly teamId = input.required<number>();
  readonly close = answers<TeamPlayersResult>();

  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  protected readonly isAdmin = this.global.userAdmin;
  /**
   * Has to get a new array for each change: a signal compares by identity, so a push into the old
   * one wouldn't update the view or names.
   */
  protected readonly clubPlayers = signal<readonly ClubPlayerRecord[]>([]);
  /**
   * The template looks up each listed player here by playerID and asserts that the name exists.
   */
  protected readonly names = computed(() => namesOf(this.clubPlayers()));
  protected readonly newPlayers = signal<readonly NewTeamPlayerRecord[]>([]);

  /**
   * Compares ids, not objects, because a second search may bring the same player as another
   * object. A duplicate leaves the list alone and shows a toast.
   */
  protected selectedPlayersFromClub(player: ClubPlayerRecord) {
    if (this.clubPlayers().some(({ playerID }) => playerID === player.playerID)) {
      this.messages.showToast(`${nameOf(player)} alredy exists`);
    } else this.clubPlayers.update((players) => [...players, player]);
  }

  /**
   * Comparing by identity is enough, since the template passes the very object from the list.
   */
  protected removePlayer(player: ClubPlayerRecord) {
    this.clubPlayers.update((players) => players.filter((other) => other !== player));
  }

  protected async addNewPlayer() {
    const questions = [
      { name: 'firstName', placeholder: 'FirstName', type: 'name' as const },
      { name: 'lastName', placeholder: 'LastName', type: 'name' as const },
      { name: 'email', placeholder: 'Email', type: 'email' as const },
    ];
    // Fault checks the entries for the prompt. A cancelled prompt gives nothing, and the list
    // stays as it was.
    const typed = await this.messages.prompt('Add New Player', questions, { ok: 'Save', check: fault });
    if (!typed) return;
    // A typed player has no id from the service yet, so the current time in milliseconds tells the
    // rows apart for the loop's track. The assertions rely on fault having refused empty entries.
    const player = { tempId: Date.now(), fName: typed.firstName!, lName: typed.lastName!, email: typed.email! };
    this.newPlayers.update((players) => [...players, player]);
  }

  protected removeNewPlayer(player: NewTeamPlayerRecord) {
    this.newPlayers.update((players) => players.filter((other) => other !== player));
  }

  /**
   * An arrow function in a field, so it keeps its "this" when the save bar calls it. Spreading
   * newPlayers turns the readonly array into one the result type can take. Either list may be
   * empty.
   */
  protected readonly addClubPlayers = () =>
    this.close({ playerIds: this.clubPlayers().map(({ playerID }) => playerID), newPlayers: [...this.newPlayers()] });
}

/** An admin has to enter the e-mail address; a scorer at the ground doesn't. */
function fault({ firstName, lastName, email }: Record<string, string>): string | undefined {
  // The first fault found is the message shown; undefined means that the entries are fine.
  if (!firstName || !lastName || !email) return 'Please enter First Name and Last Name and Email';
  // A name of spaces only is a non-empty text and gets past the check above, so it is caught here.
  if (/^ +$/.test(firstName) || /^ +$/.test(lastName)) return 'Please enter valid First Name and Last Name';
  return isEmail(email) ? undefined : 'Please Enter Valid Email';
}
