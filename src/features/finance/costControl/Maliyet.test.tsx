import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { today } from '@/core/dates';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { costControlOf } from '../../../../standin/finance/costControl';
import { costsOf } from '../../../../standin/finance/costs';
import { budgetOf, finances } from '../../../../standin/finance/finances';
import type { CostItem } from '../../../../standin/finance/records';
import { standinInTest } from '../../../../standin/inTests';
import type { Account } from '../../../../standin/state';
import { figure } from '../../../../standin/words';
import Maliyet from './Maliyet';
import { shipmentsInTurn } from './rules';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, tab = 'sum', pid = 7) =>
  openApp(user, `/maliyet?pid=${pid}&hash=${tab}`, { maliyet: Maliyet });
const own = () => finances(server.state, 7);
const titled = (title: string) => own().items.filter(each => each.title === title);
const sent = (operation: string) => server.received.filter(({ path }) => path.includes(`a=${operation}`));

test('a cost is entered once, counts at once, and is deleted after a question', async () => {
  const before = costsOf(server.state, 7).total;
  await open('selin', 'items');
  await press('Kosten erfassen');
  await type('Bezeichnung', 'Kranmiete');
  await type('Betrag (€)', '12-5');
  await pressAll('Speichern');
  await screen.findByText('Bitte Bezeichnung und einen Betrag über 0 eintragen.');
  expect(sent('cost_item_save')).toHaveLength(0);
  await retype('Betrag (€)', '2,5 Tsd.');
  server.fail('/api/cost.php?a=cost_item_save', 'lostRequest');
  await pressAll('Speichern');
  server.fail('/api/cost.php?a=cost_item_save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await screen.findByText('Kranmiete');
  expect(titled('Kranmiete')).toMatchObject([{ amount: 2500, category: 'other', kind: 'actual' }]);
  expect(costsOf(server.state, 7).total).toBeCloseTo(before + 2500);

  await choose(/^Herkunft/, 'Von Hand erfasst');
  const first = own()
    .items.filter(({ kind }) => kind !== 'revenue')
    .sort((a, b) => (a.date < b.date ? 1 : -1))[0];
  const isThere = () => own().items.some(({ id }) => id === first?.id);
  const [remove] = await screen.findAllByRole('button', { name: 'Löschen' });
  await userEvent.press(remove as NonNullable<typeof remove>);
  await press('Abbrechen');
  expect(isThere()).toBe(true);
  server.fail('/api/cost.php?a=cost_item_del', 'lostReply');
  await userEvent.press(remove as NonNullable<typeof remove>);
  await press('Löschen');
  await screen.findByText('Gespeichert.');
  expect(isThere()).toBe(false);
});

test('a lost request overwrites nothing that a colleague has entered by the same name', async () => {
  await open('selin', 'items');
  await press('Kosten erfassen');
  await type('Bezeichnung', 'Kranmiete');
  await type('Betrag (€)', '5.000');
  server.fail('/api/cost.php?a=cost_item_save', 'lostRequest');
  await pressAll('Speichern');
  const { id, ...entry } = own().items[0] as CostItem;
  own().items.push({ ...entry, id: id + 900, kind: 'actual', title: 'Kranmiete', amount: 7777 });
  await pressAll('Speichern');
  await screen.findAllByText('Kranmiete');
  expect(titled('Kranmiete').map(({ amount }) => amount)).toEqual([7777, 5000]);
});

test('the shell leads back to a cost that found no line, in its tab', async () => {
  await open('selin', 'items');
  await press('Kosten erfassen');
  await type('Bezeichnung', 'Kranmiete');
  await type('Betrag (€)', '500');
  server.fail('/api/cost.php?a=cost_item_save', 'lostRequest');
  await press('Speichern');
  await screen.findByRole('alert');
  const screens = () => ({ maliyet: require('./Maliyet').default });
  await reopenApp('selin', '/', screens, async () => {
    await press(/^1 Eintrag wartet auf Versand/);
    expect(await screen.findByLabelText('Bezeichnung')).toHaveDisplayValue('Kranmiete');
  });
});

test('a figure of the books needs an amount, and is stored once', async () => {
  await open('selin', 'items');
  await press('ERP-Wert');
  await pressAll('Speichern');
  await screen.findByText('Bitte einen Betrag eintragen.');
  await type('Betrag (€)', '0');
  server.fail('/api/cost.php?a=erp_save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await waitFor(() => expect(screen.queryByLabelText('Betrag (€)')).toBeNull());
  expect(own().erp.filter(({ category }) => category === 'material')).toMatchObject([{ amount: 0 }]);
  expect(costsOf(server.state, 7).cats.material?.used).toBe(0);

  await press('ERP-Wert');
  await type('Betrag (€)', '512.000');
  server.fail('/api/cost.php?a=erp_save', 'lostRequest');
  await pressAll('Speichern');
  const colleagues = { category: 'material' as const, amount: 498_000, as_of: today(), note: '', created_by: 'Markus' };
  own().erp.push({ ...colleagues, id: 77 });
  await pressAll('Speichern');
  await waitFor(() => expect(costsOf(server.state, 7).cats.material?.used).toBe(512_000));
});

test('a credit can be corrected and stays one, and a truck without an amount is not saved', async () => {
  own().items = own().items.filter(({ amount }) => amount < 0);
  await open('selin', 'items');
  await choose(/^Herkunft/, 'Von Hand erfasst');
  await press('Bearbeiten');
  await type('Notiz', 'Schreiben vom 12.');
  await pressAll('Speichern');
  await screen.findByText('Gespeichert.');
  expect(own().items).toMatchObject([{ amount: -850, note: 'Schreiben vom 12.' }]);

  await press('Frachtkosten');
  await pressAll('Speichern');
  await screen.findByText('Bitte einen Betrag eintragen.');
  expect(sent('ship_cost_save')).toHaveLength(0);
});

test('the budget of one category goes back to automatic, and what is typed beside it stays', async () => {
  await open('selin', 'bud');
  await type('Budget (€): Transport', '60.000');
  await press('Automatisch');
  await screen.findByText('Gespeichert.');
  expect(own().budgets).toEqual({});
  expect(screen.queryByText(/^Ohne Auftragssumme/)).toBeNull();
  expect(screen.getByLabelText('Budget (€): Transport').props.value).toBe('60.000');

  const { auto } = budgetOf(own(), 'other');
  await type('Budget (€): Sonstiges', String(auto));
  await retype('Budget (€): Transport', '60.00.0');
  await pressAll('Budgets speichern');
  await screen.findByText('Gültige Zahl eingeben: Transport');
  await press('OK');
  expect(own().budgets).toEqual({});
  await retype('Budget (€): Transport', '60.000');
  await pressAll('Budgets speichern');
  expect(own().budgets).toEqual({ transport: 60_000 });

  await retype('Budget (€): Transport', '1');
  await press('Monate', 'tab');
  await press('Abbrechen');
  await screen.findByLabelText('Budget (€): Transport');
});

test('whoever may only read changes nothing, and others see no money', async () => {
  await open('markus', 'items');
  await screen.findByText('Trapezdach, Schlussrechnung');
  for (const name of ['Kosten erfassen', 'ERP-Wert', 'Bearbeiten', 'Löschen']) {
    expect(screen.queryByRole('button', { name })).toBeNull();
  }
  expect(await (await fetch('/maliyet.php?pid=7')).text()).toContain(figure('de', costsOf(server.state, 7).total));

  await open('emre');
  await pause();
  expect(screen.queryByText(/€/)).toBeNull();
  expect((await fetch('/maliyet.php?pid=7')).status).toBe(403);
});

test('a project of which little is known has no result and no budget', async () => {
  await open('selin', 'inc', 15);
  await screen.findByText('fehlt');
  expect(screen.getAllByText('Keine Auftragssumme')).toHaveLength(2);
  await press('Übersicht', 'tab');
  await screen.findByText('Kein Stundensatz eingetragen: Die Lohnkosten fehlen.');
  expect(screen.queryByText(/NaN|undefined|null|über Budget/)).toBeNull();
  await press('Budget', 'tab');
  await screen.findByText(/^Ohne Auftragssumme gibt es keine automatischen Budgets\. Geplante Arbeit/);
});

test('an expected cost that has come belongs to today, and is no part of what the books say later', async () => {
  await open('selin', 'items');
  const [edit] = await screen.findAllByRole('button', { name: 'Bearbeiten' });
  await userEvent.press(edit as NonNullable<typeof edit>);
  expect(roof()?.date).not.toBe(today());
  await choose(/^Stand/, 'Angefallen');
  await pressAll('Speichern');
  expect(roof()).toMatchObject({ kind: 'actual', date: today() });
});

const roof = () => own().items.find(({ id }) => id === 4);

twoPeople('a cost that was entered by hand', {
  async open() {
    await open('selin', 'items');
    const [edit] = await screen.findAllByRole('button', { name: 'Bearbeiten' });
    await userEvent.press(edit as NonNullable<typeof edit>);
  },
  change: () => retype('Betrag (€)', '60.000'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/cost.php?a=cost_item_save', how),
  rival: () => Object.assign(roof() ?? {}, { amount: 59_000 }),
  other: () => Object.assign(roof() ?? {}, { note: 'ohne Skonto' }),
  remove: () =>
    own().items.splice(
      own().items.findIndex(({ id }) => id === 4),
      1,
    ),
  hasMine: () => roof()?.amount === 60_000,
  hasRival: () => roof()?.amount === 59_000,
  hasOther: () => roof()?.note === 'ohne Skonto',
});

twoPeople('the budgets', {
  open: () => open('selin', 'bud').then(() => pause()),
  change: () => retype('Budget (€): Transport', '60.000'),
  save: () => pressAll('Budgets speichern', 'OK'),
  fail: how => server.fail('/api/cost.php?a=budget_save', how),
  rival: () => Object.assign(own().budgets, { transport: 59_000 }),
  other: () => Object.assign(own().budgets, { material: 500_000 }),
  // Without a project there is nothing to spend on.
  remove: () => server.state.projects.splice(0),
  hasMine: () => own().budgets.transport === 60_000,
  hasRival: () => own().budgets.transport === 59_000,
  hasOther: () => own().budgets.material === 500_000,
});

test('what each truck has cost and waits is opened again with that truck', async () => {
  const { ship } = costControlOf(server.state, server.state.users[0] as Account, 7).costs;
  const [, second, third] = shipmentsInTurn(ship);
  await open('selin', 'items');
  for (const [truck, amount] of [
    [second, '1.200'],
    [third, '1.300'],
  ] as const) {
    await press('Frachtkosten');
    await choose(/^Lieferung/, new RegExp(`^${truck?.no}`));
    await type('Betrag (€)', amount);
    server.fail('/api/cost.php?a=ship_cost_save', 'lostRequest');
    await pressAll('Speichern', 'Schließen', 'Später senden');
  }
  await pressAll('Ansehen', 'Seite öffnen', 'Speichern');
  expect(own().trucks[String(third?.id)]).toBe(1300);
  await pressAll('Ansehen', 'Seite öffnen', 'Speichern');
  expect(own().trucks[String(second?.id)]).toBe(1200);
});

let truck = '';
let others: string[] = [];

twoPeople('what a truck has cost', {
  async open() {
    const { ship } = costControlOf(server.state, server.state.users[0] as Account, 7).costs;
    [truck = '', ...others] = shipmentsInTurn(ship).map(({ id }) => String(id));
    await open('selin', 'items');
    await press('Frachtkosten');
  },
  change: () => type('Betrag (€)', '1.200'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/cost.php?a=ship_cost_save', how),
  rival: () => Object.assign(own().trucks, { [truck]: 1100 }),
  other: () => Object.assign(own().trucks, { [others[0] ?? '']: 900 }),
  remove() {
    const { packlists } = server.state.steel(7);
    packlists.splice(
      packlists.findIndex(({ id }) => id === truck),
      1,
    );
  },
  hasMine: () => own().trucks[truck] === 1200,
  hasRival: () => own().trucks[truck] === 1100,
  hasOther: () => own().trucks[others[0] ?? ''] === 900,
});
