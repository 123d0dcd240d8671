import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ReactTestInstance } from 'react-test-renderer';
import { clearDataCache } from '@/core/data/cache';
import { store } from '@/core/deviceStore';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { openHref } from '@/shell/links/openHref';
import type { Area } from '@/steel/records';
import { standinInTest } from '../../../standin/inTests';
import { setSpeed, speedOf } from '../../../standin/planning/speeds';
import Dashboard from './Dashboard';
import { focusKey } from './focus';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest('de');
  clearDataCache();
  await store.del(focusKey(7));
});

const open = (user: string, pid = 7) => openApp(user, `/project?pid=${pid}`, { project: Dashboard });

test('a manager looks at the quality, and finds it again next time', async () => {
  const first = await open('markus');
  await screen.findByText(/Nach Ihrer Aufgabe hier: Projektleitung\.$/);
  screen.getByText('Kosten');
  expect(screen.queryByText('Sätze eintragen')).toBeNull();

  await press('Qualität');
  screen.getByText('Prüfungen in der Werkstatt');
  expect(screen.queryByText('Kosten')).toBeNull();
  await press('Baustelle', 'tab');
  screen.getByText('Prüfungen auf der Baustelle');
  first.unmount();

  await open('markus');
  await screen.findByText('Prüfungen in der Werkstatt');
  await press('Zurücksetzen', 'link');
  screen.getByText('Kosten');
  expect(await store.get(focusKey(7))).toBeNull();
});

test('a new project leads to its setup, whoever may open that', async () => {
  await server.signIn('markus');
  for (const project of server.state.projects) project.phase = 'hazirlik';
  const app = await open('markus');
  await press(/^Das Projekt wird vorbereitet/, 'link');
  expect(app.getPathname()).toBe('/projectsetup');
  app.unmount();
  await open('emre');
  await screen.findAllByText(/^Fortschritt Baustelle/i);
  expect(screen.queryByText(/^Das Projekt wird vorbereitet/)).toBeNull();
});

test('a field worker is led to nothing that is closed to him', async () => {
  await open('mehmet');
  const [milestone] = await screen.findAllByRole('link', { name: /^TERMIN/ });
  await waitFor(() => expect(milestone).toBeDisabled());
  expect(screen.queryByRole('link', { name: /^(Wochenvorschau|Leistungswerte)$/ })).toBeNull();
});

test('planned speeds are typed once, whatever the connection does', async () => {
  await open('markus');
  await screen.findByText('Leistung je Stunde');
  await press('Einstellungen');
  const [profile] = screen.getAllByLabelText('Plan, kg/Std.');
  if (!profile) throw new Error('No field for the speed.');
  await userEvent.clear(profile);
  await userEvent.type(profile, '33,5');

  server.fail('/api/overview.php?a=speed_cfg', 'lostRequest');
  await press('Speichern');
  await screen.findByRole('alert');
  expect(profile).toHaveProp('value', '33,5');
  await press('Speichern');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull());

  const sent = server.received.filter(({ path }) => path.includes('a=speed_cfg')).at(-1)?.body;
  expect(sent).toMatchObject({ mode: 'off', targets: { 'profil:shop': '33,5' }, split: { 'profil:shop': '' } });
  await screen.findByText(/Plan 34 /);
  await press('Einstellungen');
  expect(screen.getAllByLabelText('Plan, kg/Std.')[0]).toHaveProp('value', '33,5');
});

const profile = (area: Area) => speedOf(server.state.steel(7), 'profil', area);
const setProfile = (area: Area, speed: string) => setSpeed(server.state.steel(7), 'profil', area, speed);

twoPeople('the planned speeds', {
  async open() {
    await open('markus');
    await screen.findByText('Leistung je Stunde');
    await press('Einstellungen');
  },
  // A field has the name of its unit: the first one is that of the sections in the workshop.
  async change() {
    const [profile] = screen.getAllByLabelText('Plan, kg/Std.');
    await userEvent.clear(profile as ReactTestInstance);
    await userEvent.type(profile as ReactTestInstance, '33,50');
  },
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/overview.php?a=speed_cfg', how),
  rival: () => setProfile('shop', '28'),
  other: () => setProfile('site', '41'),
  remove: () => server.fail('/api/overview.php', 'conflict', 9),
  hasMine: () => profile('shop') === '33.5',
  hasRival: () => profile('shop') === '28',
  hasOther: () => profile('site') === '41',
});

test('a buyer sees purchasing and nothing to switch, whatever the connection does', async () => {
  const summary = '/api/overview.php?a=summary';
  server.fail(summary, 'lostRequest');
  await open('okan');
  await userEvent.press(await screen.findByRole('button', { name: 'Erneut versuchen' }));
  await screen.findByText('Lieferant zu wählen');
  screen.getByText(/Anforderungen und Bestellungen\. Nach Ihrer Rolle\./);
  expect(screen.queryByRole('button', { name: 'Baustelle' })).toBeNull();

  await act(async () => openHref('/risks.php?pid=7'));
  server.fail(summary, 'lostRequest');
  await act(async () => router.back());
  const latest = () => server.received.slice(-3).map(({ path }) => path);
  await waitFor(() => expect(latest().join()).toContain(summary));
  screen.getByText('Lieferant zu wählen');
});

test('a foreman first sees which certificates his people lack', async () => {
  await open('emre');
  await screen.findByText('Fehlende Nachweise');
  screen.getByText(/^gültig bis /);
  const heads = screen.getAllByRole('header').map(head => String(head.props.children));
  expect(heads.filter(head => /^(Fehlende|Offene) /.test(head))).toEqual(['Fehlende Nachweise', 'Offene Punkte']);
});

test('without the summary the overview arranges itself', async () => {
  server.fail('/api/overview.php?a=summary', 'broken');
  await open('markus');
  await screen.findByText('Stunden gesamt');
  screen.getByText('Menge / Stunden');
  await press('Einkauf');
  screen.getByText('Material eingegangen: HEA 200');
  expect(screen.queryByText('Lieferung unterwegs')).toBeNull();
});

test('what fails can be repeated, and what was there stays', async () => {
  server.fail('/api/overview.php?a=get', 'broken');
  await open('markus');
  await screen.findByText(/HTTP 500/);
  await press('Erneut versuchen');
  await screen.findByText('Fertigstellung');

  await act(async () => openHref('/ncr.php?pid=7'));
  server.fail('/api/overview.php?a=get', 'broken');
  const asked = server.received.length;
  await act(async () => router.back());
  await waitFor(() => expect(server.received.slice(asked).some(({ status }) => status)).toBe(true));
  screen.getByText('Fertigstellung');
  expect(screen.queryByText(/HTTP 500/)).toBeNull();
});

test('a project that was completed before its end has no forecast any more', async () => {
  const app = await open('selin');
  await screen.findByText(/^Prognose /);
  app.unmount();
  Object.assign(server.state.projects.find(({ id }) => id === 7) ?? {}, { completed: true });
  await open('selin');
  await screen.findByText(/Projekt archiviert, nur Ansicht/);
  expect(screen.queryByText(/^Prognose /)).toBeNull();
});
