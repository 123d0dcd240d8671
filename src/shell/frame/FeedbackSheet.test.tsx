import { act, screen, userEvent, within } from '@testing-library/react-native';
import { router } from 'expo-router';
import { Modal } from 'react-native';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { feedback } from '../../../standin/feedback/messages';
import { standinInTest } from '../../../standin/inTests';
import { openApp } from './testing/openApp';
import { press as pressFront } from './testing/press';

const server = standinInTest();
const sheet = () => within(screen.UNSAFE_getByType(Modal));
const last = <T,>(found: T[]) => found[found.length - 1] as T;
const press = async (name: string) => userEvent.press(last(await sheet().findAllByRole('button', { name })));

test('feedback names its page, is never sent empty or twice unasked, and outlives a dead connection', async () => {
  await openApp('markus', '/risks?pid=7');
  const open = async () => userEvent.press(last(await screen.findAllByRole('button', { name: 'Feedback' })));
  await open();
  await sheet().findByText('Risiken');

  const field = () => sheet().getByLabelText('Was ist passiert?');
  await userEvent.type(field(), '  ');
  await press('Senden');
  await sheet().findByText('Beschreiben Sie kurz, was passiert ist.');

  await userEvent.type(field(), 'Zu klein. ');
  const image = { width: 400, height: 800, mimeType: 'image/png' };
  phone.picks = ['a', 'b'].map(name => ({ ...image, uri: `file:///${name}.png`, fileName: `${name}.png` }));
  await writeBytes('file:///a.png.jpg', new Uint8Array(3));
  await press('Bildschirmfoto hinzufügen');
  server.fail('/api/feedback.php', 'lostRequest');
  await press('Senden');
  await sheet().findByText(/^Keine Verbindung/);

  await pressFront('Schließen');
  await pressFront('Später senden');

  // Elsewhere the next one is about that page, and what waits still about the one on which he began.
  act(() => router.push('/ncr?pid=12'));
  await open();
  expect(last(screen.getAllByLabelText('Was ist passiert?')).props.value).toBe('');
  await pressFront('Schließen');
  await pressFront('Ansehen');
  await pressFront('Seite öffnen');
  await pressFront('Senden');
  await screen.findByText(/^Vielleicht/);
  await pressFront('Senden');
  await screen.findByText(/^Danke/);
  const [stored, before] = feedback(server.state);
  const said = { body: 'Zu klein.', page: 'Risiken', url: '/risks.php?pid=7', pid: 7, status: 'new' };
  expect(stored).toMatchObject({ by: { username: 'markus' }, ...said });
  expect(before?.body).not.toBe('Zu klein.');
  const sent = server.received.findLast(({ path }) => path.startsWith('/api/feedback.php'))?.body as FormData;
  expect(sent.getAll('shot')).toMatchObject([{ name: 'a.jpg' }]);

  await pressFront('Schließen');
  await open();
  expect(last(screen.getAllByLabelText('Was ist passiert?')).props.value).toBe('');
});
