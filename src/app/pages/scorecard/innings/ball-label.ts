/*
 * Turns a ball into a badge and draws that badge as a coloured circle. `ballBadge` makes the
 * choice; the badge then serves both as the key into the table of texts and as the end of the CSS
 * class name. A ball without a badge renders nothing, and the `:host(:empty)` rule then takes the
 * element out of the layout.
 */
import { Component, computed, input } from '@angular/core';
import { type Badge, ballBadge, type ShownBall } from '../../../cricket/over-cards';

/**
 * The `Record` type makes the compiler demand an entry for each `Badge`. The styles aren't checked
 * in that way: a new badge also needs its own `.label-` rule, or it keeps the plain colours of
 * `.ballLabel`. For example, `four` gives the text "4", the spoken name "Four" and the class
 * `label-four`.
 */
const LABELS: Record<Badge, { text: string; name: string }> = {
  wicket: { text: 'W', name: 'Wicket' },
  four: { text: '4', name: 'Four' },
  six: { text: '6', name: 'Six' },
  wide: { text: 'wd', name: 'Wide' },
  noball: { text: 'nb', name: 'No ball' },
  penalty: { text: 'P', name: 'Penalty' },
  dot: { text: '•', name: 'No run' },
  one: { text: '1', name: '1 run' },
  two: { text: '2', name: '2 runs' },
  three: { text: '3', name: '3 runs' },
};

/** The coloured circle for a ball. */
@Component({
  selector: 'app-ball-label',
  template: `
    @if (label(); as label) {
      <span class="ballLabel label-{{ badge() }}" role="img" [attr.aria-label]="label.name">{{ label.text }}</span>
    }
  `,
  styles: `
    :host(:empty) {
      display: none;
    }
    .ballLabel {
      display: grid;
      place-content: center;
      width: 1.75em;
      height: 1.75em;
      border-radius: 50%;
      font-size: var(--normal);
      font-weight: 700;
      line-height: 1;
      color: var(--ink);
      background: var(--line);
    }
    .label-wicket {
      color: var(--ball-wicket-ink);
      background: var(--ball-wicket);
    }
    .label-four {
      color: var(--ball-four-ink);
      background: var(--ball-four);
    }
    .label-six {
      color: var(--ball-six-ink);
      background: var(--ball-six);
    }
    .label-wide {
      color: var(--ball-wide-ink);
      background: var(--ball-wide);
    }
    .label-noball {
      color: var(--ball-noball-ink);
      background: var(--ball-noball);
    }
    .label-penalty {
      color: var(--ball-penalty-ink);
      background: var(--ball-penalty);
    }
    .label-dot {
      color: var(--ball-dot-ink);
      background: var(--ball-dot);
    }
    .label-one,
    .label-two,
    .label-three {
      color: var(--ball-run-ink);
      background: var(--ball-run);
    }
  `,
})
export class BallLabel {
  readonly ball = input.required<ShownBall>();
  protected readonly badge = computed(() => ballBadge(this.ball()));
  protected readonly label = computed(() => {
    const badge = this.badge();
    return badge && LABELS[badge];
  });
}
