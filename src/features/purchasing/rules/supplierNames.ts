import { isOff } from '@/core/figures';
import { foldTr } from '@/core/order';
import type { Supplier, SupplierQuestion } from '../records';

/** The place of a similar supplier in the question, or the typed name after all. */
export type SupplierAnswer = number | 'new';

export type Answer = { supplier: string; new_ok: 0 | 1 };

/** What the same request is sent with once more; null while nothing is chosen. */
export function answered({ name, similar }: SupplierQuestion, answer: SupplierAnswer | null): Answer | null {
  if (answer === 'new') return { supplier: name, new_ok: 1 };
  const known = answer === null ? undefined : similar[answer];
  return known ? { supplier: known.name, new_ok: 0 } : null;
}

/** The name under which a typed supplier is known. Whether it is one that is out of use, the server asks. */
export const registeredName = (suppliers: Supplier[], typed: string) =>
  suppliers.find(({ name, active }) => !isOff(active) && foldTr(name) === foldTr(typed.trim()))?.name ?? typed.trim();

const MOST = 6;

/** Known suppliers whose name holds what is typed. */
export function suggested(suppliers: Supplier[], typed: string): string[] {
  const part = foldTr(typed.trim());
  if (!part) return [];
  const names = suppliers.filter(({ active }) => !isOff(active)).map(({ name }) => name);
  return names.filter(name => name && name !== typed && foldTr(name).includes(part)).slice(0, MOST);
}
