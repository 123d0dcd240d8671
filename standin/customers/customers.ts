import { filesOf } from '../projects/office';
import type { State } from '../state';
import { nextId, store } from '../store';
import type { Contact, Customer } from './records';

// customers(state)                     all, with their contacts; projects know their client by his name
// clientOf(state, pid)                 the client of a project; report_lang and contacts are the project's, if it has any
// addressesOf(state, pid)              the same for letters and reports: { lang, contacts: [{ name, email }] }
// newCustomer(id, name)                with what a form begins with
// addCustomer(state, name)             gives the one who is there already, if any, also from the archive
// chosenCustomer(state, name)          the same for a name that was picked from a list, which may be an old one
// renameCustomer(state, customer, name)
// projectsOf(state, customer)          what is or was built for him

export const newCustomer = (id: number, name: string): Customer => ({
  id,
  name,
  short_name: '',
  address: '',
  city: '',
  country: '',
  vat_no: '',
  report_lang: 'de',
  note: '',
  contacts: [],
});

const contact = (id: number, name: string, email: string): Contact => ({
  id,
  name,
  email,
  title: '',
  phone: '',
  branch: '',
  is_signer: false,
});

export const customers = store((): Customer[] => [
  {
    ...newCustomer(1, 'Donaulogistik Grundbesitz GmbH & Co. KG'),
    short_name: 'Donaulogistik',
    address: 'Donaulände 8, 93047 Regensburg',
    city: 'Regensburg',
    country: 'Deutschland',
    vat_no: 'DE 814 220 961',
    contacts: [
      {
        ...contact(1, 'Dipl.-Ing. Katharina Wiesmüller', 'k.wiesmueller@donaulogistik.example'),
        title: 'Projektleiterin Bau',
        is_signer: true,
      },
      contact(2, 'Stefan Achatz, Bauüberwachung', 'achatz@ingenieurbuero-achatz-partner.example'),
      contact(3, 'Empfang', ''),
    ],
  },
  {
    ...newCustomer(2, 'Boğaziçi Gayrimenkul Yatırım A.Ş.'),
    city: 'İstanbul',
    country: 'Türkiye',
    report_lang: 'tr',
    contacts: [{ ...contact(4, 'Defne Karahan', 'defne.karahan@bogazici-gyo.example'), is_signer: true }],
  },
  { ...newCustomer(3, 'Stadt Würzburg, Fachbereich Tiefbau'), city: 'Würzburg', country: 'Deutschland' },
  { ...newCustomer(4, 'Stadtwerke Ingolstadt Parkraum GmbH'), city: 'Ingolstadt', country: 'Deutschland' },
  {
    ...newCustomer(5, 'Industriebau Altmühltal GmbH'),
    city: 'Kelheim',
    country: 'Deutschland',
    note: 'Anfrage vom Frühjahr, noch kein Auftrag',
    contacts: [{ ...contact(5, 'Georg Huber', 'huber@industriebau-altmuehltal.example'), phone: '+49 9441 55 02 17' }],
  },
]);

/** Of two with one name, the one in use. */
function named(state: State, name: string) {
  const same = customers(state).filter(each => each.name.toLowerCase() === name.toLowerCase());
  return same.find(({ archived }) => !archived) ?? same[0];
}

export function clientOf(state: State, pid: number): Customer | undefined {
  const { client, doc_lang, contacts } = filesOf(state).find(({ entry }) => entry.id === pid) ?? {};
  const customer = named(state, client ?? '');
  return (
    customer && {
      ...customer,
      report_lang: doc_lang ?? customer.report_lang,
      contacts: contacts ?? customer.contacts,
    }
  );
}

/** Of what a project sends and prints; without a client its own. */
export const docLangOf = (state: State, pid: number) =>
  clientOf(state, pid)?.report_lang ?? filesOf(state).find(({ entry }) => entry.id === pid)?.doc_lang ?? 'de';

export function addressesOf(state: State, pid: number) {
  const { report_lang, contacts = [] } = clientOf(state, pid) ?? {};
  return { lang: report_lang, contacts: contacts.map(({ name, email }) => ({ name, email })) };
}

export function addCustomer(state: State, typed: string) {
  const all = customers(state);
  const name = typed.trim();
  const known = named(state, name);
  const customer = known ?? newCustomer(nextId(all), name);
  if (!known) all.push(customer);
  customer.archived = false;
  return customer;
}

export function chosenCustomer(state: State, name: string) {
  const renamed = !named(state, name) && customers(state).find(({ former }) => former?.includes(name));
  return renamed || addCustomer(state, name);
}

export const projectsOf = (state: State, { name }: Customer) => filesOf(state).filter(({ client }) => client === name);

export function renameCustomer(state: State, customer: Customer, name: string) {
  for (const file of projectsOf(state, customer)) file.client = name;
  if (customer.name !== name) customer.former = [...(customer.former ?? []), customer.name];
  customer.name = name;
}
