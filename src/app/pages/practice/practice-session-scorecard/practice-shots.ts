/*
 * Draws practice balls as coloured dots on a pitch drawing, with a small legend above them.
 * `SHOWN` decides both which kinds of ball are kept and which legend boxes appear, so the two
 * can't disagree. A ball goes through `readPitchMap` to get its place, and its `ballType` then
 * becomes the CSS class that colours the dot. A new kind therefore needs an entry in `SHOWN` and a
 * style of the same name.
 */
import { Component, computed, input } from '@angular/core';
import { PitchDrawing } from '../../../components/placement/pitch-drawing';
import { readPitchMap } from '../../../cricket/pitch-map';
import type { PracticeBallType } from '../../../cricket/practice-balls';

/** Wides and no balls aren't shown. */
const SHOWN: readonly { ballType: PracticeBallType; name: string }[] = [
  { ballType: 'dot', name: 'Dots' },
  { ballType: 'shot', name: 'Shots' },
  { ballType: 'wicket', name: 'Wickets' },
];

/** Where the balls pitched, with a colour for each kind. */
@Component({
  selector: 'app-practice-shots',
  imports: [PitchDrawing],
  template: `
    <app-pitch-drawing [bare]="true">
      <svg:g>
        <svg:rect class="line" x="142" y="210" width="16" height="323" />
        @for (dot of dots(); track $index) {
          <svg:circle [class]="dot.ballType" [attr.cx]="dot.pitch.x" [attr.cy]="dot.pitch.y" r="4" />
        }
        @for (kind of kinds; track kind.ballType) {
          <svg:g [attr.transform]="'translate(' + (12 + 94 * $index) + ' 90)'">
            <svg:rect class="box" width="88" height="30" rx="5" />
            <svg:circle [class]="kind.ballType" cx="14" cy="15" r="5" />
            <svg:text x="26" y="19">{{ kind.name }}</svg:text>
          </svg:g>
        }
      </svg:g>
    </app-pitch-drawing>
  `,
  styles: `
    text {
      font-size: 12px;
      font-weight: 700;
      fill: #fff;
    }
    .line {
      fill: #2f7fd6;
      fill-opacity: 0.25;
    }
    .box {
      fill: var(--dark);
      fill-opacity: 0.85;
    }
    circle {
      stroke-width: 3;
    }
    .dot {
      fill: var(--pitched-dot);
      stroke: var(--pitched-dot);
    }
    .shot {
      fill: var(--pitched-runs);
      stroke: var(--pitched-runs);
    }
    .wicket {
      fill: gray;
      stroke: gray;
    }
  `,
})
export class PracticeShots {
  readonly balls = input.required<readonly { pitchMap?: string; ballType: PracticeBallType }[]>();
  /**
   * The legend puts box number `$index` at x = 12 + 94 * `$index`, so the three kinds start at 12,
   * 106 and 200. Boxes are 88 wide, which leaves a gap of 6.
   */
  protected readonly kinds = SHOWN;
  protected readonly dots = computed(() =>
    this.balls().flatMap(({ pitchMap, ballType }) => {
      const map = readPitchMap(pitchMap);
      // `flatMap` drops a ball when this gives an empty array: either no pitch map could be read,
      // or its kind isn't in `SHOWN`.
      return map && SHOWN.some((kind) => kind.ballType === ballType) ? [{ ballType, pitch: map.pitch }] : [];
    }),
  );
}
