import { act, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { AppState } from 'react-native';
import { session, setLang } from '@/core/session/session';
import { standinInTest } from '../../../standin/inTests';
import { openHref } from '../links/openHref';
import { recentList } from '../links/recent';
import { openApp } from './testing/openApp';

const server = standinInTest();

test('the project of the screen in front is the chosen one, also after a change of language', async () => {
  await openApp('markus', '/ncr?pid=7');
  await screen.findByText('2417');
  await act(async () => openHref('/risks.php?pid=12'));
  await screen.findByText('2503');
  expect(session.read().pid).toBe(12);

  await act(() => setLang('en'));
  await screen.findAllByText('Risks');
  expect(session.read().pid).toBe(12);
});

test('a page stays with the project in which it was opened, also after a chat of another one', async () => {
  await openApp('markus', '/ncr?pid=7');
  await screen.findByText('2417');
  const title = 'Ausgeführte Arbeiten';
  await act(async () => openHref('/work_done.php?area=shop', title));
  await act(async () => openHref('/chat.php?pid=12', 'Chat'));
  await screen.findByText('2503');
  await act(async () => router.back());
  await screen.findByText('2417');
  expect(session.read().pid).toBe(7);
  // Several projects have the same pages.
  expect(await recentList()).toMatchObject([
    { t: 'Chat', c: expect.stringMatching(/^2503 · /) },
    { t: title, c: expect.stringMatching(/^2417 · /), u: '/work_done.php?pid=7&area=shop' },
  ]);
});

test('on Monday the app comes to the front with the new week, new counts and the projects of this morning', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  jest.useFakeTimers({ advanceTimers: true, now: new Date('2030-05-04T16:00') });
  await openApp('markus', '/ncr?pid=7');
  await screen.findByText(/^K?W ?18$/);
  jest.setSystemTime(new Date('2030-05-06T07:00'));
  server.received.length = 0;
  await act(async () => {
    for (const [, listener] of listen.mock.calls) listener('active');
  });
  screen.getByText(/^K?W ?19$/);
  const asked = server.received.map(({ path }) => path);
  expect(asked).toEqual(expect.arrayContaining(['/api/app_inbox.php?a=boot', '/api/app.php?a=me']));
  jest.useRealTimers();
});
