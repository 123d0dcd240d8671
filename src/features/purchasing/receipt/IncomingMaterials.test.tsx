import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { today } from '@/core/dates';
import { store } from '@/core/deviceStore';
import { waitingWork } from '@/core/session/keptWork';
import { forgetWaiting } from '@/core/session/ownWork';
import { disk, writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { picker } from '@/platform/__mocks__/pickFiles';
import { sheet } from '@/platform/__mocks__/share';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pause, pressAll, wake } from '@/shell/frame/testing/twoPeople';
import { preparing } from '@/ui/photos';
import { standinInTest } from '../../../../standin/inTests';
import { purchase } from '../../../../standin/purchasing/purchases';
import { HALL } from '../../../../standin/sample/projects';
import { incomingDraft } from './draft';
import IncomingMaterials from './IncomingMaterials';
import type { IncomingOrder } from './records';
import { loadIncoming } from './useReceipt';

const RECEIVE = '/api/buy.php?a=receive';
const UPLOAD = '/api/buy.php?a=upload';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  await store.del('p5_recv_area');
  // What was sent after a restart still waits in this run.
  for (const name of Object.keys(waitingWork.read())) forgetWaiting(name);
  server = standinInTest('de');
  sheet.files = [];
});

const open = (user: string, query = '') =>
  openApp(user, `/incomingmaterials?pid=${HALL}${query}`, { incomingmaterials: IncomingMaterials });

/** For `reopenApp`. */
const screens = () => ({ incomingmaterials: require('./IncomingMaterials').default });

/** The first order that can be received: in the shop the sheets, on site the bolts. */
const receiveFirst = async () =>
  userEvent.press((await screen.findAllByRole('button', { name: 'Annehmen' }))[0] as ReactTestInstance);
/** While its form is open, the first button books it. */
const book = receiveFirst;

const fill = async (label: string, text: string) => {
  const field = screen.getByLabelText(label);
  await userEvent.clear(field);
  await userEvent.type(field, text);
};

const row = (id: number) => purchase(server.state, id);

/** The same sheets, without a word about them. */
function colleagueBooks(qty: number) {
  const { deliveries } = row(413);
  const papers = { note_no: '', note: '', heat_no: '', certs: [], photos: [] };
  deliveries.push({ id: 9999, delivered_on: today(), received_by: 'Selin Aydın', qty, ...papers });
}
const sent = (path: string) => server.received.filter(each => each.path.startsWith(path));

test('a delivery is booked once with its certificate, though the connection fails at every step', async () => {
  picker.files = [{ uri: 'file:///zeugnis.pdf', name: 'Zeugnis.pdf', mimeType: 'application/pdf', size: 9 }];
  await writeBytes('file:///zeugnis.pdf', new Uint8Array(9));
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  await writeBytes('a.jpg', new Uint8Array(2));
  await open('markus');
  await receiveFirst();

  await fill('Angekommen', '9');
  await book();
  expect(await screen.findByRole('alert')).toHaveTextContent('Menge prüfen: Blech 20 mm, S355J2+N: 9');
  await fill('Angekommen', '5');
  await press('Zeugnis 3.1 liegt bei', 'checkbox');
  await userEvent.press(screen.getAllByRole('button', { name: 'Datei wählen' })[0] as ReactTestInstance);
  await screen.findByText(/^Zeugnis\.pdf/);
  await press('Aus Galerie');
  await screen.findByRole('button', { name: 'Foto entfernen' });
  await fill('Schmelzen-Nr.', '51 903');

  server.fail(UPLOAD, 'lostRequest');
  await book();
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);

  // A colleague books a part of it: only the quantity is counted again.
  const [first] = row(413)?.deliveries ?? [];
  if (first) row(413)?.deliveries.push({ ...first, id: 1, qty: 2 });
  await book();
  await screen.findByText(/^Inzwischen geändert/);
  expect(screen.getByLabelText('Angekommen')).toHaveDisplayValue('');
  await fill('Angekommen', '5');

  server.fail(RECEIVE, 'lostReply');
  await book();
  expect(await screen.findByText(/^Keine Verbindung/)).toBeOnTheScreen();
  await book();
  await screen.findByText('Gespeichert. Der Rest wird noch erwartet.');
  expect(row(413)?.deliveries).toHaveLength(3);
  const files = [expect.any(String)];
  expect(row(413)?.deliveries[2]).toMatchObject({ qty: 5, cert: true, heat_no: '51 903', certs: files, photos: files });
  // Two files, one of them at the second try.
  expect(sent(UPLOAD)).toHaveLength(3);
});

test.each(['with a photo', 'with a note'])(
  'a receipt %s that got lost is not taken for the same one of a colleague',
  async what => {
    phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
    await writeBytes('a.jpg', new Uint8Array(2));
    await open('markus');
    await receiveFirst();
    await fill('Angekommen', '5');
    if (what === 'with a note') await fill('Notiz', 'Zwei Tafeln verbogen');
    else await press('Aus Galerie');
    await waitFor(() => expect(preparing.read()).toBe(0));
    server.fail(RECEIVE, 'lostRequest');
    await book();
    expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
    colleagueBooks(5);
    await book();
    await screen.findByText(/^Inzwischen geändert/);
    if (what === 'with a note') expect(screen.getByLabelText('Notiz')).toHaveDisplayValue('Zwei Tafeln verbogen');
    else expect(screen.getByRole('button', { name: 'Foto entfernen' })).toBeOnTheScreen();
    expect(row(413)?.deliveries).toHaveLength(2);
    await pressAll('Abbrechen', 'Ja');
  },
);

test('papers of a line that a colleague has booked stay in view, with his name', async () => {
  await open('markus');
  await receiveFirst();
  await fill('Schmelzen-Nr.', '51 903');
  colleagueBooks(8);
  Object.assign(row(413), { st: 'recv', recv: { date: today(), by: 'Selin Aydın' } });
  await book();
  await screen.findByText(/^Inzwischen geändert/);
  await screen.findByText(/^Selin Aydın · /);
  expect(screen.getByLabelText('Schmelzen-Nr.')).toHaveDisplayValue('51 903');
  await book();
  await screen.findByText('Von dieser Bestellung ist nichts mehr anzunehmen.');
  expect(sent(RECEIVE)).toHaveLength(0);
  await press('Abbrechen');
  await press('Ja');
});

test('what is typed after a lost answer is not taken for sent', async () => {
  await open('markus');
  await receiveFirst();
  server.fail(RECEIVE, 'lostReply');
  await book();
  await screen.findByText(/^Keine Verbindung/);
  await fill('Schmelzen-Nr.', '51 903');
  await book();
  await screen.findByText(/^Markus Brandstätter · /);
  expect(screen.getByLabelText('Schmelzen-Nr.')).toHaveDisplayValue('51 903');
  expect(row(413).deliveries).toHaveLength(2);
  await press('Abbrechen');
  await press('Ja');
});

test('papers that arrived unheard are not taken for left over when a colleague books the rest', async () => {
  await open('markus');
  await receiveFirst();
  await fill('Angekommen', '5');
  await fill('Schmelzen-Nr.', '51 903');
  server.fail(RECEIVE, 'lostReply');
  await book();
  await screen.findByText(/^Keine Verbindung/);
  colleagueBooks(3);
  Object.assign(row(413), { st: 'recv', recv: { date: today(), by: 'Selin Aydın' } });
  await book();
  await screen.findByText(/^Inzwischen geändert/);
  expect(screen.queryByText(/^Selin Aydın · /)).toBeNull();
  await press('Abbrechen');
  await press('Ja');
});

test('goods are booked though their order has another number by now, and not once it is cancelled', async () => {
  await open('markus');
  await receiveFirst();
  await fill('Angekommen', '5');
  row(413).st = 'can';
  await book();
  await screen.findByText('Von dieser Bestellung ist nichts mehr anzunehmen.');
  Object.assign(row(413), { st: 'ord', ord: { ...row(413).ord, no: 'AB 99' } });
  await book();
  await screen.findByText(/^Gespeichert/);
  expect(row(413).deliveries.map(({ qty }) => qty)).toEqual([16, 5]);
});

test('what was counted in the evening has come in the evening', async () => {
  const day = today();
  await open('markus');
  await receiveFirst();
  await fill('Angekommen', '5');
  nextMorning();
  act(() => {
    for (const [, onChange] of jest.mocked(AppState.addEventListener).mock.calls) onChange('active');
  });
  await pause();
  await book();
  await screen.findByText(/^Gespeichert/);
  expect(row(413).deliveries.at(-1)).toMatchObject({ qty: 5, delivered_on: day });
});

test('an order whose first request is cancelled while it is counted stands there once', async () => {
  Object.assign(row(418).ord ?? {}, { no: row(413).ord?.no });
  jest.spyOn(AppState, 'addEventListener');
  await open('markus');
  await receiveFirst();
  await fill('Lieferschein-Nr.', 'LS 7');
  row(413).st = 'can';
  await wake();
  expect(screen.getAllByText('B-0413')).toHaveLength(1);
  expect(screen.getByLabelText('Lieferschein-Nr.')).toHaveDisplayValue('LS 7');
  await pressAll('Abbrechen', 'Ja');
});

test('a service that was ordered with goods is done only when somebody says so', async () => {
  Object.assign(row(423).ord ?? {}, { no: row(413).ord?.no });
  await open('markus');
  await receiveFirst();
  expect(screen.getByRole('checkbox', { name: 'Ist erledigt' })).not.toBeChecked();
  await book();
  await screen.findByText(/^Gespeichert/);
  expect([row(413).st, row(423).st]).toEqual(['recv', 'ord']);
});

test('a link from an order opens its own place, and the chosen one stays for the next time', async () => {
  await store.set('p5_recv_area', 'shop');
  Object.assign(row(422).ord ?? {}, { eta: '2026-01-02' });
  await open('markus', '&area=site');
  await screen.findByText('B-0421');
  // Of two, one is late.
  expect(screen.getAllByText(/überfällig seit/)).toHaveLength(1);
  expect(store.getNow('p5_recv_area')).toBe('shop');
});

test('what was counted is given up only after a question, also for the other place', async () => {
  await open('markus');
  await receiveFirst();
  await fill('Lieferschein-Nr.', 'LS 7');
  await press('Abbrechen');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Abbrechen');
  expect(screen.getByLabelText('Lieferschein-Nr.')).toHaveDisplayValue('LS 7');

  await press('Baustelle');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Ja');
  await screen.findByText('B-0421');
  expect(screen.queryByLabelText('Lieferschein-Nr.')).toBeNull();
});

test('a site chief gives a rental back, once, though the answer gets lost', async () => {
  await open('emre');
  await press('Zurückgeben');
  server.fail('/api/buy.php?a=rent', 'lostReply');
  await pressAll('Zurückgeben', 'Zurückgeben', 'Zurückgeben');
  await screen.findByText('Rückgabe gespeichert.');
  expect(row(409)?.returned_on).toBe(today());
  expect(sent('/api/buy.php?a=rent')).toHaveLength(1);
});

test('what a colleague has given back meanwhile shows as he did it', async () => {
  await open('emre');
  await press('Zurückgeben');
  Object.assign(row(409) ?? {}, { returned_on: '2026-12-30' });
  await press('Zurückgeben');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Inzwischen geändert/);
  await press('Schließen');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Zurückgeben' })).toBeNull());
  expect(row(409)?.returned_on).toBe('2026-12-30');
});

test('a certificate that a colleague has checked meanwhile keeps his name', async () => {
  const delivery = row(402).deliveries[0] ?? {};
  Object.assign(delivery, { cert_checked_at: null, cert_checked_by: null });
  await open('ingrid');
  await screen.findAllByText('noch nicht geprüft');
  // It belongs to another heat than he has read.
  Object.assign(delivery, { heat_no: 'H 77 190' });
  await press('Zeugnis geprüft');
  await screen.findByText(/^Inzwischen geändert/);
  await press('OK');
  Object.assign(delivery, { cert_checked_at: `${today()} 08:00`, cert_checked_by: 'Selin Aydın' });
  await press('Zeugnis geprüft');
  await screen.findByText(/^Inzwischen geändert/);
  await press('OK');
  await screen.findByText(/^geprüft von Selin/);
  expect(sent('/api/buy.php?a=cert_check')).toHaveLength(0);
});

test('a quality manager opens a certificate and marks it as checked', async () => {
  const delivery = row(402)?.deliveries[0];
  Object.assign(delivery ?? {}, { cert_checked_at: null, cert_checked_by: null });
  await open('ingrid');
  await press('Zeugnis 1');
  await waitFor(() =>
    expect(sheet.files).toMatchObject([{ type: 'application/pdf', title: expect.stringMatching(/^TAVIK-3\.1-402-/) }]),
  );
  server.fail('/api/buy.php?a=cert_check', 'lostRequest');
  await press('Zeugnis geprüft');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await press('Zeugnis geprüft');
  await screen.findByText(/^geprüft von Ingrid/);
  expect(delivery?.cert_checked_by).toBe('Ingrid Löwenstein');
  expect(screen.queryByRole('button', { name: 'Annehmen' })).toBeNull();
});

test.each(['lostRequest', 'silence'] as const)(
  'a delivery as it was ordered waits when nobody answers (%s), also after the app was closed, and is booked once',
  async how => {
    const before = row(413).deliveries.length;
    await open('markus');
    await receiveFirst();
    server.fail(RECEIVE, how);
    await book();
    await waitFor(() => expect(sent(RECEIVE)).toHaveLength(1));
    await reopenApp('markus', '/', screens, async () => {
      await press('Ansehen');
      await press('Seite öffnen');
      await receiveFirst();
      await waitFor(() => expect(row(413).deliveries).toHaveLength(before + 1));
      await waitFor(() => expect(screen.queryByText(/wartet auf Versand/)).toBeNull());
    });
  },
);

test('orders of one lorry wait for a line one beside the other, also after the app was closed, and each is booked once', async () => {
  await writeBytes('a.jpg', new Uint8Array(2));
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  const pressNth = async (n: number) =>
    userEvent.press((await screen.findAllByRole('button', { name: 'Annehmen' }))[n] as ReactTestInstance);
  await open('markus');
  await receiveFirst();
  server.isOffline = true;
  await fill('Angekommen', '5');
  await press('Aus Galerie');
  await screen.findByRole('button', { name: 'Foto entfernen' });
  await book();
  await screen.findByText(/^Keine Verbindung/);
  await pressNth(1);
  expect(screen.queryByRole('button', { name: 'Foto entfernen' })).toBeNull();
  await fill('Angekommen', '6000');
  await fill('Notiz', 'Zwei Träger verbogen');
  await pressNth(1);
  await screen.findByText(/^Keine Verbindung/);
  await pressAll('Baustelle', 'Später senden');
  await screen.findByText('B-0421');

  server.isOffline = false;
  await reopenApp('markus', '/', screens, async () => {
    await press('Nicht gesendete Einträge anzeigen');
    await screen.findByText('B-0418 · Stahlhandel Oberpfalz GmbH');
    await press('Seite öffnen');
    expect(await screen.findByLabelText('Notiz')).toHaveDisplayValue('Zwei Träger verbogen');
    expect(screen.getByLabelText('Angekommen')).toHaveDisplayValue('6000');
    const papers = { note_no: '', note: '', heat_no: '', certs: [], photos: [] };
    row(418).deliveries.push({ id: 9, delivered_on: today(), received_by: 'Selin Aydın', qty: 4000, ...papers });
    await book();
    await screen.findByText(/^Inzwischen geändert/);
    await fill('Angekommen', '4200');
    await book();
    await screen.findByText(/^Gespeichert/);

    await pressAll('Ansehen', 'Seite öffnen');
    expect(screen.getByLabelText('Angekommen')).toHaveDisplayValue('5');
    server.fail(RECEIVE, 'lostReply');
    await book();
    await screen.findByText(/^Keine Verbindung/);
    await book();
    await waitFor(() => expect(screen.queryByText(/wartet auf Versand/)).toBeNull());
  });
  expect([413, 418].map(id => row(id).deliveries.map(({ qty }) => qty))).toEqual([
    [16, 5],
    [4000, 4200],
  ]);
  expect(row(413).deliveries[1]?.photos).toHaveLength(1);
  expect(row(418).deliveries[1]?.note).toBe('Zwei Träger verbogen');
});

test('after a lost answer and a restart, a photo that has gone up is still the same one', async () => {
  await writeBytes('a.jpg', new Uint8Array(2));
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  await open('markus');
  await receiveFirst();
  await fill('Angekommen', '5');
  await press('Aus Galerie');
  await screen.findByRole('button', { name: 'Foto entfernen' });
  server.fail(RECEIVE, 'lostReply');
  await book();
  await screen.findByText(/^Keine Verbindung/);
  await reopenApp('markus', '/', screens, async () => {
    await pressAll('Ansehen', 'Seite öffnen');
    await book();
    await waitFor(() => expect(screen.queryByLabelText('Angekommen')).toBeNull());
  });
  // With another one, his own delivery would look like a colleague's, and he would count anew.
  expect([row(413).deliveries.length, sent(UPLOAD).length]).toEqual([2, 1]);
});

test('what an earlier version of the app has left waiting, for a whole place, is booked', async () => {
  await open('markus');
  await screen.findByText('B-0413');
  const { orders } = await loadIncoming({ pid: HALL });
  const order = orders.find(({ no }) => no === 'B-0413') as IncomingOrder;
  const draft = incomingDraft(order, today());
  const waits = { n: 1, href: `/gelen_malzemeler.php?pid=${HALL}`, user: 2 };
  const value = { order, draft, untouched: draft, uploaded: {}, isUnheard: true };
  const kept = { [`receipt 2 pid=${HALL}`]: { value, at: Date.now(), waits } };
  disk.set('file:///documents/tavik-unsaved.json', Buffer.from(JSON.stringify(kept)));
  await reopenApp('markus', '/', screens, async () => {
    const kept = require('@/core/session/keptWork') as typeof import('@/core/session/keptWork');
    await pressAll('Ansehen', 'Seite öffnen');
    await book();
    await waitFor(() => expect(row(413).deliveries.map(({ qty }) => qty)).toEqual([16, 8]));
    await waitFor(() => expect(kept.waitingWork.read()).toEqual({}));
  });
});
