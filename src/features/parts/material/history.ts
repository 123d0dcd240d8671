import { toNumber } from '@/core/figures';
import { compareNatural } from '@/core/order';
import { fromTo } from '@/core/texts';
import { numberText } from '@/core/written';
import type { Stueckliste } from '@/steel/records';
import type { ListRevision } from './records';

/** The lists that the history knows: by their names of today, or the last known ones of those that are gone. */
export function listOptions(
  revs: readonly ListRevision[],
  lists: readonly Stueckliste[],
): [id: string, name: string][] {
  const names = new Map<string, string>();
  for (const { stueckliste_id, liste_name } of revs) {
    const id = String(stueckliste_id);
    names.set(id, names.get(id) || liste_name || '');
  }
  for (const { id, name } of lists) if (names.has(String(id))) names.set(String(id), name ?? '');
  return [...names].sort(([a], [b]) => compareNatural(a, b));
}

/** How many kilograms came, went, or changed. */
export function weightOf({ kind, kg_before, kg_after }: Omit<ListRevision, 'id' | 'stueckliste_id'>): string {
  if (kind === 'initial') return numberText(toNumber(kg_after));
  if (kind === 'delete') return `−${numberText(toNumber(kg_before))}`;
  const more = toNumber(kg_after) - toNumber(kg_before);
  const sign = more > 0.5 ? '+' : more < -0.5 ? '−' : '';
  return `${fromTo(numberText(toNumber(kg_before)), numberText(toNumber(kg_after)))} (${sign}${numberText(Math.abs(more))})`;
}
