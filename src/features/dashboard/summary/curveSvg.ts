import { addDays } from '@/core/dates';
import { percentText } from '@/core/written';
import type { SummaryCurves } from '@/features/dashboard/summaryRecords';
import { HALO } from '@/shared/charts/drawing';
import { el, label, REAL_WIDTH, textWidth } from '@/shared/charts/markup';
import type { Area } from '@/steel/records';
import { C } from '@/ui/theme';

const SIZE = { width: 360, height: 230 };
const PLOT = { left: 36, right: 338, top: 30, bottom: 204 };

/** Weeks with a number under them, besides the current and the last one. */
const MOST_WEEKS = 8;
/** Numbers nearer than this run into one another. */
const WEEK_WIDTH = 20;

type Point = readonly [x: number, y: number];

export type CurveMark = { day: string; text: string };

type Options = {
  curves: SummaryCurves;
  shown: 'all' | Area;
  color: string;
  marks: CurveMark[];
  /** For those who can't see it. */
  name: string;
};

/** Planned and real progress by week, as SVG text. */
export function curveSvg({ curves: { weeks, today_idx, now }, shown, color, marks, name }: Options): string {
  const last = weeks.length - 1;
  const xOf = (week: number) => PLOT.left + (PLOT.right - PLOT.left) * (last ? week / last : 0.5);
  const points = (read: (week: (typeof weeks)[number]) => number | null | undefined) =>
    weeks.flatMap((week, i): Point[] => {
      const value = read(week);
      return value == null ? [] : [[xOf(i), yOf(value)]];
    });
  const real = points(week => week.real?.[shown]);
  const latest = real.at(-1);
  const parts = [
    grid(),
    drawMarks(
      marks.flatMap(({ day, text }) => {
        const week = weeks.findIndex(({ mon }) => mon <= day && day < addDays(mon, 7));
        return week < 0 ? [] : { x: xOf(week), text };
      }),
    ),
    today_idx == null ? '' : upright(xOf(today_idx), PLOT.top, { stroke: C.red, 'stroke-width': 1.5, opacity: 0.7 }),
    path(
      points(week => week.plan[shown]),
      { stroke: C.mut, 'stroke-width': 2, 'stroke-dasharray': '5 4' },
    ),
    path(real, { stroke: color, 'stroke-width': 2.5 }),
    weekNumbers(
      weeks.map(({ w }) => w),
      today_idx,
      xOf,
    ),
    latest ? currentValue(latest, percentText(now[shown], 1), color) : '',
  ];
  return el('svg', { viewBox: `0 0 ${SIZE.width} ${SIZE.height}`, 'aria-label': name }, parts.join(''));
}

const yOf = (percent: number) => PLOT.top + (PLOT.bottom - PLOT.top) * (1 - percent / 100);

const upright = (x: number, top: number, look: Record<string, string | number>) =>
  el('line', { x1: x, x2: x, y1: top, y2: PLOT.bottom, ...look });

const grid = () =>
  [0, 25, 50, 75, 100]
    .map(percent => {
      const y = yOf(percent);
      const line = el('line', { x1: PLOT.left, x2: PLOT.right, y1: y, y2: y, stroke: C.ln2, 'stroke-width': 1 });
      return line + label(PLOT.left - 5, y + 4, percentText(percent), { size: 11, fill: C.mut, anchor: 'end' });
    })
    .join('');

function path(points: Point[], look: Record<string, string | number>) {
  if (points.length < 2) return '';
  const d = points.map(([x, y], i) => `${i ? 'L' : 'M'}${x.toFixed(1)} ${y.toFixed(1)}`).join(' ');
  return el('path', { d, fill: 'none', ...look });
}

/** Dates of the plan. Where two names would meet, the earlier one steps down. */
function drawMarks(marks: { x: number; text: string }[]) {
  const placed = marks.map(({ x, text }) => {
    const anchor = x > 270 ? 'end' : x < 96 ? 'start' : 'middle';
    const width = textWidth(text, 11) * REAL_WIDTH;
    const left = x - width * { start: 0, middle: 0.5, end: 1 }[anchor];
    return { x, text, anchor, left, right: left + width } as const;
  });
  return placed
    .map(({ x, text, anchor, left, right }, i) => {
      const isLater = (other: { x: number }, j: number) => other.x > x || (other.x === x && j > i);
      const isCovered = placed.some(
        (other, j) => isLater(other, j) && other.left < right + 4 && other.right > left - 4,
      );
      const look = { size: 11, fill: C.mut, anchor, ...(isCovered && HALO) };
      return upright(x, 18, { stroke: C.ln, 'stroke-width': 1 }) + label(x, isCovered ? 27 : 14, text, look);
    })
    .join('');
}

function weekNumbers(numbers: number[], today: number | null, xOf: (week: number) => number) {
  const last = numbers.length - 1;
  const step = Math.ceil(numbers.length / MOST_WEEKS);
  const isNear = (a: number, b: number | null) => b !== null && Math.abs(xOf(a) - xOf(b)) < WEEK_WIDTH;
  // The current week comes before the last one, and that before all others.
  const hasNumber = (week: number) =>
    week === today || (!isNear(week, today) && (week === last || (week % step === 0 && !isNear(week, last))));
  return numbers
    .map((number, week) => {
      const x = xOf(week);
      const look = { size: 11, fill: week === today ? C.red : C.mut, anchor: x > 330 ? 'end' : 'middle' } as const;
      return hasNumber(week) ? label(x, 224, `${number}.`, look) : '';
    })
    .join('');
}

/** After the curve's end, where it hides nothing; before it only when the plot ends there. */
function currentValue([x, y]: Point, text: string, color: string) {
  const hasRoom = x + 6 + textWidth(text, 12) <= PLOT.right;
  const look = { size: 12, weight: 600, fill: C.ink, anchor: hasRoom ? 'start' : 'end', ...HALO } as const;
  const dot = el('circle', { cx: x, cy: y, r: 4, fill: color });
  return dot + label(hasRoom ? x + 6 : x - 6, Math.min(y + 16, PLOT.bottom - 3), text, look);
}
