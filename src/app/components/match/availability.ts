import { Component, computed, inject, Injectable, input } from '@angular/core';
import { Pages } from '../../navigation/pages';
import {
  type AvailabilityCode,
  type AvailabilityUpdateRecord,
  isFinalized,
  type PlayerFixtureRecord,
} from '../../records/matches';
import { Changes } from '../../services/changes';
import { MatchProvider } from '../../services/match-provider';

/**
 * The answers that a player can give for a fixture. `answers.css` has a colour for each code, and "D" for players who
 * haven't answered.
 */
export const ANSWERS = [
  { value: 'A', label: 'Available' },
  { value: 'NA', label: 'Not Available' },
  { value: 'NS', label: 'Not Sure' },
];
export const PENDING = { value: 'D', label: 'Decision Pending' };
/** Any other code means that the player hasn't answered. */
export const answerOf = (code: AvailabilityCode) => ANSWERS.find(({ value }) => value === code) ?? PENDING;

/** Asks for an answer and sends it. */
@Injectable({ providedIn: 'root' })
export class Availability {
  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly pages = inject(Pages);

  /**
   * True when an answer was sent: the list then loads again, also after a refusal, since an admin may have changed the
   * team. `about` stands over the choices: the match, or the player for whom a captain answers.
   */
  async change(
    whose: Omit<AvailabilityUpdateRecord, 'playerAvailabilityStatus'>,
    status: AvailabilityCode,
    about: string,
  ): Promise<boolean> {
    const chosen = await this.pages.ask('SchedulePlayerAvailabilityPage', { status, about });
    if (!chosen) return false;
    const answer = () => this.match.setPlayerAvailability({ ...whose, playerAvailabilityStatus: chosen });
    const failed = 'we are unable to load the Schedule Data, please try again';
    await this.changes.make('Oops!!', answer, { failed });
    return true;
  }
}

/** How many players of the team have given each answer, and the player's own one. */
@Component({
  selector: 'app-team-answers',
  template: `
    @for (count of counts(); track count.value) {
      <span class="{{ count.value }}" role="img" [attr.aria-label]="count.players + ' ' + count.label">
        {{ count.players }}
      </span>
    }
    @if (isFinalized(fixture())) {
      <strong>Players Finalized</strong>
    } @else {
      <strong class="{{ own() }}">{{ fixture().statusDesc }}</strong>
    }
  `,
  styleUrl: './answers.css',
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 6px;
      margin-top: 6px;
      font-size: var(--small);
      font-weight: 600;
      line-height: 1.25rem;
      font-variant-numeric: tabular-nums;
    }
    span {
      min-width: 1.75rem;
      padding: 4px;
      border-radius: 1rem;
      text-align: center;
    }
    /* Flat and with corners, since it is no button. */
    strong {
      padding-inline: 8px;
      border-radius: 4px;
      font-weight: 600;
    }
  `,
})
export class TeamAnswers {
  readonly fixture = input.required<PlayerFixtureRecord>();
  protected readonly isFinalized = isFinalized;
  protected readonly counts = computed(() => {
    const { countOfPlayerStatus: team } = this.fixture();
    const players = [team.countOfAvailablePlayers, team.countOfNotAvailablePlayers, team.countOfNotSurePlayers];
    return ANSWERS.map((answer, i) => ({ ...answer, players: players[i] }));
  });
  /** The service sends the text of the answer, not its code. */
  protected readonly own = computed(
    () => [...ANSWERS, PENDING].find(({ label }) => label === this.fixture().statusDesc)?.value,
  );
}
