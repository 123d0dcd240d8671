import type { MonthsRow, WeekSummary } from '@/features/daily/week/records';
import type { Area } from '@/steel/records';
import { addDays } from '../days';
import type { State } from '../state';
import type { Steel } from '../steel/records';
import { sum } from '../sum';
import { hoursOf, unsplitOf } from './days';
import { manualIn } from './manual';
import { phaseIn } from './partList';
import type { Day } from './records';

export const inArea = (all: Day[], area: Area) => all.filter(day => day.area === area);

export const byArea = (all: Day[], value: (day: Day) => number) => ({
  shop: sum(inArea(all, 'shop'), value),
  site: sum(inArea(all, 'site'), value),
});

export const headsOf = (all: Day[]) => new Set(all.flatMap(({ worker_hours }) => Object.keys(worker_hours))).size;

/** Of the records of a week. */
export function weekSums(state: State, pid: number, all: Day[], mon: string): WeekSummary {
  const area = byArea(all, hoursOf);
  const dates = [...new Set(all.map(({ work_date }) => work_date))];
  return {
    total: area.shop + area.site,
    area,
    heads: headsOf(all),
    unsplit: byArea(all, unsplitOf),
    erp: manualIn(state, pid, mon, addDays(mon, 6)),
    daily: area,
    by_day: Object.fromEntries(
      dates.map(date => {
        const day = all.filter(({ work_date }) => work_date === date);
        const split = byArea(day, each => hoursOf(each) - unsplitOf(each));
        const heads = { heads_shop: headsOf(inArea(day, 'shop')), heads_site: headsOf(inArea(day, 'site')) };
        return [date, { ...byArea(day, hoursOf), ...heads, split_shop: split.shop, split_site: split.site }];
      }),
    ),
    by_type: typeSums(all),
  };
}

/** Hours by product type. */
function typeSums(all: Day[]): WeekSummary['by_type'] {
  const types: WeekSummary['by_type'] = {};
  for (const { area, entries } of all) {
    for (const { type_key, hours } of entries) {
      const key = type_key || '_other';
      types[key] ??= { shop: 0, site: 0 };
      types[key][area] += hours;
    }
  }
  return types;
}

/** Hours by stage and by phase. What is spent on several phases counts equally for each. */
export function splitHours(steel: Steel, all: Day[], lang?: string) {
  const stageOf = new Map([...steel.groups, ...steel.positions].map(({ id, stage }) => [id, String(stage ?? '')]));
  const phaseOf = new Map(steel.steps.map(({ step_key, phase }) => [step_key, phase || 'imalat']));
  const row = (key: string, name?: string | null): MonthsRow => ({ key, name, shop: 0, site: 0, m: {} });
  const rest = () => ['_none', '_other', '_wait'].map(key => row(key));
  const stages = [...steel.stages.map(({ code, name }) => row(String(code), name)), ...rest()];
  const phases = [...['imalat', 'kaplama', 'saha'].map(key => row(key, phaseIn(lang, key))), ...rest()];

  for (const day of all) {
    const month = day.work_date.slice(0, 7);
    const add = (rows: MonthsRow[], key: string, hours: number) => {
      const to = rows.find(each => each.key === key) ?? rows.find(each => each.key === '_none');
      if (!to || hours < 0.005) return;
      to[day.area] += hours;
      to.m[month] = (to.m[month] ?? 0) + hours;
    };
    for (const { item_kind: kind, item_id, stage_key, step_key, hours } of day.entries) {
      const isPart = kind === 'pos' || kind === 'group';
      const collected = kind === 'wait' ? '_wait' : isPart ? '_none' : '_other';
      add(stages, stage_key || (isPart && stageOf.get(item_id)) || collected, hours);
      const own = new Set((step_key ?? '').split(',').flatMap(step => phaseOf.get(step) ?? []));
      for (const phase of own.size ? own : [collected]) add(phases, phase, hours / (own.size || 1));
    }
    add(stages, '_none', unsplitOf(day));
    add(phases, '_none', unsplitOf(day));
  }
  const filled = (rows: MonthsRow[]) => rows.filter(({ shop, site }) => shop + site > 0);
  return { stages: filled(stages), phases: filled(phases) };
}
