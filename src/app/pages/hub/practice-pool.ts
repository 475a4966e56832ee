/*
 * Provides the controls around a PracticeSides object that the parent passes in: the found
 * players, a search field that can be switched on and off, and a prompt for somebody who isn't
 * listed. The players themselves stay in that object, so the parent sees each change without being
 * told.
 */
import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline, arrowDown, arrowUp, search } from 'ionicons/icons';
import { gradually } from '../../components/loading/gradually';
import { SearchField } from '../../components/search-field';
import { Messages } from '../../navigation/messages';
import type { PracticeSides } from './practice-sides';
import { PracticeTeam } from './practice-team';

/**
 * Sorts players into two teams: the arrow up moves a player to the team above the pool, the arrow down to the one
 * below. Both teams stay in view while the pool scrolls between them.
 */
@Component({
  selector: 'app-practice-pool',
  imports: [IonButton, IonIcon, PracticeTeam, SearchField],
  templateUrl: './practice-pool.html',
  styleUrl: './practice-pool.css',
})
export class PracticePool {
  protected readonly icons = { addCircleOutline, arrowDown, arrowUp, search };
  readonly sides = input.required<PracticeSides>();
  /**
   * Follows the search, because found is computed from the pool and the search text.
   */
  protected readonly drawn = gradually(
    computed(() => this.sides().found()),
    '.player',
  );

  private readonly messages = inject(Messages);
  protected readonly allowSearch = signal(false);
  private readonly field = viewChild(SearchField);

  protected searchIcon(): void {
    this.allowSearch.update((allowed) => !allowed);
    // The timer lets the changed switch be rendered before the field is looked up. Where there is
    // no field, nothing is focused.
    setTimeout(() => this.field()?.focus());
  }

  protected async addNewPlayer(): Promise<void> {
    const typed = await this.messages.prompt(
      'Add New Player',
      [
        { name: 'firstName', placeholder: 'FirstName', type: 'name' },
        { name: 'lastName', placeholder: 'LastName', type: 'name' },
      ],
      { ok: 'Save', check: fault },
    );
    // Without an answer nobody is added. With one, the check has already seen both names.
    if (typed) this.sides().add(typed.firstName!, typed.lastName!);
  }
}

/**
 * Undefined lets the prompt go on; a text refuses it, as for 'Tom' without a last name.
 */
const fault = ({ firstName, lastName }: Record<string, string>) =>
  firstName && lastName ? undefined : 'Please enter First Name and Last Name';
