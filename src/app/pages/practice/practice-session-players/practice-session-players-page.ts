/*
 * Loads the players of a team, brings them into the form of id and name, and hands them to the
 * session start with the team's id as the program.
 */
import { Component, inject, input } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { given } from '../../../records/given';
import { nameOf } from '../../../records/players';
import type { TeamRecord } from '../../../records/teams';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { SessionStart } from '../session-start';

/** Starts a practice session with the players of a team. */
@Component({
  selector: 'app-practice-session-players-page',
  imports: [PageHeader, SessionStart],
  template: `
    <ion-header heading="Practice Session Players" />
    <app-session-start [players]="players" [of]="{ programId: team().teamId }" />
  `,
})
export class PracticeSessionPlayersPage {
  readonly team = input.required<Pick<TeamRecord, 'teamId'>>();

  private readonly match = inject(MatchProvider);
  /**
   * The team is read inside the function, because a required input has no value yet while the
   * fields are set up.
   */
  protected readonly players = new Load(
    () => this.getTeamPlayers(this.team().teamId),
    'we are unable to load the Players Info, please try again',
  ).follow();

  private async getTeamPlayers(teamId: number) {
    const players = await this.match.getTeamPlayers(teamId);
    // A failure is passed on as it is, so that it doesn't look like a team without players.
    return given(players) ? players.map((player) => ({ id: player.playerId, name: nameOf(player) })) : players;
  }
}
