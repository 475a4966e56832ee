/*
 * Draws a practice ball as a small circle with a short text and a full name for screen readers.
 * The kind of ball is also the CSS class that gives the colour, so the class names in the styles
 * have to equal the kinds.
 */
import { Component, computed, input } from '@angular/core';
import type { PracticeBallType } from '../../cricket/practice-balls';

/**
 * Typed with string keys so that a lookup may give undefined, while `satisfies` still demands an
 * entry for each known kind.
 */
const KINDS: Partial<Record<string, { text: string; name: string }>> = {
  wide: { text: 'WD', name: 'Wide' },
  dot: { text: '0', name: 'Dot ball' },
  shot: { text: 'S', name: 'Shot' },
  wicket: { text: 'W', name: 'Wicket' },
  noBall: { text: 'NB', name: 'No ball' },
} satisfies Record<PracticeBallType, unknown>;

/** The coloured circle for a ball in practice; for a shot it shows the runs, for an unknown kind nothing. */
@Component({
  selector: 'app-practice-ball',
  template: `
    @if (label(); as label) {
      <span [class]="ball().ballType" role="img" [attr.aria-label]="label.name">{{ label.text }}</span>
    } @else {
      <span></span>
    }
  `,
  styles: `
    span {
      display: grid;
      place-content: center;
      width: 2.25em;
      height: 2.25em;
      border-radius: 50%;
      font-size: var(--small);
      font-weight: 600;
      line-height: 1;
      color: #000;
    }
    .wide {
      background: var(--practice-wide);
    }
    .dot {
      background: var(--practice-dot);
    }
    .shot {
      background: var(--practice-shot);
    }
    .wicket {
      background: var(--practice-wicket);
    }
    .noBall {
      background: var(--practice-noball);
    }
  `,
})
export class PracticeBall {
  readonly ball = input.required<{ ballType: PracticeBallType; runs: number }>();
  protected readonly label = computed(() => {
    const { ballType, runs } = this.ball();
    // A shot with 4 runs shows 4 and is read as "4 runs". With 0 or minus runs it falls through to
    // the plain S.
    if (ballType === 'shot' && runs > 0) return { text: runs, name: runs === 1 ? '1 run' : `${runs} runs` };
    return KINDS[ballType];
  });
}
