import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../standin/inTests';
import { documents } from '../../../standin/projectFiles/server';
import Files from './Files';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { picker } = jest.requireMock<typeof import('@/platform/__mocks__/pickFiles')>('@/platform/pickFiles');
const { phone } = jest.requireMock<typeof import('@/platform/__mocks__/images')>('@/platform/images');
const { chosen } = jest.requireMock<typeof import('@/platform/__mocks__/pickFolder')>('@/platform/pickFolder');

const LIMIT = 15_728_640;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string) => openApp(user, '/files?pid=7', { files: Files });
const link = (name: string) => screen.findByRole('link', { name });

type Saved = { file: { name: string; size_bytes: number; content_b64: string } };

const saved = () =>
  server.received.filter(({ path }) => path.includes('file_save')).map(({ body }) => (body as Saved).file);

function onPhone(name: string, size: number) {
  disk.set(`file:///${name}`, new Uint8Array(size));
  return { uri: `file:///${name}`, name, mimeType: 'application/pdf' };
}

test('each file goes by itself: one that is too large or fails holds up none', async () => {
  await open('markus');
  await link('Protokoll Begehung Bauherr.pdf');
  expect(screen.queryByText('Nur zur Ansicht.')).toBeNull();
  await userEvent.type(screen.getByLabelText('Notiz'), ' Stand Mai ');
  picker.files = [onPhone('A.pdf', 3), onPhone('B.pdf', LIMIT + 1), onPhone('C.pdf', 6), onPhone('D.pdf', 9)];
  server.fail('/api.php?action=project_file_save', 'broken');
  await press('Datei wählen');

  await screen.findByText('A.pdf');
  screen.getByText(/HTTP 500/);
  await press('OK');
  await screen.findByText('B.pdf: größer als 15 MB');
  await press('OK');
  await screen.findByText('2 Dateien hochgeladen');
  await press('OK');
  await screen.findByText('12 Dateien');
  expect(saved().slice(1)).toEqual([
    {
      name: 'C.pdf',
      kind: 'cizim',
      mime: 'application/pdf',
      size_bytes: 6,
      content_b64: 'AAAAAAAA',
      note: 'Stand Mai',
    },
    expect.objectContaining({ name: 'D.pdf', size_bytes: 9 }),
  ]);
  await press('Erneut versuchen');
  await screen.findByText('1 Datei hochgeladen');
  await press('OK');
  expect(saved().at(-1)).toMatchObject({ name: 'A.pdf', note: 'Stand Mai' });
});

test('a file shows the ending that it has', async () => {
  Object.assign(documents(server.state, 7)[0] ?? {}, { name: 'Plan\u202Efdp.exe' });
  await open('markus');
  await link('Planfdp.exe');
});

test('a photo that did not get through stays until it has, and is stored once', async () => {
  await open('markus');
  phone.picks = [{ uri: 'file:///photo', width: 800, height: 600, fileName: 'IMG_2.heic' }];
  disk.set('file:///photo.jpg', new Uint8Array(3));
  server.fail('/api.php?action=project_file_save', 'lostRequest');
  await press('Foto aufnehmen');
  await screen.findByText('IMG_2.jpg');
  await press('OK');
  await press('Verwerfen');
  await press('Abbrechen');
  // On other pages the shell tells of it.
  act(() => router.push('/'));
  await press('Ansehen');
  await press('Seite öffnen');
  server.fail('/api.php?action=project_file_save', 'lostReply');
  for (let tries = 0; tries < 2; tries++) {
    await press('Erneut versuchen');
    await screen.findByText(tries ? '1 Datei hochgeladen' : /^Keine Verbindung/);
    await press('OK');
  }
  await screen.findByText('11 Dateien');
  expect(screen.queryByText(/^Nicht gesendet/)).toBeNull();
});

test('of a photo, the size that is sent counts, not that of the original', async () => {
  await open('markus');
  phone.picks = [{ uri: 'file:///original', width: 8000, height: 6000, fileName: 'IMG_1.heic' }];
  disk.set('file:///original', new Uint8Array(LIMIT + 1));
  disk.set('file:///original.jpg', new Uint8Array(LIMIT));
  await press('Foto aufnehmen');
  await screen.findByText('1 Datei hochgeladen');
  await press('OK');
  expect(saved()).toMatchObject([{ name: 'IMG_1.jpg', size_bytes: LIMIT }]);
  expect(saved()[0]?.content_b64).toHaveLength((LIMIT / 3) * 4);
});

test('a file is saved into a folder, and deleted after a question', async () => {
  await open('markus');
  chosen.folder = [];
  await userEvent.press(await link('Schweißanweisungen WPS 012–019.pdf'));
  await screen.findByText('Datei gespeichert');
  expect(chosen.folder).toMatchObject([{ name: 'Schweißanweisungen WPS 012–019.pdf', type: 'application/pdf' }]);
  await press('OK');

  server.fail('/api.php?action=get_project_file&', 'lostRequest');
  await userEvent.press(await link('Protokoll Begehung Bauherr.pdf'));
  await screen.findByText('Download fehlgeschlagen');
  await press('OK');

  const [first] = await screen.findAllByRole('button', { name: 'Löschen' });
  if (first) await userEvent.press(first);
  await screen.findByText('Montageplan Achse 9–12, Index C.pdf löschen?');
  await press('Abbrechen');
  await screen.findByText('10 Dateien');
  if (first) await userEvent.press(first);
  await screen.findByText('Montageplan Achse 9–12, Index C.pdf löschen?');
  const buttons = screen.getAllByRole('button', { name: 'Löschen' });
  await userEvent.press(buttons.at(-1) as (typeof buttons)[0]);
  await screen.findByText('9 Dateien');
  await waitFor(() => expect(screen.queryByText(/^Montageplan/)).toBeNull());
});

test('who may not edit reads', async () => {
  await open('emre');
  await screen.findByText('Nur zur Ansicht.');
  await link('Protokoll Begehung Bauherr.pdf');
  expect(screen.queryByRole('button', { name: /Datei wählen|Löschen/ })).toBeNull();
});
