/*
 * Renders a tappable row for each session and hands the tapped record to the parent, which decides
 * what to open.
 */
import { Component, input, output } from '@angular/core';
import { Row } from '../../components/row';
import type { PracticeSessionRecord } from '../../records/practice';

/** A list of practice sessions: `<app-session-list [sessions]="sessions" (picked)="open($event)" />`. */
@Component({
  selector: 'app-session-list',
  imports: [Row],
  template: `
    @for (session of sessions(); track session.sessionId) {
      <button
        type="button"
        app-row
        [label]="session.programName"
        [note]="noteOf(session)"
        (click)="picked.emit(session)"
      ></button>
    }
  `,
  host: { class: 'card' },
})
export class SessionList {
  readonly sessions = input.required<readonly PracticeSessionRecord[]>();
  readonly picked = output<PracticeSessionRecord>();

  /**
   * Gives four lines, with a dash for a missing value. The number of players uses `??`, so 0 is
   * shown as 0 and not as a dash. `join` treats a missing date or time as empty and `trim` removes
   * the space left over.
   */
  protected noteOf({ coachName, scorer, createTime, sessionTime, noOfPlayers }: PracticeSessionRecord) {
    return [
      `Coach : ${coachName || '–'}`,
      `Scorer : ${scorer || '–'}`,
      `Date : ${[createTime, sessionTime].join(' ').trim() || '–'}`,
      `No Of Players: ${noOfPlayers ?? '–'}`,
    ].join('\n');
  }
}
