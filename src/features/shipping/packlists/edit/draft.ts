import { today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { packItems } from '@/steel/packing';
import type { PackList, SteelBaseReply } from '@/steel/records';
import { isShipment } from '../steps';

export type PackDraftItem = { position_id: string; qty: number; note: string };

/** A packing or coating list as its editor begins with it; a new one has no id yet. Dates are ISO texts or empty. */
export type PackDraft = {
  id: string;
  kind: string;
  no: string;
  name: string;
  ship_date: string;
  truck: string;
  status: string;
  firm: string;
  spec: string;
  return_date: string;
  items: PackDraftItem[];
};

const sorted = (items: readonly PackDraftItem[]) => items.map(item => JSON.stringify(item)).sort();

/** The server may give the items in an order of its own. */
export const hasSameItems = (one: PackDraft, other: PackDraft) => isSame(sorted(one.items), sorted(other.items));

const text = (value: unknown) => String(value ?? '');

export const packDraft = (reply: SteelBaseReply, list: PackList): PackDraft => ({
  id: text(list.id),
  kind: list.kind || 'sevkiyat',
  no: text(list.no),
  name: text(list.name),
  ship_date: text(list.ship_date),
  truck: text(list.truck),
  status: list.status || 'hazirlik',
  firm: text(list.firm),
  spec: text(list.spec),
  return_date: text(list.return_date),
  items: packItems(reply, list.id).map(({ position_id, qty, note }) => ({
    position_id: text(position_id),
    qty: toNumber(qty),
    note: text(note),
  })),
});

/** A shipment that begins today, with the next number in the row. */
export function newPackDraft(reply: SteelBaseReply, items: PackDraftItem[]): PackDraft {
  const shipments = (reply.packlists ?? []).filter(isShipment);
  const no = `PL-${String(shipments.length + 1).padStart(3, '0')}`;
  return { ...packDraft({}, { id: '', no, ship_date: today() }), items };
}
