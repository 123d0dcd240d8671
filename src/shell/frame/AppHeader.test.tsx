import { act, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { session, setLang } from '@/core/session/session';
import { standinInTest } from '../../../standin/inTests';
import { openHref } from '../links/openHref';
import { openApp } from './testing/openApp';

standinInTest();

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

test('on Monday the header shows the new week as soon as the app comes to the front', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  jest.useFakeTimers({ advanceTimers: true, now: new Date('2030-05-04T16:00') });
  await openApp('markus', '/ncr?pid=7');
  await screen.findByText(/^K?W ?18$/);
  jest.setSystemTime(new Date('2030-05-06T07:00'));
  await act(async () => {
    for (const [, listener] of listen.mock.calls) listener('active');
  });
  screen.getByText(/^K?W ?19$/);
  jest.useRealTimers();
});
