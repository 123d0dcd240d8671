import { screen } from '@testing-library/react-native';
import { waitingWork } from '@/core/session/keptWork';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { addOrder, changeOrders } from '../../../../standin/claims/changeOrders';
import { otherClaims } from '../../../../standin/claims/otherClaims';
import { standinInTest } from '../../../../standin/inTests';
import { notificationsOf } from '../../../../standin/notifications/notifications';
import type { Account } from '../../../../standin/state';
import Nachtrag from './Nachtrag';
import { mergeCaptions } from './orderForm';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'markus') => openApp(user, '/nachtrag?pid=7', { nachtrag: Nachtrag });
const orders = () => changeOrders(server.state, 7);
const order = (id: number) => orders().find(each => each.id === id) as ReturnType<typeof orders>[number];

test('a change order whose answer got lost is found again, with what was typed since, also by a colleague', async () => {
  await open();
  await press('Neuer Nachtrag');
  await type('Gegenstand und Beschreibung', 'Drei Konsolen');
  await press('Material hinzufügen');
  await type('Was', 'Konsolen');
  await type('Betrag (€)', '12.500');
  server.fail('/api/claims.php?a=ek_save', 'lostReply');
  await pressAll('Speichern');
  const own = () => orders().filter(({ title }) => title === 'Drei Konsolen');
  Object.assign(own()[0] ?? {}, { ordered_by: 'Frau Lindqvist' });
  await retype('Betrag (€)', '13.000');
  await pressAll('Speichern', 'Ersten ändern');
  expect(own()).toEqual([expect.objectContaining({ amount: 13000, ordered_by: 'Frau Lindqvist' })]);
});

test('what the site asks for is listed once, by its first line, also when the answer got lost', async () => {
  await open('emre');
  await press('Anfordern');
  await type('Was ist zu tun', 'Drei Konsolen\nAchse 9');
  server.fail('/api/claims.php?a=ek_req', 'lostReply');
  await pressAll(/^Anfordern$/, /^Anfordern$/);
  await screen.findByText('NT-06 ist angefordert');
  expect(
    orders()
      .map(({ title }) => title)
      .slice(5),
  ).toEqual(['Drei Konsolen']);
});

test('what a colleague has asked for in the same words isn’t taken for the user’s own', async () => {
  await open('emre');
  await press('Anfordern');
  await type('Was ist zu tun', 'Drei Konsolen');
  server.fail('/api/claims.php?a=ek_req', 'lostRequest');
  await pressAll(/^Anfordern$/);
  addOrder(server.state, server.state.users[0] as Account, 7, { title: 'Drei Konsolen' });
  await pressAll(/^Anfordern$/);
  expect(orders().slice(5)).toMatchObject([{ title: 'Drei Konsolen' }, { created_by: 'Emre Çağlayan' }]);
});

test('a wish whose photo finds no line can be closed, and goes out later with both', async () => {
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  writeBytes('a.jpg', new Uint8Array([1]));
  await open('emre');
  await press('Anfordern');
  await type('Was ist zu tun', 'Drei Konsolen');
  server.isOffline = true;
  await pressAll('Aus Galerie', 'OK', 'Schließen', 'Später senden');
  server.isOffline = false;
  await pressAll('Ansehen', 'Seite öffnen', 'Erneut versuchen', /^Anfordern$/);
  expect(orders().slice(5)).toMatchObject([{ title: 'Drei Konsolen', sheet: { photos: [expect.anything()] } }]);
});

test('one like another is saved only when he wants it, and then his PDF opens', async () => {
  const app = await open();
  await press('Neuer Nachtrag');
  await type('Gegenstand und Beschreibung', 'Torrahmen für Tor 4');
  await pressAll('PDF');
  await screen.findByText(/^So einen gibt es schon:/);
  await pressAll('Abbrechen');
  expect(orders()).toHaveLength(5);
  await pressAll('PDF', 'Speichern');
  expect(orders()).toHaveLength(6);
  expect(app.getSearchParams().href).toBe('/project_reports.php?pid=7#nt-6');
});

test('the management approves only what it has seen', async () => {
  await open('selin');
  await press(/^NT-05/);
  await press('Entscheiden');
  await screen.findByText('Nachtrag freigeben');
  order(5).sheet.mat = [{ k: 'Konsolen', q: '', a: 99_000 }];
  await pressAll('Freigeben');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(order(5).mgr).toBe('ask');
  await pressAll('Freigeben');
  await pause();
  expect(order(5).mgr).toBe('ok');
  await screen.findByText('freigegeben');
});

test('an approval whose answer got lost shows in the list, and the others of the management are asked no more', async () => {
  await open();
  await press(/^NT-04/);
  await pressAll('Freigabe anfragen');
  const friederike = server.state.users.find(({ username }) => username === 'friederike') as Account;
  const asked = () => notificationsOf(server.state, friederike).some(({ body }) => body.startsWith('NT-04'));
  expect(asked()).toBe(true);

  await open('selin');
  await press(/^NT-04/);
  await press('Entscheiden');
  server.fail('/api/claims.php?a=ek_ok', 'lostReply');
  await press('Freigeben');
  await screen.findByText('freigegeben');
  expect(asked()).toBe(false);
});

test('a new price needs a new approval, another language of the document does not', async () => {
  order(4).mgr = 'ok';
  await open();
  await press(/^NT-04/);
  await choose(/^Sprache/, 'Englisch');
  await pressAll('Speichern');
  expect([order(4).sheet.lang, order(4).mgr]).toEqual(['en', 'ok']);
  await press(/^NT-04/);
  await retype('Betrag (€)', '8.000');
  await pressAll('Speichern');
  expect(order(4).mgr).toBe('changed');
});

test('the management hears of what it is asked', async () => {
  await open();
  await press(/^NT-04/);
  await pressAll('Freigabe anfragen');
  await screen.findByText('Die Leitung ist gefragt');
  const [selin] = server.state.users.filter(({ username }) => username === 'selin');
  const [news] = selin ? notificationsOf(server.state, selin) : [];
  expect(news).toMatchObject({ body: 'NT-04 · Torrahmen für Tor 4', route: '/project_reports.php?pid=7#nt/4' });
});

test('who has changed the price too sees what a colleague has made of it', async () => {
  await open();
  await press(/^NT-04/);
  await retype('Betrag (€)', '7.500');
  order(4).sheet.mat = [{ k: 'Torrahmen', q: '400 kg', a: 8_000 }];
  await pressAll('Speichern');
  await screen.findByText(/Torrahmen.+8000/);
  expect(order(4).amount).toBe(7_120);
  await pressAll('Speichern');
  expect(order(4).amount).toBe(7_500);
});

test('captions that two people write at once both stay', () => {
  expect(mergeCaptions([{ a: '', b: 'B' }], { a: 'Mein', b: 'B' }, { a: '', b: 'Sein', c: 'Neu' })).toEqual({
    value: { a: 'Mein', b: 'Sein', c: 'Neu' },
    isClash: false,
  });
  expect(mergeCaptions([{ a: '' }], { a: 'Mein' }, { a: 'Sein' }).isClash).toBe(true);
});

test('what goes back needs a word', async () => {
  await open('selin');
  await press(/^NT-05/);
  await press('Entscheiden');
  await press('Zurückgeben');
  await screen.findByText('Bitte schreiben, was zu überarbeiten ist.');
  await type('Anmerkung', 'Stunden fehlen');
  // He looks at the whole once more.
  await pressAll('Schließen', 'Entscheiden', 'Zurückgeben');
  expect(order(5)).toMatchObject({ mgr: 'fix', approval: { note: 'Stunden fehlen' } });
});

test('with a change order goes the word on it that waits for a line', async () => {
  await open('selin');
  await press(/^NT-05/);
  await press('Entscheiden');
  await type('Anmerkung', 'Stunden fehlen');
  server.fail('/api/claims.php?a=ek_ok', 'lostRequest');
  await pressAll('Zurückgeben', 'Schließen', 'Schließen', 'Später senden');
  expect(Object.keys(waitingWork.read())).toHaveLength(1);
  await press(/^NT-05/);
  await pressAll('Löschen', 'Löschen');
  await screen.findByText('Gelöscht');
  expect(waitingWork.read()).toEqual({});
});

test('the decision on a claim from elsewhere is about what he has read, its amount stored as it is typed', async () => {
  await open();
  await press(/^NT-001/);
  expect(screen.queryByText(/^Kam per E-Mail/)).toBeNull();
  await choose(/^Entscheidung des Kunden: /, 'Teilweise beauftragt');
  await retype('Beauftragter Betrag', '1.250,50');
  const [claim] = otherClaims(server.state, 7);
  Object.assign(claim ?? {}, { note: 'Nur mit Nachweis' });
  await pressAll('Speichern');
  expect(claim?.status).not.toBe('partial');
  await pressAll('Speichern');
  expect(claim).toMatchObject({ status: 'partial', approved: 1250.5, note: 'Nur mit Nachweis' });
});

test('after a lost answer nobody else is blamed for the amount that follows from a yes', async () => {
  await open();
  await press(/^NT-04/);
  await choose(/^Entscheidung des Kunden/, 'Beauftragt');
  server.fail('/api/claims.php?a=ek_save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await screen.findByText('Gespeichert.');
});

test('a tile shows what stands behind it', async () => {
  await open();
  await press('12.030 €');
  await screen.findByRole('button', { name: /^NT-02/ });
  expect(screen.queryByRole('button', { name: /^NT-05/ })).toBeNull();
});

twoPeople('a change order', {
  async open() {
    await open();
    await press(/^NT-04/);
    await screen.findByLabelText('Gegenstand und Beschreibung');
  },
  change: () => retype('Gegenstand und Beschreibung', 'Mein Text'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/claims.php?a=ek_save', how),
  rival: () => Object.assign(order(4).sheet, { subject: 'Sein Text' }),
  other: () => Object.assign(order(4).sheet, { ordered_by: 'Bauleitung' }),
  remove: () => {
    orders().splice(orders().indexOf(order(4)), 1);
  },
  hasMine: () => order(4)?.sheet.subject === 'Mein Text',
  hasRival: () => order(4)?.sheet.subject === 'Sein Text',
  hasOther: () => order(4)?.sheet.ordered_by === 'Bauleitung',
});

let chosen = 4;

seenWhole('a change order that is deleted', {
  async open() {
    chosen = 4;
    await open();
    await press(/^NT-04/);
  },
  async make() {
    chosen = 6;
    await open();
    await press('Neuer Nachtrag');
    await type('Gegenstand und Beschreibung', 'Drei Konsolen');
    await pressAll('Speichern');
    await press(/^NT-06/);
  },
  decide: () => pressAll('OK', 'Löschen', 'Löschen'),
  stored: () => order(chosen),
  isDone: () => !order(chosen),
  hidden: ['amount', 'title', 'created_at'],
});
