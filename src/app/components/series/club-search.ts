/*
 * Asks the match provider for players at each change of the text, lists the reply as rows and
 * emits the one that is tapped. The list, its names and the scrolling all follow one signal, which
 * a search fills and a choice empties. A counter shared by searching and clearing decides whether
 * a reply may still fill it.
 */
import { afterRenderEffect, Component, computed, ElementRef, inject, input, output, signal } from '@angular/core';
import { person } from 'ionicons/icons';
import { failed } from '../../records/given';
import type { Id } from '../../records/ids';
import { type ClubPlayerRecord, namesOf } from '../../records/players';
import { MatchProvider } from '../../services/match-provider';
import { TextField } from '../form/text-field';
import { Row } from '../row';

/** Finds the club's players who aren't in the team yet: `<app-club-search [teamId]="teamId" (picked)="add($event)" />`. */
@Component({
  selector: 'app-club-search',
  imports: [Row, TextField],
  template: `
    <app-field label="Player Name" autocomplete="off" [value]="text()" (valueChange)="searchClubPlayers($event)" />
    @for (player of found(); track player.playerID) {
      <button
        type="button"
        app-row
        [icon]="icons.person"
        [label]="names()[player.playerID]"
        (click)="pick(player)"
      ></button>
    } @empty {
      @if (found()) {
        <p class="quiet">Nobody of that name</p>
      }
    }
  `,
  styles: `
    app-field,
    p {
      padding: 12px;
    }
    p {
      padding-top: 0;
    }
  `,
})
export class ClubSearch {
  protected readonly icons = { person };
  readonly teamId = input.required<Id>();
  readonly picked = output<ClubPlayerRecord>();

  private readonly match = inject(MatchProvider);
  protected readonly text = signal('');
  /** Undefined until the user has searched. */
  protected readonly found = signal<readonly ClubPlayerRecord[] | undefined>(undefined);
  protected readonly names = computed(() => namesOf(this.found() ?? []));
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * The number of the latest search. Clearing raises it too, so it isn't a count of requests.
   */
  private searches = 0;

  constructor() {
    // With the keyboard open, the field may be in the last visible line.
    afterRenderEffect(() => this.found() && this.host.scrollIntoView({ block: 'nearest' }));
  }

  /** Each letter starts a new search. Replies to earlier ones are ignored. */
  protected async searchClubPlayers(text: string) {
    // Keeps the signal equal to what the field holds. If it stayed '', setting it to '' in
    // `clear()` would be no change, and the field would keep its letters.
    this.text.set(text);
    // Typing 'b' and 'bo' gives the numbers 1 and 2. If the reply to 'b' comes last, 1 differs
    // from 2 and it is dropped.
    const search = ++this.searches;
    const reply = await this.match.getClubPlayers(this.teamId(), text);
    if (search !== this.searches) return;
    // After a failure the list is undefined, which shows neither rows nor the line for no matches.
    // A missing reply becomes an empty list, which does show that line.
    this.found.set(failed(reply) ? undefined : (reply ?? []));
  }

  protected pick(player: ClubPlayerRecord) {
    // Clears first, so that a listener of `picked` already finds the search empty.
    this.clear();
    this.picked.emit(player);
  }

  /**
   * Raising the counter keeps a reply that is still on its way from filling the list again.
   */
  clear() {
    this.searches++;
    this.text.set('');
    this.found.set(undefined);
  }
}
