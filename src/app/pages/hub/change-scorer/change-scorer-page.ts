/*
 * Lets the user look up a scorer by name and hands the match over to him. Typing fills a list of
 * users, a tap on one of them fixes his id, and saving sends that id with the match. Typed text
 * alone is not enough, and any further typing drops the choice. Before the change is made, balls
 * stored on this device are read, so that the question can mention those not yet sent.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { person } from 'ionicons/icons';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { Messages } from '../../../navigation/messages';
import { answers } from '../../../navigation/pages';
import { failed } from '../../../records/given';
import type { ScoringMatchRecord } from '../../../records/scoring';
import type { UserSearchRecord } from '../../../records/users';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { StoredMatches, unsentNote } from '../../../services/scoring/stored-matches';
import { GlobalProvider } from '../../../state/global-provider';

/** Gives a match to another scorer. */
@Component({
  selector: 'app-change-scorer-page',
  imports: [IonContent, PageHeader, Row, SaveBar, TextField],
  template: `
    <ion-header class="with-arrow" heading="Change Scorer" />
    <ion-content>
      <section class="card">
        <div class="fields">
          <app-field
            label="Scorer Name"
            autocomplete="off"
            [value]="searchString()"
            (valueChange)="searchScorer($event)"
          />
        </div>
        @for (user of scorersList(); track user.userID) {
          <button type="button" app-row [icon]="icons.person" [label]="nameOf(user)" (click)="choose(user)"></button>
        } @empty {
          @if (scorersList()) {
            <p class="quiet">No scorer of that name</p>
          }
        }
      </section>
    </ion-content>
    <app-save-bar [save]="setScorer" />
  `,
  styles: `
    p {
      padding: 4px 16px 16px;
    }
  `,
})
export class ChangeScorerPage {
  protected readonly icons = { person };
  readonly match = input.required<ScoringMatchRecord>();
  readonly close = answers();

  private readonly messages = inject(Messages);
  private readonly matches = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly global = inject(GlobalProvider);
  private readonly stored = inject(StoredMatches);

  protected readonly searchString = signal('');
  /** Undefined until the first search. */
  protected readonly scorersList = signal<readonly UserSearchRecord[] | undefined>(undefined);
  /**
   * Set by a tap on a row and cleared by typing, so it belongs to the name in the field.
   */
  private scorerId?: number;
  /**
   * Number of the latest search. A reply whose number is lower is ignored.
   */
  private searches = 0;

  /** Each letter starts a new search and clears the choice. Only the reply to the last one counts. */
  protected async searchScorer(text: string): Promise<void> {
    this.searchString.set(text);
    this.scorerId = undefined;
    // After "J" and "Jo" the counter is 2, so a late reply to search 1 changes nothing.
    const search = ++this.searches;
    const found = await this.matches.getScorers(text);
    // An empty array shows the "No scorer" note, undefined shows nothing. Blank text and failed
    // requests give undefined, so the note appears just when a real search found nobody.
    if (search === this.searches) this.scorersList.set(text.trim() && !failed(found) ? (found ?? []) : undefined);
  }

  protected nameOf({ fname, lname }: UserSearchRecord): string {
    return `${fname} ${lname}`;
  }

  protected choose(user: UserSearchRecord): void {
    // Outdates a search still under way, whose reply would otherwise open the list again after the
    // choice.
    this.searches++;
    this.scorerId = user.userID;
    this.searchString.set(this.nameOf(user));
    this.scorersList.set(undefined);
  }

  /**
   * An arrow function, because the template hands it to the save bar as a value and it must keep
   * its "this".
   */
  protected readonly setScorer = async (): Promise<void> => {
    if (!this.searchString() || !this.scorerId) {
      this.messages.showToast('Please enter Scorer Name');
      return;
    }
    // Copied before the first wait. Typing during the waits clears the field, but the request
    // still carries the scorer who was chosen when saving began.
    const { scorerId } = this;
    const matchId = this.match().matchID;
    const { balls = [] } = await this.stored.read({ clubId: this.global.curClubId()!, matchId });
    const note = unsentNote(balls);
    const change = () => this.matches.setScorer(scorerId, matchId);
    // Without a note there is no text for "sure" either, so the question is worded just for unsent
    // balls.
    const words = { sure: note && `${note}Do you want to change the scorer now?`, done: 'Scorer Changed' };
    // The page stays open with its choice unless the change was made.
    if (await this.changes.make('Change Scorer', change, words)) this.close();
  };
}
