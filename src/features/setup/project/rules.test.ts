import type { ClientContact, SetupCustomer } from '../base/records';
import { copied, NEW_CLIENT, type ProjectInfo, remainingContacts, selectCustomer } from './rules';

const contact = (id: number, name: string): ClientContact => ({
  id,
  name,
  branch: '',
  title: '',
  email: `${id}@x.example`,
  phone: '',
  is_signer: 0,
});
const customers: SetupCustomer[] = [
  { name: 'Falsch', contacts: [contact(1, 'Ada'), contact(2, 'Ben')] },
  { name: 'Richtig', contacts: [contact(3, 'Cem'), contact(4, 'INGRID')] },
];
const info = (client: string, contacts: ProjectInfo['contacts']) => ({ client, contacts }) as ProjectInfo;
const names = ({ contacts }: ProjectInfo) => contacts.map(({ name }) => name);

test('the people of a client who was chosen by mistake go with him, but for those whom somebody has touched', () => {
  const wrong = selectCustomer(info('', []), 'Falsch', customers);
  expect(names(wrong)).toEqual(['Ada', 'Ben']);
  expect(names(selectCustomer(wrong, 'Richtig', customers))).toEqual(['Cem', 'INGRID']);
  const touched = wrong.contacts.map((row, i) => (i ? row : { ...row, phone: '0941' }));
  expect(names(selectCustomer({ ...wrong, contacts: touched }, 'Richtig', customers))).toEqual(['Ada']);
  expect(names(selectCustomer(wrong, 'Falsch', customers))).toEqual(['Ada', 'Ben']);
  expect(names(selectCustomer({ ...wrong, contacts: touched }, NEW_CLIENT, customers))).toEqual(['Ada']);
});

test('back at the stored client, whoever was removed on purpose stays away, and what was typed stays', () => {
  const stored = info('Falsch', copied([contact(1, 'Ada')]));
  const there = (now: ProjectInfo) => selectCustomer(now, 'Richtig', customers, stored);
  const andBack = (now: ProjectInfo) => selectCustomer(there(now), 'Falsch', customers, stored).contacts;
  expect(andBack(stored)).toEqual(stored.contacts);
  const typed = stored.contacts.map(row => ({ ...row, phone: '0941' }));
  expect(andBack({ ...stored, contacts: typed })).toEqual(typed);
});

test('on offer is whom the project lacks, however his name is written', () => {
  const own = copied([contact(9, 'Ingrid')]);
  expect(remainingContacts(info('Richtig', own), customers).map(({ name }) => name)).toEqual(['Cem']);
});
