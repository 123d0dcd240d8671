import { screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { waitingWork } from '@/core/session/keptWork';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { HALL } from '../../../../standin/sample/projects';
import { piecesOn } from '../../../../standin/shipping/content';
import { nameOf, put, trucks } from '../../../../standin/shipping/planning';
import { shipments } from '../../../../standin/shipping/shipments';
import { unitsOf } from '../../../../standin/steel/figures';
import Shipping from './Shipping';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  for (const account of server.state.users) account.must_change_pw = false;
});

const open = (user = 'markus') => openApp(user, `/shipping?pid=${HALL}`, { shipping: Shipping });
const plans = () => trucks(shipments(server.state, HALL));
const sent = (action: string) => server.received.filter(({ path }) => path.includes(`a=${action}`));

test('a new truck is planned once, though the answer was lost', async () => {
  await open();
  await press('Neuer Plan');
  await retype('Nutzlast (t)', '0,4');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/0,5/);
  expect(sent('plan_save')).toHaveLength(0);
  await retype('Nutzlast (t)', '7,5');
  const before = plans().length;
  server.fail('/api/ship.php?a=plan_save', 'lostReply');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/Keine Verbindung/);
  // Another load is another truck only if he says so.
  await retype('Nutzlast (t)', '8');
  await press('Speichern');
  await screen.findByText('Schon gespeichert');
  await press('Abbrechen');
  await press('Speichern');
  await press('Ersten ändern');
  await screen.findByText('Plan gespeichert.');
  expect(plans()).toHaveLength(before + 1);
  expect(plans().at(-1)?.cap_t).toBe(8);
});

twoPeople('a planned truck', {
  open: async () => {
    await open();
    // The first one changes what all trucks carry.
    await userEvent.press((await screen.findAllByRole('button', { name: 'Ändern' }))[1] as ReactTestInstance);
  },
  change: () => retype('Ziel', 'Passau'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/ship.php?a=plan_save', how),
  rival: () => Object.assign(plans()[0] ?? {}, { dest: 'Linz' }),
  other: () => Object.assign(plans()[0] ?? {}, { cap_t: 18 }),
  remove: () => shipments(server.state, HALL).plans.splice(1, 1),
  hasMine: () => plans()[0]?.dest === 'Passau',
  hasRival: () => plans()[0]?.dest === 'Linz',
  hasOther: () => plans()[0]?.cap_t === 18,
});

test('parts are added to a truck; after a lost answer only the rest is sent', async () => {
  const [, van] = plans();
  await open();
  await screen.findByText('SP-002');
  await press('Teile hinzufügen');
  await press('Hinzufügen');
  expect(await screen.findByRole('alert')).toHaveTextContent('Bitte Teile auswählen.');
  await press(/^In Arbeit/);
  const boxes = screen.getAllByRole('checkbox').slice(-2);
  for (const box of boxes) await userEvent.press(box);
  const [first, second] = screen.getAllByLabelText(/: Menge$/).slice(-2);
  if (!first || !second || !van) throw new Error('Nothing to add');
  await userEvent.clear(second);
  await userEvent.type(second, 'zwei');
  await press('Hinzufügen');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Menge prüfen: /);
  expect(sent('plan_add')).toHaveLength(0);
  for (const count of [first, second]) {
    await userEvent.clear(count);
    await userEvent.type(count, '0,5');
  }
  const before = [...van.pieces.keys()];
  server.fail('/api/ship.php?a=plan_add', 'lostReply');
  await press('Hinzufügen');
  expect(await screen.findByRole('alert')).toHaveTextContent(/Keine Verbindung/);
  await press('Hinzufügen');
  await screen.findByText(/^In SP-002 eingeplant/);
  expect(sent('plan_add')).toHaveLength(2);
  expect([...van.pieces].filter(([key]) => !before.includes(key)).map(([, n]) => n)).toEqual([0.5, 0.5]);
});

test('a truck is deleted after a question, and its parts wait for another', async () => {
  await open();
  const [first, ...others] = plans();
  const del = async () =>
    userEvent.press((await screen.findAllByRole('button', { name: 'Plan löschen' }))[0] as ReactTestInstance);
  await del();
  await press('Abbrechen');
  expect(plans()).toHaveLength(others.length + 1);
  await del();
  server.fail('/api/ship.php?a=plan_delete', 'lostReply');
  await press('Plan löschen');
  await screen.findByText('Plan gelöscht.');
  expect(plans()).toEqual(others);
  expect(screen.queryByText(first ? nameOf(first) : '')).toBeNull();
});

test('with a truck goes the change that still waits, though its answer was lost', async () => {
  await open();
  // The first one changes what all trucks carry.
  await userEvent.press((await screen.findAllByRole('button', { name: 'Ändern' }))[1] as ReactTestInstance);
  await retype('Ziel', 'Passau');
  server.fail('/api/ship.php?a=plan_save', 'lostReply');
  await press('Speichern');
  await screen.findByText(/Keine Verbindung/);
  await press('Schließen');
  await press('Später senden');
  expect(Object.keys(waitingWork.read())).toHaveLength(1);
  const del = async () => {
    await userEvent.press((await screen.findAllByRole('button', { name: 'Plan löschen' }))[0] as ReactTestInstance);
    await press('Plan löschen');
  };
  await del();
  // He first sees what it says by now.
  await press('OK');
  await del();
  await screen.findByText('Plan gelöscht.');
  expect(waitingWork.read()).toEqual({});
});

test('a package is made of what is ticked, unless a colleague was faster', async () => {
  await open();
  const [plan] = plans();
  const [key = '', n = 0] = plan?.pieces.entries().next().value ?? [];
  const make = async () =>
    userEvent.press(
      (await screen.findAllByRole('button', { name: /^Packstück L-\d+ anlegen$/ }))[0] as ReactTestInstance,
    );
  await screen.findByText('SP-001');
  for (const box of screen.getAllByRole('checkbox').slice(1, 3)) await userEvent.press(box);
  plan?.pieces.set(key, n - 1);
  await make();
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  expect(sent('create')).toHaveLength(0);
  await make();
  await screen.findByText('Packstück angelegt.');
  expect(sent('create').map(({ body }) => body)).toMatchObject([
    { units: [{ key, n: n - 1 }], std: [], plan: plan?.id },
  ]);
});

test('a package takes what stands there ticked and nothing else, however many parts a truck has', async () => {
  const [, van] = plans();
  const planned = shipments(server.state, HALL).plans.flatMap(({ pieces }) => [...pieces.keys()]);
  const taken = new Set([...piecesOn(server.state.steel(HALL)).keys(), ...planned]);
  const keys = unitsOf(server.state.steel(HALL)).map(({ kind, record }) => `${kind}:${record.id}`);
  for (const key of keys.filter(each => !taken.has(each)).slice(0, 20)) if (van) put(van, key, 1);
  await open();
  await screen.findByText('SP-002');
  const parts = shipments(server.state, HALL).plans.flatMap(({ pieces }) => [...pieces]).length;
  await waitFor(() => expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(parts));
  // The last one packs for all trucks.
  await press(/^Packstück L-\d+ anlegen$/);
  await screen.findByText('Packstück angelegt.');
  const [{ body } = {}] = sent('create');
  expect((body as { units: object[] }).units).toHaveLength(parts);
});

test('a part moves to another truck, or stays after a "no"', async () => {
  await open();
  const [first, second] = plans();
  const [key = ''] = first?.pieces.keys() ?? [];
  const pressFirst = async (name: string) =>
    userEvent.press((await screen.findAllByRole('button', { name }))[0] as ReactTestInstance);
  await pressFirst('Aus dem Plan nehmen');
  await press('Abbrechen');
  expect(first?.pieces.has(key)).toBe(true);
  await pressFirst('Verschieben');
  await userEvent.press(await screen.findByRole('radio', { name: /^SP-002/ }));
  expect(screen.queryByRole('radio', { name: /^SP-001/ })).toBeNull();
  await press('Trotzdem einplanen');
  await screen.findByText(/^In SP-002 eingeplant/);
  expect([first?.pieces.has(key), second?.pieces.has(key)]).toEqual([false, true]);
});

test('a packed truck is still loaded, and the message leads to its package', async () => {
  await open();
  const load = await screen.findByText(/ von 24 t geladen /);
  const { children } = load.props;
  expect(children).not.toMatch(/^0 t/);
  const [create] = await screen.findAllByRole('button', { name: 'Packstück L-10 anlegen' });
  await userEvent.press(create as ReactTestInstance);
  await screen.findByText('Packstücke: L-10, L-09');
  expect(screen.getByText(children)).toBeVisible();
  expect(screen.queryByText(/^Noch leer/)).toBeNull();
  await press('L-10 · Öffnen');
  expect(screen.queryByText('Packstück angelegt.')).toBeNull();
});

test('a part is found by its number or name, and planned from there', async () => {
  await open();
  await type('Teil suchen', 'bt-3 ');
  await screen.findByText('BT-3');
  expect(screen.queryByText('Kein Teil gefunden.')).toBeNull();
  const [plan] = await screen.findAllByRole('button', { name: 'Vormerken' });
  await userEvent.press(plan as ReactTestInstance);
  await press('Vormerken');
  await press(/einplanen$/i);
  await screen.findByText(/^In SP-\d+ eingeplant/);
  await retype('Teil suchen', 'BT-3');
  await screen.findByText('Kein Teil gefunden.');
});

test('only what is too much is called so', async () => {
  await open();
  await screen.findByText('SP-002');
  expect(screen.getAllByText('Überladen')).toHaveLength(1);
  expect(screen.getAllByText(/ zu viel /)).toHaveLength(1);
  expect(screen.getAllByText(/^Überladung am/)).toHaveLength(1);
});

const PLANNING = /^(Neuer Plan|Ändern|Verschieben|Aus dem Plan|Einplanen|Vormerken|Packstück .*|Versenden|Löschen)$/;

test.each([
  ['plans and receives', 'markus', ['Neuer Plan', 'Versenden', 'Annehmen'], /^Versand zurücknehmen$/],
  ['plans', 'jonas', ['Neuer Plan', 'Versenden'], /^Annehmen$/],
  ['receives', 'emre', ['Annehmen'], PLANNING],
  ['looks on', 'ingrid', ['Ladelisten'], new RegExp(`${PLANNING.source}|^Annehmen$`)],
])('whoever %s finds his deeds and no others', async (_, user, own, others) => {
  await open(user);
  for (const name of own) {
    const role = name === 'Ladelisten' ? 'link' : 'button';
    expect((await screen.findAllByRole(role, { name })).length).toBeGreaterThan(0);
  }
  expect(screen.queryAllByRole('button', { name: others })).toEqual([]);
  expect(screen.queryAllByText(/ Was das Fahrzeug laden darf/)).toHaveLength(own.includes('Neuer Plan') ? 1 : 0);
});
