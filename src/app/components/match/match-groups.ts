/*
 * Lets the user pick a grouping and draws each resulting group as a card that can be closed. The
 * matches and the chosen grouping live in the OwnMatches that the parent passes in; a click only
 * calls its `group`, and the template reads the outcome from there. Each group's matches go to the
 * parent's template as its implicit value, as in `let-results`. When there are no groups, or no
 * value yet, NoMatches gets the load instead.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, model, TemplateRef } from '@angular/core';
import { toggled } from '../../state/toggled';
import { CollapsibleCard } from '../collapsible-card';
import { NoMatches } from './no-matches';
import type { OwnMatches } from './own-matches';

/** The matches of a player, in groups by week or by league. The template inside shows one group. */
@Component({
  selector: 'app-match-groups',
  imports: [CollapsibleCard, NgTemplateOutlet, NoMatches],
  template: `
    @let own = of();
    <div class="groupings">
      @for (one of groupings; track one.by) {
        <button type="button" [attr.aria-pressed]="one.by === own.grouping()" (click)="own.group(one.by)">
          {{ one.label }}
        </button>
      }
    </div>
    @for (group of own.groups.value(); track $index) {
      <app-collapsible-card [open]="!collapsed().includes($index)" (openChange)="flip($index)">
        <span head>{{ group.title }}</span>
        <ng-container [ngTemplateOutlet]="rows()" [ngTemplateOutletContext]="{ $implicit: group.matches }" />
      </app-collapsible-card>
    } @empty {
      <app-no-matches [load]="own.groups" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .groupings {
      display: flex;
      gap: 8px;
      padding: 12px 12px 0;
    }
    .groupings button {
      flex: 1;
      min-height: var(--touch);
      padding: 4px 12px;
      border: 1.5px solid var(--edge);
      border-radius: var(--radius-field);
      font-weight: 600;
      text-align: center;
      background: var(--surface);
    }
    .groupings [aria-pressed='true'] {
      border-color: var(--brand-strong);
      color: #fff;
      background: var(--brand-strong);
      forced-color-adjust: none;
    }
  `,
})
export class MatchGroups<Match> {
  protected readonly groupings = [
    { by: 'Weekly', label: 'By Week' },
    { by: 'Club', label: 'By League' },
  ] as const;
  readonly of = input.required<OwnMatches<Match>>();
  /** The positions of the closed groups. They stay closed when the groups change. */
  readonly collapsed = model.required<readonly number[]>();
  /**
   * Required, so a parent that puts no ng-template inside gets an error as soon as a group is
   * drawn.
   */
  protected readonly rows = contentChild.required<TemplateRef<{ $implicit: Match[] }>>(TemplateRef);

  /**
   * Places count from 0: with [1] the second card is closed and the others are open. `toggled` has
   * to deliver a new array, since a signal ignores being set to the same one.
   */
  protected flip(place: number) {
    this.collapsed.update((collapsed) => toggled(collapsed, place));
  }
}
