import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { blocks } from '../../../../standin/chat/messages';
import { reports } from '../../../../standin/chat/moderation';
import { standinInTest } from '../../../../standin/inTests';
import Chat from '../Chat';

const MESSAGE = 'Sehr gut. Wer nimmt morgen früh an?';
const EMRE = 3;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = async (user: string) => {
  await openApp(user, '/chat?pid=7', { chat: Chat });
  await screen.findByText(MESSAGE);
};

test('whoever is blocked is seen no more, until he is freed', async () => {
  await open('emre');
  expect(screen.queryByRole('link', { name: 'Gemeldete Nachrichten' })).toBeNull();
  // The list stands upside down: the last one is the oldest on screen.
  await press('Melden / blockieren', 'link');
  await pressAll('Person blockieren', 'Abbrechen');
  expect(blocks(server.state).get(EMRE)).toBeUndefined();
  await pressAll('Person blockieren', 'Person blockieren');
  await waitFor(() => expect(screen.queryByText('Person blockieren')).toBeNull());
  const [blocked] = blocks(server.state).get(EMRE) ?? [];
  const name = server.state.users.find(({ id }) => id === blocked)?.name ?? '';
  expect(screen.queryByText(name)).toBeNull();

  await press('Blockierte Personen', 'link');
  await screen.findByText(name);
  await press('Freigeben');
  await screen.findByText('Sie haben niemanden blockiert.');
  await press('Schließen');
  expect(screen.getAllByText(name).length).toBeGreaterThan(0);
});

test('a message is reported with a reason; after a lost answer only when the user wants that', async () => {
  await open('emre');
  await press('Melden / blockieren', 'link');
  expect(screen.getByRole('button', { name: 'Nachricht melden' })).toBeDisabled();
  await type('Grund', ' Gehört nicht hierher ');
  server.fail('/api/chat_moderation.php?a=report', 'lostReply');
  await pressAll('Nachricht melden', 'OK', 'Nachricht melden');
  await screen.findByText(/^Vielleicht/);
  await press('Abbrechen');
  expect(
    reports(server.state)
      .map(({ reason }) => reason)
      .slice(1),
  ).toEqual(['Gehört nicht hierher']);
});

const report = () => reports(server.state)[0] as ReturnType<typeof reports>[0];

twoPeople('the review of a report', {
  async open() {
    await open('selin');
    await press('Gemeldete Nachrichten', 'link');
    await press('Ansehen');
  },
  async change() {
    await choose(/^Stand/, 'Erledigt');
    await retype('Notiz', 'Mit ihr gesprochen');
  },
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail('/api/chat_moderation.php?a=review', how),
  rival: () => Object.assign(report(), { status: 'dismissed', admin_note: 'Kein Problem' }),
  other: () => reports(server.state).push({ ...report(), id: 2, reason: 'Noch einer' }),
  remove: () => reports(server.state).splice(0),
  hasMine: () => report()?.admin_note === 'Mit ihr gesprochen' && report().status === 'resolved',
  hasRival: () => report()?.admin_note === 'Kein Problem',
  hasOther: () => reports(server.state).length === 2,
});

test('the shell leads back to the review of a report that found no line', async () => {
  await open('selin');
  await press('Gemeldete Nachrichten', 'link');
  await press('Ansehen');
  await retype('Notiz', 'Mit ihr gesprochen');
  server.fail('/api/chat_moderation.php?a=review', 'lostRequest');
  await pressAll('Speichern');
  await reopenApp(
    'selin',
    '/',
    () => ({ chat: require('../Chat').default }),
    async () => {
      await press(/^1 Eintrag wartet auf Versand/);
      expect(await screen.findByLabelText('Notiz')).toHaveDisplayValue('Mit ihr gesprochen');
    },
  );
});
