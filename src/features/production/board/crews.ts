import { today, weekKey } from '@/core/dates';
import { toNumber } from '@/core/figures';
import type { CurveWeek } from '@/features/dashboard/records';
import type { SteelBase } from '@/steel/model';
import { stagePlanHeads } from '@/steel/weeks';

const AREAS = ['imalat', 'montaj'] as const;

type Area = (typeof AREAS)[number];

/** How many worked and how many were planned. */
export type People = { actual: number; planned: number };

type CrewWeek = CurveWeek & Record<Area, People>;

/** The people in workshop and on site, week by week, and the areas that ever have any. */
export function crewsOf(all: readonly CurveWeek[], base: SteelBase): { areas: Area[]; weeks: CrewWeek[] } {
  const byStages = stagePlanHeads(base);
  const imalat = crewOf('imalat', base, byStages.imalat);
  const montaj = crewOf('montaj', base, byStages.montaj);
  const weeks = all.map(week => ({ ...week, imalat: imalat(week), montaj: montaj(week) }));
  return { areas: AREAS.filter(area => weeks.some(week => week[area].actual || week[area].planned)), weeks };
}

/** The stages give the plan of an area for which nobody has made one. */
function crewOf(area: Area, { raw }: SteelBase, byStages: Record<string, number>) {
  const worked = new Map<string, unknown>();
  for (const entry of raw.weekly_hours ?? []) if (entry.area === area) worked.set(String(entry.yw), entry.heads);
  const plan = raw.manpower?.filter(entry => (entry.area === 'site') === (area === 'montaj')) ?? [];
  const planned = plan.length ? Object.fromEntries(plan.map(entry => [entry.week, entry.planned])) : byStages;
  return ({ yr, kw, k }: CurveWeek): People => ({
    actual: toNumber(worked.get(`${yr}${String(kw).padStart(2, '0')}`)),
    planned: toNumber(planned[k]),
  });
}

/**
 * The weeks around the present one that the table has room for, `to` not included. Before the first week none is the
 * present one; once all are over, it is the last.
 */
export function weeksAround(weeks: readonly CurveWeek[], day = today()) {
  const now = weeks.findLastIndex(({ k }) => k <= weekKey(day));
  return { now, from: Math.max(0, now - 5), to: Math.min(weeks.length, Math.max(0, now) + 9) };
}

/** What a week says of an area: nothing, only what is planned, or whether enough people came. */
export function verdict({ actual, planned }: People, isComing: boolean) {
  if (isComing) return planned ? 'plan' : 'none';
  if (!actual && !planned) return 'none';
  return actual < planned ? 'short' : 'met';
}
