import { screen, waitFor } from '@testing-library/react-native';
import { clearWebDict } from '@/core/server/webDict';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import { notificationsOf } from '../../../../standin/notifications/notifications';
import { planFiles } from '../../../../standin/planning/scheduleFiles/server';
import type { Account } from '../../../../standin/state';
import Schedule from './Schedule';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { picker } = jest.requireMock<typeof import('@/platform/__mocks__/pickFiles')>('@/platform/pickFiles');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  clearWebDict();
});

const open = (user: string, pid = 7) => openApp(user, `/schedule?pid=${pid}`, { schedule: Schedule });

const stored = () => planFiles(server.state, 7).map(({ name, version, note }) => [name, version, note].join(' | '));

function choose(name: string) {
  disk.set(`file:///${name}`, new Uint8Array(3));
  picker.files = [{ uri: `file:///${name}`, name, size: 3, mimeType: 'application/pdf' }];
  return press('Datei wählen');
}

test('a new plan gets a version of its own, and is stored once whatever the connection does', async () => {
  await open('markus');
  await screen.findByText('Gültige Version: 3');
  // The first version is gone: counting those that are left would give 3 again.
  planFiles(server.state, 7).pop();
  await press('Datei hochladen');
  await press('Hochladen');
  await screen.findByText('Bitte zuerst eine Datei wählen.');
  await choose('Plan.docx');
  await screen.findByText('Nur Dateien in PDF, Excel oder CSV sind möglich.');
  await press('OK');
  await choose('Plan Juni.pdf');
  await screen.findByText(/^Plan Juni\.pdf/);
  await type('Notiz', 'Kran später');
  for (const how of ['lostRequest', 'lostReply'] as const) {
    server.fail('/api/planfiles.php?a=upload', how);
    await press('Hochladen');
    await screen.findByRole('alert');
  }
  await press('Hochladen');
  await screen.findByText('Gültige Version: 4');
  await waitFor(() => expect(screen.queryByText('Hochladen')).toBeNull());
  expect(stored()).toHaveLength(4);
  expect(stored()[0]).toBe('Plan Juni.pdf | 4 | Kran später');
  // Whoever works by it hears of it, once.
  const emre = server.state.users.find(({ username }) => username === 'emre') as Account;
  const told = notificationsOf(server.state, emre).filter(({ title }) => title === 'Neuer Terminplan');
  expect(told.map(({ body }) => body)).toEqual(['4 · Kran später']);
});

test('a file is deleted after a question', async () => {
  await open('markus');
  const [name] = stored()[0]?.split(' | ') ?? [];
  const ask = () => press(`Löschen: ${name}`);
  await ask();
  await press('Abbrechen');
  expect(stored()).toHaveLength(4);
  server.fail('/api/planfiles.php?a=delete', 'lostReply');
  for (let tries = 0; tries < 2; tries++) {
    await ask();
    await press('Löschen');
    if (!tries) await press('OK');
  }
  await waitFor(() => expect(screen.queryByText(name as string)).toBeNull());
  expect(stored()).toHaveLength(3);
});

test('who may not plan reads', async () => {
  server.state.steel(7).dates = { shop: ['2030-05-06', '2030-08-02'] };
  await open('emre');
  await screen.findByText('Hochladen kann die Projektleitung.');
  screen.getByText('Geplant: Werkstatt 06.05.2030 – 02.08.2030, Baustelle noch offen.');
  expect(screen.queryByRole('button', { name: /hochladen|Löschen/ })).toBeNull();
});
