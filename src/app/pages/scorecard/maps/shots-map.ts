import { Component, computed, input } from '@angular/core';
import type { LegendItem } from '../../../components/charts/legend';
import { PitchDrawing } from '../../../components/placement/pitch-drawing';
import type { InningsNumber } from '../../../cricket/ball-record';
import { readPitchMap } from '../../../cricket/pitch-map';
import {
  type Length,
  pitchedLength,
  shotKind,
  type ShotKind,
  shotsMapFigures,
} from '../../../cricket/pitch-map-figures';

/**
 * The figures for each length of ball, beside the place where these balls pitched. A long name has a fixed width, so
 * that it fits its badge in every font.
 */
const BADGES: readonly { length: Length; name: string; top: number; width?: number }[] = [
  { length: 'direct', name: 'DIRECT', top: 156 },
  { length: 'yorker', name: 'YORKER', top: 227 },
  { length: 'full', name: 'FULL', top: 288 },
  { length: 'good', name: 'GOOD', top: 356 },
  { length: 'short', name: 'SHORT', top: 430 },
  { length: 'veryShort', name: 'VERY SHORT', top: 495, width: 47 },
];

/** The colours of the balls by their runs, the same on both maps of the pitch. */
export const SHOT_KINDS: Record<ShotKind, LegendItem> = {
  dot: { text: 'Dots', colour: 'var(--pitched-dot)' },
  runs: { text: '1s 2s 3s', colour: 'var(--pitched-runs)' },
  boundary: { text: '4s & 6s', colour: 'var(--pitched-boundary)' },
};

/** Where the balls pitched, coloured by their runs, with the strike rate for each length. */
@Component({
  selector: 'app-shots-map',
  imports: [PitchDrawing],
  templateUrl: './shots-map.html',
  styleUrl: './shots-map.css',
})
export class ShotsMap {
  readonly balls = input.required<readonly { pitchMap?: string; runs: number; hit: number }[]>();
  readonly innings = input.required<InningsNumber>();

  protected readonly badges = BADGES;
  protected readonly counters = Object.entries(SHOT_KINDS) as [ShotKind, LegendItem][];
  /** The marks of the second innings are a little higher. */
  protected readonly lift = computed(() => (this.innings() === 2 ? 11 : 0));

  private readonly mapped = computed(() =>
    this.balls().flatMap(({ pitchMap, runs, hit }) => {
      const map = readPitchMap(pitchMap);
      return map ? [{ map, runs, hit }] : [];
    }),
  );
  protected readonly figures = computed(() => shotsMapFigures(this.mapped()));
  /** For a ball that didn't pitch, the place where it reached the batsman is shown. */
  protected readonly dots = computed(() =>
    this.mapped().map(({ map, hit }) => ({
      point: pitchedLength(map) === 'direct' ? map.arrival : map.pitch,
      kind: shotKind(hit),
    })),
  );
}
