import type { Area, ProductType } from '@/steel/records';
import { hoursPerUnit } from '../steel/figures';
import type { Steel } from '../steel/records';

// One planned speed stands behind the part types, the speed page, the dashboard and the board's settings. The types
// hold it as hours for a unit; whoever speaks of units in an hour asks here:
//
// speedOf(steel, 'profil', 'shop')            as it was typed ("29.5"), else what the hours make; empty without one
// setSpeed(steel, 'profil', 'shop', '29.5')   a decimal point; an empty text takes it away

const typeOf = ({ types }: Steel, key: string) => types.find(({ type_key }) => type_key === key);

/** The workshop's speed waits while a type isn't made there. */
const isUsed = (type: ProductType | undefined, area: Area) => area === 'site' || type?.scope_area !== 'saha';

export function speedOf(steel: Steel, key: string, area: Area) {
  const type = typeOf(steel, key);
  const hours = hoursPerUnit(type, area);
  const typed = steel.speeds[`${key}:${area}`];
  // The board's settings may have changed the hours since, or where it is made.
  if (typed?.hours === hours && (hours || !isUsed(type, area))) return typed.speed;
  if (!hours) return '';
  const speed = 1 / hours;
  // A staircase takes days.
  return String(Number(speed < 1 ? speed.toPrecision(3) : speed.toFixed(2)));
}

export function setSpeed(steel: Steel, key: string, area: Area, speed: string) {
  const type = typeOf(steel, key);
  if (!type) return;
  const hours = isUsed(type, area) && Number(speed) > 0 ? 1 / Number(speed) : 0;
  steel.speeds[`${key}:${area}`] = { speed, hours };
  type[`norm_hours_${area}`] = hours;
  type.norm_hours = hoursPerUnit(type, 'shop') + hoursPerUnit(type, 'site');
}
