import { Component, computed, input, model } from '@angular/core';
import type { Choice } from '../../navigation/messages';
import { type Id, sameId } from '../../records/ids';
import { ChoiceField } from '../form/choice-field';

/** The id that stands for all players. */
export const ALL: Id = 0;

/** The balls that `batsman` faced from `bowler`; either may be `ALL`. */
export function ballsOf<Ball extends { striker: Id; bowler: Id }>(balls: readonly Ball[], batsman: Id, bowler: Id) {
  const isShown = (chosen: Id, player: Id) => chosen === ALL || sameId(chosen, player);
  return balls.filter((ball) => isShown(batsman, ball.striker) && isShown(bowler, ball.bowler));
}

/**
 * Chooses the players whose balls a map shows: `<app-map-players [batsmen] [bowlers] [(batsman)] [(bowler)] />`,
 * without `bowlers` it offers only batsmen.
 */
@Component({
  selector: 'app-map-players',
  imports: [ChoiceField],
  template: `
    <app-choice label="Batsman" [options]="allBatsmen()" [(value)]="batsman" />
    @if (bowlers()) {
      <app-choice label="Bowler" [options]="allBowlers()" [(value)]="bowler" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px var(--gap);
      padding: 8px var(--gap) 12px;
    }
    app-choice {
      flex: 1 1 9rem;
      min-width: 0;
    }
  `,
})
export class MapPlayers {
  readonly batsmen = input.required<readonly Choice<Id>[]>();
  readonly bowlers = input<readonly Choice<Id>[]>();
  readonly batsman = model.required<Id>();
  readonly bowler = model<Id>(ALL);

  protected readonly allBatsmen = computed(() => withAll(this.batsmen()));
  protected readonly allBowlers = computed(() => withAll(this.bowlers()));
}

const withAll = (players: readonly Choice<Id>[] = []) => [{ label: 'ALL', value: ALL }, ...players];
