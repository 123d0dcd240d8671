import type { ShippingPackage, ShippingState } from '@/features/shipping/records';
import type { PackList } from '@/steel/records';
import { workday } from '../days';
import type { State } from '../state';
import { sum } from '../sum';
import { contentReader, isShipment } from './content';
import { describer } from './describe';
import { loadingListOf } from './loadingListLink';
import { stockIn } from './products';
import { loadOf } from './shipments';

const STATES: Record<string, ShippingState> = { sevk: 'way', teslim: 'done' };

/** A shipment is a packing list: what was changed there shows here. */
export const stateOf = ({ status }: PackList): ShippingState => STATES[status ?? ''] ?? 'prep';

/** Reads packing lists as packages, those to the coater too. */
export function packageReader(state: State, pid: number, lang?: string) {
  const steel = state.steel(pid);
  const products = stockIn(state, lang);
  const contentOf = contentReader(steel);
  const { describe } = describer({ state, pid, steel });
  return (list: PackList): ShippingPackage => {
    const load = loadOf(state, pid, list.id);
    const st = stateOf(list);
    const gotOf = (key: string, n: number) => (st === 'done' ? n - (load.missing.get(key) ?? 0) : null);
    const units = [...contentOf(list.id)].map(([key, n]) => {
      const { back: _, ...unit } = describe(key);
      return { ...unit, n, got: gotOf(key, n) };
    });
    const std = load.std.flatMap(({ product_id, n }) => {
      const { stock: _, ...product } = products.find(each => each.product_id === product_id) ?? {};
      return 'code' in product ? [{ ...product, n, got: gotOf(`std:${product_id}`, n) }] : [];
    });
    const [heaviest] = [...units].sort((a, b) => b.kgu - a.kgu);
    return {
      id: list.id,
      no: list.no ?? '',
      plan_no: load.plan_no,
      st,
      short: [...units, ...std].some(({ n, got }) => typeof got === 'number' && got < n - 0.0005),
      eta: load.eta ?? (list.ship_date ? workday(list.ship_date, 1) : null),
      received_at: list.received_at,
      received_by: list.received_by,
      kg: sum(units, ({ n, kgu }) => n * kgu) + sum(std, ({ n, kgu }) => n * (kgu ?? 0)),
      parts: units.length,
      pcs: sum(units, ({ n }) => n),
      max: heaviest ? { label: heaviest.label, kg: heaviest.kgu } : null,
      lade: loadingListOf(pid, list.id),
      units,
      std,
    };
  };
}

/** The packages of a project, the latest first. */
export const packagesOf = (state: State, pid: number, lang?: string) =>
  state
    .steel(pid)
    .packlists.filter(isShipment)
    .reverse()
    .map(packageReader(state, pid, lang));
