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
import type uPlot from 'uplot';
import { draw } from './drawing';
import type { Plot } from './plot';

/** In pixels: narrower bars can't be told apart, so a long innings scrolls sideways. */
const NARROWEST = 6;

/**
 * Bars or lines: `<app-chart label="Worm Chart" [of]="worm()" />`. It has its full height before its data come, and is
 * drawn when it comes into sight. A tap shows the figures of a place. For keyboards and screen readers it is a slider
 * along the places.
 */
@Component({
  selector: 'app-chart',
  template: `
    <div class="view">
      <div class="whole" [style.min-width.px]="width()">
        @if (width()) {
          <canvas #side class="side" aria-hidden="true"></canvas>
        }
        <div #ground class="ground"></div>
        @if (of(); as plot) {
          <input
            #slider
            type="range"
            [max]="plot.labels.length - 1"
            [value]="chosen() ?? 0"
            [attr.aria-label]="label()"
            [attr.aria-valuetext]="tipLines().join(', ')"
            (input)="chosen.set(slider.valueAsNumber)"
            (focus)="chosen.set(chosen() ?? slider.valueAsNumber)"
            (blur)="chosen.set(undefined)"
          />
        }
      </div>
    </div>
    @if (chosen() !== undefined) {
      <div class="tip" [class.left]="isTipLeft()" aria-hidden="true">
        @for (line of tipLines(); track $index) {
          <p>{{ line }}</p>
        }
      </div>
    }
  `,
  styleUrls: ['./chart.css', './tip.css'],
  // During a tap the focus stays on the slider, since the chosen place is forgotten without it.
  host: { '(click)': 'tap($event)', '(mousedown)': '$event.preventDefault()' },
})
export class ChartView {
  readonly label = input.required<string>();
  readonly of = input<Plot | undefined>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly ground = viewChild.required<ElementRef<HTMLElement>>('ground');
  private readonly side = viewChild<ElementRef<HTMLCanvasElement>>('side');
  private readonly slider = viewChild<ElementRef<HTMLInputElement>>('slider');
  private readonly isSeen = signal(false);
  private drawing?: uPlot;

  protected readonly chosen = signal<number | undefined>(undefined);
  protected readonly tipLines = computed(() => this.of()?.tell(this.chosen() ?? 0) ?? []);
  /** True to show the figures on the left, when the finger is on the right. */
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
      const ground = this.ground().nativeElement;
      const side = this.side()?.nativeElement;
      const drawing = (this.drawing = untracked(() => draw(ground, plot, this.chosen, side)));
      const size = new ResizeObserver(() => {
        const { clientWidth: width, clientHeight: height } = ground;
        // In a hidden tab the element has no width.
        if (width && (width !== drawing.width || height !== drawing.height)) drawing.setSize({ width, height });
      });
      size.observe(ground);
      onCleanup(() => {
        size.disconnect();
        drawing.destroy();
        this.drawing = undefined;
      });
    });
    effect(() => {
      const place = this.chosen();
      if (!this.drawing) return;
      this.drawing.redraw(false);
      if (place === undefined) return;
      const { left, width } = this.host.getBoundingClientRect();
      const at = this.drawing.over.getBoundingClientRect().left + this.drawing.valToPos(place, 'x');
      this.isTipLeft.set(at > left + width / 2);
    });
  }

  /** A second tap on the same place hides the figures. */
  protected tap({ clientX }: MouseEvent) {
    const [plot, slider] = [this.of(), this.slider()?.nativeElement];
    if (!this.drawing || !plot || !slider) return;
    const at = this.drawing.posToVal(clientX - this.drawing.over.getBoundingClientRect().left, 'x');
    const place = Math.max(0, Math.min(plot.labels.length - 1, Math.round(at)));
    if (place === this.chosen()) {
      slider.blur();
      return;
    }
    this.chosen.set(place);
    slider.focus({ preventScroll: true });
  }
}
