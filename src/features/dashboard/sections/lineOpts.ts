import type { Figure } from '@/core/data/reader';
import { weekText } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import type { Curves } from '@/features/dashboard/records';
import type { LineChartOptions } from '@/shared/charts/linePlot';

export type Line = { name: string; kind: 'plan' | 'actual'; values?: Figure[] };

/** Fewer weeks than this aren't worth cutting off. */
const LEAST_CUT = 3;

/** A chart of weekly values. It leaves out the quiet weeks before anything happens. */
export function lineOpts(curves: Curves, lines: Line[], extra: LineChartOptions): LineChartOptions {
  const { weeks, today_idx, marks } = curves;
  // A plan of nothing but zeros is none.
  const shown = lines.filter(({ kind, values }) => kind !== 'plan' || values?.some(value => toNumber(value) > 0));
  const start = firstWeek(shown, today_idx);
  const now = weeks[today_idx ?? -1];
  return {
    labels: weeks.slice(start).map(({ kw }) => String(kw)),
    sub: weeks.slice(start).map(({ yr }) => String(yr)),
    xTitle: t('Hafta'),
    series: shown.map(line => ({ ...line, values: line.values?.slice(start) })),
    today: isSet(today_idx) ? Number(today_idx) - start : null,
    todayLabel: now ? weekText(now.kw) : '',
    compare: true,
    marks: marks.filter(({ i }) => i >= start).map(({ i, label }) => ({ x: i - start, label, title: label })),
    height: 250,
    ...extra,
  };
}

/** Two weeks before the first change, and never after last week. */
function firstWeek(lines: Line[], today?: number | null) {
  const changes = lines.map(({ values = [] }) => {
    const known = values.find(isSet);
    return values.findIndex(value => isSet(value) && Math.abs(Number(value) - Number(known)) > 1e-9);
  });
  const first = Math.min(...changes.filter(change => change >= 0));
  const start = Number.isFinite(first) ? Math.max(0, first - 2) : 0;
  const visible = isSet(today) ? Math.min(start, Math.max(0, Number(today) - 1)) : start;
  return visible >= LEAST_CUT ? visible : 0;
}
