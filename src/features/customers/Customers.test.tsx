import { act, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { waitingWork } from '@/core/session/keptWork';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { addCustomer, chosenCustomer, customers } from '../../../standin/customers/customers';
import { standinInTest } from '../../../standin/inTests';
import { filesOf } from '../../../standin/projects/office';
import Customers from './Customers';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = '') => openApp(user, `/customers${query}`, { customers: Customers });
const stored = (id: number) => customers(server.state).find(each => each.id === id);
const named = (name: string) => customers(server.state).filter(each => each.name === name);
const sent = (operation: string) => server.received.filter(({ path }) => path.includes(`a=${operation}`));

test('a customer is found by a part of his name or town, and archived unless he has projects', async () => {
  await open('selin');
  await type('Name oder Ort suchen', ' industrie');
  await waitFor(() => expect(screen.queryByText(/^Boğaziçi/)).toBeNull());
  await press(/^Industriebau Altmühltal/, 'link');
  await press('Archivieren');
  await press('Abbrechen');
  expect(stored(5)?.archived).toBeFalsy();

  server.fail('/api/customers.php?a=delete', 'lostRequest');
  await pressAll('Archivieren', 'Archivieren', 'OK');
  expect(stored(5)?.archived).toBeFalsy();
  server.fail('/api/customers.php?a=delete', 'lostReply');
  await pressAll('Archivieren', 'Archivieren');
  await screen.findByText('Kein Kunde passt zur Suche.');
  expect(stored(5)?.archived).toBe(true);

  await retype('Name oder Ort suchen', 'ISTANBUL');
  await press(/^Boğaziçi/, 'link');
  await screen.findByText(/^Kunden mit Projekten können nicht archiviert werden/);
  expect(screen.queryByRole('button', { name: 'Archivieren' })).toBeNull();
});

test('a customer and his contact are stored once, however often the line breaks', async () => {
  await open('selin');
  await press('Neuer Kunde');
  await type('Firma *', '  ');
  await pressAll('Speichern');
  await screen.findByText('Bitte die Firma eintragen.');
  await press('OK');
  await retype('Firma *', 'Hafen Passau GmbH');
  expect(sent('save')).toHaveLength(0);
  expect(screen.queryByText('Ansprechpartner')).toBeNull();
  server.fail('/api/customers.php?a=save', 'lostRequest');
  await pressAll('Speichern', 'OK');
  server.fail('/api/customers.php?a=save', 'lostReply');
  await pressAll('Speichern', 'OK', 'Speichern');
  await press('Ansprechpartner hinzufügen');
  expect(named('Hafen Passau GmbH')).toHaveLength(1);

  await pressAll('Hinzufügen');
  await screen.findByText('Bitte den Namen eintragen.');
  await type('Name *', 'Rosa Lindner');
  await type('Telefon', '+49 851 33 1');
  await press('Unterschreibt für den Kunden', 'checkbox');
  server.fail('/api/customers.php?a=contact_save', 'lostReply');
  await pressAll('Hinzufügen', 'Hinzufügen');
  await screen.findByText('Rosa Lindner · unterschreibt');
  const { id = 0, contacts } = named('Hafen Passau GmbH')[0] ?? {};
  expect(contacts).toMatchObject([{ name: 'Rosa Lindner', is_signer: true }]);

  await press(/^Rosa Lindner/);
  await press('Ansprechpartner löschen');
  await press('Abbrechen');
  expect(stored(id)?.contacts).toHaveLength(1);
  server.fail('/api/customers.php?a=contact_del', 'lostReply');
  await pressAll('Ansprechpartner löschen', 'Ansprechpartner löschen');
  await screen.findByText('Noch keine Ansprechpartner.');
  expect(stored(id)?.contacts).toHaveLength(0);
});

test('with a customer goes the contact that waits for a line', async () => {
  await open('selin');
  await press(/^Industriebau Altmühltal/, 'link');
  await press('Ansprechpartner hinzufügen');
  await type('Name *', 'Rosa Lindner');
  server.fail('/api/customers.php?a=contact_save', 'lostRequest');
  await pressAll('Hinzufügen', 'Schließen', 'Später senden');
  expect(Object.keys(waitingWork.read())).toHaveLength(1);
  await pressAll('Archivieren', 'Archivieren');
  expect(waitingWork.read()).toEqual({});
});

test('two new customers wait for a line beside each other, and one from the archive keeps what isn’t typed anew', async () => {
  const names = ['Hafen Passau GmbH', 'Industriebau Altmühltal GmbH'];
  change(5, { archived: true, report_lang: 'tr' });
  await open('selin');
  await press(/^Boğaziçi/, 'link');
  server.isOffline = true;
  for (const name of names) {
    await press('Neuer Kunde');
    await type('Firma *', name);
    await pressAll('Speichern', 'OK', 'Kundenliste', 'Später senden');
  }
  await press('Übersicht', 'tab');
  server.isOffline = false;
  for (const _ of names) await pressAll('Ansehen', 'Seite öffnen', 'Speichern');
  expect(names.map(name => named(name).length)).toEqual([1, 1]);
  expect(stored(5)).toMatchObject({ archived: false, city: 'Kelheim', report_lang: 'tr' });
});

test('a new customer whose answer got lost keeps what a colleague has added to him', async () => {
  await open('selin');
  await press('Neuer Kunde');
  await type('Firma *', 'Hafen Passau');
  await type('Kurzname', 'Hafem');
  server.fail('/api/customers.php?a=save', 'lostReply');
  await pressAll('Speichern', 'OK');
  Object.assign(named('Hafen Passau')[0] ?? {}, { address: 'Am Kai 1', report_lang: 'tr' });
  await type('Notiz', 'Anfrage');
  await retype('Kurzname', '');
  await pressAll('Speichern', 'Ersten ändern');
  expect(named('Hafen Passau')).toMatchObject([
    { short_name: '', address: 'Am Kai 1', report_lang: 'tr', note: 'Anfrage' },
  ]);
});

test('a new customer whom a colleague has entered meanwhile gets what was typed for him', async () => {
  await open('selin');
  await press('Neuer Kunde');
  await type('Firma *', 'Hafen Passau');
  await type('Notiz', 'Anfrage');
  server.fail('/api/customers.php?a=save', 'lostRequest');
  await pressAll('Speichern', 'OK');
  addCustomer(server.state, 'Hafen Passau').city = 'Passau';
  await pressAll('Speichern');
  expect(named('Hafen Passau')).toMatchObject([{ city: 'Passau', note: 'Anfrage' }]);
});

test('what is typed stays while a contact is saved, and is given up only after a question', async () => {
  await open('selin', '?id=3');
  await retype('Kurzname', 'Würzburg');
  await press('Ansprechpartner hinzufügen');
  await type('Name *', 'Eva Roth');
  await pressAll('Hinzufügen');
  await screen.findByText('Eva Roth');
  change(3, { city: 'Kitzingen' });
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await waitFor(() => expect(screen.getByLabelText('Ort').props.value).toBe('Kitzingen'));
  expect(screen.getByLabelText('Kurzname').props.value).toBe('Würzburg');

  await press('Übersicht', 'tab');
  await press('Abbrechen');
  await press('Kundenliste');
  await press('Ja');
  await press(/^Stadt Würzburg/, 'link');
  await waitFor(() => expect(screen.getByLabelText('Kurzname').props.value).toBe(''));
});

test('a customer with another name stays the client of his projects', async () => {
  await open('selin', '?id=3');
  await retype('Firma *', 'stadtwerke ingolstadt parkraum gmbh');
  await pressAll('Speichern');
  await screen.findByText('Einen Kunden mit diesem Namen gibt es schon.');
  await press('OK');
  await retype('Firma *', 'Stadt Würzburg');
  await pressAll('Speichern');
  expect(filesOf(server.state).find(({ entry }) => entry.id === 3)?.client).toBe('Stadt Würzburg');
  // A project's form that was opened before still sends the old one.
  expect(chosenCustomer(server.state, 'Stadt Würzburg, Fachbereich Tiefbau').id).toBe(3);
});

test('who may only read sees no fields, and money only where his role allows it', async () => {
  await open('okan', '?tab=sum');
  await screen.findByText('Auftragssummen');
  await screen.findByText('Projekte jedes Kunden mit Tonnage und Auftragssumme.');

  await open('emre', '?tab=sum');
  await screen.findByText('Projekte jedes Kunden mit Tonnage.');
  expect(screen.queryByText(/€/)).toBeNull();
  expect(JSON.stringify(await (await fetch('/api/customers.php?a=summary')).json())).not.toMatch(/"(total|bed)"/);
  await press('Kunden', 'tab');
  await press(/^Donaulogistik/, 'link');
  await screen.findByText('DE 814 220 961');
  await screen.findByRole('link', { name: 'k.wiesmueller@donaulogistik.example' });
  for (const name of ['Speichern', 'Neuer Kunde', 'Ansprechpartner hinzufügen', 'Archivieren']) {
    expect(screen.queryByRole('button', { name })).toBeNull();
  }

  await open('ayse');
  await screen.findByText(/Berechtigung|Zugriff/);
});

test('a link to a customer who is gone says so, and one without a number opens the list', async () => {
  await open('selin', '?id=99');
  await screen.findByText('Diesen Eintrag gibt es nicht mehr.');
  await press('Kundenliste');
  await screen.findByRole('link', { name: /^Boğaziçi/ });
  await open('selin', '?id=abc');
  await screen.findByRole('link', { name: /^Boğaziçi/ });
});

const change = (id: number, values: object) => Object.assign(stored(id) ?? {}, values);

twoPeople('the data of a customer', {
  open: () => open('selin', '?id=1').then(() => pause()),
  change: () => retype('Notiz', 'Rechnung per Post'),
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail('/api/customers.php?a=save', how),
  rival: () => change(1, { note: 'Rechnung per Mail' }),
  other: () => change(1, { city: 'Passau' }),
  remove: () => change(1, { archived: true }),
  hasMine: () => stored(1)?.note === 'Rechnung per Post',
  hasRival: () => stored(1)?.note === 'Rechnung per Mail',
  hasOther: () => stored(1)?.city === 'Passau',
});

const person = () => stored(1)?.contacts.find(({ id }) => id === 2);

twoPeople('a contact', {
  async open() {
    await open('selin', '?id=1');
    await press(/^Stefan Achatz/);
  },
  change: () => retype('Telefon', '0941 1'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/customers.php?a=contact_save', how),
  rival: () => Object.assign(person() ?? {}, { phone: '0941 2' }),
  other: () => Object.assign(person() ?? {}, { title: 'Bauüberwacher' }),
  remove: () => change(1, { contacts: [] }),
  hasMine: () => person()?.phone === '0941 1',
  hasRival: () => person()?.phone === '0941 2',
  hasOther: () => person()?.title === 'Bauüberwacher',
});

seenWhole('a customer who is archived', {
  async open() {
    Object.assign(stored(5) ?? {}, { address: 'Am Kanal 5', note: 'Zahlt nach 14 Tagen' });
    await open('selin');
    await press(/^Industriebau Altmühltal/, 'link');
  },
  decide: () => pressAll('OK', 'Archivieren', 'Archivieren'),
  stored: () => stored(5),
  isDone: () => !!stored(5)?.archived,
});
