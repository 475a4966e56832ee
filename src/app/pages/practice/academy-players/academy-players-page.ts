/*
 * Loads the players of one batch in a program and hands them to the session start component as
 * pairs of id and name. When there is a reason for having no players, that reason takes the place
 * of the list.
 */
import { Component, inject, input } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { given } from '../../../records/given';
import type { Id } from '../../../records/ids';
import { nameOf } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { SessionStart } from '../session-start';

/** Starts a practice session with the players of a batch. */
@Component({
  selector: 'app-academy-players-page',
  imports: [PageHeader, SessionStart],
  template: `
    <ion-header heading="Program Players" />
    <app-session-start [players]="players" [of]="{ programId: programId(), batchId: batchId() }" />
  `,
})
export class AcademyPlayersPage {
  readonly programId = input.required<Id>();
  readonly batchId = input.required<Id>();

  private readonly auth = inject(AuthProvider);
  private readonly match = inject(MatchProvider);
  /**
   * The inputs are read inside the function, because a required input throws when it is read
   * during construction.
   */
  protected readonly players = new Load(
    () => this.getProgramPlayers(this.programId(), this.batchId()),
    'we are unable to load the Players Info, please try again',
  ).follow();

  private async getProgramPlayers(programId: Id, batchId: Id) {
    // Any answer from whyNone other than null or undefined is used as the result, and the players
    // are then not requested.
    const players = (await this.auth.whyNone()) ?? (await this.match.getProgramPlayersAPI(programId, batchId));
    // What given turns down is returned as it came, not as an empty list.
    return given(players) ? players.map((player) => ({ id: player.playerID, name: nameOf(player) })) : players;
  }
}
