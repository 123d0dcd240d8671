import { weekKey } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { sortNatural } from '@/core/order';
import type { SteelBase } from '@/steel/model';
import { posQty } from '@/steel/parts';
import type { SteelBaseReply, SteelStage } from '@/steel/records';
import { normShop, normSite, plannedTypes, typeFinder } from '@/steel/types';
import type { TrackingUnit } from '@/steel/units';
import { shopShare, workDays } from '@/steel/weeks';
import { planWeights } from './weights';

/** Where the crews of a stage work: in the workshop, then on site. */
export const CREW_AREAS = ['imalat', 'montaj'] as const;

export type CrewArea = (typeof CREW_AREAS)[number];

export type PlannedStage = {
  row: SteelStage;
  code: string;
  units: readonly TrackingUnit[];
  kg: number;
  /** Planned hours. */
  hours: number;
  /** How far it is, in %. */
  pct: number;
  /** Its working days; none without both dates. */
  days: number;
  /** People needed all the time; null without working days. */
  people: number | null;
  /** The same while an area works on it. The workshop has the first days, the site the others. */
  need: Record<CrewArea, number | null>;
  /** Ids of the workers. */
  crew: Record<CrewArea, string[]>;
};

/** What the stages ask for in a week. */
type WeekDemand = { week: string; hours: number; workers: number; stages: string[] };

export type StagePlan = {
  stages: readonly PlannedStage[];
  /** Those with both dates. */
  dated: readonly PlannedStage[];
  /** In their order; weeks without planned work are left out. */
  weeks: readonly WeekDemand[];
  /** Units of no stage, or of one that isn't there. */
  unassigned: readonly TrackingUnit[];
  /** Of one person. */
  dayHours: number;
  weekDays: number;
};

/** Everything that the plan shows, worked out in one pass over the parts. */
export function stagePlan(base: SteelBase): StagePlan {
  const { raw, units } = base;
  const weekDays = toNumber(raw.work_days) || 5;
  const dayHours = toNumber(raw.work_hours) || 8;
  const weightOf = planWeights(base);
  const typeOf = typeFinder(plannedTypes(raw));

  const byStage = new Map<string, TrackingUnit[]>(base.stages.map(({ code }) => [String(code), []]));
  const unassigned = units.filter(unit => !(unit.stage && byStage.get(unit.stage)?.push(unit)));

  const rows = sortNatural(base.stages, ({ code }) => String(code));
  const weeks = new Map<string, WeekDemand>();
  const stages = rows
    .sort((a, b) => toNumber(a.sort_order) - toNumber(b.sort_order))
    .map((row): PlannedStage => {
      const code = String(row.code);
      const own = byStage.get(code) ?? [];
      const days = workDays(row.start_date ?? '', row.end_date ?? '', weekDays);
      const [shop, site] = hoursOf(own, typeOf);
      const hours = shop + site;
      const weight = sum(own, weightOf);
      if (hours > 0) spread(weeks, code, hours, days);

      const shopDays = shopShare(days.length, shop, site);
      const needed = (areaHours: number, areaDays: number) => {
        if (!days.length) return null;
        if (!(areaHours > 0)) return 0;
        return areaDays > 0 ? areaHours / (areaDays * dayHours) : null;
      };
      return {
        row,
        code,
        units: own,
        kg: sum(own, unit => unit.kg),
        hours,
        pct: weight ? sum(own, unit => weightOf(unit) * unit.total) / weight : 0,
        days: days.length,
        people: days.length ? hours / (days.length * dayHours) : null,
        need: { imalat: needed(shop, shopDays), montaj: needed(site, days.length - shopDays) },
        crew: crewsOf(raw, code),
      };
    });

  return {
    stages,
    dated: stages.filter(({ row }) => row.start_date && row.end_date),
    weeks: [...weeks.values()]
      .sort((a, b) => (a.week < b.week ? -1 : 1))
      .map(week => ({ ...week, workers: week.hours / (dayHours * weekDays) })),
    unassigned,
    dayHours,
    weekDays,
  };
}

/** Ids of the workers of a stage. */
export function crewsOf({ stage_workers = [] }: SteelBaseReply, code: string): Record<CrewArea, string[]> {
  const own = stage_workers.filter(({ stage_code }) => String(stage_code) === code);
  const idsIn = (area: CrewArea) => own.filter(worker => worker.area === area).map(each => String(each.worker_id));
  return { imalat: idsIn('imalat'), montaj: idsIn('montaj') };
}

/** The planned hours in the workshop and on site. */
function hoursOf(units: readonly TrackingUnit[], typeOf: ReturnType<typeof typeFinder>) {
  const hours: [shop: number, site: number] = [0, 0];
  for (const member of units.flatMap(({ members }) => members)) {
    const type = typeOf(member.type_key);
    const qty = posQty(member, type?.unit);
    hours[0] += qty * normShop(type);
    hours[1] += qty * normSite(type);
  }
  return hours;
}

function spread(weeks: Map<string, WeekDemand>, code: string, hours: number, days: readonly string[]) {
  for (const day of days) {
    const key = weekKey(day);
    const week = weeks.get(key) ?? { week: key, hours: 0, workers: 0, stages: [] };
    weeks.set(key, week);
    week.hours += hours / days.length;
    if (!week.stages.includes(code)) week.stages.push(code);
  }
}

/** Stages that parts name and nobody has created. */
export function missingCodes({ stages = [], positions = [], groups = [] }: SteelBaseReply): string[] {
  const known = new Set(stages.map(({ code }) => String(code)));
  const named = new Set([...positions, ...groups].map(({ stage }) => String(stage ?? '')));
  return sortNatural(
    [...named].filter(code => code && !known.has(code)),
    code => code,
  );
}
