import { act, screen, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { loadInbox } from '@/shell/nav/inbox';
import { feedback } from '../../../standin/feedback/messages';
import type { Message } from '../../../standin/feedback/records';
import { standinInTest } from '../../../standin/inTests';
import { unreadOf } from '../../../standin/notifications/notifications';
import Feedback from './Feedback';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'selin', query = '') => openApp(user, `/feedback${query}`, { feedback: Feedback });
const first = () => feedback(server.state).find(({ id }) => id === 6) as Message;
const SEARCH = 'Seite, Text oder Person suchen';
const NOTE = /^Admin-Notiz/;
const REPLY = /^Antwort an den Absender/;

test('the administrator finds a message, answers it, and comes back to his list', async () => {
  const app = await open();
  await press('Neu');
  await retype(SEARCH, 'EMRE cag');
  await waitFor(() => expect(screen.queryByText(/Gewicht je Paket/)).toBeNull());
  await press(/Eldivenle/);
  await screen.findByText('Feedback #6');

  await type(REPLY, 'Kommt im Mai.');
  act(() => router.back());
  await press('Abbrechen');
  await press('Umgesetzt');
  const before = unreadOf(server.state, first().by);
  server.fail('/api/feedback.php?a=update', 'lostRequest');
  await press('Speichern');
  await press('OK');
  await press('Speichern');
  await screen.findByText('Gespeichert · Absender benachrichtigt.');
  expect(first()).toMatchObject({ status: 'done', reply: 'Kommt im Mai.' });
  // The same answer is no news to him.
  await type(NOTE, 'Knöpfe 56 hoch');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  expect(unreadOf(server.state, first().by)).toBe(before + 1);
  expect((await loadInbox()).fbNew).toBe(2);

  await press('Feedback-Liste');
  await waitFor(() => expect(app.getSearchParams()).toEqual({}));
  expect(screen.getByLabelText(SEARCH).props.value).toBe('EMRE cag');
  await screen.findByText('Kein Feedback passt zu diesem Filter.');
  await press('Umgesetzt');
  await screen.findByText(/Eldivenle/);
  await press('Filter');
  await choose(/^Rolle/, 'Einkauf');
  await screen.findByText('Kein Feedback passt zu diesem Filter.');
});

test('of many messages the first ones show, and more at a press', async () => {
  const all = feedback(server.state);
  all.push(...Array.from({ length: 85 }, (_, i) => ({ ...first(), id: 100 + i, body: `Nr. ${i}` })));
  await open();
  await press(/^Mehr anzeigen/);
  await waitFor(() => expect(screen.queryByRole('button', { name: /^Mehr anzeigen/ })).toBeNull());
});

test('whoever is no administrator any more reads nothing, also of what he has seen before', async () => {
  await open();
  await screen.findByText(/Eldivenle/);
  const [selin] = server.state.users.filter(({ username }) => username === 'selin');
  Object.assign(selin ?? {}, { role: 'viewer' });
  act(() => router.push('/news'));
  act(() => router.back());
  await screen.findByText('Kein Zugriff auf diese Seite');
  act(() => router.replace('/news'));
  act(() => router.replace('/feedback'));
  await screen.findByText('Kein Zugriff auf diese Seite');
  expect(screen.queryByText(/Eldivenle/)).toBeNull();
});

twoPeople('the answer to a message', {
  async open() {
    await open('selin', '?open=6');
    await screen.findByText('Feedback #6');
  },
  change: () => type(REPLY, 'Kommt im Mai.'),
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail('/api/feedback.php?a=update', how),
  rival: () => Object.assign(first(), { reply: 'Kommt im Juni.' }),
  other: () => Object.assign(first(), { admin_note: 'Mit Jonas ansehen', status: 'review' }),
  remove: () => feedback(server.state).shift(),
  hasMine: () => first()?.reply === 'Kommt im Mai.',
  hasRival: () => first()?.reply === 'Kommt im Juni.',
  hasOther: () => first()?.admin_note === 'Mit Jonas ansehen' && first()?.status === 'review',
});
