import { screen, userEvent } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { costsOf } from '../../../../standin/finance/costs';
import { finances } from '../../../../standin/finance/finances';
import { workPlan } from '../../../../standin/finance/profitAndLoss/figures';
import type { CostItem } from '../../../../standin/finance/records';
import { standinInTest } from '../../../../standin/inTests';
import { figure } from '../../../../standin/words';
import Pnl from './Pnl';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'selin') => openApp(user, '/pnl?pid=7', { pnl: Pnl });
const own = () => finances(server.state, 7);

test('a cost item is stored once, though its answer got lost', async () => {
  const before = own().items.length;
  await open();
  await press('Feste Kosten');
  await type('Wofür', 'Mobilkran');
  await type('Betrag', '2,4 Tsd');
  server.fail('/api.php?action=cost_item_save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  expect(own().items).toHaveLength(before + 1);
  expect(own().items.at(-1)).toMatchObject({ title: 'Mobilkran', amount: 2400, kind: 'actual', category: 'material' });
  await screen.findAllByText('Mobilkran');
  expect(screen.queryByText('in der ERP-Zahl enthalten')).toBeNull();
});

test('a colleague’s cost of the same name is not taken for the one whose request got lost', async () => {
  await open();
  await press('Feste Kosten');
  await type('Wofür', 'Mobilkran');
  await type('Betrag', '5000');
  server.fail('/api.php?action=cost_item_save', 'lostRequest');
  await pressAll('Speichern');
  own().items.push({ ...(own().items[0] as CostItem), id: 99, title: 'Mobilkran', amount: 7777 });
  await pressAll('Speichern');
  const amounts = own().items.flatMap(({ title, amount }) => (title === 'Mobilkran' ? amount : []));
  expect(amounts).toEqual([7777, 5000]);
});

test('the planning sends what was changed, and refuses a slip', async () => {
  await open();
  await press('Planung ändern');
  await retype('Mannschaft', '1x');
  await pressAll('Speichern');
  expect(workPlan(server.state, 7).pnlCrew).toBe(14);
  await retype('Mannschaft', '9');
  workPlan(server.state, 7).pnlDpw = 6;
  await pressAll('Speichern');
  expect(workPlan(server.state, 7)).toEqual({ pnlCrew: 9, pnlDpw: 6 });
});

test('one changed budget leaves the others automatic', async () => {
  await open();
  await press('Budgets');
  await retype('Transport', '30.000');
  await pressAll('Speichern');
  expect(own().budgets).toEqual({ equipment: 75_000, transport: 30_000 });
});

test('a margin that a colleague has added meanwhile stays', async () => {
  await open();
  await press('Gewinnziel hinzufügen');
  workPlan(server.state, 7).pnlTargets = [5, 10, 20, 30];
  await pressAll('Speichern');
  expect(workPlan(server.state, 7).pnlTargets).toEqual([5, 10, 15, 20, 30]);
});

test('the contract value is changed once the user has confirmed what was understood', async () => {
  await open();
  const [change] = await screen.findAllByRole('button', { name: 'Bearbeiten' });
  await userEvent.press(change as ReactTestInstance);
  await press('Ändern');
  await retype('Auftragssumme', '-500');
  await pressAll('Speichern');
  await screen.findByText('Bitte gültigen Betrag eingeben.');
  await retype('Auftragssumme', '2,4 Mio');
  await press('Speichern');
  await screen.findByText('Auftragssumme als 2.400.000 € (2,4 Mio) speichern?');
  await pressAll('Speichern');
  expect(own().contract).toBe(2_400_000);
});

test('planning that the server rounds is no news after a lost answer', async () => {
  await open();
  await press('Planung ändern');
  await retype('Tage in der Woche', '9');
  server.fail('/api.php?action=meta_patch', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  expect(workPlan(server.state, 7).pnlDpw).toBe(7);
  expect(screen.queryByText('Speichern')).toBeNull();
});

test('only revenue that the user has read about is corrected', async () => {
  const crane = own().items.find(({ kind }) => kind === 'actual');
  const roof = own().items.find(({ kind }) => kind === 'expected');
  Object.assign(crane ?? {}, { category: 'nachtrag' });
  await open();
  await press('Erlöse prüfen');
  await screen.findByText(/^Eine Position ist eine Erlöskategorie/);
  Object.assign(roof ?? {}, { category: 'extra' });
  await press('Ja');
  await screen.findByText(/^2 Positionen sind Erlöskategorien/);
  expect(crane?.kind).toBe('actual');
  await press('Ja');
  await screen.findByText('2 Positionen zu Erlösen geändert');
  expect([crane?.kind, roof?.kind]).toEqual(['revenue', 'revenue']);
});

const roof = () => own().items.find(({ title }) => title === 'Trapezdach, Schlussrechnung');

twoPeople('a cost item', {
  async open() {
    await open();
    await press(/^Trapezdach, Schlussrechnung/);
  },
  change: () => retype('Betrag', '62.000'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api.php?action=cost_item_save', how),
  rival: () => Object.assign(roof() ?? {}, { amount: 70_000 }),
  other: () => Object.assign(roof() ?? {}, { supplier: 'Dachbau Regen' }),
  remove() {
    own().items = own().items.filter(item => item !== roof());
  },
  hasMine: () => roof()?.amount === 62_000,
  hasRival: () => roof()?.amount === 70_000,
  hasOther: () => roof()?.supplier === 'Dachbau Regen',
});

test('a cost item is deleted as the user saw it, and a lost answer is no failure', async () => {
  await open();
  await press(/^Trapezdach, Schlussrechnung/);
  Object.assign(roof() ?? {}, { kind: 'actual' });
  await pressAll('Löschen', 'Löschen');
  expect(roof()).toBeDefined();
  server.fail('/api.php?action=cost_item_del', 'lostReply');
  await pressAll('OK', 'Löschen', 'Löschen');
  expect(roof()).toBeUndefined();
  expect(screen.queryByText('Kostenposition')).toBeNull();
});

test('whoever may only read changes nothing, and others get neither page nor paper', async () => {
  const paper = () => fetch('/project.php?id=7&tab=pnl');
  await open('markus');
  await screen.findByText('Erlöse gesamt');
  for (const name of ['Bearbeiten', 'Planung ändern', 'Feste Kosten', 'Erlöse prüfen', /^Trapezdach/]) {
    expect(screen.queryByRole('button', { name })).toBeNull();
  }
  expect(await (await paper()).text()).toContain(figure('de', costsOf(server.state, 7).total));

  await open('emre');
  await pause();
  expect(screen.queryByText(/€/)).toBeNull();
  expect((await paper()).status).toBe(403);
});
