import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { flush } from '@/core/offline/queue';
import { openApp } from '@/shell/frame/testing/openApp';
import { standinInTest } from '../../../../standin/inTests';
import { notes } from '../../../../standin/parts/notes';
import Part from './Part';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { phone } = jest.requireMock<typeof import('@/platform/__mocks__/images')>('@/platform/images');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

/** A column of the sample with a story. */
const open = (user: string, query = '') => openApp(user, `/part?pid=7&kind=group&id=g16${query}`, { part: Part });

async function press(name: string | RegExp) {
  const all = await screen.findAllByRole('button', { name, disabled: false });
  await userEvent.press(all.at(-1) as (typeof all)[0]);
}
const goTo = (name: RegExp) => userEvent.press(screen.getByRole('tab', { name }));
const type = (text: string) => userEvent.type(screen.getByLabelText('Text'), text);
const sent = (action: string) =>
  server.received.filter(({ method, path }) => method === 'POST' && path.includes(`a=${action}`));

test('a note survives another tab, a refusal and a "no" on the way out; what is typed meanwhile stays', async () => {
  await open('markus', '&tab=SHOP');
  await press('Notiz / Foto');
  await type('Kopfplatte');
  await goTo(/^Verlauf/);
  expect(screen.queryByLabelText('Text')).toBeNull();
  await goTo(/^Fertigung/);

  server.fail('/api/part.php', 'conflict');
  await press('Speichern');
  await screen.findByRole('alert');
  await press('Abbrechen');
  await press('Abbrechen');
  expect(screen.getByLabelText('Text')).toHaveDisplayValue('Kopfplatte');

  server.fail('/api/part.php', 'slowReply');
  await press('Speichern');
  await type(' gerichtet');
  await press('Speichern');
  await screen.findByText('Notiz gespeichert', {}, { timeout: 5000 });
  await screen.findByText('Kopfplatte');
  expect(screen.getByLabelText('Text')).toHaveDisplayValue('Kopfplatte gerichtet');
  expect(sent('comment')).toHaveLength(2);
  await press('Abbrechen');
  await press('Ja');
  expect(screen.queryByLabelText('Text')).toBeNull();
});

test('a note is deleted once its writer is sure, and is gone also when the answer gets lost', async () => {
  await open('emre', '&tab=site');
  const before = await screen.findAllByRole('button', { name: 'Eintrag löschen' });
  await press('Eintrag löschen');
  await press('Abbrechen');
  expect(sent('comment_delete')).toEqual([]);
  await press('Eintrag löschen');
  server.fail('/api/part.php', 'lostReply');
  await press('Löschen');
  await press('OK');
  await waitFor(() =>
    expect(screen.getAllByRole('button', { name: 'Eintrag löschen' })).toHaveLength(before.length - 1),
  );
});

test('a part that an outside viewer is told little of isn’t said to be without defects', async () => {
  Object.assign(server.state.users.find(({ username }) => username === 'okan') ?? {}, { role: 'viewer' });
  await open('okan');
  await screen.findByText('Letzte Aktivitäten');
  expect(screen.queryByText('Keine offenen Punkte.')).toBeNull();
  await goTo(/^Qualität/);
  await screen.findByText('Qualitätsschritte');
  expect(screen.queryByText(/^(Keine|Noch keine) /)).toBeNull();
});

test('a refusal finds its writer on another tab', async () => {
  await open('petra', '&tab=quality');
  await press('Notiz / Foto');
  await type('Naht 4');
  server.fail('/api/part.php', 'slow');
  await press('Speichern');
  for (const account of server.state.users) account.role = 'viewer';
  await goTo(/^Verlauf/);
  await screen.findByText('Notiz · ST-8', {}, { timeout: 5000 });
  await press('OK');
  await goTo(/^Qualität/);
  expect(screen.getByLabelText('Text')).toHaveDisplayValue('Naht 4');
  await press('Abbrechen');
  await press('Ja');
});

test('without a connection a check waits with its photo, and shows once it has arrived', async () => {
  disk.set('a.jpg', new Uint8Array(9));
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  await open('petra');
  await press('Foto hinzufügen');
  await press('Nicht OK');
  await type('Schief');
  server.isOffline = true;
  await press('Speichern (1 Foto)');
  await screen.findByText(/^Keine Verbindung — /);
  expect(screen.queryByLabelText('Text')).toBeNull();
  expect(screen.queryByText('Schief')).toBeNull();

  // The answer gets lost, so that the phone has to send it again.
  server.isOffline = false;
  server.fail('/api/part.php?pid=7&kind=group&id=g16&a=comment', 'lostReply');
  await act(flush);
  await act(flush);
  await goTo(/^Qualität/);
  await screen.findByText('Schief');
  expect(sent('comment')).toHaveLength(2);
  expect(sent('comment')[0]?.body).toMatchObject({ area: 'quality', check: 'nok', photos: [expect.any(String)] });
});

test('a note is stored once, though its writer was told of a failure', async () => {
  await open('petra');
  await press('Notiz zum Teil');
  await type('Vermesser war da');
  server.fail('/api/part.php?pid=7&kind=group&id=g16&a=comment', 'gateway');
  await press('Speichern');
  await screen.findByText(/HTTP 502/);
  await press('Speichern');
  await waitFor(() => expect(screen.queryByLabelText('Text')).toBeNull());
  expect(notes(server.state, 7).filter(({ body }) => body === 'Vermesser war da')).toHaveLength(1);
});

test('a defect whose purchase request is refused is reported once', async () => {
  await open('markus');
  await press('Mangel melden');
  await press('Speichern');
  await screen.findByText(/^Bitte Art wählen/);
  await press('Fehlteil');
  await userEvent.press(screen.getByRole('checkbox', { name: /^Bedarfsanforderung anlegen/ }));
  await userEvent.type(screen.getByLabelText('Fehlmenge'), '1,5');
  await type('Vier Muttern M24');
  server.fail('/api/purchasing.php', 'conflict');
  await press('Speichern');
  await screen.findByText('Mangel gemeldet, aber ohne Bedarfsanforderung');
  await press('OK');
  expect(screen.queryByLabelText('Text')).toBeNull();
  await goTo(/^Qualität/);
  await screen.findByText('Vier Muttern M24');
  expect(sent('defect')).toHaveLength(1);
});

/** The next request to this address is carried out, and its answer says nothing. */
function answerEmpty(path: string) {
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) => {
    const reply = await fetch(address, init);
    if (!String(address).includes(path)) return reply;
    globalThis.fetch = fetch;
    return Object.defineProperty(Response.json({}), 'url', { value: reply.url });
  };
}

test('an answer without the part offers another try, and after a stored note the part is loaded', async () => {
  answerEmpty('g16&a=get');
  await open('markus', '&tab=SHOP');
  await press('Erneut versuchen');
  await press('Notiz / Foto');
  await type('Kopfplatte');
  answerEmpty('g16&a=comment');
  await press('Speichern');
  await screen.findByText('Kopfplatte');
  expect(screen.queryByLabelText('Text')).toBeNull();
  expect(sent('comment')).toHaveLength(1);
});
