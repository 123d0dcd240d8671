import type { PackList } from '@/features/steel/records';
import type { UnitLocations } from '@/features/work/tracking/records';
import type { PieceShipping, ShippingState } from '@/features/work/units/records';
import type { State } from '../state';
import { piecesOf, type Unit } from '../steel/figures';
import { nameOf, truckPlans } from './plans';

export const isOnWay = ({ kind }: PackList) => !kind || kind === 'sevkiyat';

/** A piece on a loading list is at the place that the list's state says. */
const PLACE: Record<string, ShippingState> = { hazirlik: 'plan', yuklendi: 'pk', sevk: 'yolda', teslim: 'site' };

const places = (n: number, place: PieceShipping) => Array.from({ length: Math.round(n) || 0 }, () => place);

/** Tells where the pieces of a part are. Those without an entry, the last ones, are in the workshop. */
export function placeFinder(state: State, pid: number) {
  const { packlists, packlist_items } = state.steel(pid);
  const loaded = new Map<string, [place: PieceShipping, pieces: number][]>();
  for (const { id, no = '', status, ship_date: date = '' } of packlists.filter(isOnWay)) {
    for (const { position_id, qty, recv_status } of packlist_items[id] ?? []) {
      const st = recv_status === 'missing' ? 'miss' : (PLACE[status ?? ''] ?? 'plan');
      const own = loaded.get(position_id) ?? [];
      own.push([{ st, no, date }, Number(qty)]);
      loaded.set(position_id, own);
    }
  }
  const plans = truckPlans(state, pid);

  return ({ kind, record, members }: Pick<Unit, 'kind' | 'record' | 'members'>): PieceShipping[] => {
    const [first] = members;
    const perAssembly = kind === 'group' ? Number(first?.qty) || 1 : 1;
    const key = kind === 'group' ? `group:${record.id}` : `pos:${record.id}`;
    return [
      ...(loaded.get(first?.id ?? '') ?? []).flatMap(([place, pieces]) => places(pieces / perAssembly, place)),
      ...plans.flatMap(plan => places(plan.pieces.get(key) ?? 0, { st: 'plan', no: nameOf(plan), date: plan.date })),
    ].slice(0, piecesOf({ record }));
  };
}

/** How many of a part's pieces are where. */
export function countPlaces(away: PieceShipping[], pieces: number): UnitLocations {
  const counts: UnitLocations = {};
  for (const { st } of away) counts[st] = (counts[st] ?? 0) + 1;
  return away.length < pieces ? { shop: pieces - away.length, ...counts } : counts;
}
