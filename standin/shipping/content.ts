import type { PackList, PackListItem, Position } from '@/steel/records';
import type { Unit } from '../steel/figures';
import type { Steel } from '../steel/records';

/** Only these travel to the site; the others go to the coater. */
export const isShipment = ({ kind }: PackList) => !kind || kind === 'sevkiyat';

/** What a position travels as: its assembly, or itself. */
export const keyOfPart = ({ id, group_id }: Position) => (group_id ? `group:${group_id}` : `pos:${id}`);

/** How many of a position are in one piece of its unit. */
export const perPiece = ({ group_id, qty }: Position) => (group_id && Number(qty)) || 1;

/** The pieces of each part in packing lists. */
export function contentReader({ positions, packlist_items }: Steel) {
  const parts = new Map(positions.map(part => [part.id, part]));
  return (list: string) => {
    const pieces = new Map<string, number>();
    for (const { position_id, qty } of packlist_items[list] ?? []) {
      const part = parts.get(position_id);
      if (!part) continue;
      const key = keyOfPart(part);
      const n = Math.round((Number(qty) / perPiece(part)) * 100) / 100;
      pieces.set(key, Math.max(pieces.get(key) ?? 0, n));
    }
    return pieces;
  };
}

/** How many pieces of each part are on these shipments. */
export function piecesOn(steel: Steel, counts: (list: PackList) => boolean = () => true) {
  const contentOf = contentReader(steel);
  const pieces = new Map<string, number>();
  for (const list of steel.packlists) {
    if (!isShipment(list) || !counts(list)) continue;
    for (const [key, n] of contentOf(list.id)) pieces.set(key, (pieces.get(key) ?? 0) + n);
  }
  return pieces;
}

export const itemsOf = ({ members }: Unit, n: number): PackListItem[] =>
  members.map(part => ({ position_id: part.id, qty: n * perPiece(part), note: '', recv_status: '' }));

/** Changes the items of one part; those that come to nothing are gone. */
export function changeItems(
  steel: Steel,
  list: string,
  key: string,
  change: (item: PackListItem, each: number) => void,
) {
  const parts = new Map(steel.positions.map(part => [part.id, part]));
  steel.packlist_items[list] = (steel.packlist_items[list] ?? []).filter(item => {
    const part = parts.get(item.position_id);
    if (part && keyOfPart(part) === key) change(item, perPiece(part));
    return Number(item.qty) > 0;
  });
}
