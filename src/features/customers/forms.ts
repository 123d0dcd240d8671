import { toNumber } from '@/core/figures';
import type { Contact, Customer } from './records';

type Texts<Name extends string> = Record<Name, string>;

const textsOf = <Name extends string>(names: readonly Name[], record: Partial<Record<Name, unknown>> = {}) =>
  Object.fromEntries(names.map(name => [name, String(record[name] ?? '')])) as Texts<Name>;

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

/** As it is sent: without the blanks that a phone's keyboard puts behind a word. */
export function contactBody({ is_signer, ...texts }: ContactForm) {
  const trimmed = Object.entries(texts).map(([name, text]) => [name, text.trim()]);
  return { ...(Object.fromEntries(trimmed) as typeof texts), is_signer: is_signer ? 1 : 0 };
}
