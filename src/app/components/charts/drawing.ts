import {
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  type ChartConfiguration,
  type Plugin,
} from 'chart.js';
import { drawPoint } from 'chart.js/helpers';
import type { Paint, Plot } from './plot';

Chart.register(BarController, BarElement, CategoryScale, LinearScale, LineController, LineElement, PointElement);

type Drawn = ChartConfiguration<'bar' | 'line', number[], number | string>;
export type Drawing = Chart<'bar' | 'line', number[], number | string>;

/** Letters in a chart grow with the others, up to what it has room for. */
const LARGEST = 18;
const DOT = 3.5;
const NARROWEST = 6;

/** Draws a plot; `chosen` is the place that stands out. */
export function draw(canvas: HTMLCanvasElement, plot: Plot, chosen: () => number | undefined): Drawing {
  const style = getComputedStyle(canvas);
  /** A canvas knows no tokens. */
  const colour = (text: string) =>
    text.replace(/var\((.+)\)/, (_, name: string) => style.getPropertyValue(name).trim());
  const size = Math.min(parseFloat(style.fontSize), LARGEST);
  const quiet = colour('var(--quiet)');
  const font = { family: style.fontFamily, size };
  const title = (text: string) => ({ display: !!text, text, color: quiet, font, padding: 2 });
  const ticks = { color: quiet, font, maxRotation: 0, autoSkipPadding: size / 2 };

  const bars = ({ values, ...paint }: Plot['series'][number]) => ({
    data: [...values],
    backgroundColor: paint.marked ? hatched(colour(paint.colour)) : colour(paint.colour),
    categoryPercentage: 0.86,
    barPercentage: 1,
  });
  const lines = ({ values, ...paint }: Plot['series'][number]) => ({
    data: [...values],
    borderColor: colour(paint.colour),
    borderWidth: 3,
    borderDash: paint.marked ? [7, 4] : [],
    borderJoinStyle: 'round' as const,
    pointRadius: 0,
  });

  const settings: Drawn = {
    type: plot.kind === 'bars' ? 'bar' : 'line',
    data: {
      labels: [...plot.labels],
      datasets: plot.series.map((series) => (plot.kind === 'bars' ? bars(series) : lines(series))),
    },
    options: {
      animation: false,
      events: [],
      maintainAspectRatio: false,
      layout: { padding: { right: 8 } },
      scales: {
        x: {
          offset: plot.kind === 'bars',
          grid: { display: false },
          border: { color: colour('var(--edge)') },
          title: title(plot.titles[0]),
          ticks,
        },
        y: {
          beginAtZero: true,
          // A dot stands whole below the upper edge.
          suggestedMax: Math.max(0, ...(plot.dots ?? []).map(({ value }) => value)) + plot.step / 4,
          grid: { color: colour('var(--line)') },
          border: { display: false },
          title: title(plot.titles[1]),
          ticks: { ...ticks, stepSize: plot.step },
        },
      },
    },
    plugins: [choice(colour('var(--brand-soft)'), chosen), dots(plot, colour)],
  };
  return new Chart(canvas, settings);
}

/** A band behind the chosen place. */
function choice(colour: string, chosen: () => number | undefined): Plugin<'bar' | 'line'> {
  return {
    id: 'choice',
    beforeDatasetsDraw: ({ ctx, data, chartArea: { top, height, width }, scales: { x } }) => {
      const place = chosen();
      if (place === undefined || !x) return;
      const across = Math.max(NARROWEST, width / data.labels!.length);
      ctx.fillStyle = colour;
      ctx.fillRect(x.getPixelForValue(place) - across / 2, top, across, height);
    },
  };
}

/** Each stands over its own bar or on its own line. */
function dots({ dots = [], series }: Plot, colour: (text: string) => string): Plugin<'bar' | 'line'> {
  return {
    id: 'dots',
    afterDatasetsDraw: (chart) => {
      const { ctx, scales } = chart;
      ctx.strokeStyle = '#fff';
      for (const { series: index, place, value } of dots) {
        const at = chart.getDatasetMeta(index).data[place];
        const paint: Paint | undefined = series[index];
        if (!at || !paint) continue;
        ctx.fillStyle = colour(paint.colour);
        const options = { pointStyle: paint.marked ? ('rectRot' as const) : ('circle' as const), borderWidth: 1 };
        drawPoint(ctx, { ...options, radius: paint.marked ? DOT + 1 : DOT }, at.x, scales.y!.getPixelForValue(value));
      }
    },
  };
}

/** Strokes across a colour, to be seen on the narrowest bar too. */
function hatched(colour: string): CanvasPattern | string {
  const tile = document.createElement('canvas');
  tile.width = tile.height = 5;
  const context = tile.getContext('2d')!;
  context.fillStyle = colour;
  context.fillRect(0, 0, 5, 5);
  context.strokeStyle = 'rgb(255 255 255 / 65%)';
  context.lineWidth = 1.5;
  context.beginPath();
  for (const x of [-5, 0, 5]) {
    context.moveTo(x - 1, 6);
    context.lineTo(x + 6, -1);
  }
  context.stroke();
  return context.createPattern(tile, 'repeat') ?? colour;
}
