import { toNumber } from '@/core/figures';
import { isNewRow, newRowKey } from '@/core/mergeRows';
import { foldTr } from '@/core/order';
import type { Fault } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { trimmed } from '@/core/trimmed';
import type { ClientContact, SetupCustomer, SetupRecord } from '../base/records';

export const NEW_CLIENT = '__new';

export type ContactRow = Record<'key' | 'name' | 'branch' | 'title' | 'email' | 'phone', string> & {
  is_signer: boolean;
};

const text = (value: unknown) => String(value ?? '').trim();

const rowOf = ({ id, name, branch, title, email, phone, is_signer }: ClientContact, key = text(id)): ContactRow => ({
  key,
  name: text(name),
  branch: text(branch),
  title: text(title),
  email: text(email),
  phone: text(phone),
  is_signer: toNumber(is_signer) !== 0,
});

/** What the project's form holds: its data, and who has to do with it at the client's. */
export const infoOf = ({ project, contacts }: SetupRecord) => ({
  number: text(project.number),
  number_de: text(project.number_de),
  name: text(project.name),
  client: text(project.client),
  /** The name of a new client. */
  client_new: '',
  location: text(project.location),
  tur: text(project.tur),
  doc_lang: text(project.doc_lang),
  contacts: contacts.map(contact => rowOf(contact)),
});

export type ProjectInfo = ReturnType<typeof infoOf>;

export const emptyContact = (): ContactRow => rowOf({} as ClientContact, newRowKey());

/** As new ones of this project: the client's own record stays as it is. */
export const copied = (contacts: readonly ClientContact[]) => contacts.map(contact => rowOf(contact, newRowKey()));

const contactsOf = (customers: readonly SetupCustomer[], client: string) =>
  customers.find(({ name }) => name === client)?.contacts ?? [];

const isLike = ({ key: _, ...row }: ContactRow) => {
  const own = JSON.stringify(row);
  return (contact: ClientContact) => {
    const { key: _key, ...other } = rowOf(contact);
    return JSON.stringify(other) === own;
  };
};

/**
 * Another client. The people of the last one whom nobody has touched go with him, as they would get his reports; where
 * none is left, the new one brings his own. Back at the stored client, his stored contacts return: some of his people may
 * have been removed on purpose.
 */
export function selectCustomer(
  info: ProjectInfo,
  client: string,
  customers: readonly SetupCustomer[],
  stored?: ProjectInfo,
): ProjectInfo {
  const last = contactsOf(customers, info.client);
  const own = client === info.client ? info.contacts : info.contacts.filter(row => !last.some(isLike(row)));
  if (client && client === stored?.client && client !== info.client) {
    const before = stored.contacts.map(row => own.find(({ key }) => key === row.key) ?? row);
    return { ...info, client, contacts: [...before, ...own.filter(row => !before.includes(row))] };
  }
  return { ...info, client, contacts: own.length ? own : copied(contactsOf(customers, client)) };
}

/** Whom the client has beside those of the project. */
export function remainingContacts({ client, contacts }: ProjectInfo, customers: readonly SetupCustomer[]) {
  const known = new Set(contacts.map(({ name }) => foldTr(name)));
  return contactsOf(customers, client).filter(({ name }) => !known.has(foldTr(name ?? '')));
}

const isEmpty = ({ key: _, is_signer: __, ...texts }: ContactRow) => !Object.values(texts).join('').trim();

/** Why the form can't be sent; empty when it can. */
export function infoFault(info: ProjectInfo): Fault | string {
  if (!info.name.trim()) return ['kur.err.name'];
  if (info.client === NEW_CLIENT && !info.client_new.trim()) return ['kur.err.client_new'];
  return info.contacts.some(row => !isEmpty(row) && !row.name.trim()) ? t('Adı olmayan bir kişi var.') : '';
}

/** What is sent: of client, language and contacts only what has changed. What is left out stays as it is stored. */
export function infoPayload(info: ProjectInfo, changes: Partial<ProjectInfo>, customers: readonly SetupCustomer[]) {
  const { number, number_de, name, location, tur, client, client_new, doc_lang, contacts } = info;
  const typed = client_new.trim();
  // After a lost answer the new client is there already.
  const known = customers.find(customer => foldTr(customer.name) === foldTr(typed));
  const chosen =
    client === NEW_CLIENT ? { client: known?.name ?? typed, client_new: known ? 0 : 1 } : { client, client_new: 0 };
  const isOther = client === NEW_CLIENT || 'client' in changes;
  const rows = contacts
    .filter(row => !isEmpty(row))
    .map(({ key, is_signer, ...row }) => ({
      id: isNewRow({ key }) ? '' : key,
      ...trimmed(row),
      is_signer: is_signer ? 1 : 0,
    }));
  return {
    number: number.trim(),
    number_de: number_de.trim(),
    name: name.trim(),
    location: location.trim(),
    tur,
    ...(isOther && chosen),
    ...('doc_lang' in changes && { doc_lang }),
    ...((isOther || 'contacts' in changes) && { contacts: rows }),
  };
}
