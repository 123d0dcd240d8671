import { n0 } from '../figures';
import type { SteelBase } from '../model';
import { stagePlanHeads } from '../weeks';
import type { CurveWeek } from './records';

export type CrewWeek = {
  week: CurveWeek;
  /** People who worked, and people planned. */
  actual: number;
  planned: number;
};

export type Crew = { area: 'imalat' | 'montaj'; weeks: CrewWeek[] };

/** The people in workshop and on site, week by week. An area that never has any is left out. */
export function crewsOf(weeks: readonly CurveWeek[], base: SteelBase): Crew[] {
  const { weekly_hours = [], manpower = [] } = base.raw;
  const byStages = stagePlanHeads(base);
  const crewOf = (area: Crew['area']): Crew => {
    const worked = new Map(
      weekly_hours.filter(entry => entry.area === area).map(({ yw, heads }) => [String(yw), heads]),
    );
    const chosen = manpower.filter(entry => (entry.area === 'site') === (area === 'montaj'));
    const planned = chosen.length
      ? new Map(chosen.map(entry => [entry.week, entry.planned]))
      : new Map(Object.entries(byStages[area]));
    return {
      area,
      weeks: weeks.map(week => ({
        week,
        actual: n0(worked.get(`${week.yr}${String(week.kw).padStart(2, '0')}`)),
        planned: n0(planned.get(week.k)),
      })),
    };
  };
  return [crewOf('imalat'), crewOf('montaj')].filter(crew => crew.weeks.some(week => week.actual || week.planned));
}

/** The weeks around today that the table has room for, `to` not included. */
export function weeksAround(count: number, today: number | null | undefined) {
  const now = Math.min(Math.max(today ?? 0, 0), count - 1);
  return { now, from: Math.max(0, now - 5), to: Math.min(count, now + 9) };
}
