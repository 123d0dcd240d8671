import { days } from '../../daily/days';
import { inArea } from '../../daily/sums';
import type { State } from '../../state';
import { AREAS, doneIn, unitsOf } from '../../steel/figures';
import { sum } from '../../sum';
import { nameIn } from '../../words';
import { speedOf } from '../speeds';

export const round = (value: number) => Math.round(value * 100) / 100;

/** What an hour of work has brought so far, by area and product type. */
export function speedRows(state: State, pid: number, lang?: string) {
  const steel = state.steel(pid);
  const units = unitsOf(steel);
  return AREAS.flatMap(area => {
    const entries = inArea(days(state, pid), area).flatMap(day => day.entries);
    const own = steel.types.filter(type => area === 'site' || type.scope_area !== 'saha');
    return own.flatMap(type => {
      const made = units.filter(unit => unit.type === type);
      if (!made.length) return [];
      const { type_key, unit } = type;
      const qty = sum(made, each => each.qty * (doneIn(steel, each, area) ?? 0));
      const hours = sum(entries, entry => entry.type_key === type_key && entry.hours);
      return {
        area,
        type: type_key,
        name: nameIn(type, lang),
        unit,
        qty: round(qty),
        hours: round(hours),
        speed: hours ? round(qty / hours) : null,
        target: Number(speedOf(steel, type_key, area)) || null,
      };
    });
  });
}
