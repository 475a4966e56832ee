/*
 * Draws each slice as a dashed circle on the same ring: one dash as long as its share, moved on by
 * the shares before it. The inputs are first turned into numbers, then summed, and from both come
 * the dashes and the places of the figures. A click keeps a slice in `chosen` for the tip until
 * its circle loses the focus, which the circle can only have because of its `tabindex`.
 */
import { Component, computed, input, signal } from '@angular/core';

export interface Slice {
  name: string;
  /** The service may write a count as text. */
  value: number | string;
  /** A CSS colour; `ink` is the colour of the figure on it. */
  colour: string;
  ink?: string;
}

/** The radius of the ring, in a square of 100. */
const RADIUS = 35;
/**
 * The length of the whole ring, about 219.9; dashes and offsets are shares of it.
 */
const ROUND = 2 * Math.PI * RADIUS;

/**
 * A ring of parts with their figures, and their sum in the middle: `<app-pie label="Extras" [of]="slices()" />`. A tap
 * shows the name of a part.
 */
@Component({
  selector: 'app-pie',
  template: `
    <svg viewBox="0 0 100 100" role="img" [attr.aria-label]="text()">
      <circle class="ground" cx="50" cy="50" [attr.r]="radius" />
      @for (slice of slices(); track $index) {
        <circle
          cx="50"
          cy="50"
          [attr.r]="radius"
          [style.stroke]="slice.colour"
          [style.stroke-dasharray]="slice.dash"
          [style.stroke-dashoffset]="slice.offset"
          tabindex="-1"
          (click)="chosen.set(slice)"
          (blur)="chosen.set(undefined)"
        />
      }
      @for (slice of slices(); track $index) {
        <text [attr.x]="slice.x" [attr.y]="slice.y" [style.fill]="slice.ink ?? '#fff'">{{ slice.value }}</text>
      }
      <text class="sum" x="50" y="50">{{ sum() }}</text>
    </svg>
    @if (chosen(); as slice) {
      <p class="tip" [class.left]="slice.x > 50" aria-hidden="true">{{ slice.name }}: {{ slice.value }}</p>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    svg {
      display: block;
      width: 100%;
    }
    circle {
      fill: none;
      stroke-width: 26;
      transform: rotate(-90deg);
      transform-origin: center;
      outline: 0;
    }
    .ground {
      stroke: var(--line);
    }
    text {
      font-size: 8px;
      font-weight: 600;
      text-anchor: middle;
      dominant-baseline: central;
      pointer-events: none;
    }
    .sum {
      font-size: 16px;
      font-weight: 800;
      fill: currentColor;
    }
  `,
  styleUrl: './tip.css',
})
export class Pie {
  readonly label = input.required<string>();
  readonly of = input.required<readonly Slice[]>();

  protected readonly radius = RADIUS;
  protected readonly chosen = signal<{ name: string; value: number; x: number } | undefined>(undefined);
  /**
   * Counts become numbers before they are added: with texts, `+` would join "3" and "4" to "034".
   */
  private readonly counts = computed(() => this.of().map((slice) => ({ ...slice, value: Number(slice.value) })));
  protected readonly sum = computed(() => this.counts().reduce((sum, { value }) => sum + value, 0));
  protected readonly text = computed(() =>
    [this.label(), ...this.of().map(({ name, value }) => `${name} ${value}`)].join(', '),
  );
  /**
   * For the values 1 and 3 the shares are 0.25 and 0.75. The first dash is about 55 long at offset
   * 0, its figure at 45 degrees (x 74.7, y 25.3); the second starts at offset -55, its figure at
   * 225 degrees.
   */
  protected readonly slices = computed(() => {
    let before = 0;
    return this.counts().map((slice) => {
      // When all counts are 0, dividing by 1 gives shares of 0 instead of NaN.
      const share = slice.value / (this.sum() || 1);
      // The middle of the slice, clockwise from the top. The styles turn the circles by -90
      // degrees to start there too, but not the texts, hence sine for x and minus cosine for y.
      const angle = 2 * Math.PI * (before + share / 2);
      const offset = -before * ROUND;
      // Must come after the angle and the offset, which need the sum of the earlier shares only.
      before += share;
      return {
        ...slice,
        dash: `${share * ROUND} ${ROUND}`,
        offset,
        x: 50 + RADIUS * Math.sin(angle),
        y: 50 - RADIUS * Math.cos(angle),
      };
    });
  });
}
