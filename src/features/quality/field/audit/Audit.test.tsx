import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { addDays, fmtD, today } from '@/core/dates';
import { flush } from '@/core/offline/queue';
import { fileIn } from '@/platform/files';
import { openApp } from '@/shell/frame/testing/openApp';
import { standinInTest } from '../../../../../standin/inTests';
import { audits } from '../../../../../standin/quality/inspections';
import { HALL } from '../../../../../standin/sample/projects';
import '../../sentLater';
import Audit from './Audit';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { phone } = jest.requireMock<typeof import('@/platform/__mocks__/images')>('@/platform/images');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, url = '/audit') => openApp(user, url, { audit: Audit });

/** The last is the one in front. */
async function press(name: string | RegExp, from = -1) {
  const all = await screen.findAllByRole('button', { name });
  await userEvent.press(all.at(from) as (typeof all)[0]);
}
const fill = (label: string, text: string) => userEvent.type(screen.getByLabelText(label), text);

function take(uri: string) {
  disk.set(`${uri}.jpg`, Buffer.from(uri));
  phone.picks = [{ uri, width: 400, height: 300 }];
}

test('an audit begins and ends without signal and is stored once, with its photos where they belong', async () => {
  const app = await open('petra', '/');
  const before = audits(server.state).length;
  server.isOffline = true;
  act(() => router.push('/audit'));
  await press(/^Qualitätsprüfung/);
  screen.getByText(/^Keine Verbindung — es gelten die zuletzt geladenen Listen/);
  await press('Baustelle');
  await press('Projekt: Ohne Projekt (Werkstatt, Lager, Büro)');
  await userEvent.press(screen.getByRole('radio', { name: /^2417/ }));
  await press('Prüfung speichern');
  await screen.findByText(/^Mindestens einen Punkt bewerten/);

  await press('Nicht OK', 1);
  take('bolt');
  await press('Aus Galerie', 0);
  take('hall');
  await press('Aus Galerie');
  await press('Restliche 4 Punkte als OK markieren');
  await fill('Ort (optional)', ' Achse 9 ');
  act(() => router.back());
  await press('Abbrechen');
  await press('Prüfung speichern');
  await screen.findByText('Prüfung in Warteschlange');
  await press('OK');
  await waitFor(() => expect(app.getPathname()).toBe('/'));

  server.isOffline = false;
  for (const [action, fault] of [
    ['self_create', 'lostReply'],
    ['upload', 'lostReply'],
    ['upload', 'lostRequest'],
    ['result', 'lostReply'],
  ] as const) {
    server.fail(`/api/inspections.php?a=${action}`, fault);
    await act(flush);
  }
  await act(flush);
  const added = audits(server.state).slice(before);
  expect(added).toHaveLength(1);
  expect(added[0]).toMatchObject({ project_id: HALL, area: 'site', location: 'Achse 9', status: 'failed' });
  expect(added[0]?.checklist.map(({ ok, photos }) => [ok, photos.length])).toEqual([
    [true, 0],
    [false, 1],
    [true, 0],
    [true, 0],
    [true, 0],
  ]);
  expect(added[0]?.photos).toHaveLength(2);
});

test('a refused audit keeps what was entered, and is stored once, at the place that was put right', async () => {
  await open('ayse', `/audit?pid=${HALL}`);
  const before = audits(server.state).length;
  await press(/^Arbeitsschutzbegehung/);
  expect(screen.getByRole('button', { name: 'Baustelle' })).toBeSelected();
  await press('Nicht OK', 0);
  await fill('Was wurde festgestellt? (optional)', 'Kein Helm');
  server.fail('/api/inspections.php?a=result', 'conflict', 2);
  for (const times of [1, 2]) {
    await press('Prüfung speichern');
    await waitFor(() => expect(server.received.filter(({ path }) => path.includes('a=result'))).toHaveLength(times));
  }
  expect(screen.getByLabelText('Was wurde festgestellt? (optional)')).toHaveDisplayValue('Kein Helm');
  await fill('Ort (optional)', 'Tor 3');
  await press('Prüfung speichern');
  await screen.findByText(/^1 Punkt nicht OK\./);
  expect(screen.queryByText(/der frühere Ort/)).toBeNull();
  expect(audits(server.state).slice(before)).toMatchObject([{ location: 'Tor 3', status: 'failed' }]);
  await press('OK');
});

test.each([
  ['at once', false],
  ['when the audit has gone out later', true],
])('a server that keeps the earlier place is quoted %s', async (_, isOffline) => {
  await open('ayse', `/audit?pid=${HALL}`);
  await press(/^Arbeitsschutzbegehung/);
  await press('Nicht OK', 0);
  server.fail('/api/inspections.php?a=result', 'conflict');
  await press('Prüfung speichern');
  await waitFor(() => expect(server.received.filter(({ path }) => path.includes('a=result'))).toHaveLength(1));
  Object.defineProperty(audits(server.state).at(-1), 'location', {
    get: () => 'Tor 2',
    set: () => {},
    enumerable: true,
  });
  await fill('Ort (optional)', 'Tor 3');
  server.isOffline = isOffline;
  await press('Prüfung speichern');
  if (isOffline) {
    await press('OK');
    server.isOffline = false;
    await act(flush);
  }
  await screen.findByText(/der frühere Ort: Baustelle · Tor 2 · 2417$/);
  await press('OK');
});

test('with lists that were kept long ago, a finding is still due in a week from today', async () => {
  await open('petra', '/');
  disk.set(
    fileIn('documents', 'tavik-cache-insp-4.json'),
    Buffer.from(JSON.stringify({ self_types: ['hse'], today: '2020-01-01' })),
  );
  server.isOffline = true;
  act(() => router.push('/audit'));
  await press('Nicht OK', 0);
  screen.getByText(`Frist: ${fmtD(addDays(today(), 7))}`);
});

test('who may not start an audit is told so', async () => {
  await open('mehmet');
  await screen.findByText(/^Sie dürfen keine eigene Prüfung starten/);
});
