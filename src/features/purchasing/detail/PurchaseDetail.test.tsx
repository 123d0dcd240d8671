import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { today } from '@/core/dates';
import { waitingWork } from '@/core/session/keptWork';
import { OtherScreen } from '@/shell/frame/testing/OtherScreen';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { allPurchases, note, purchase } from '../../../../standin/purchasing/purchases';
import PurchaseDetail from './PurchaseDetail';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query: string) =>
  openApp(user, `/purchasedetail?${query}`, { purchasedetail: PurchaseDetail, doc: OtherScreen });
const sent = (operation: string) => server.received.filter(({ path }) => path.includes(`a=${operation}&`));
const stored = (id: number) => purchase(server.state, id);

test('an approval whose answer was lost is not given twice, and can be taken back', async () => {
  await open('markus', 'pid=7&id=425');
  await screen.findByText('am günstigsten');
  server.fail('/api/buy.php?a=pick', 'lostReply');
  await pressAll('Freigeben', 'OK', 'Freigeben');
  await screen.findByText('Freigegeben. Der Einkauf bestellt.');
  expect([stored(425).st, stored(425).pick]).toEqual(['appr', 2]);
  expect(sent('pick')).toHaveLength(1);

  await press('Freigabe zurücknehmen');
  await press('Abbrechen');
  expect(stored(425).st).toBe('appr');
  await press('Freigabe zurücknehmen');
  await press('Freigabe zurücknehmen');
  await screen.findByText('Freigabe zurückgenommen.');
  expect(stored(425).st).toBe('quote');
});

function change(id: number, facts: object) {
  Object.assign(stored(id), facts);
  note(stored(id), 'Selin Aydın', 'Değişti', 'Geändert', 'Changed');
}
const approved = (pick: number) => () => allPurchases(server.state).find(({ id }) => id === 425)?.pick === pick;

twoPeople('an approval', {
  async open() {
    await open('markus', 'pid=7&id=425');
    await screen.findByText('am günstigsten');
  },
  change: async () => {},
  save: () => pressAll('Freigeben', 'OK'),
  fail: how => server.fail('/api/buy.php?a=pick', how),
  rival: () => change(425, { st: 'appr', pick: 1 }),
  other: () => change(425, { note: 'Eilt' }),
  remove() {
    const all = allPurchases(server.state);
    all.splice(all.indexOf(stored(425)), 1);
  },
  hasMine: approved(2),
  hasRival: approved(1),
  hasOther: () => allPurchases(server.state).find(({ id }) => id === 425)?.note === 'Eilt',
  canRepeat: false,
});

seenWhole('what is approved', {
  async open() {
    Object.assign(stored(425), { desc: 'Mit Nocken', note: 'Kranseite' });
    await open('markus', 'pid=7&id=425');
    await screen.findByText('am günstigsten');
  },
  decide: () => pressAll('OK', 'Freigeben'),
  stored: () => stored(425),
  isDone: () => stored(425).st === 'appr',
  // The server writes them itself.
  hidden: ['group', 'upd', 'quoted_at'],
});

test('a dear request of one’s own needs a second person', async () => {
  await open('markus', 'pid=7&id=426');
  await press('Freigeben');
  await screen.findByText(/^6\.750,00 € liegt über 5\.000,00 €/);
  await press('Abbrechen');
  expect(sent('pick')).toHaveLength(0);
  await press('Freigeben');
  await press('Freigeben');
  await screen.findByText(/^Ihre Freigabe ist gespeichert/);
  expect(stored(426).st).toBe('quote');
});

test('a quote whose answer was lost is stored once, also when the app was closed meanwhile', async () => {
  await open('okan', 'id=432');
  await press('Angebot eintragen');
  await type('Lieferant', 'Rostbau Straubing');
  await type('Preis (€)', '900');
  server.fail('/api/buy.php?a=quote_add', 'lostReply');
  await press('Angebot eintragen');
  await screen.findByText(/^Keine Verbindung/);
  const screens = () => ({ purchasedetail: require('./PurchaseDetail').default });
  await reopenApp('okan', '/purchasedetail?id=432', screens, async () => {
    await press(/wartet auf Versand/);
    expect(await screen.findByLabelText('Preis (€)')).toHaveDisplayValue('900');
    await press('Angebot eintragen');
    await screen.findByText('Angebot gespeichert.');
  });
  expect(stored(432).quotes).toMatchObject([{ sup: 'Rostbau Straubing', price: 900 }]);
});

test('a buyer enters a quote, deletes it, and sends the next one for approval', async () => {
  await open('okan', 'pid=7&id=428');
  const enter = async (supplier: string) => {
    await press('Angebot eintragen');
    await userEvent.type(await screen.findByLabelText('Lieferant'), supplier);
    await userEvent.type(screen.getByLabelText('Preis (€)'), '1.200,50');
    await press('Angebot eintragen');
  };
  await enter('Stahlhandel Oberpfalz');
  await press('Speichern');
  await screen.findByText('Angebot gespeichert.');
  await press('Löschen');
  await press('Abbrechen');
  expect(stored(428).quotes).toHaveLength(1);
  await press('Löschen');
  await press('Löschen');
  await waitFor(() => expect(stored(428).quotes).toHaveLength(0));

  await enter('Stahlhandel Oberpfalz GmbH');
  await press('Zur Freigabe');
  await screen.findByText('Zur Freigabe geschickt.');
  await press('Zurückholen');
  await waitFor(() => expect(stored(428).st).toBe('req'));
});

test('a reason outlives a colleague’s change', async () => {
  stored(413).unit = 'adet';
  await open('okan', 'pid=7&id=413');
  await press('Rest streichen');
  await screen.findByText(/\b8 Stk\b/);
  await press('Rest streichen');
  await screen.findByText('Bitte den Grund angeben.');
  await userEvent.type(screen.getByLabelText('Grund'), 'Reicht so');
  stored(413).note = 'Eilt';
  await press('Rest streichen');
  await screen.findByText(/^Der Eintrag wurde geändert/);
  expect(screen.getByLabelText('Grund').props.value).toBe('Reicht so');
  await press('Rest streichen');
  await screen.findByText('Bestellung abgeschlossen.');
  expect(stored(413).short_closed).toBe('Reicht so');
});

test('a rental ends once, also when the answer is lost and nobody has booked that it came', async () => {
  stored(409).st = 'ord';
  await open('okan', 'pid=7&id=409');
  await press('Zurückgeben');
  await press('Zurückgeben');
  await screen.findByText('Bitte den Rückgabetag wählen.');
  await press(/^Zurückgegeben am/);
  await press('Heute');
  await press('Verlängern');
  await screen.findByText('Bitte das neue Mietende wählen.');
  expect(sent('rent')).toHaveLength(0);
  server.fail('/api/buy.php?a=rent', 'lostReply');
  await press('Zurückgeben');
  await screen.findByText(/^Keine Verbindung/);
  await press('Zurückgeben');
  await screen.findByText('Rückgabe gespeichert.');
  expect(stored(409).returned_on).toBe(today());
  expect(sent('rent')).toHaveLength(1);
});

test('a rental is extended once, though the answer is lost and the new day shows already', async () => {
  await open('okan', 'pid=7&id=409');
  await press('Verlängern');
  await press(/^Neues Mietende/);
  await press('Nächster Monat');
  await press(/\b20\b/);
  server.fail('/api/buy.php?a=rent', 'lostReply');
  await press('Verlängern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Verlängern');
  await screen.findByText('Gespeichert.');
  expect(stored(409).rent_to).toMatch(/-20$/);
  expect(sent('rent')).toHaveLength(1);
});

test('who has asked for something deletes it, and goes back to the list', async () => {
  const app = await open('emre', 'pid=7&id=432');
  await press('Anforderung löschen');
  await press('Abbrechen');
  expect(stored(432)).toBeTruthy();
  server.fail('/api/buy.php?a=req_delete', 'lostReply');
  await press('Anforderung löschen');
  await press('Anforderung löschen');
  await screen.findByText(/^Keine Verbindung/);
  await press('OK');
  await press('Anforderung löschen');
  await press('Anforderung löschen');
  await screen.findByText('Anforderung gelöscht.');
  await press('Einkauf');
  expect(app.getPathnameWithParams()).toBe('/purchase?pid=7');
});

test('with a request goes the quote that waits for a line', async () => {
  const okan = server.state.users.find(({ username }) => username === 'okan');
  Object.assign(stored(428), { by_id: okan?.id });
  await open('okan', 'pid=7&id=428');
  await press('Angebot eintragen');
  await type('Lieferant', 'Stahlhandel Oberpfalz');
  await type('Preis (€)', '1.200');
  server.fail('/api/buy.php?a=quote_add', 'lostRequest');
  await pressAll('Angebot eintragen', 'Speichern', 'Schließen', 'Später senden');
  const waiting = () => Object.keys(waitingWork.read()).filter(name => name.includes(' 428 '));
  expect(waiting()).toHaveLength(1);
  await pressAll('Anforderung löschen', 'Anforderung löschen');
  expect(waiting()).toEqual([]);
});

test('who withdraws a request is told so, also when the answer to his first try was lost', async () => {
  await open('emre', 'pid=7&id=425');
  server.fail('/api/buy.php?a=withdraw', 'lostReply');
  await pressAll('Zurückziehen', 'Zurückziehen', 'OK', 'Zurückziehen', 'Zurückziehen');
  await screen.findByText('Anforderung zurückgezogen.');
});

test('an inspector looks at a certificate and confirms it', async () => {
  const app = await open('ingrid', 'pid=7&id=413');
  await press('Zeugnis geprüft');
  await screen.findByText(/geprüft von Ingrid/);
  await press('Foto 1');
  await waitFor(() => expect(app.getPathnameWithParams()).toMatch(/^\/doc\?/));
});

test('whoever may not see a request’s own list sees it with the one he came from', async () => {
  const answer = globalThis.fetch;
  globalThis.fetch = (address, init) =>
    `${address}`.includes('a=boot&pid=7') ? Promise.resolve(Response.json({}, { status: 403 })) : answer(address, init);
  await open('markus', 'pid=7&id=425&ctx=12');
  await screen.findByText('am günstigsten');
});

test('a link without a request asks for none', async () => {
  await open('markus', 'pid=7&id=x');
  await screen.findByText(/Anforderung nicht gefunden/);
  expect(sent('get')).toHaveLength(0);
});

/** What some requests say, and others must not. */
const MARKS =
  /überfällig|zu spät|später als gebraucht|am günstigsten|am schnellsten|überholt|Vertretung|eine Ebene|inkl\.|\d\sgeliefert/i;

test.each([
  ['an order that is on time', 421, []],
  ['an order of which a part comes too late', 413, [/^16\sgeliefert$/, /Tafel.·.16\sgeliefert$/, /2\sTg\.\szu\sspät$/]],
  ['a request without quotes', 432, []],
])('%s says no more than that', async (_, id, marks) => {
  await open('okan', `pid=7&id=${id}`);
  await screen.findByText('Verlauf');
  const texts = screen.queryAllByText(MARKS).map(({ props }) => [props.children].flat().join(''));
  expect(texts).toEqual(marks.map(mark => expect.stringMatching(mark)));
});
