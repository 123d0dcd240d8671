import { screen } from '@testing-library/react-native';
import { today } from '@/core/dates';
import { press, retype } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { allPurchases, note } from '../../../../standin/purchasing/purchases';
import { addQuote } from '../../../../standin/purchasing/quotes';
import type { Purchase } from '../../../../standin/purchasing/records';
import { CorrectionSheet } from './CorrectionSheet';
import { GroupQuoteSheet } from './GroupQuoteSheet';
import { OrderSheet } from './OrderSheet';
import { QuoteSheet } from './QuoteSheet';
import { openSheet } from './testing';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const row = (id: number) => allPurchases(server.state).find(each => each.id === id) as Purchase;

function remove(id: number) {
  const all = allPurchases(server.state);
  all.splice(all.indexOf(row(id)), 1);
}

/** A colleague does something to a request. */
function colleague(id: number, facts: Partial<Purchase>) {
  Object.assign(row(id), facts);
  note(row(id), 'Selin Aydın', 'Değişti', 'Geändert', 'Changed');
}

const order = (no: string, supplier: string) => ({ no, supplier, date: today(), eta: today() });

twoPeople('an order without approval', {
  async open() {
    await openSheet(OrderSheet, 432, 'selin');
    await screen.findByLabelText('Lieferant');
  },
  async change() {
    await retype('Lieferant', 'Rostbau Straubing');
    await retype('Gesamtpreis (€)', '500');
    await press(/^Liefertermin/);
    await press('Heute');
  },
  save: () => pressAll('Ist bestellt', 'Ist bestellt'),
  fail: how => server.fail('/api/buy.php?a=order&', how),
  rival() {
    colleague(432, { st: 'ord', total: 700, ord: order('B-0439', 'Stahlhandel Oberpfalz GmbH') });
  },
  other: () => colleague(432, { note: 'Matt geschliffen' }),
  remove: () => remove(432),
  hasMine: () => row(432)?.total === 500,
  hasRival: () => row(432)?.total === 700,
  hasOther: () => row(432)?.note === 'Matt geschliffen',
  canRepeat: false,
});

twoPeople('a correction', {
  async open() {
    await openSheet(CorrectionSheet, 413);
    await screen.findByLabelText('Grund der Änderung');
  },
  change: () => retype('Bestellnummer', 'AB 77'),
  save: () => pressAll(/^(Berichtigung speichern|Mit aktuellem Eintrag erneut versuchen)$/),
  fail: how => server.fail('/api/buy.php?a=order_edit', how),
  rival: () => colleague(413, { ord: { ...row(413).ord, no: 'AB 78' } }),
  other: () => colleague(413, { total: 50_000 }),
  remove: () => remove(413),
  hasMine: () => row(413)?.ord?.no === 'AB 77',
  hasRival: () => row(413)?.ord?.no === 'AB 78',
  hasOther: () => row(413)?.total === 50_000,
});

test.each([
  ['without the extra costs', 900],
  ['word for word', 1100, 200],
])('a quote that got lost is not taken for that of a colleague, %s', async (_, price, extra = 0) => {
  await openSheet(QuoteSheet, 432);
  await retype('Lieferant', 'rostbau straubing');
  await retype('Preis (€)', '900');
  await retype('Nebenkosten (€)', '200');
  server.fail('/api/buy.php?a=quote_add', 'lostRequest');
  await press('Angebot eintragen');
  await screen.findByText(/^Keine Verbindung/);
  addQuote(row(432), { sup: 'Rostbau Straubing', price, extra, date: '' });
  colleague(432, {});
  await press('Angebot eintragen');
  await screen.findByText(/^Der Eintrag wurde geändert/);
  expect(row(432).quotes).toHaveLength(1);
  expect(screen.getByLabelText('Nebenkosten (€)')).toHaveDisplayValue('200');
  await press('Angebot eintragen');
  await screen.findByText('Angebot gespeichert.');
  expect(row(432).quotes).toMatchObject([{ price }, { price: 1100, extra: 200 }]);
});

test('whoever enters a quote for what was rejected meanwhile reads why, and can’t go on', async () => {
  await openSheet(QuoteSheet, 432);
  await retype('Lieferant', 'Rostbau Straubing');
  await retype('Preis (€)', '900');
  expect(screen.queryByText(/^Stand: /)).toBeNull();
  colleague(432, { st: 'rej', reject: 'Liegt im Lager' });
  await press('Angebot eintragen');
  await screen.findByText('Grund: Liegt im Lager');
  expect(screen.getByRole('button', { name: 'Angebot eintragen' })).toBeDisabled();
});

test.each([
  ['was deleted', () => remove(431)],
  ['waits for its approval', () => colleague(431, { st: 'quote' })],
])('prices for several requests go out without one that %s, which is named', async (_, happens) => {
  await openSheet(GroupQuoteSheet, 430);
  await retype('Lieferant', 'Rostbau Straubing');
  await retype(/ST-430/, '900');
  await retype(/ST-431/, '120');
  happens();
  await press('Angebot eintragen');
  await screen.findByText(/^Nimmt kein Angebot mehr an: ST-431 · Schutzgas M21, Bündel\./);
  expect(row(430).quotes).toHaveLength(0);
  await press('Angebot eintragen');
  await screen.findByText('Angebot gespeichert.');
  expect(row(430).quotes).toMatchObject([{ price: 900 }]);
});

test('an order number that a colleague has used since is not proposed for a second supplier', async () => {
  await openSheet(OrderSheet, 433);
  const { value: proposed } = (await screen.findByLabelText('Bestellnummer')).props;
  colleague(430, { st: 'ord', ord: order(proposed, 'Rostbau Straubing') });
  await press('Ist bestellt');
  await screen.findByText(/^Kommt/);
  await press('Ist bestellt');
  await screen.findByText('Bestellung gespeichert.');
  expect(Number(row(433).ord?.no?.slice(2))).toBe(Number(proposed.slice(2)) + 1);
});
