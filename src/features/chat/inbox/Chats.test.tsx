import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { addMessage, markRead } from '../../../../standin/chat/messages';
import { standinInTest } from '../../../../standin/inTests';
import type { Account, State } from '../../../../standin/state';
import Chats from './Chats';

const userOf = ({ users }: State, name: string) => users.find(({ username }) => username === name) as Account;

test('the chats of all projects, the latest first, with what is unread', async () => {
  const { state } = standinInTest('de');
  for (let i = 0; i < 100; i++) addMessage(state, userOf(state, 'okan'), 12, { body: `Palette ${i}` });
  markRead(state, userOf(state, 'selin'), 7);
  const app = await openApp('selin', '/chats', { chats: Chats });
  await screen.findByText('Okan Şimşek: Palette 99');
  screen.getByText(/^\d\d:\d\d$/);
  screen.getByText('Noch keine Nachrichten');
  expect(screen.queryByLabelText('Projekt suchen')).toBeNull();
  const names = screen.getAllByRole('link').map(({ props }) => props.accessibilityLabel ?? props['aria-label']);
  expect(names.filter(name => /^2/.test(name))).toEqual([
    expect.stringMatching(/^2503 · .*, 100 ungelesen$/),
    expect.stringMatching(/^2417 · .*Halle 3$/),
    expect.stringMatching(/^2619/),
    expect.stringMatching(/^2311/),
  ]);
  // Only its tab shows it in full.
  screen.getByText('100');
  screen.getAllByText('99+');
  await press(/^2503/, 'link');
  expect([app.getPathname(), app.getSearchParams()]).toEqual(['/chat', { pid: '12' }]);
});

test('many chats are searched, whatever the letters', async () => {
  const { state } = standinInTest('de');
  const names = ['İzmir Rıhtım', 'Halle Nord', 'Halle Süd', 'Brücke'];
  names.forEach((name, i) => {
    const id = 50 + i;
    state.projects.push({ id, number: '', name, phase: '', type: 'steel', completed: false });
    userOf(state, 'selin').projects.push(id);
  });
  await openApp('selin', '/chats', { chats: Chats });
  await type('Projekt suchen', 'izmir rih');
  await screen.findByText('#50');
  expect(screen.queryByText('Halle Nord')).toBeNull();
  await type('Projekt suchen', 'x');
  await screen.findByText('Kein Projekt passt zur Suche.');
});
