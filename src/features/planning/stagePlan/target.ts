import { today } from '@/core/dates';
import { isSet, sum, toNumber } from '@/core/figures';
import type { SteelBase } from '@/steel/model';
import type { TrackingUnit } from '@/steel/units';
import { workDays } from '@/steel/weeks';
import { FINISHED_PCT, phaseOf } from '@/steel/workSteps';
import type { CrewArea } from './plan';

/** What an area still has to finish by the last end of its stages, and how much that is a day. */
export type DailyTarget = { kg: number; end: string; days: number; perDay: number | null };

/** The step that finishes a part, while the project names no other, and the settings that name them. */
const AREAS = {
  imalat: { phase: 'imalat', last: 'kgn', step: 'remStepShop', types: 'remTypesShop' },
  montaj: { phase: 'saha', last: 'mon', step: 'remStepSite', types: 'remTypesSite' },
} as const;

export function dailyTarget(base: SteelBase, area: CrewArea, now = today()): DailyTarget {
  const { phase, last, ...names } = AREAS[area];
  const { raw, units, stages, stepPct } = base;
  const settings = raw.project?.meta ?? {};
  const tops = (raw.steps ?? []).filter(step => toNumber(step.is_active) === 1 && !step.parent_key);
  const find = (key: unknown) => tops.find(({ step_key }) => step_key === String(key ?? ''));
  const reference = find(settings[names.step]) ?? find(last) ?? tops.findLast(step => phaseOf(step) === phase);
  const types = typeFilter(settings[names.types]);

  function isLeft(unit: TrackingUnit) {
    const own = unit.tops.filter(step => phaseOf(step) === phase);
    if (types ? !types.has(unit.type_key) : !own.length) return false;
    const check = unit.tops.find(({ step_key }) => step_key === reference?.step_key) ?? own.at(-1);
    const isDone = (step: (typeof unit.tops)[number]) =>
      !!unit.dates[step.step_key] ||
      toNumber(unit.pct[step.step_key]) >= FINISHED_PCT ||
      stepPct(unit, step) >= FINISHED_PCT;
    return !(check ? isDone(check) : unit.tops.length > 0 && unit.tops.every(isDone));
  }

  const left = reference ? units.filter(isLeft) : [];
  const kg = sum(left, unit => unit.kg);
  const codes = new Set(left.map(({ stage }) => stage));
  const ends = stages
    .filter(({ code }) => codes.has(String(code)))
    .map(({ end_date }) => (end_date ?? '').slice(0, 10));
  const end = kg > 0 ? (ends.sort().at(-1) ?? '') : '';
  const days = workDays(now, end, toNumber(raw.work_days) || 5).length;
  return { kg, end, days, perDay: days ? kg / days : null };
}

/** A list, or its JSON text; anything else lets all types count. */
function typeFilter(setting: unknown): Set<string> | null {
  if (!isSet(setting)) return null;
  try {
    const list = typeof setting === 'string' ? JSON.parse(setting) : setting;
    return Array.isArray(list) ? new Set(list.map(String)) : null;
  } catch {
    return null;
  }
}
