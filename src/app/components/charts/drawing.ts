import uPlot from 'uplot';
import type { Dot, Plot, Series } from './plot';

/** The font size in a chart follows the reader's, up to this many pixels. */
const LARGEST = 18;
/** The part of a place that its bars fill together. */
const FILLED = 0.86;
const DOT = 3.5;

/**
 * Draws a plot that fills its element; `chosen` is the highlighted place. `side` gets a copy of the left axis, which
 * stays in place while a long chart scrolls.
 */
export function draw(
  element: HTMLElement,
  plot: Plot,
  chosen: () => number | undefined,
  side?: HTMLCanvasElement,
): uPlot {
  const { labels, series, dots = [], step } = plot;
  const isBars = plot.kind === 'bars';
  const style = getComputedStyle(element);
  /** A canvas can't use CSS variables, so their values are looked up. */
  const paint = (colour: string) => colour.replace(/var\((.+)\)/, (_, name: string) => style.getPropertyValue(name));
  const size = Math.min(parseFloat(style.fontSize), LARGEST);
  const font = `${size}px ${style.fontFamily}`;

  const width = FILLED / series.length;
  /** The distance from the middle of a place to the middle of a series' bar. */
  const aside = (index: number) => (isBars ? (index - (series.length - 1) / 2) * width : 0);
  const sideOf = (index: number) => (series.length === 1 ? 0 : index === 0 ? -1 : 1);
  const drawn = ({ colour, marked }: Series, index: number): uPlot.Series => ({
    points: { show: false },
    ...(isBars
      ? {
          width: 0,
          fill: marked ? hatched(paint(colour)) : paint(colour),
          paths: uPlot.paths.bars!({ size: [width], align: sideOf(index) }),
        }
      : { width: 3, stroke: paint(colour), cap: 'butt', dash: marked ? [8 * uPlot.pxRatio, 4 * uPlot.pxRatio] : [] }),
  });

  const highest = Math.max(0, ...series.flatMap(({ values }) => values), ...dots.map(({ value }) => value));
  const top = Math.ceil((highest + step / 5) / step) * step;
  const longest = Math.max(...labels.map((label) => String(label).length));
  const axis = (label: string): uPlot.Axis => ({
    stroke: paint('var(--quiet)'),
    font,
    ticks: { show: false },
    gap: 4,
    ...(label && { label, labelFont: font, labelSize: size * 1.5, labelGap: 0 }),
  });
  /** The place of a dot: over its own bar, or on its own line. */
  const dot = (chart: uPlot, { series: index, place, value }: Dot) => {
    const { colour, marked } = series[index]!;
    const [x, y] = [chart.valToPos(place + aside(index), 'x', true), chart.valToPos(value, 'y', true)];
    const radius = DOT * uPlot.pxRatio;
    chart.ctx.fillStyle = paint(colour);
    chart.ctx.beginPath();
    if (marked)
      for (const [right, down] of CORNERS) chart.ctx.lineTo(x + right * radius * 1.3, y + down * radius * 1.3);
    else chart.ctx.arc(x, y, radius, 0, 2 * Math.PI);
    chart.ctx.closePath();
    chart.ctx.fill();
    chart.ctx.stroke();
  };

  return new uPlot(
    {
      width: element.clientWidth,
      height: element.clientHeight,
      legend: { show: false },
      cursor: { show: false },
      // The last label is wider than its bars.
      padding: [size / 2, isBars ? size / 2 : size, 0, 0],
      scales: {
        x: { time: false, range: isBars ? [-0.5, labels.length - 0.5] : [0, Math.max(1, labels.length - 1)] },
        y: { range: [0, top] },
      },
      axes: [
        {
          ...axis(plot.titles[0]),
          size: size * 1.75,
          space: size * Math.max(2.5, 0.65 * longest + 0.75),
          incrs: [1, 2, 5, 10, 20, 50],
          values: (_, places) => places.map((place) => labels[place] ?? ''),
          grid: { show: false },
          border: { show: true, stroke: paint('var(--edge)'), width: 1 },
        },
        {
          ...axis(plot.titles[1]),
          size: size * (0.65 * String(top).length + 0.75),
          space: size * 1.75,
          incrs: [1, 2, 4, 10, 20].map((steps) => steps * step),
          grid: { stroke: paint('var(--line)'), width: 1 },
        },
      ],
      series: [{}, ...series.map(drawn)],
      hooks: {
        drawClear: [
          (chart) => {
            const place = chosen();
            if (place === undefined) return;
            const { ctx, bbox } = chart;
            const left = chart.valToPos(place - 0.5, 'x', true);
            ctx.fillStyle = paint('var(--brand-soft)');
            ctx.fillRect(left, bbox.top, chart.valToPos(place + 0.5, 'x', true) - left, bbox.height);
          },
        ],
        draw: [
          (chart) => {
            chart.ctx.strokeStyle = '#fff';
            chart.ctx.lineWidth = uPlot.pxRatio;
            chart.ctx.setLineDash([]);
            for (const each of dots) dot(chart, each);
          },
          ({ ctx, bbox }) => {
            if (!side) return;
            side.width = bbox.left;
            // The lower half of the lowest figure needs some height below the chart.
            side.height = bbox.top + bbox.height + size * 0.36 * uPlot.pxRatio;
            side.style.width = `${side.width / uPlot.pxRatio}px`;
            side.getContext('2d')!.drawImage(ctx.canvas, 0, 0);
          },
        ],
      },
    },
    [labels.map((_, place) => place), ...series.map(({ values }) => labels.map((_, place) => values[place] ?? null))],
    element,
  );
}

const CORNERS = [
  [0, -1],
  [1, 0],
  [0, 1],
  [-1, 0],
] as const;

/** A colour with diagonal lines, which are visible on the narrowest bar too. */
function hatched(colour: string): CanvasPattern | string {
  const tile = document.createElement('canvas');
  const size = (tile.width = tile.height = Math.round(5 * uPlot.pxRatio));
  const context = tile.getContext('2d')!;
  context.fillStyle = colour;
  context.fillRect(0, 0, size, size);
  context.strokeStyle = 'rgb(255 255 255 / 65%)';
  context.lineWidth = size / 3;
  context.beginPath();
  for (const x of [-size, 0, size]) {
    context.moveTo(x - size / 4, size * 1.25);
    context.lineTo(x + size * 1.25, -size / 4);
  }
  context.stroke();
  return context.createPattern(tile, 'repeat') ?? colour;
}
