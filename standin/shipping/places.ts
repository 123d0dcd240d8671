import type { UnitLocations } from '@/features/work/tracking/records';
import type { PieceShipping, ShippingState } from '@/steel/workRecords';
import type { State } from '../state';
import { piecesOf, type Unit } from '../steel/figures';
import { sum } from '../sum';
import { pieceReader, type Tracked } from '../work/pieces';
import { isShipment, keyOfPart, perPiece } from './content';
import { nameOf } from './planning';
import { shipments } from './shipments';

/** A piece in a package is at the place that the package's state says. */
const PLACE: Record<string, ShippingState> = { hazirlik: 'pk', yuklendi: 'pk', sevk: 'yolda', teslim: 'site' };

const places = (n: number, place: PieceShipping) => Array.from({ length: Math.round(n) || 0 }, () => place);

/**
 * Tells where each piece of a part is; null or nothing in the workshop. Lists and trucks only count them: those that are
 * furthest go first.
 */
export function placeFinder(state: State, pid: number) {
  const { packlists, packlist_items, positions } = state.steel(pid);
  const { loads, plans } = shipments(state, pid);
  const parts = new Map(positions.map(part => [part.id, part]));
  const toldOf = pieceReader(state, pid);
  const loaded = new Map<string, [place: PieceShipping, pieces: number][]>();
  for (const { id, no = '', status, ship_date: date = '' } of packlists.filter(isShipment)) {
    const missing = loads.get(id)?.missing;
    for (const { position_id, qty } of packlist_items[id] ?? []) {
      const part = parts.get(position_id);
      const lost = part ? (missing?.get(keyOfPart(part)) ?? 0) * perPiece(part) : 0;
      const own = loaded.get(position_id) ?? [];
      own.push([{ st: PLACE[status ?? ''] ?? 'pk', no, date }, Number(qty) - lost], [{ st: 'miss', no, date }, lost]);
      loaded.set(position_id, own);
    }
  }

  return (part: Tracked & Pick<Unit, 'members'>): (PieceShipping | null)[] => {
    const { kind, record, members } = part;
    const [first] = members;
    const perAssembly = kind === 'group' ? Number(first?.qty) || 1 : 1;
    const key = `${kind}:${record.id}`;
    const away = [
      ...(loaded.get(first?.id ?? '') ?? []).flatMap(([place, pieces]) => places(pieces / perAssembly, place)),
      ...plans.flatMap(plan => places(plan.pieces.get(key) ?? 0, { st: 'plan', no: nameOf(plan), date: plan.date })),
    ].slice(0, piecesOf(part));
    return away.length ? furthestFirst(away, part, toldOf) : away;
  };
}

/** A place for each piece, where anybody tells the pieces apart. */
function furthestFirst(away: PieceShipping[], part: Tracked, toldOf: ReturnType<typeof pieceReader>) {
  const told = part.leaves.flatMap(({ key }) => {
    const each = toldOf(part, key);
    return each ? [each] : [];
  });
  if (!told.length) return away;
  const far = Array.from({ length: piecesOf(part) }, (_, piece) => sum(told, each => each[piece]));
  const order = [...far.keys()].sort((a, b) => Number(far[b]) - Number(far[a]));
  const places = far.map((): PieceShipping | null => null);
  for (const [i, place] of away.entries()) places[Number(order[i])] = place;
  return places;
}

/** How many of a part's pieces are where. */
export function countPlaces(places: (PieceShipping | null)[], pieces: number): UnitLocations {
  const away = places.flatMap(place => place ?? []);
  const counts: UnitLocations = {};
  for (const { st } of away) counts[st] = (counts[st] ?? 0) + 1;
  return away.length < pieces ? { shop: pieces - away.length, ...counts } : counts;
}
