import { act, screen, waitFor } from '@testing-library/react-native';
import { press, retype } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import { purchase } from '../../../../standin/purchasing/purchases';
import { purchaseTypes } from '../../../../standin/purchasing/register';
import { CorrectionSheet } from './CorrectionSheet';
import { GroupQuoteSheet } from './GroupQuoteSheet';
import { OrderSheet } from './OrderSheet';
import { QuoteSheet } from './QuoteSheet';
import { openSheet, page } from './testing';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const row = (id: number) => purchase(server.state, id);
const sent = (operation: string) => server.received.filter(({ path }) => path.includes(`a=${operation}`)).length;

/** A colleague writes something into a request. */
const change = (id: number, facts: object) => Object.assign(row(id), facts, { upd: row(id).upd + 1 });

test('a quote of a supplier typed a bit differently, whose answer is lost', async () => {
  await openSheet(QuoteSheet, 432);
  await retype('Lieferant', 'Gessler Schraubenwerk');
  await retype('Preis (€)', 'viel');
  await screen.findByText('Nicht lesbar. Beispiel: 1250,50');
  await press('Angebot eintragen');
  await screen.findByText('Preis nicht lesbar: viel. Beispiel: 1250,50');
  await press('Schließen');
  await press('Abbrechen');
  await retype('Preis (€)', '1.234,50');
  await press('Angebot eintragen');
  await screen.findByText('Neuer Lieferant?');
  await press('Abbrechen');
  await press('Angebot eintragen');
  change(432, { note: 'Matt geschliffen' });
  await press('Speichern');
  await screen.findByText(/^Der Eintrag wurde geändert/);
  server.fail('/api/buy.php?a=quote_add', 'lostReply');
  await press('Angebot eintragen');
  await screen.findByText(/^Keine Verbindung/);
  await press('Angebot eintragen');
  await screen.findByText('Angebot gespeichert.');
  expect(row(432).quotes).toMatchObject([{ sup: 'Schraubenwerk Gessler GmbH & Co. KG', price: 1234.5 }]);
});

test('what is typed after a lost answer is not taken for saved', async () => {
  await openSheet(QuoteSheet, 432);
  await retype('Lieferant', 'Rostbau Straubing');
  await retype('Preis (€)', '900');
  server.fail('/api/buy.php?a=quote_add', 'lostReply');
  await press('Angebot eintragen');
  await screen.findByText(/^Keine Verbindung/);
  await retype('Notiz', '2 % Skonto');
  await press('Angebot eintragen');
  await screen.findByText(/gespeichert ist: Rostbau Straubing · 900,00 €\./);
  await press('Ersten ändern');
  await screen.findByText('Angebot gespeichert.');
  expect(row(432).quotes).toMatchObject([{ old: true }, { price: 900, note: '2 % Skonto' }]);
});

test('prices for what was asked for together, while a colleague enters one', async () => {
  await openSheet(GroupQuoteSheet, 430);
  await retype('Lieferant', 'Rostbau Straubing');
  await retype(/ST-430/, '900');
  await retype(/ST-431/, '120,5');
  change(430, { quotes: [{ id: 1, sup: 'Elektro Pfaffinger', price: 880 }] });
  await press('Angebot eintragen');
  await screen.findByText(/^Der Eintrag wurde geändert/);
  await screen.findByText('Elektro Pfaffinger: 880,00 €');
  expect(sent('quote_multi')).toBe(0);
  server.fail('/api/buy.php?a=quote_multi', 'lostReply');
  await press('Angebot eintragen');
  await screen.findByText(/^Keine Verbindung/);
  await press('Angebot eintragen');
  await screen.findByText('Angebot gespeichert.');
  expect([430, 431].map(id => row(id).quotes.map(({ price }) => price))).toEqual([[880, 900], [120.5]]);
});

test('a new price for a quote that a colleague replaces meanwhile; its extra costs stay', async () => {
  const quote = { id: 1, sup: 'Rostbau Straubing', price: 900, extra: 100 };
  change(432, { quotes: [quote] });
  await openSheet(props => <QuoteSheet {...props} chosen={quote} />, 432);
  await screen.findByDisplayValue('800');
  await retype('Preis (€)', '750');
  change(432, {
    quotes: [
      { ...quote, old: true },
      { ...quote, id: 2, price: 890 },
    ],
  });
  await press('Neues Angebot speichern');
  await screen.findByText(/^Der Eintrag wurde geändert/);
  server.fail('/api/buy.php?a=quote_add', 'lostReply');
  await press('Neues Angebot speichern');
  await screen.findByText(/^Keine Verbindung/);
  await act(page.reload);
  await press('Neues Angebot speichern');
  await screen.findByText('Angebot überarbeitet.');
  expect(row(432).quotes).toMatchObject([{ old: true }, { old: true }, { sup: 'Rostbau Straubing', price: 850 }]);
});

test('an order with a type of its own, which arrives at the third try', async () => {
  async function order(answer: string) {
    await press('Ist bestellt');
    await screen.findByText(/^Kommt/);
    await press(answer);
  }
  await openSheet(OrderSheet, 433);
  await press(/^Art: /);
  await press('+ Neue Art', 'radio');
  await retype('Name der neuen Art', 'Erdung');
  await order('Abbrechen');
  server.fail('/api/buy.php?a=order&', 'conflict');
  await order('Ist bestellt');
  await screen.findByText(/^Der Eintrag wurde geändert/);
  server.fail('/api/buy.php?a=order&', 'lostReply');
  await order('Ist bestellt');
  await screen.findByText(/^Keine Verbindung/);
  await act(page.reload);
  await order('Ist bestellt');
  await screen.findByText('Bestellung gespeichert.');
  expect([sent('type_save'), sent('order&')]).toEqual([1, 2]);
  expect(purchaseTypes(server.state).find(({ code }) => code === row(433).ptype)?.de).toBe('Erdung');
});

test('an order goes out after all when its approval is taken back and given again', async () => {
  await openSheet(OrderSheet, 433);
  await retype('Notiz zur Bestellung', 'Abholung');
  await press(/^Liefertermin/);
  await press('Heute');
  const order = () => press('Ist bestellt');
  change(433, { st: 'quote', pick: undefined });
  await order();
  await screen.findByText('Stand: Angebot');
  change(433, { st: 'appr', pick: 1 });
  await order();
  await screen.findByText('Stand: Freigegeben');
  await order();
  await screen.findByText('Bestellung gespeichert.');
  expect(row(433).log.at(-1)?.words[1]).toMatch(/Abholung$/);
});

test('an order without approval, from a supplier that nobody knows', async () => {
  await openSheet(OrderSheet, 432, 'selin');
  await retype('Lieferant', 'Handlaufbau Weiß');
  await press('Ist bestellt');
  await screen.findByText('Bitte den Liefertermin wählen.');
  await press(/^Liefertermin/);
  await press('Heute');
  await press('Ist bestellt');
  await press('Abbrechen');
  expect(sent('order&')).toBe(0);
  await press('Ist bestellt');
  await press('Ist bestellt');
  await screen.findByRole('checkbox', { name: 'Neu: Handlaufbau Weiß', checked: true });
  await press('Speichern');
  await screen.findByText('Bestellung gespeichert.');
  expect(row(432)).toMatchObject({ st: 'ord', ord: { supplier: 'Handlaufbau Weiß' } });
});

test('a correction keeps what a colleague has corrected meanwhile', async () => {
  await openSheet(CorrectionSheet, 413);
  await retype('Bestellnummer', 'AB 77');
  change(413, { total: 50_000 });
  await press('Berichtigung speichern');
  await screen.findByText('Gesamtpreis (€): 50.000 €');
  server.fail('/api/buy.php?a=order_edit', 'lostReply');
  await press('Mit aktuellem Eintrag erneut versuchen');
  await screen.findByText(/^Keine Verbindung/);
  await press('Mit aktuellem Eintrag erneut versuchen');
  await screen.findByText('Bestellung berichtigt.');
  expect(row(413)).toMatchObject({ total: 50_000, ord: { no: 'AB 77' } });
  expect(sent('order_edit')).toBe(1);
});

test('a correction that changes nothing is not sent', async () => {
  await openSheet(CorrectionSheet, 413);
  await press('Berichtigung speichern');
  await waitFor(() => expect(screen.queryByText('Berichtigung speichern')).toBeNull());
  expect(sent('order_edit')).toBe(0);
});

test('nobody corrects what he may not correct any more', async () => {
  await openSheet(CorrectionSheet, 413);
  await retype('Grund der Änderung', 'Tippfehler');
  change(413, { st: 'can' });
  await press('Berichtigung speichern');
  await screen.findByText('Dazu fehlt Ihnen die Berechtigung.');
  expect(screen.getByRole('button', { name: /^Mit aktuellem Eintrag/ })).toBeDisabled();
  expect(screen.getByLabelText('Grund der Änderung').props.value).toBe('Tippfehler');
});
