import { toNumber } from '@/core/figures';
import { recordOf } from '@/core/keys';
import { trimmed } from '@/core/trimmed';
import type { Contact, Customer } from './records';

const textsOf = <Name extends string>(names: readonly Name[], record: Partial<Record<Name, unknown>> = {}) =>
  recordOf(names, name => String(record[name] ?? ''));

const CUSTOMER = ['name', 'short_name', 'address', 'city', 'country', 'vat_no', 'note'] as const;

/** The master data as they are filled in. */
export const customerForm = (customer?: Customer) => ({
  ...textsOf(CUSTOMER, customer),
  report_lang: customer?.report_lang || 'de',
});

export type CustomerForm = ReturnType<typeof customerForm>;

const CONTACT = ['name', 'title', 'email', 'phone', 'branch'] as const;

export const contactForm = (contact?: Partial<Contact>) => ({
  ...textsOf(CONTACT, contact),
  is_signer: toNumber(contact?.is_signer) !== 0,
});

export type ContactForm = ReturnType<typeof contactForm>;

export const contactBody = ({ is_signer, ...texts }: ContactForm) => ({
  ...trimmed(texts),
  is_signer: is_signer ? 1 : 0,
});
