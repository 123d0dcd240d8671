import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { AppState } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { clearDataCache } from '@/core/data/cache';
import { store } from '@/core/deviceStore';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { standinInTest } from '../../../standin/inTests';
import { tasks } from '../../../standin/tasks/tasks';
import Home from './Home';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  clearDataCache();
  store.del('tavik_recent');
});

const open = (user: string) => openApp(user, '/', { index: Home });

const press = (role: string, name: string | RegExp) => userEvent.press(screen.getByRole(role, { name }));
const loads = () =>
  server.received.flatMap(({ path }) => (path.startsWith('/api/app_home.php') ? [path.slice(23)] : []));

test('a site manager sees what is late and what the weather brings, and goes to work', async () => {
  const app = await open('emre');
  await screen.findByText(/offen, 3 überfällig/);
  screen.getByRole('link', { name: /^2417 · Logistikzentrum Regensburg – Halle 3, Baustelle \d+ %$/ });
  await screen.findByText('7°');
  screen.getByText('Bewölkt · Regenrisiko 20\u00a0% · Wind 46\u00a0km/h');
  screen.getByText(/Kranarbeiten prüfen/);
  expect(screen.queryByText('Zur Freigabe')).toBeNull();

  await press('link', /^Bautagebuch v.* fehlt/);
  await waitFor(() => expect(app.getPathname()).toBe('/bautagebuch'));
  expect(app.getSearchParams()).toMatchObject({ pid: '7' });

  app.unmount();
  await open('emre');
  await screen.findByText('Zuletzt geöffnet');
  screen.getByText(/^heute \d\d:\d\d$/);
});

test('of several projects each has its rows, and a quick link opens the one that he was in last', async () => {
  const app = await open('markus');
  const rows = await screen.findAllByRole('link', { name: /^Tageserfassungen/ });
  screen.getByText(/^2503 · Zusammen/);
  await userEvent.press(rows[1] as ReactTestInstance);
  await waitFor(() => expect(app.getSearchParams()).toMatchObject({ pid: '12' }));
  act(() => router.back());
  await press('button', 'Fortschrittsbericht');
  await waitFor(() => expect(app.getPathname()).toBe('/ilerleme'));
  expect(app.getSearchParams().pid).toBe('12');
});

test('a phone that comes out of the pocket shows what has changed', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  await open('emre');
  await screen.findByText(/offen, 3 überfällig/);
  for (const task of tasks(server.state)) task.status = 'done';
  const wake = () =>
    act(() => {
      for (const [, listener] of listen.mock.calls) listener('active');
    });
  const loads = () => server.received.filter(({ path }) => path.startsWith('/api/app_home.php')).length;
  // After a photo, say, everything is still fresh.
  wake();
  expect(loads()).toBe(1);
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 61_000);
  wake();
  await screen.findByText(/offen, 1 überfällig/);
  jest.restoreAllMocks();
});

test('in the morning without signal the day is another one, and the weather of yesterday is gone', async () => {
  jest.useFakeTimers({ advanceTimers: true, now: new Date('2030-05-05T17:00') });
  for (const task of tasks(server.state)) task.due = '2030-05-05';
  const listen = jest.spyOn(AppState, 'addEventListener');
  await open('emre');
  await screen.findByText(/^Sonntag 05\.05\.2030 · KW 18/);
  await screen.findByText('7°');
  expect(screen.queryAllByText('heute')).not.toHaveLength(0);
  server.isOffline = true;
  nextMorning();
  await act(async () => {
    for (const [, listener] of listen.mock.calls) listener('active');
  });
  screen.getByText(/^Montag 06\.05\.2030 · KW 19/);
  expect(screen.queryByText('7°')).toBeNull();
  expect(screen.queryByText('heute')).toBeNull();
  // The greeting was for the evening.
  screen.getByText('Emre');
});

test('without a forecast the rest of the screen stands', async () => {
  server.fail('/v1/search', 'noJson');
  await open('emre');
  await screen.findByText('Derzeit keine Wetterdaten.');
  screen.getByText(/^Bautagebuch v.* fehlt$/);
});

test('someone on no project is told so, and that nothing is due', async () => {
  // A crew may report what is unsafe, but only in a project.
  for (const user of server.state.users) if (user.username === 'fatma') user.role = 'field_worker';
  await open('fatma');
  await screen.findByText(/noch keinem Projekt zugeordnet/);
  screen.getByText('Für heute steht nichts an.');
  screen.getByText('Keine offenen Aufgaben.');
  for (const block of ['Schnellzugriff', 'Warnungen']) expect(screen.queryByText(block)).toBeNull();
  await press('button', 'Abgeschlossen 0');
  screen.getByText('Noch kein Projekt abgeschlossen.');
});

test('a first load that failed can be repeated', async () => {
  server.fail('/api/app_home.php', 'broken');
  await open('petra');
  await screen.findByText(/HTTP 500/);
  await press('button', 'Erneut versuchen');
  await screen.findByText('Überfällige Prüfungen');
  // An inspector has no page of tasks.
  screen.getByRole('heading', { name: 'Meine Aufgaben' });
  expect(screen.queryByRole('link', { name: 'Alle' })).toBeNull();
});

test('who approves reads that something waits, and finds as many requests as are his to decide', async () => {
  await open('friederike');
  await screen.findByText(/3 offen/);
  const [first] = screen.getAllByRole('link', { name: /Anforderungen an den Einkauf/ });
  await userEvent.press(first as ReactTestInstance);
});

test('a manager for whom non-conformances are closed finds no figure that leads there', async () => {
  const held = 'Versandsperren durch NCR';
  const app = await open('friederike');
  await screen.findByText(held);
  app.unmount();
  for (const user of server.state.users) user.own = { ncr: 'n' };
  await open('friederike');
  await screen.findByText('Fertiger Stahlbau');
  expect(screen.queryByText(held)).toBeNull();
});

test('figures of one company never stand under the name of another', async () => {
  await open('friederike');
  await screen.findByText('Unternehmensgruppe');
  const tonnes = () => screen.queryByText(/^von [\d.,]+ t$/)?.props.children;
  const ofGroup = tonnes();
  expect(ofGroup).toBeTruthy();

  server.fail('/api/app_home.php', 'lostRequest');
  await press('button', 'TAVIK TR');
  await screen.findByText(/Keine Verbindung/);
  expect(tonnes()).toBeUndefined();
  await press('button', 'Erneut versuchen');
  await waitFor(() => expect(tonnes()).toBeTruthy());
  expect(tonnes()).not.toEqual(ofGroup);

  await press('button', 'Gesamt');
  expect(tonnes()).toEqual(ofGroup);
  expect(loads()).toEqual(['', '&co=tavik_tr', '&co=tavik_tr', '']);
});
