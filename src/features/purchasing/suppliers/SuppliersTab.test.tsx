import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { purchase } from '../../../../standin/purchasing/purchases';
import { purchaseTypes, suppliers } from '../../../../standin/purchasing/register';
import Purchase from '../list/Purchase';
import type { Supplier } from '../records';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string) => openApp(user, '/purchase?pid=7&tab=sup', { purchase: Purchase });
const named = (name: string) => suppliers(server.state).filter(each => each.name === name);
const isClosed = (title: string) => waitFor(() => expect(screen.queryByLabelText(title)).toBeNull());

test('a supplier whose name is much like another is added only when that is meant', async () => {
  server.fail('/api/buy.php?a=summary', 'lostRequest');
  await open('okan');
  await press('Erneut versuchen');
  await press('Neuer Lieferant');
  await retype('Firma', 'Gessler Befestigung');
  server.fail('/api/buy.php?a=sup_save', 'lostRequest');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Schließen');
  await press('Abbrechen');
  await press('Speichern');
  await screen.findByText(/^Gessler Befestigung ähnelt: Schraubenwerk/);
  await press('Abbrechen');
  expect(named('Gessler Befestigung')).toHaveLength(0);
  expect(screen.getByLabelText('Firma').props.value).toBe('Gessler Befestigung');

  await press('Speichern');
  await screen.findByRole('button', { name: 'Trotzdem speichern' });
  server.fail('/api/buy.php?a=sup_save', 'lostReply');
  await press('Trotzdem speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Speichern');
  await isClosed('Firma');
  expect(named('Gessler Befestigung')).toHaveLength(1);
  await press(/^Gessler Befestigung/);
});

test('a supplier is corrected while a colleague does the same, then merged with another', async () => {
  await open('okan');
  await press(/^Stahlhandel Oberpfalz/);
  await retype('Notiz', 'Anlieferung bis 12 Uhr');
  Object.assign(named('Stahlhandel Oberpfalz GmbH')[0] ?? {}, { phone: '0800 1', note: 'Tor 3' });
  await press('Speichern');
  await screen.findByText(/Tor 3$/);
  await press('Speichern');
  await isClosed('Firma');
  expect(named('Stahlhandel Oberpfalz GmbH')).toMatchObject([{ phone: '0800 1', note: 'Anlieferung bis 12 Uhr' }]);

  await press(/^Rostbau Straubing/);
  await press(/^Mit anderem zusammenführen/);
  await userEvent.press(screen.getByRole('radio', { name: /^Stahlhandel/ }));
  await press('Zusammenführen');
  await press('Abbrechen');
  expect(named('Rostbau Straubing')).toHaveLength(1);
  await press('Zusammenführen');
  await press('Zusammenführen');
  await isClosed('Firma');
  expect(named('Rostbau Straubing')).toHaveLength(0);
});

test('who was given an order without being in the register is entered there once', async () => {
  const row = purchase(server.state, 413);
  row.ord = { ...row.ord, supplier: 'Freund Zaunbau' };
  await open('okan');
  await press(/^Freund Zaunbau/);
  server.fail('/api/buy.php?a=sup_save', 'lostReply');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Speichern');
  await isClosed('Firma');
  expect(named('Freund Zaunbau')).toHaveLength(1);
});

const STEEL = 'Stahlhandel Oberpfalz GmbH';
const steel = () => named(STEEL)[0] as Supplier;

twoPeople('a supplier', {
  async open() {
    await open('okan');
    await press(/^Stahlhandel Oberpfalz/);
  },
  change: () => retype('Notiz', 'Anlieferung bis 12 Uhr'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/buy.php?a=sup_save', how),
  rival: () => Object.assign(steel(), { note: 'Tor 3' }),
  other: () => Object.assign(steel(), { phone: '0800 1' }),
  remove: () => suppliers(server.state).splice(suppliers(server.state).indexOf(steel()), 1),
  hasMine: () => steel()?.note === 'Anlieferung bis 12 Uhr',
  hasRival: () => steel()?.note === 'Tor 3',
  hasOther: () => steel()?.phone === '0800 1',
});

seenWhole('merging a supplier', {
  async open() {
    await open('okan');
    await press(/^Stahlhandel Oberpfalz/);
    await press(/^Mit anderem zusammenführen/);
    await userEvent.press(screen.getByRole('radio', { name: /^Rostbau/ }));
  },
  decide: () => pressAll('OK', 'Zusammenführen', 'Zusammenführen'),
  stored: steel,
  isDone: () => !steel(),
  hidden: ['id', 'name'],
});

test('a type whose answer was lost is not added twice, and one is deleted after a question', async () => {
  const types = (name: string) => purchaseTypes(server.state).filter(({ de, off }) => de === name && !off);
  await open('okan');
  await press(/^Ausgaben nach Art/);
  await press('Einkaufsarten');
  await retype('Deutsch', 'Gerüst');
  server.fail('/api/buy.php?a=type_save', 'lostReply');
  await press('Hinzufügen');
  await screen.findByText(/^Keine Verbindung/);
  await press('Hinzufügen');
  await waitFor(() => expect(screen.getByLabelText('Deutsch').props.value).toBe(''));
  expect(types('Gerüst')).toHaveLength(1);
  expect(server.received.filter(({ path }) => path.includes('a=type_save'))).toHaveLength(1);

  await press('Art löschen');
  await press('Abbrechen');
  expect(types('Gerüst')).toHaveLength(1);
  await press('Art löschen');
  Object.assign(types('Gerüst')[0] ?? {}, { en: 'Scaffold' });
  await press('Art löschen');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  await press('OK');
  await screen.findByText(/Scaffold/);
  await press('Art löschen');
  await press('Art löschen');
  await waitFor(() => expect(types('Gerüst')).toHaveLength(0));

  // A colleague deletes what is being edited.
  await press('Bearbeiten');
  await retype('Deutsch', 'Allerlei');
  purchaseTypes(server.state).pop();
  await press('Speichern');
  await screen.findByText('Diesen Eintrag gibt es nicht mehr.');
  await press('Abbrechen');
  await press('Ja');
  await screen.findByRole('button', { name: 'Hinzufügen' });
});

test('a change of a type that found no line is opened again by the line at the foot', async () => {
  await open('okan');
  await press(/^Ausgaben nach Art/);
  await press('Einkaufsarten');
  await press('Bearbeiten');
  await retype('Deutsch', 'Allerlei');
  server.fail('/api/buy.php?a=type_save', 'lostRequest');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Schließen');
  await press('Später senden');
  await press(/wartet auf Versand/);
  await screen.findByDisplayValue('Allerlei');
  await press('Speichern');
  await waitFor(() => expect(purchaseTypes(server.state).some(({ de }) => de === 'Allerlei')).toBe(true));
});

test('a project manager reads what was spent and how much is left', async () => {
  await open('markus');
  await press(/^Ausgaben nach Art/);
  screen.getByText('Budget');
  expect(screen.queryByText('Jahr')).toBeNull();
  await press('Alle Projekte');
  await screen.findByText('Jahr');
  await press(/^Stahlhandel Oberpfalz/);
  await screen.findByText('Anlieferung nur bis 14 Uhr');
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
});
