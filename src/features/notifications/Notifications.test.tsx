import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pause } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { notify, unreadOf } from '../../../standin/notifications/notifications';
import type { Account } from '../../../standin/state';
import { isMuted } from '../../../standin/users/muting';
import Notifications from './Notifications';

let server: ReturnType<typeof standinInTest>;
let markus: Account;
beforeEach(() => {
  server = standinInTest('de');
  markus = server.state.users.find(({ username }) => username === 'markus') as Account;
});

const open = () => openApp('markus', '/notifications', { notifications: Notifications });

test('older pages follow on the first one, and all can be marked as read', async () => {
  for (let i = 0; i < 25; i++) notify(server.state, [markus], { type: 'task', title: `Aufgabe ${i}` });
  await open();
  await screen.findByText('Aufgabe 24');
  expect(screen.queryByText('Aufgabe 0')).toBeNull();
  await press('Ältere Benachrichtigungen');
  await screen.findByText('Aufgabe 0');
  await press('Alle als gelesen markieren');
  await screen.findByText('Alles gelesen');
  expect(screen.queryByRole('button', { name: 'Alle als gelesen markieren' })).toBeNull();
  expect(unreadOf(server.state, markus)).toBe(0);
});

test('a type that is switched off leaves the list', async () => {
  notify(server.state, [markus], { type: 'chat', title: 'Neues von Emre' });
  await open();
  await screen.findByText('Neues von Emre');
  await press('Neue Nachricht im Chat', 'checkbox');
  await waitFor(() => expect(screen.queryByText('Neues von Emre')).toBeNull());
});

test('of two quick switches the reply to the first does not undo the second', async () => {
  await open();
  const chat = await screen.findByRole('checkbox', { name: 'Neue Nachricht im Chat' });
  server.fail('/api/notify.php?a=prefs', 'slowReply');
  await press('Neue Nachricht im Chat', 'checkbox');
  await press('Aufgabe für Sie', 'checkbox');
  expect(chat).not.toBeChecked();
  await waitFor(() => expect(isMuted(markus, 'task', 'phone')).toBe(true));
  await pause();
  expect(screen.getByRole('checkbox', { name: 'Aufgabe für Sie' })).not.toBeChecked();
  expect(isMuted(markus, 'chat', 'phone')).toBe(true);
});
