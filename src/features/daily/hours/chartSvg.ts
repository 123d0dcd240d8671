import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { W } from '@/kit/tables';
import { shownLabels } from '@/shared/charts/axis';
import { FONT_COND } from '@/shared/charts/drawing';
import { el, label, REAL_WIDTH, textWidth } from '@/shared/charts/markup';
import type { Area } from '@/steel/records';
import { type HourPeriod, hourValue } from './periods';
import { diffColor, diffText, GROUP_COLORS } from './texts';

const HEIGHT = 240;
const TOP = 24;
const BASE = 208;
const BOTH: Area[] = ['shop', 'site'];

/** With more periods there is only room for the bars and the plan's lines. */
const DENSE = 20;
/** So wide is the place of a period whose difference can be written over its bar. */
const ROOM_FOR_DIFF = 60;

type Options = { periods: readonly HourPeriod[]; areas: readonly Area[]; width: number; fontScale: number };

/** Booked hours as bars, each with a line where its plan is, as SVG text. */
export function chartSvg({ periods, areas, width, fontScale }: Options): string {
  const size = 13 * fontScale;
  const axis = { size, weight: 600, fill: W.mut };
  const isDense = periods.length > DENSE;
  // Both areas count even where one is shown: its bars keep their height when the other is chosen.
  const most = Math.max(10, ...periods.flatMap(period => BOTH.flatMap(area => hoursOf(period, area))));
  const yOf = (hours: number) => TOP + (BASE - TOP) * (1 - hours / (1.1 * most));
  const left = Math.max(42, 5 + textWidth(numberText(most), size));
  const right = width - 8;
  const slot = (right - left) / periods.length;
  const bar = Math.min(26, Math.max(1, (slot - (isDense ? 1 : 4)) / areas.length));
  const drawn = Math.max(0.5, bar - 1);
  const named = shownLabels(
    periods.map(({ short }) => short),
    slot,
    size,
  );

  function grid(share: number) {
    const y = yOf(share * most);
    const line = el('line', { x1: left, x2: right, y1: y, y2: y, stroke: W.ln2 });
    return share % 0.5 ? line : line + label(left - 5, y + 4, numberText(share * most), { ...axis, anchor: 'end' });
  }

  /** A bar, and over it the difference in the middle of its share of the period's place. */
  function column(period: HourPeriod, area: Area, x: number, middle: number, share: number) {
    const [real, plan] = hoursOf(period, area);
    const [yReal, yPlan] = [yOf(real), yOf(plan)];
    const ghost = { x: x + 0.5, y: yPlan, width: Math.max(0.5, drawn - 1), height: yReal - yPlan, fill: 'none' };
    const line = { x1: x, x2: x + drawn, y1: yPlan, y2: yPlan, stroke: W.ink, 'stroke-width': isDense ? 2 : 3 };
    const words = plan ? diffText(real, plan) : wt('hg.hs_no_plan');
    const hasRoom = slot >= ROOM_FOR_DIFF && textWidth(words, size) * REAL_WIDTH <= share;
    const look = { size, weight: 700, fill: diffColor(real, plan), anchor: 'middle' } as const;
    return [
      real > 0 && el('rect', { x, y: yReal, width: drawn, height: BASE - yReal, fill: GROUP_COLORS[area] }),
      plan > real && !isDense && el('rect', { ...ghost, stroke: W.ink, 'stroke-dasharray': '3 3', opacity: 0.35 }),
      plan > 0 && el('line', line),
      hasRoom && Math.round(real - plan) !== 0 && label(middle, Math.min(yReal, yPlan) - 6, words, look),
    ];
  }

  function place(period: HourPeriod, i: number) {
    const start = left + slot * i;
    const present = areas.filter(area => hoursOf(period, area).some(Boolean));
    const first = start + (slot - bar * present.length) / 2;
    const share = slot / present.length;
    const isNewYear = i > 0 && period.year !== periods[i - 1]?.year;
    const year = { x1: start, x2: start, y1: 14, y2: BASE, stroke: W.mut, 'stroke-dasharray': '2 3' };
    return [
      ...present.flatMap((area, n) => column(period, area, first + bar * n, start + share * (n + 0.5), share)),
      isNewYear && el('line', year),
      named.includes(i) && label(start + slot / 2, 232, period.short, { ...axis, anchor: 'middle' }),
    ];
  }

  const inside = [...[0, 0.25, 0.5, 0.75, 1].map(grid), ...periods.flatMap(place)];
  const about = { viewBox: `0 0 ${width} ${HEIGHT}`, 'font-family': FONT_COND, 'aria-label': wt('hg.hs_chart_l') };
  return el('svg', about, inside.filter(Boolean).join(''));
}

const hoursOf = (period: HourPeriod, area: Area) =>
  [hourValue(period, area, 'real'), hourValue(period, area, 'plan')] as const;
