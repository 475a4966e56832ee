import { Component, ElementRef, inject, input, output } from '@angular/core';
import { STRIKER } from '../../cricket/direction';
import type { Point } from '../../cricket/pitch-map';
import { tapOn } from './tap-on';

/** The end of a shot. Its line is invisible without a colour. */
export interface ShownShot {
  end: Point;
  colour?: string;
}

/** A tap in pixels, and the width of the drawing. */
export interface GroundTap {
  tap: Point;
  width: number;
}

/**
 * The ground from above, with the shots of the striker; it fills the width: `<app-ground-drawing [shots]="shots()" />`
 */
@Component({
  selector: 'app-ground-drawing',
  templateUrl: './ground-drawing.html',
  styleUrl: './ground-drawing.css',
  host: { '(click)': 'tap($event)' },
})
export class GroundDrawing {
  readonly shots = input<readonly ShownShot[]>([]);
  /** Whether lines separate the regions. */
  readonly hasSectors = input(false);
  readonly tapped = output<GroundTap>();

  protected readonly striker = STRIKER;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected tap(event: MouseEvent) {
    event.preventDefault();
    this.tapped.emit({ tap: tapOn(this.element, event), width: this.element.getBoundingClientRect().width });
  }
}
