import { workday } from '../steel/days';
import { sum, type Unit } from '../steel/figures';
import { SHIPPED } from '../steel/progress';
import type { Steel } from '../steel/records';
import type { Speech } from '../words';

/** Made, and still in the yard. */
export function isReady({ marks }: Steel, { kind, record, leaves }: Unit) {
  const pctOf = (key: string) => marks[kind][record.id]?.[key]?.pct ?? 0;
  const made = leaves.filter(({ key, area }) => area === 'shop' && key !== SHIPPED);
  return made.length > 0 && made.every(({ key }) => pctOf(key) === 100) && pctOf(SHIPPED) < 100;
}

/** What is on its way to the site, as the packing lists know it. The first lorry is the next to arrive. */
export function deliveriesOf({ packlists, packlist_items, positions }: Steel) {
  const parts = new Map(positions.map(part => [part.id, part]));
  return packlists
    .filter(({ kind, status }) => kind === 'sevkiyat' && status === 'sevk')
    .map(({ id, no, ship_date }) => {
      const pieces = (packlist_items[id] ?? []).map(({ position_id, qty }) => {
        const kg = Number(parts.get(position_id)?.weight_unit_kg) || 0;
        return { kg, all: kg * (Number(qty) || 0) };
      });
      return {
        no,
        ship_date: ship_date ?? '',
        eta: ship_date && workday(ship_date, 1),
        kg: sum(pieces, ({ all }) => all),
        heaviest: Math.max(0, ...pieces.map(({ kg }) => kg)),
      };
    });
}

/** "PL-013, 9,6 t" */
export const loadText = ({ no, kg }: ReturnType<typeof deliveriesOf>[number], { figure }: Speech) =>
  `${no}, ${figure(kg / 1000, 1)} t`;

/** The same for the next lorry; empty when nothing is on its way. */
export function nextLoad(steel: Steel, words: Speech) {
  const [next] = deliveriesOf(steel);
  return next ? loadText(next, words) : '';
}
