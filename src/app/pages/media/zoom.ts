/*
 * Zooms by giving the inner div a size in percent of the host, which then scrolls natively. Taps
 * and pinches both end in zoomTo, the one place that changes the zoom and the scroll position. A
 * pinch works from move to move: each one compares the distance of the fingers with the last one
 * stored.
 */
import { Component, DestroyRef, effect, ElementRef, inject, input, output, viewChild } from '@angular/core';

const DOUBLE_TAP = 300;
const CLOSEST = 4;

interface Point {
  clientX: number;
  clientY: number;
}

/** Enlarges its content by two fingers or a double tap. Then it can be scrolled. */
@Component({
  selector: 'app-zoom',
  template: `<div #content><ng-content /></div>`,
  host: {
    '(click)': 'tapped($event)',
    '(touchstart)': 'spread = distance($event.touches)',
    '(touchmove)': 'pinch($event.touches)',
  },
  styles: `
    :host {
      display: block;
      overflow: auto;
      scrollbar-width: none;
      touch-action: pan-x pan-y;
    }
    div {
      width: 100%;
      height: 100%;
    }
  `,
})
export class Zoom {
  /** When this becomes false, the content returns to its normal size. */
  readonly inView = input(true);
  /** Emits for a single tap, but not for a double tap. */
  readonly tap = output();

  protected spread = 0;
  private zoom = 1;
  private waiting?: ReturnType<typeof setTimeout>;
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.waiting));
    effect(() => {
      if (!this.inView()) this.zoomTo(1, { clientX: 0, clientY: 0 });
    });
  }

  protected tapped(at: Point) {
    if (this.waiting) {
      clearTimeout(this.waiting);
      this.waiting = undefined;
      this.zoomTo(this.zoom > 1 ? 1 : 2.5, at);
      return;
    }
    // A single tap is reported only after this delay, since a second tap may follow, which cancels
    // it and zooms instead.
    this.waiting = setTimeout(() => {
      this.waiting = undefined;
      this.tap.emit();
    }, DOUBLE_TAP);
  }

  protected distance([one, other]: ArrayLike<Point> & Iterable<Point>): number {
    return one && other ? Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY) : 0;
  }

  protected pinch(touches: TouchList) {
    const spread = this.distance(touches);
    // With fewer than two fingers the distance is 0, which would make the zoom 0 or divide by 0.
    if (!spread || !this.spread) return;
    const [one, other] = touches as unknown as [Point, Point];
    const middle = { clientX: (one.clientX + other.clientX) / 2, clientY: (one.clientY + other.clientY) / 2 };
    this.zoomTo((this.zoom * spread) / this.spread, middle);
    this.spread = spread;
  }

  /** The tapped point stays under the finger. */
  private zoomTo(zoom: number, { clientX, clientY }: Point) {
    const next = Math.min(CLOSEST, Math.max(1, zoom));
    const { left, top } = this.host.getBoundingClientRect();
    const [x, y] = [clientX - left, clientY - top];
    const { scrollLeft, scrollTop } = this.host;
    const closer = next / this.zoom;
    this.zoom = next;
    // The size has to change before the scrolling, which is limited to the present size. For a tap
    // at x = 100 from zoom 1 to 2.5, the point moves to 250, and scrolling to (0 + 100) * 2.5 -
    // 100 = 150 brings it back to 100.
    Object.assign(this.content().nativeElement.style, { width: `${next * 100}%`, height: `${next * 100}%` });
    this.host.scrollTo((scrollLeft + x) * closer - x, (scrollTop + y) * closer - y);
  }
}
