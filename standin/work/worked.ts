import type { ProgressChange } from '@/features/production/records';
import type { WorkSummary } from '@/features/work/units/records';
import type { Area } from '@/steel/records';
import { type Unit, unitsOf } from '../steel/figures';
import { netChanges } from '../steel/marks';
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
  const done = netChanges(steel, date).flatMap(change => {
    const part = shareOf(change);
    return part?.column.area === area ? [part] : [];
  });
  return {
    types: steel.types.flatMap(type => {
      const own = done.filter(({ unit }) => unit.type === type);
      if (!own.length) return [];
      const { type_key: key, unit, color } = type;
      const q = sum(own, part => part.share * part.unit.qty);
      return [{ key, name: nameIn(type, lang), unit, color, q, kg: sum(own, part => part.share * part.unit.kg) }];
    }),
    parts: new Set(done.map(({ unit }) => unit)).size,
  };
}
