import { act, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { today } from '@/core/dates';
import { flush, offline } from '@/core/offline/queue';
import { clearWebDict } from '@/core/server/webDict';
import { sound } from '@/platform/__mocks__/audio';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { picker } from '@/platform/__mocks__/pickFiles';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { addMessage, documents, messages } from '../../../standin/chat/messages';
import { standinInTest } from '../../../standin/inTests';
import { HALL } from '../../../standin/sample/projects';
import type { Account } from '../../../standin/state';
import Chat from './Chat';

const SEND = '/api.php?action=field_chat_send';
const GET = '/api.php?action=field_chat_get';
const TEXT = 'Nachricht schreiben …';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

async function open(user = 'emre', more = '') {
  const app = await openApp(user, `/chat?pid=${HALL}${more}`, { chat: Chat });
  await screen.findByText('Sehr gut. Wer nimmt morgen früh an?');
  return app;
}

const userOf = (name: string) => server.state.users.find(({ username }) => username === name) as Account;
const all = () => messages(server.state, HALL);
/** What was written since the start, by those of its fields that matter. */
const written = () =>
  all().flatMap(({ id, body, day, photo, sound, file }) =>
    id > 1000 ? [{ body, day, photo, sec: sound?.sec, file }] : [],
  );
const bodies = () => written().map(({ body }) => body);
const passes = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const field = () => screen.getByLabelText(TEXT);

test('a question for the manager reaches him, and his answer comes by itself', async () => {
  await open('emre', '&ask=pm');
  expect(await screen.findByRole('checkbox', { name: 'Frage an Markus Brandstätter', checked: true })).toBeTruthy();
  await type(TEXT, ' Kommt der Kran? ');
  await press('Senden');
  await screen.findByText('Kommt der Kran?');
  expect(server.received.findLast(({ path }) => path.startsWith(SEND))?.body).toEqual({
    body: 'Kommt der Kran?',
    event_date: today(),
    client_key: expect.any(String),
    ask_pm: 1,
  });
  expect(field()).toHaveDisplayValue('');
  expect(screen.getByRole('checkbox')).not.toBeChecked();

  addMessage(server.state, userOf('markus'), HALL, { body: 'Um neun.' });
  await passes(5000);
  await screen.findByText('Um neun.');
  // What he has read is no longer counted, here and in the bar.
  await screen.findByRole('tab', { name: 'Chats' });
  expect(bodies()).toEqual(['Kommt der Kran?', 'Um neun.']);
});

test('without signal a message waits, and arrives once; a refused one stays, and so does what is typed meanwhile', async () => {
  await open();
  server.isOffline = true;
  await type(TEXT, 'Kein Netz');
  await press('Senden');
  await screen.findByText('Nachricht in Warteschlange');
  await press('OK');
  expect(field()).toHaveDisplayValue('');
  // Whoever doesn't see it writes it again.
  screen.getByText('Kein Netz');
  screen.getByText('wartet');
  const writtenOn = today();
  nextMorning();
  server.isOffline = false;
  await act(flush);
  await waitFor(() => expect(screen.queryByText('wartet')).toBeNull());
  await screen.findByText('Kein Netz');
  expect(written()).toMatchObject([{ day: writtenOn }]);

  server.fail(SEND, 'broken');
  await type(TEXT, 'Zweiter Versuch');
  await press('Senden');
  await screen.findByText('Nicht gesendet');
  await press('OK');
  server.fail(SEND, 'slowReply');
  await press('Senden');
  await type(TEXT, ' Noch etwas');
  await passes(4000);
  await waitFor(() => expect(field()).toHaveDisplayValue('Noch etwas'));
  await press('Senden');
  await waitFor(() => expect(bodies()).toEqual(['Kein Netz', 'Zweiter Versuch', 'Noch etwas']));
});

test('a message whose answer was lost stands there once, the same words written again a second time', async () => {
  await open();
  server.fail(SEND, 'lostReply');
  await type(TEXT, 'Passt');
  await press('Senden');
  await screen.findByText('Nachricht in Warteschlange');
  await press('OK');
  await act(flush);
  await waitFor(() => expect(screen.queryByText('wartet')).toBeNull());
  expect(bodies()).toEqual(['Passt']);
  await type(TEXT, 'Passt');
  await press('Senden');
  await waitFor(() => expect(bodies()).toEqual(['Passt', 'Passt']));
});

test('a message, a photo and what was said arrive once after an error page', async () => {
  const again = async (button: string, title: string) => {
    server.fail(SEND, 'gateway');
    await press(button);
    await screen.findByText(title);
    await press('OK');
    await press(button);
  };
  await open('selin');
  await type(TEXT, 'Passt');
  await again('Senden', 'Nicht gesendet');
  await waitFor(() => expect(bodies()).toEqual(['Passt']));

  phone.picks = [{ uri: 'a', width: 800, height: 600 }];
  await writeBytes('a.jpg.jpg', Buffer.from('a'));
  await press('Foto');
  await type(TEXT, 'Stand heute');
  await again('Fotos senden', 'Foto nicht gesendet');
  await waitFor(() => expect(bodies()).toEqual(['Passt', 'Stand heute']));

  await press('Sprachnachricht aufnehmen');
  await screen.findByText('Aufnahme läuft 0:00');
  sound.ms = 5000;
  await passes(500);
  await again('Senden', 'Sprachnachricht nicht gesendet');
  await waitFor(() => expect(written().map(({ sec }) => sec)).toEqual([undefined, undefined, 5]));

  // Written again, the same words are another message, also after the app was closed in between.
  await type(TEXT, 'Passt');
  server.fail(SEND, 'gateway');
  await press('Senden');
  await screen.findByText('Nicht gesendet');
  const screens = () => ({ chat: require('./Chat').default });
  await reopenApp('selin', `/chat?pid=${HALL}`, screens, async () => {
    await press('Senden');
    await waitFor(() => expect(bodies()).toEqual(['Passt', 'Stand heute', '', 'Passt']));
  });
});

test('one load at a time: a slow one neither is asked for again nor undoes what came after it', async () => {
  server.fail(GET, 'silence');
  await openApp('emre', `/chat?pid=${HALL}`, { chat: Chat });
  await passes(20_000);
  const loads = () => server.received.filter(({ path }) => path.startsWith(GET)).length;
  expect(loads()).toBe(1);
  await passes(15_000);
  await screen.findByText('Sehr gut. Wer nimmt morgen früh an?');
  expect(screen.queryByText(/^Server antwortet nicht/)).toBeNull();
  expect(server.received.findLast(({ path }) => path.startsWith(GET))?.body).toMatchObject({
    after_id: expect.any(Number),
  });
});

test('texts that come after the messages still stand on them, and are not asked for without a pause', async () => {
  clearWebDict();
  const texts = '/api/app.php?a=i18n&p=chat.';
  server.fail(texts, 'broken', 2);
  await open();
  const tries = () => server.received.filter(({ path }) => path.startsWith(texts)).length;
  await passes(4000);
  expect(tries()).toBe(1);
  await passes(5000);
  await passes(5000);
  expect(tries()).toBe(3);
  expect(screen.getAllByRole('link', { name: 'Melden / blockieren' }).length).toBeGreaterThan(1);
});

test('whoever may no longer write reads on, and finds what he had typed when he may again', async () => {
  await open();
  const deletions = () => screen.queryAllByRole('link', { name: 'Löschen' }).length;
  expect(deletions()).toBeGreaterThan(0);
  await type(TEXT, 'Morgen um 7');
  const emre = userOf('emre');
  const { role } = emre;
  emre.role = 'viewer';
  await passes(5000);
  await screen.findByText('Sie können diesen Chat nur lesen.');
  expect([deletions(), screen.queryByLabelText(TEXT)]).toEqual([0, null]);
  emre.role = role;
  await passes(5000);
  await press('Senden');
  await waitFor(() => expect(bodies()).toEqual(['Morgen um 7']));
});

test('photos go out one by one, the text with the first; what fails stays chosen', async () => {
  await open();
  phone.picks = ['a', 'b', 'broken', 'd', 'e'].map(uri => ({ uri, width: 800, height: 600 }));
  for (const { uri } of phone.picks) await writeBytes(`${uri}.jpg.jpg`, Buffer.from(uri));
  await press('Foto');
  await screen.findByText('Höchstens 4 Fotos');
  await press('OK');
  await type(TEXT, 'Stand heute');
  await press('Fotos senden');
  await screen.findByText('Foto nicht gesendet');
  await press('OK');
  await screen.findByText(/^2 Fotos werden gesendet/);
  expect(field()).toHaveDisplayValue('');
  expect(written()).toMatchObject([
    { body: 'Stand heute', photo: expect.stringMatching(/^up-/) },
    { body: '', photo: expect.stringMatching(/^up-/) },
  ]);
  expect(await server.state.files[0]?.text()).toBe('a');
  await press('Abbrechen');
  await screen.findByRole('button', { name: 'Sprachnachricht aufnehmen' });
});

test('a question with photos is asked once, also when one of them goes out later', async () => {
  await open('emre', '&ask=pm');
  phone.picks = ['a', 'later'].map(uri => ({ uri, width: 800, height: 600 }));
  await writeBytes('a.jpg.jpg', Buffer.from('a'));
  await press('Foto');
  await type(TEXT, 'Ist das richtig so?');
  await press('Fotos senden');
  await screen.findByText('Foto nicht gesendet');
  await press('OK');
  await writeBytes('later.jpg.jpg', Buffer.from('b'));
  await press('Fotos senden');
  await waitFor(() => expect(written()).toHaveLength(2));
  const questions = server.received.filter(({ body }) => (body as { ask_pm?: number })?.ask_pm);
  expect(questions).toHaveLength(1);
});

test('a document is refused by its kind, and after a lost answer not sent twice', async () => {
  await open();
  picker.files = [{ uri: 'film', name: 'Film.mp4' }];
  await press('Datei anhängen');
  await screen.findByText(/^„Film.mp4“/);
  await press('OK');
  await writeBytes('plan', Buffer.from('plan'));
  picker.files = [{ uri: 'plan', name: 'Plan.PDF', size: 2048, mimeType: 'application/pdf' }];
  await press('Datei anhängen');
  await type(TEXT, 'Der neue');
  for (const fault of ['lostReply', 'lostRequest'] as const) {
    server.fail(SEND, fault);
    if (fault === 'lostRequest') server.fail(GET, fault);
    await press('Senden');
    await screen.findByText('Problem mit der Datei');
    await press('OK');
  }
  await type(TEXT, ' Bitte drucken');
  await press('Senden');
  await waitFor(() => expect(screen.queryByText('Diese Datei wird gesendet')).toBeNull());
  expect([bodies(), field().props.value]).toEqual([['Der neue'], 'Bitte drucken']);
  await press('Senden');
  await waitFor(() => expect(bodies()).toEqual(['Der neue', 'Bitte drucken']));
  expect(server.received.filter(({ path }) => path.includes('field_file_upload'))).toHaveLength(1);
});

describe('a voice message', () => {
  async function record(ms: number) {
    await press('Sprachnachricht aufnehmen');
    await screen.findByText('Aufnahme läuft 0:00');
    sound.ms = ms;
    await passes(500);
  }

  test('stays after a failure, to be sent again', async () => {
    await open();
    await record(400);
    await press('Senden');
    await screen.findByText('Zu kurz');
    await press('OK');
    await record(65_000);
    await screen.findByText('Aufnahme läuft 1:05');
    server.fail(SEND, 'broken');
    await press('Senden');
    await screen.findByText('Sprachnachricht nicht gesendet');
    await press('OK');
    await press('Senden');
    await screen.findByText(/^Sprachnachricht · 65/);
    await waitFor(() => expect(written()).toMatchObject([{ sec: 65 }]));
    expect(String(all().at(-1)?.sound?.bytes)).toBe('voice');
    await press('Sprachnachricht abspielen');
    await waitFor(() => expect(sound.heard).toMatch(/chat-3-7-120\.wav$/));
  });

  test('ends at three minutes by itself, waits when another app comes in front, and is never sent unseen', async () => {
    const app = await open();
    await record(181_000);
    await waitFor(() => expect(written()).toMatchObject([{ sec: 180 }]));
    jest.spyOn(AppState, 'addEventListener');
    await record(9000);
    await act(async () => {
      for (const [, tell] of jest.mocked(AppState.addEventListener).mock.calls) tell('background');
    });
    await screen.findByText(/^Sprachnachricht · 9/);
    await press('Löschen');
    await record(5000);
    await press('Chats');
    await waitFor(() => expect(sound.isRecording).toBe(false));
    expect([app.getPathname(), written().length, offline.read().pending.length]).toEqual(['/chats', 1, 0]);
  });
});

test('a document shows the ending that it has', async () => {
  documents(server.state)[0] = new File(['MZ'], 'Plan\u202Efdp.exe');
  await open();
  await screen.findByText('Planfdp.exe');
});

test('what was chosen outlives the app, and can still be sent', async () => {
  await open('markus');
  await writeBytes('plan', Buffer.from('plan'));
  picker.files = [{ uri: 'plan', name: 'Plan.pdf', size: 4, mimeType: 'application/pdf' }];
  await press('Datei anhängen');
  await type(TEXT, 'Der neue');
  const screens = () => ({ chat: require('./Chat').default });
  await reopenApp('markus', `/chat?pid=${HALL}`, screens, async () => {
    await screen.findByText('Diese Datei wird gesendet');
    await press('Senden');
    await waitFor(() => expect(written()).toMatchObject([{ body: 'Der neue', file: expect.anything() }]));
  });
});

test('a message that was under way when Android closed the app arrives once, and isn’t offered again', async () => {
  await open();
  server.fail(SEND, 'silence');
  await type(TEXT, 'Kran kommt');
  await press('Senden');
  await passes(6000);
  await type(TEXT, ' Tor öffnen');
  const screens = () => ({ chat: require('./Chat').default });
  await reopenApp('emre', `/chat?pid=${HALL}`, screens, async () => {
    expect(await screen.findByLabelText(TEXT)).toHaveDisplayValue('Tor öffnen');
    await screen.findByText('Kran kommt');
    await waitFor(() => expect(bodies()).toEqual(['Kran kommt']));
  });
});
