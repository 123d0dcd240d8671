import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { finances } from '../../../../standin/finance/finances';
import { standinInTest } from '../../../../standin/inTests';
import { notificationsOf } from '../../../../standin/notifications/notifications';
import type { Account } from '../../../../standin/state';
import Budget from './Budget';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string) => openApp(user, '/setupbudget?pid=7', { setupbudget: Budget });
const own = () => finances(server.state, 7);
const userOf = (name: string) => server.state.users.find(({ username }) => username === name) as Account;

test('who may not set the budget asks those who may', async () => {
  userOf('emre').edits = [7];
  await open('emre');
  expect(await screen.findByText(/^Noch nicht festgelegt/)).toBeVisible();
  expect(screen.queryByText(/€$/)).toBeNull();
  server.fail('/api/kurulum.php?a=budget_ask', 'lostReply');
  await press('Um Festlegung bitten');
  await screen.findByText('Die Anfrage ist unterwegs.');
  const news = notificationsOf(server.state, userOf('markus'));
  expect(news.filter(({ body }) => body === 'Emre Çağlayan')).toHaveLength(1);
});

test('the suggestion can be confirmed as it stands, also by who may not change the setup', async () => {
  await open('friederike');
  await retype('Budgetanteil (%)', '120');
  await press('Anteil speichern');
  await screen.findByText(/^Bitte einen Anteil/);
  expect(own().share).toBeNull();
  await pressAll('OK');
  await retype('Budgetanteil (%)', '75');
  await press('Anteil speichern');
  await screen.findByText('Budgetanteil gespeichert.');
  expect(own().share).toBe(75);
});

twoPeople('the budget share', {
  async open() {
    await open('markus');
    await screen.findByLabelText('Budgetanteil (%)');
  },
  change: () => retype('Budgetanteil (%)', '72,5'),
  save: () => pressAll('Anteil speichern', 'OK'),
  fail: how => server.fail('/api/kurulum.php?a=budget_save', how),
  rival: () => Object.assign(own(), { share: 60 }),
  other: () => Object.assign(own(), { contract: 2_000_000 }),
  remove: () => {
    server.state.projects = server.state.projects.filter(({ id }) => id !== 7);
  },
  hasMine: () => own().share === 72.5,
  hasRival: () => own().share === 60,
  hasOther: () => own().contract === 2_000_000,
});
