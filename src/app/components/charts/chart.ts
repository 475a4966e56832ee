import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { draw, type Drawing } from './drawing';
import type { Plot } from './plot';

/** Bars that stand closer can't be told apart: a long innings is scrolled sideways. */
const NARROWEST = 9;

/**
 * Bars or lines: `<app-chart label="Worm Chart" [of]="worm()" />`. It has its height before there is anything to draw,
 * and is drawn when it comes into sight. A tap tells the figures of a place; for keys, and for those who can't see it,
 * it is a slider along the places.
 */
@Component({
  selector: 'app-chart',
  template: `
    <div class="view">
      <div class="whole" [style.min-width.px]="width()">
        <canvas #canvas></canvas>
        @if (of(); as plot) {
          <input
            #slider
            type="range"
            [max]="plot.labels.length - 1"
            [value]="chosen() ?? 0"
            [attr.aria-label]="label()"
            [attr.aria-valuetext]="told().join(', ')"
            (input)="chosen.set(slider.valueAsNumber)"
            (focus)="chosen.set(chosen() ?? slider.valueAsNumber)"
            (blur)="chosen.set(undefined)"
          />
        }
      </div>
    </div>
    @if (chosen() !== undefined) {
      <div class="tip" [class.left]="isTipLeft()" aria-hidden="true">
        @for (line of told(); track $index) {
          <p>{{ line }}</p>
        }
      </div>
    }
  `,
  styleUrl: './chart.css',
  host: { '(click)': 'tap($event)' },
})
export class ChartView {
  readonly label = input.required<string>();
  readonly of = input<Plot | undefined>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private readonly slider = viewChild<ElementRef<HTMLInputElement>>('slider');
  private readonly isSeen = signal(false);
  private drawing?: Drawing;

  protected readonly chosen = signal<number | undefined>(undefined);
  protected readonly told = computed(() => this.of()?.tell(this.chosen() ?? 0) ?? []);
  /** Away from the finger. */
  protected readonly isTipLeft = signal(false);
  protected readonly width = computed(() => {
    const plot = this.of();
    return plot?.kind === 'bars' ? plot.labels.length * NARROWEST : 0;
  });

  constructor() {
    const sight = new IntersectionObserver((entries) => {
      if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
      this.isSeen.set(true);
      sight.disconnect();
    });
    sight.observe(this.host);
    inject(DestroyRef).onDestroy(() => sight.disconnect());

    effect((onCleanup) => {
      const plot = this.of();
      if (!plot || !this.isSeen()) return;
      const drawing = untracked(() => draw(this.canvas().nativeElement, plot, this.chosen));
      this.drawing = drawing;
      onCleanup(() => drawing.destroy());
    });
    effect(() => {
      const place = this.chosen();
      this.drawing?.draw();
      const at = place !== undefined && this.drawing?.scales.x?.getPixelForValue(place);
      if (!at) return;
      const left = this.canvas().nativeElement.getBoundingClientRect().left - this.host.getBoundingClientRect().left;
      this.isTipLeft.set(left + at > this.host.clientWidth / 2);
    });
  }

  /** A second tap on the same place puts the figures away. */
  protected tap(event: MouseEvent) {
    const slider = this.slider()?.nativeElement;
    const place = this.drawing?.scales.x?.getValueForPixel(event.offsetX);
    if (!slider || place === undefined || event.target !== this.canvas().nativeElement) return;
    if (place === this.chosen()) {
      slider.blur();
      return;
    }
    this.chosen.set(place);
    slider.focus({ preventScroll: true });
  }
}
