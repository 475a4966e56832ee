/*
 * Asks a scorer for a new player's details and turns the answers into a record, or asks whether
 * such a player may be removed. Neither method stores or removes anything; the caller acts on the
 * result. The prompt uses the check at the end to judge what was typed.
 */
import { inject, Injectable } from '@angular/core';
import { Messages } from '../../navigation/messages';
import { nameOf } from '../../records/players';
import type { NewPlayerRecord } from '../../records/scoring';
import { isEmail } from '../form/email';

/** Lets a scorer type in players who are in no squad yet. */
@Injectable({ providedIn: 'root' })
export class NewPlayers {
  private readonly messages = inject(Messages);

  /** Undefined when the scorer cancels. */
  async ask({ withJersey = false } = {}): Promise<NewPlayerRecord | undefined> {
    const typed = await this.messages.prompt(
      'Add New Player',
      [
        { name: 'firstName', placeholder: '*FirstName', type: 'name' as const },
        { name: 'lastName', placeholder: '*LastName', type: 'name' as const },
        ...(withJersey ? [{ name: 'jerseyNumber', placeholder: 'Jersey Number (Optional)' }] : []),
        { name: 'email', placeholder: 'Email (Optional)', type: 'email' as const },
        { name: 'phoneNumber', placeholder: 'Phone Number (Optional)', type: 'tel' as const },
      ],
      { ok: 'Save', check: fault },
    );
    if (!typed) return undefined;
    const { firstName = '', lastName = '', email = '', phoneNumber = '', jerseyNumber } = typed;
    // The id is the current time in milliseconds. The jerseyNumber key exists only when the caller
    // asked for that field.
    return { newPlayerId: Date.now(), firstName, lastName, email, phoneNumber, ...(withJersey && { jerseyNumber }) };
  }

  async mayRemove(player: Pick<NewPlayerRecord, 'firstName' | 'lastName'>): Promise<boolean> {
    const question = `Are you sure, you want to remove ${nameOf(player)}?`;
    return this.messages.confirm('Remove New Player', question, 'Ok', 'Cancel');
  }
}

/**
 * Returns the message to show, or undefined when the entries are fine. Phone and jersey numbers
 * aren't checked.
 */
function fault({ firstName, lastName, email }: Record<string, string>): string | undefined {
  if (!firstName || !lastName) return 'Please enter First Name and Last Name';
  // Refuses names made only of spaces, like "  "; " Ana" passes and keeps its space.
  if (/^ +$/.test(firstName) || /^ +$/.test(lastName)) return 'Please enter valid First Name and Last Name';
  // An empty email passes, since it is optional.
  return email && !isEmail(email) ? 'Please enter valid Email' : undefined;
}
