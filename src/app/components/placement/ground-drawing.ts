import { Component, ElementRef, inject, input, output } from '@angular/core';
import { STRIKER } from '../../cricket/direction';
import type { Point } from '../../cricket/pitch-map';
import { tapOn } from './tap-on';

/** Where the ball went; without a colour the line doesn't show. */
export interface ShownShot {
  end: Point;
  colour?: string;
}

/** A tap, in pixels, on a drawing of this width. */
export interface GroundTap {
  tap: Point;
  width: number;
}

/** The ground from above, as wide as its place, with shots from the striker: `<app-ground-drawing [shots]="shots()" />` */
@Component({
  selector: 'app-ground-drawing',
  templateUrl: './ground-drawing.html',
  styleUrl: './ground-drawing.css',
  host: { '(click)': 'tap($event)' },
})
export class GroundDrawing {
  readonly shots = input<readonly ShownShot[]>([]);
  /** Whether lines part the regions. */
  readonly hasSectors = input(false);
  readonly tapped = output<GroundTap>();

  protected readonly striker = STRIKER;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected tap(event: MouseEvent) {
    event.preventDefault();
    this.tapped.emit({ tap: tapOn(this.element, event), width: this.element.getBoundingClientRect().width });
  }
}
