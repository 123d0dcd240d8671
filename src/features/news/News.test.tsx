import { act, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { news } from '../../../standin/news/news';
import { pushes } from '../../../standin/notifications/notifications';
import { openSession } from '../../../standin/users/sessions';
import News from './News';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, id = '') => openApp(user, `/news${id && `?id=${id}`}`, { news: News });

test('after a lost answer the second press does not ring all phones again', async () => {
  const emre = server.state.users.find(({ username }) => username === 'emre');
  if (emre) openSession(server.state, emre).push = 'phone';
  await open('selin');
  await press('Mitteilung schreiben');
  await press('Veröffentlichen');
  await screen.findByText('Bitte eine Überschrift eingeben.');
  await type('Überschrift', 'Freitag geschlossen');
  await type('Text', 'Die Werkstatt bleibt zu.');
  server.fail('/api/news.php?a=publish', 'lostReply');
  await pressAll('Veröffentlichen', 'Veröffentlichen');
  await screen.findByText('Die Werkstatt bleibt zu.');
  expect(news(server.state).filter(({ title }) => title === 'Freitag geschlossen')).toHaveLength(1);
  expect(pushes(server.state)).toHaveLength(1);
});

test('who opens news has read it', async () => {
  await open('markus');
  await screen.findByText('Neu');
  await press(/Kranarbeiten bei starkem Wind/, 'link');
  await screen.findByText(/^Über 40 km\/h/);
  expect(news(server.state).find(({ id }) => id === 41)?.readers).toContain(2);
  expect(screen.queryByText('Noch nicht gelesen')).toBeNull();
  await press('Mitteilungen');
  expect(screen.queryByText('Neu')).toBeNull();
});

test('the back key leads from a piece of news to the list, and from a linked one to where the link stands', async () => {
  const back = () => act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
  await open('markus');
  await press(/Kranarbeiten bei starkem Wind/, 'link');
  await screen.findByText(/^Über 40 km\/h/);
  await back();
  expect(screen.queryByText(/^Über 40 km\/h/)).toBeNull();
  await screen.findByText(/Kranarbeiten bei starkem Wind/);

  screen.unmount();
  const app = await open('markus', '41');
  await screen.findByText(/^Über 40 km\/h/);
  await back();
  expect(app.getPathname()).toBe('/');
});

test('writers see who has not read it', async () => {
  await open('selin', '41');
  await screen.findByText('Noch nicht gelesen');
});

test('news that is gone says so', async () => {
  await open('markus', '99');
  await screen.findByText('Diese Mitteilung ist gelöscht oder abgelaufen.');
});
