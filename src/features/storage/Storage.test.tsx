import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { disk } from '../../../standin/storage/disk';
import Storage from './Storage';

const { disk: phone } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { sheet } = jest.requireMock<typeof import('@/platform/__mocks__/share')>('@/platform/share');

const ACT = 'POST /storage.php';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

async function open() {
  const app = await openApp('selin', '/storage', { storage: Storage });
  await screen.findByText('Google Drive');
  return app;
}

const stored = () => disk(server.state);
const sent = () =>
  server.received.flatMap(({ method, path, body }) => (method === 'POST' && path.startsWith('/storage') ? [body] : []));

test.each([
  [10_145, false],
  [10_100, true],
])('with a quota of %d MB a disk of 80 per cent alarms: %s', async (quota, isAlarming) => {
  stored().quota = quota;
  await open();
  screen.getByText(/^80\s%$/);
  expect(screen.queryAllByText(/^Kontingent zu 80/)).toHaveLength(isAlarming ? 1 : 0);
});

test('the disk is cleaned only after a question, and a quota that is none says why', async () => {
  await open();
  await press('Quarantäneordner löschen');
  await press('Abbrechen');
  expect(sent()).toEqual([]);
  await press('Quarantäneordner löschen');
  await press('OK');
  await screen.findByText('Quarantäne geleert.');
  expect(screen.queryByText('Quarantäneordner löschen')).toBeNull();

  expect(screen.getAllByRole('button', { name: 'Speichern' })[0]).toBeDisabled();
  await retype('Kontingent (MB)', '12');
  await press('Speichern');
  expect(await screen.findAllByText('Mindestens 100 MB.')).toHaveLength(2);
  await press('OK');
  expect(stored().quota).toBe(10_000);

  await press('Alle Anhänge als ZIP herunterladen');
  await waitFor(() => expect(sheet.files).toMatchObject([{ type: 'application/zip', title: 'tavik-ekler.zip' }]));
});

test('files go to the cloud for as long as it takes, and nothing else waits for them', async () => {
  await open();
  server.fail(ACT, 'silence');
  await press('Jetzt verschieben');
  jest.advanceTimersByTime(60_000);
  await press('Test-Upload');
  await screen.findByText('Testdatei hochgeladen.');
  expect(screen.queryByText('Vorgang nicht abgeschlossen')).toBeNull();
});

test('what was moved is told, and counted', async () => {
  await open();
  await press('Jetzt verschieben');
  await screen.findByText('37 Dateien verschoben.');
  await screen.findByText('3.197');
});

test('a drive is disconnected and set up anew, and its secret stays nowhere', async () => {
  const app = await open();
  await press('Verbindung trennen');
  await press('Abbrechen');
  expect(stored().gd.ready).toBe(true);
  await press('Verbindung trennen');
  await press('Verbindung trennen');
  await screen.findByLabelText('Clientschlüssel (gespeichert — zum Ändern neu eingeben)');

  // An alternative that has no client yet: nothing to connect, and what was typed goes only after a question.
  await press(/^OneDrive/);
  expect(screen.queryByRole('button', { name: 'Mit OneDrive verbinden' })).toBeNull();
  await type('Anwendungs-ID (Client)', ' 0815 ');
  await type('Wert des geheimen Schlüssels', 'q~geheim');
  await choose(/^Kontotyp/, 'Nur persönliches Microsoft-Konto');
  await press(/^OneDrive/);
  await press('Abbrechen');
  server.fail(ACT, 'lostRequest');
  await press('Speichern');
  await press('OK');
  await press('Speichern');
  await press('Mit OneDrive verbinden');
  await waitFor(() => expect(app.getSearchParams()).toEqual({ href: '/storage.php' }));
  const client = { act: 'od_save', client_id: '0815', client_secret: 'q~geheim', tenant: 'consumers' };
  expect(sent().at(-1)).toEqual(client);
  expect([...phone.values()].map(file => Buffer.from(file).toString()).join()).not.toContain('geheim');
  expect(screen.queryByDisplayValue('q~geheim')).toBeNull();
});

twoPeople('the quota', {
  open,
  change: () => retype('Kontingent (MB)', '12000'),
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail(ACT, how),
  rival: () => Object.assign(stored(), { quota: 15_000 }),
  other: () => Object.assign(stored(), { quarantine: 0 }),
  // The right to it goes with the role.
  remove: () => server.state.users.map(user => Object.assign(user, { role: 'viewer' })),
  hasMine: () => stored().quota === 12_000,
  hasRival: () => stored().quota === 15_000,
  hasOther: () => stored().quarantine === 0,
});
