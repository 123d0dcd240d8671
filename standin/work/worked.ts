import type { ProgressChange } from '@/features/production/records';
import type { WorkSummary } from '@/features/work/units/records';
import type { Area } from '@/steel/records';
import { type Unit, unitsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import { sum } from '../sum';
import { nameIn } from '../words';
import { columnsOf } from './columns';

/** Tells which part of a unit a change of its progress has made in the area of the step: 0.25 for a quarter. */
export function shareFinder(steel: Steel, units: Unit[]) {
  const columns = new Map(columnsOf(steel).map(column => [column.key, column]));
  const byId = new Map(units.map(unit => [unit.record.id, unit]));
  return (change: ProgressChange) => {
    const unit = byId.get(change.group_id ?? change.position_id ?? '');
    const column = columns.get(change.step_key);
    if (!unit || !column) return null;
    const own = unit.leaves.filter(leaf => columns.get(leaf.key)?.area === column.area);
    const weight = column.weight / (sum(own, leaf => columns.get(leaf.key)?.weight) || 1);
    return { unit, column, share: (weight * (Number(change.new_pct) - Number(change.old_pct))) / 100 };
  };
}

/** What an area has done on a day. */
export function workedOn(steel: Steel, area: Area, date: string, lang?: string): WorkSummary {
  const shareOf = shareFinder(steel, unitsOf(steel));
  const shares = new Map<Unit, number>();
  for (const change of steel.changes) {
    const part = change.work_date === date && shareOf(change);
    if (part && part.column.area === area) shares.set(part.unit, (shares.get(part.unit) ?? 0) + part.share);
  }
  // What was taken back the same day was never done.
  const done = [...shares].filter(([, share]) => Math.abs(share) > 1e-6);
  return {
    types: steel.types.flatMap(type => {
      const own = done.filter(([unit]) => unit.type === type);
      if (!own.length) return [];
      const { type_key: key, unit, color } = type;
      const q = sum(own, ([part, share]) => share * part.qty);
      return [{ key, name: nameIn(type, lang), unit, color, q, kg: sum(own, ([part, share]) => share * part.kg) }];
    }),
    parts: done.length,
  };
}
