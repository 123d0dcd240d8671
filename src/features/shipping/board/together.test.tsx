import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ReactTestInstance } from 'react-test-renderer';
import PurchaseRequest from '@/features/purchasing/request/PurchaseRequest';
import { OTHER } from '@/shell/frame/testing/OtherScreen';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { HALL } from '../../../../standin/sample/projects';
import { nameOf, put, trucks } from '../../../../standin/shipping/planning';
import { shipments } from '../../../../standin/shipping/shipments';
import Shipping from './Shipping';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  for (const account of server.state.users) Object.assign(account, { lang: 'de', must_change_pw: false });
});

const open = (user = 'markus') =>
  openApp(user, `/shipping?pid=${HALL}`, { shipping: Shipping, purchaserequest: PurchaseRequest });
const plans = () => trucks(shipments(server.state, HALL));
const sent = (action: string) => server.received.filter(({ path }) => path.includes(`a=${action}&`));

const pressFirst = async (name: string | RegExp) =>
  userEvent.press((await screen.findAllByRole('button', { name }))[0] as ReactTestInstance);

const afterYes = (title: string) => async () => {
  await pressFirst(title);
  await press(title);
};

test.each<[action: string, deed: () => Promise<void>, user: string]>([
  ['plan_remove', afterYes('Aus dem Plan nehmen'), 'markus'],
  ['create', () => pressFirst(/^Packstück L-\d+ anlegen$/), 'markus'],
  ['send', () => pressFirst('Versenden'), 'markus'],
  ['unsend', afterYes('Versand zurücknehmen'), 'jonas'],
])('%s is done once, though the answer was lost', async (action, deed, user) => {
  await open(user);
  if (action === 'unsend') {
    await press(/^Versandt/, 'tab');
    await pressFirst(/Öffnen$/);
  }
  server.fail(`/api/ship.php?a=${action}`, 'lostReply');
  await deed();
  await screen.findByText(/^Keine Verbindung/);
  await press('OK');
  await deed();
  await screen.findByText(/^Inzwischen geändert/);
  expect(sent(action)).toHaveLength(1);
});

test('once the board has loaded again after a lost answer, the next deed is no news to it', async () => {
  await open();
  server.fail('/api/ship.php?a=plan_remove', 'lostReply');
  await afterYes('Aus dem Plan nehmen')();
  await press('OK');
  act(() => router.push('/tasks'));
  act(() => router.back());
  const [first] = plans();
  await waitFor(() => expect(screen.getAllByRole('checkbox', { name: /^(PF|GR)-/ })).toHaveLength(4));
  const left = first?.pieces.size ?? 0;
  await afterYes('Aus dem Plan nehmen')();
  await waitFor(() => expect(first?.pieces.size).toBe(left - 1));
  expect(screen.queryByText(/^Inzwischen geändert/)).toBeNull();
});

test('a move whose answer was lost is not made again, and the form says why', async () => {
  await open();
  await pressFirst('Verschieben');
  await screen.findByRole('radio', { name: 'Neuer Plan' });
  const before = plans().length;
  server.fail('/api/ship.php?a=plan_add', 'lostReply');
  await press('Einplanen');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  await press('Einplanen');
  await screen.findByText(/^Die Auswahl ist schon eingeplant/);
  expect(plans()).toHaveLength(before + 1);
  await press('Schließen');
  await waitFor(() => expect(screen.queryByText(/^Die Auswahl ist schon|wartet auf Versand/)).toBeNull());
});

test('over a slow line the next change waits for its turn', async () => {
  await open();
  const [first] = plans();
  const before = first?.pieces.size ?? 0;
  server.fail('/api/ship.php?a=plan_remove', 'slowReply');
  for (const place of [0, 1]) {
    const buttons = await screen.findAllByRole('button', { name: 'Aus dem Plan nehmen' });
    await userEvent.press(buttons[place] as ReactTestInstance);
    await press('Aus dem Plan nehmen');
  }
  await waitFor(() => expect(first?.pieces.size).toBe(before - 2), { timeout: 8000 });
});

test('what all trucks carry can be sent again', async () => {
  await open();
  await pressFirst('Nutzlast: Ändern');
  await retype('Nutzlast (t)', '18,5');
  server.fail('/api/ship.php?a=cap_save', 'lostRequest');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  await press('Speichern');
  await screen.findByText('Nutzlast gespeichert.');
  expect(shipments(server.state, HALL).cap_t).toBe(18.5);
});

test('a truck that a colleague has loaded meanwhile is not deleted unseen', async () => {
  await open();
  const [, van] = plans();
  if (!van) throw new Error('No second truck');
  await screen.findByText(nameOf(van));
  put(van, 'group:g16', 2);
  await userEvent.press(screen.getAllByRole('button', { name: 'Plan löschen' })[1] as ReactTestInstance);
  await press('Plan löschen');
  await screen.findByText(/^Inzwischen geändert/);
  expect(plans()).toContain(van);
});

seenWhole('deleting a truck', {
  open: () => open(),
  decide: () => pressAll('OK', 'Plan löschen', 'Plan löschen'),
  stored: () => plans()[0],
  isDone: () => !plans().some(({ id }) => id === 1),
  hidden: ['id'],
});

test('parts go to no other truck than the chosen one, also when a colleague has deleted that', async () => {
  await open();
  const [first, van] = plans();
  const [key = ''] = first?.pieces.keys() ?? [];
  await pressFirst('Verschieben');
  await userEvent.press(await screen.findByRole('radio', { name: /^SP-002/ }));
  const shipping = shipments(server.state, HALL);
  shipping.plans = shipping.plans.filter(plan => plan !== van);
  await press('Trotzdem einplanen');
  await waitFor(() => expect(screen.queryByRole('radio', { name: /^SP-002/ })).toBeNull());
  await press('Einplanen');
  expect(await screen.findByText('Bitte einen Plan wählen.')).toBeVisible();
  expect(first?.pieces.has(key)).toBe(true);
});

test('what a colleague has just planned is no longer offered after the refusal', async () => {
  await open();
  const [first, van] = plans();
  const [key = ''] = first?.pieces.keys() ?? [];
  await pressFirst('Teile hinzufügen');
  await userEvent.press(screen.getAllByRole('checkbox').at(-1) as ReactTestInstance);
  if (van) put(van, key, 3);
  await press('Hinzufügen');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Nichts einzuplanen/);
  await screen.findByRole('button', { name: 'Bereit (0)' });
});

test('what is chosen for the next package is given up only after a question', async () => {
  const app = await open();
  await screen.findByText('SP-001');
  const box = () => screen.getAllByRole('checkbox')[0] as ReactTestInstance;
  await userEvent.press(box());
  act(() => router.replace('/tasks'));
  await press('Abbrechen');
  expect(app.getPathname()).toBe('/shipping');
  expect(box()).not.toBeChecked();
  await userEvent.press(box());
  act(() => router.replace('/tasks'));
  await screen.findByText(OTHER);
  expect(app.getPathname()).toBe('/tasks');
});

test('what is chosen on another truck stays when a package is made', async () => {
  await open();
  await screen.findByText('SP-001');
  const box = () => screen.getAllByRole('checkbox')[0] as ReactTestInstance;
  await userEvent.press(box());
  await userEvent.press(screen.getAllByRole('button', { name: /^Packstück L-\d+ anlegen$/ })[1] as ReactTestInstance);
  await screen.findByText('Packstück angelegt.');
  expect(box()).not.toBeChecked();
});

test('products stand beside each button that packs them, until they are packed', async () => {
  await open();
  await userEvent.press(await screen.findByRole('checkbox', { name: /^GP-1100/ }));
  await retype('GP-1100: Menge', '12');
  const buttons = screen.getAllByRole('button', { name: /^Packstück L-\d+ anlegen$/ });
  expect(screen.getAllByText('+ GP-1100: 12 Stk.')).toHaveLength(buttons.length);
  await userEvent.press(buttons[0] as ReactTestInstance);
  await screen.findByText('Packstück angelegt.');
  expect(screen.queryByText(/^\+ GP-1100/)).toBeNull();
});

test('after a restart no product goes along that nobody remembers; parts that stay are still unticked', async () => {
  await open();
  await screen.findByText('SP-001');
  const tick = async (name: RegExp) => userEvent.press(await screen.findByRole('checkbox', { name }));
  await tick(/^GR-3/);
  await tick(/^GP-1100/);
  await retype('GP-1100: Menge', '12');
  await reopenApp(
    'markus',
    `/shipping?pid=${HALL}`,
    () => ({ shipping: require('./Shipping').default }),
    async () => {
      await screen.findByText('SP-001');
      expect(screen.getByRole('checkbox', { name: /^GR-3/ })).not.toBeChecked();
      expect(screen.getByRole('checkbox', { name: /^GP-1100/ })).not.toBeChecked();
    },
  );
});

test('a truck is requested from the buyers with what it is for', async () => {
  await open();
  await pressFirst('Lkw anfordern');
  expect(await screen.findByDisplayValue(/^Lkw für L-\d+, [\d,]+ k?[gt]/)).toBeVisible();
  expect(screen.getByRole('button', { name: 'Wohin?: Baustelle' })).toBeVisible();
});
