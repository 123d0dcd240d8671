import { quantityParse } from '@/core/quantities';
import type { PackDraft, PackDraftItem } from './draft';

/** What the editor changes of a list. `typed` holds quantities by position; null takes the item out. */
export type PackForm = Omit<PackDraft, 'id' | 'kind' | 'items'> & { typed: Record<string, string | null> };

export const packForm = ({ id, kind, items, ...fields }: PackDraft): PackForm => ({ ...fields, typed: {} });

/** With the text where the quantity was typed; `qty` is NaN while that is no number. */
export type TypedItem = PackDraftItem & { text?: string };

/** The items as the editor shows them. What a colleague took out stays if the user has typed something for it. */
export function typedItems({ id, items }: PackDraft, typed: PackForm['typed']): TypedItem[] {
  const listed = new Set(items.map(({ position_id }) => position_id));
  const gone = id ? Object.keys(typed).filter(position => !listed.has(position)) : [];
  return [...items, ...gone.map(position_id => ({ position_id, qty: 0, note: '' }))].flatMap(item => {
    const text = typed[item.position_id];
    if (text === null) return [];
    return text === undefined ? item : { ...item, text, qty: quantityParse(text) ?? Number.NaN };
  });
}

/** The list as it is sent. */
export const typedList = (draft: PackDraft, form: PackForm, items: readonly TypedItem[]): PackDraft => ({
  ...draft,
  no: form.no.trim(),
  name: form.name.trim(),
  ship_date: form.ship_date,
  truck: form.truck.trim(),
  status: form.status,
  firm: form.firm.trim(),
  spec: form.spec.trim(),
  return_date: form.return_date,
  items: items.filter(({ qty }) => qty > 0).map(({ position_id, qty, note }) => ({ position_id, qty, note })),
});
