import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { cashItems } from '../../../../standin/finance/cashPlan/items';
import { standinInTest } from '../../../../standin/inTests';
import Budget from './Budget';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'selin') => openApp(user, '/budget?pid=7', { budget: Budget });
const items = () => cashItems(server.state, 7);

test('an amount is stored as people say it, and once', async () => {
  await open();
  await screen.findByText(/^B-001/);
  // A tile, and one of four panels.
  expect(screen.getAllByText('Diese Woche')).toHaveLength(2);
  expect(screen.queryByText('Geplant')).toBeNull();
  await press('Neue Position');
  await press('Speichern');
  await screen.findByText('Bezeichnung erforderlich.');
  await type('Wofür', 'Kranbahn');
  await type('Betrag (€)', '2,4 Mio.');
  server.fail('/api.php?action=budget_save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await screen.findByText(/Kranbahn/);
  expect(items().filter(({ title }) => title === 'Kranbahn')).toEqual([expect.objectContaining({ amount: 2_400_000 })]);
});

test('what is no amount is refused, a 0 asked about, and money that comes back is stored', async () => {
  await open();
  await press(/^B-001/);
  await retype('Betrag (€)', '1.000.00');
  await press('Speichern');
  await screen.findByText('Gültige Zahl eingeben: Betrag (€)');
  await retype('Betrag (€)', '0');
  await press('Speichern');
  await screen.findByText('Betrag ist 0. Trotzdem speichern?');
  await press('Abbrechen');
  expect(items()[0]).toMatchObject({ amount: 3250 });
  await retype('Betrag (€)', '−1.500');
  await pressAll('Speichern');
  expect(items()[0]).toMatchObject({ amount: -1500 });
});

test('a payment that a colleague has changed meanwhile is not deleted unseen, and a lost answer is no failure', async () => {
  await open();
  await press(/^B-001/);
  Object.assign(items()[0] ?? {}, { status: 'paid' });
  await pressAll('Löschen', 'Löschen');
  expect(items()).toHaveLength(8);
  server.fail('/api.php?action=budget_delete', 'lostReply');
  await pressAll('Löschen', 'Löschen');
  expect(items().map(({ id }) => id)).not.toContain(1);
  expect(screen.queryByText('Zahlung')).toBeNull();
});

test('one who may only read changes nothing', async () => {
  await open('markus');
  await press(/^B-008/);
  await screen.findByText('Zahlung');
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
});

test('an undated item stays without a date', async () => {
  await open();
  await press(/^B-008/);
  await retype('Betrag (€)', '900');
  await pressAll('Speichern');
  expect(items()[7]).toMatchObject({ amount: 900, due_date: '' });
});

test.each([
  ['selin', 200],
  ['emre', 403],
])('%s gets the paper with the status %i, as his role sees money or not', async (user, status) => {
  await server.signIn(user);
  expect((await fetch('https://tavik.test/project.php?id=7&tab=budget')).status).toBe(status);
});

const first = () => items().find(({ id }) => id === 1);

test('nobody says that he has paid another amount than he saw', async () => {
  await open();
  await press(/^B-001/);
  await choose(/^Status/, 'Bezahlt');
  Object.assign(first() ?? {}, { amount: 9900 });
  await pressAll('Speichern');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(first()?.status).not.toBe('paid');
  await pressAll('Speichern');
  expect(first()).toMatchObject({ status: 'paid', amount: 9900 });
});

twoPeople('a payment', {
  async open() {
    await open();
    await press(/^B-001/);
  },
  change: () => retype('Wofür', 'Mein Kran'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api.php?action=budget_save', how),
  rival: () => Object.assign(first() ?? {}, { title: 'Sein Kran' }),
  other: () => Object.assign(first() ?? {}, { supplier: 'Huber' }),
  remove: () => {
    items().shift();
  },
  hasMine: () => first()?.title === 'Mein Kran',
  hasRival: () => first()?.title === 'Sein Kran',
  hasOther: () => first()?.supplier === 'Huber',
});
