/*
 * Lets the user tick players and starts a practice session with them, then makes the scoring page
 * the root. A tap on the button runs `startPractice`, which checks the selection and calls `start`
 * through `Changes`. A repeated attempt first looks for a session that the earlier one may have
 * created, so that a lost reply doesn't lead to a second session. The loading of the players
 * belongs to the parent, which passes it in.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../components/form/save-bar';
import { StatusCard } from '../../components/loading/status-card';
import { PlayerTicks, type Tickable } from '../../components/players/player-ticks';
import { Pages } from '../../navigation/pages';
import { failed, given } from '../../records/given';
import type { Id } from '../../records/ids';
import { Changes } from '../../services/changes';
import { MatchProvider } from '../../services/match-provider';
import type { LoadView } from '../../state/load';

interface NewSession {
  programId: Id;
  batchId?: Id;
  playerIds: number[];
}

/**
 * Chooses the players of a new practice session and starts it:
 *
 *     <app-session-start [players]="players" [of]="{ programId, batchId }" />
 */
@Component({
  selector: 'app-session-start',
  imports: [IonContent, PlayerTicks, SaveBar, StatusCard],
  template: `
    <ion-content>
      @if (players().value(); as found) {
        <section class="card">
          <h2 class="card-head">Players</h2>
          <app-player-ticks [players]="found" [(chosen)]="selectedPlayers" />
        </section>
      }
      <app-status-card [load]="players()" />
    </ion-content>
    <app-save-bar
      text="Start Practice"
      cancelText=""
      [note]="note()"
      [save]="startPractice"
      [unsaved]="selectedPlayers()"
      [disabled]="of().batchId !== undefined && !selectedPlayers().length"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class SessionStart {
  readonly players = input.required<LoadView<readonly Tickable[]>>();
  /**
   * With a `batchId` the button is disabled until a player is ticked. Without one it can be tapped
   * at once, and the note then asks for a player.
   */
  readonly of = input.required<{ programId: Id; batchId?: Id }>();

  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly pages = inject(Pages);
  /** In the order in which they were ticked. */
  protected readonly selectedPlayers = signal<number[]>([]);
  /** True after a tap on the button before a player was chosen: then a text says that one is missing. */
  private readonly isTooEarly = signal(false);
  /** True after a first attempt: it may have started the session, and only the reply was lost. */
  private mayBeStarted = false;
  /**
   * The warning disappears as soon as a player is ticked, because the length is checked too. If
   * all are unticked again it returns, since `isTooEarly` changes only on a tap.
   */
  protected readonly note = computed(() => {
    const { length } = this.selectedPlayers();
    const isMissing = this.isTooEarly() && !length;
    return isMissing ? 'Please select at least one player to continue' : `Players Selected: ${length}`;
  });

  protected readonly startPractice = async () => {
    this.isTooEarly.set(!this.selectedPlayers().length);
    if (this.isTooEarly()) return;
    // Built once per attempt, so the search for an earlier session and the creation of a new one
    // use the same players.
    const session = { ...this.of(), playerIds: this.selectedPlayers() };
    const sessionId = await this.changes.make('Start Practice', () => this.start(session), {
      failed: 'we are unable to start the Practice Session, please try again',
    });
    // Without an id the user stays here with the ticks intact and can try again. The scoring page
    // gets a record that holds nothing but the id.
    if (sessionId) await this.pages.setRoot('PracticeScoringPage', { sessionData: { sessionId } });
  };

  /**
   * On the first attempt the flag is still false, so the session is created without a search.
   * Later attempts reuse the id that `findStarted` gives and create a session only when it finds
   * none.
   */
  private async start(session: NewSession) {
    const started = this.mayBeStarted && (await this.findStarted(session));
    // Must be set before the request is sent: if the request fails, the next attempt still knows
    // that a session may exist.
    this.mayBeStarted = true;
    return started || this.match.createPracticeSessionMatch(session);
  }

  /** The newest session, when it has the same players and no balls. */
  private async findStarted({ programId, playerIds }: NewSession) {
    const sessions = await this.match.getPracticeSessionsList(programId, 'inprogress');
    if (!given(sessions)) return undefined;
    // Takes the highest id as the newest session; the others aren't looked at.
    const sessionId = Math.max(...sessions.map((session) => session.sessionId));
    const info = await this.match.getPracticeSessionMatch(sessionId);
    const balls = await this.match.getPracticeSessionBalls(sessionId);
    // A session with balls is already being scored, so it isn't taken for the one just started. If
    // its details or balls can't be had, it isn't reused either.
    if (!given(info) || failed(balls) || balls.length) return undefined;
    // The keys of `playerMap` are strings, while the ticked ids are numbers.
    const players = Object.keys(info.playerMap ?? {}).map(Number);
    // Compares the players regardless of order: ticked 7, 3 matches the keys 3, 7. The equal
    // length matters, as otherwise a session with 3 alone would match too.
    const isSame = players.length === playerIds.length && players.every((player) => playerIds.includes(player));
    return isSame ? sessionId : undefined;
  }
}
