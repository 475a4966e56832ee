/*
 * Turns a tap on the drawing of the ground into the text of a direction. The tap is kept as a
 * point, from which the drawn shot is derived, and saving emits the point in written form.
 */
import { Component, computed, output, signal } from '@angular/core';
import { GroundDrawing, type GroundTap } from '../../components/placement/ground-drawing';
import { STRIKER, tapGround, writeDirection } from '../../cricket/direction';
import type { Point } from '../../cricket/pitch-map';
import { PlacementStage } from './placement-stage';

/** Lets the scorer mark where a shot went. */
@Component({
  selector: 'app-shot-entry',
  imports: [GroundDrawing, PlacementStage],
  template: `
    <app-placement-stage (saved)="saveDirections()">
      <app-ground-drawing [hasSectors]="true" [shots]="shots()" (tapped)="setBallDirection($event)" />
    </app-placement-stage>
  `,
  styles: `
    :host {
      display: contents;
    }
    app-ground-drawing {
      width: min(100%, 100cqh);
      max-width: none;
      margin: auto;
    }
  `,
})
export class ShotEntry {
  readonly saved = output<string>();

  /**
   * Each tap replaces the point. Without a tap the drawing lets the shot end at the striker, but
   * saving passes undefined on, so that an unmarked shot can be told from a marked one.
   */
  private readonly shot = signal<Point | undefined>(undefined);
  protected readonly shots = computed(() => [{ end: this.shot() ?? STRIKER, colour: 'var(--shot)' }]);

  protected setBallDirection({ tap, width }: GroundTap) {
    this.shot.set(tapGround(tap, width));
  }

  protected saveDirections() {
    this.saved.emit(writeDirection(this.shot()));
  }
}
