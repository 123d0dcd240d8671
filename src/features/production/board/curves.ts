import type { Figure } from '@/core/data/reader';
import { weekText } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { serverText } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { Curves } from '@/features/dashboard/records';
import type { LineChartOptions } from '@/shared/charts/linePlot';
import type { SeriesInput } from '@/shared/charts/series';

/** Planned and actual progress week by week, in %. */
export const progressChart = (curves: Curves): LineChartOptions => ({
  ...weekChart(curves),
  series: [
    ...plan(serverText('ov.c.plan', 'Plan'), curves.progress?.plan),
    { name: serverText('ov.c.actual', 'Gerçekleşen'), kind: 'actual', values: curves.progress?.actual },
  ],
  unit: '%',
  dec: 1,
  yMax: 100,
  behind: 'below',
});

/** Planned and booked hours, summed up. More or fewer than planned says nothing by itself. */
export const hoursChart = (curves: Curves): LineChartOptions => ({
  ...weekChart(curves),
  series: [
    ...plan(serverText('ov.c.plan_h', 'Plan saat'), curves.hours?.plan),
    { name: serverText('ov.c.actual_h', 'Gerçekleşen saat'), kind: 'actual', values: curves.hours?.actual },
  ],
  unit: t('saat'),
  dec: 0,
  yMax: Math.max(1, toNumber(curves.hours?.plan.at(-1)), toNumber(curves.hours?.actual.filter(isSet).at(-1))),
  behind: false,
});

/** A plan of nothing but zeros is none. */
const plan = (name: string, values: Figure[] = []): SeriesInput[] =>
  values.some(value => toNumber(value) > 0) ? [{ name, kind: 'plan', values }] : [];

function weekChart({ weeks, today_idx, marks }: Curves): LineChartOptions {
  const now = weeks[today_idx ?? -1];
  return {
    labels: weeks.map(({ kw }) => kw),
    sub: weeks.map(({ yr }) => yr),
    xTitle: t('Hafta'),
    today: today_idx,
    todayLabel: now && weekText(now.kw),
    marks: marks.map(({ i, label }) => ({ x: i, label, title: label })),
    compare: true,
    height: 250,
  };
}
