import { recordOf } from '@/core/keys';
import type { Supplier } from '../records';

export const FIELDS = [
  'name',
  'person',
  'phone',
  'email',
  'city',
  'country',
  'address',
  'tax_no',
  'pay_terms',
  'note',
] as const;

export type SupplierForm = Record<(typeof FIELDS)[number], string>;

/** A supplier as it is filled in. Older ones have town and telephone in one text. */
export function supplierForm(supplier: Partial<Supplier>): SupplierForm {
  const form = recordOf(FIELDS, name => String(supplier[name] ?? ''));
  if (form.city || form.phone || !supplier.contact) return form;
  const [city = '', ...phone] = supplier.contact.split('·').map(part => part.trim());
  return { ...form, city, phone: phone.join(' ') };
}
