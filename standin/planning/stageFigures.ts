import { days, unsplitOf } from '../daily/days';
import { splitHours } from '../daily/sums';
import type { State } from '../state';
import { capOf, doneIn, planner, type Unit, unitsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import { sum } from '../sum';
import { codeOf } from './stages';

// Whoever shows figures of a stage asks here, so that all say the same:
//
// stageFigures(state, pid)        of each stage by its code, of what has none, and of the whole project
// doneOf(steel, units)            how far some parts are together, in %
// moveHours(state, pid, from, to) what was booked on a stage follows its new code

/** A square metre of grating or a metre of railing counts as that many kilograms. */
const KG: Record<string, number> = { izgara: 32, korkuluk: 11, m2: 32, m: 11 };

function loadOf({ record, type, qty, kg }: Unit) {
  const unit = type?.unit ?? '';
  return qty && /^m2?$/.test(unit) ? qty * (KG[record.type_key ?? ''] ?? KG[unit] ?? 0) : kg;
}

export function doneOf(steel: Steel, units: Unit[]) {
  const load = steel.variant === 'manual' ? ({ points }: Unit) => points : loadOf;
  const done = sum(units, unit => load(unit) * (doneIn(steel, unit) ?? 0));
  return (capOf(steel) * done) / (sum(units, load) || 1);
}

export function stageFigures(state: State, pid: number) {
  const steel = state.steel(pid);
  const all = days(state, pid);
  const hoursOf = planner(steel);
  const booked = new Map(splitHours(steel, all).stages.map(row => [row.key, row]));
  const hoursIn = (keys: string[], area: 'shop' | 'site') => sum(keys, key => booked.get(key)?.[area]);

  function figures(units: Unit[], keys: string[]) {
    const kg = sum(units, unit => unit.kg);
    const pct = doneOf(steel, units);
    const [h_shop, h_site] = [hoursIn(keys, 'shop'), hoursIn(keys, 'site')];
    const h = h_shop + h_site;
    const plan = sum(units, unit => hoursOf(unit, 'shop') + hoursOf(unit, 'site'));
    // What an hour has brought so far, beside what it should bring.
    const tonnesDone = (kg * pct) / 100_000;
    const hpt = h && tonnesDone ? h / tonnesDone : null;
    return {
      n: units.length,
      kg,
      pct,
      h,
      h_shop,
      h_site,
      h_all: null,
      plan,
      hpt,
      plan_hpt: plan && kg ? plan / (kg / 1000) : null,
    };
  }

  const codes = steel.stages.map(({ code }) => codeOf(code));
  const units = unitsOf(steel);
  const own = new Map<string, Unit[]>(['', ...codes].map(code => [code, []]));
  for (const unit of units) (own.get(codeOf(unit.record.stage)) ?? own.get(''))?.push(unit);

  const rest = sum(all, unsplitOf);
  const why = {
    part: hoursIn(['_none'], 'shop') + hoursIn(['_none'], 'site') - rest,
    other: hoursIn(['_other'], 'shop') + hoursIn(['_other'], 'site'),
    wait: hoursIn(['_wait'], 'shop') + hoursIn(['_wait'], 'site'),
    rest,
  };
  return {
    stages: new Map(codes.map(code => [code, figures(own.get(code) ?? [], [code])])),
    // Most of its hours went into other work: no plan is to be held against them.
    none: { ...figures(own.get('') ?? [], ['_none', '_other', '_wait']), plan: null, hpt: null, plan_hpt: null, why },
    total: {
      ...figures(units, [...booked.keys()]),
      // As the dashboard has it.
      pct: sum(units, unit => unit.points * (doneIn(steel, unit) ?? 0)),
    },
  };
}

export function moveHours(state: State, pid: number, from: string, to: string) {
  for (const entry of days(state, pid).flatMap(({ entries }) => entries)) {
    if (entry.stage_key === from) entry.stage_key = to;
  }
}
