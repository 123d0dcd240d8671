import { act } from '@testing-library/react-native';
import { router } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { AppState } from 'react-native';
import { useWhileInFront } from './useWhileInFront';

/** Those that were asked, the last one perhaps without its answer. */
const asked: { isInFront: () => boolean; answer: () => void; fail: (error: Error) => void }[] = [];

function Chat() {
  const ask = (isInFront: () => boolean) =>
    new Promise<void>((answer, fail) => {
      asked.push({ isInFront, answer, fail });
    });
  useWhileInFront(ask, 5000);
  return null;
}

const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

afterEach(() => jest.useRealTimers());

test('asks again while the page is in front, one question at a time', async () => {
  jest.useFakeTimers();
  const listen = jest.spyOn(AppState, 'addEventListener');
  renderRouter({ index: Chat, part: () => null });
  expect(asked).toHaveLength(0);
  await wait(16);
  expect(asked).toHaveLength(1);

  asked[0]?.fail(new Error('no connection'));
  await wait(5);
  expect(asked).toHaveLength(2);
  expect(asked[1]?.isInFront()).toBe(true);
  asked[1]?.answer();
  await wait(1);
  // Back from another app.
  for (const [, listener] of listen.mock.calls) listener('active');
  expect(asked).toHaveLength(3);

  act(() => router.push('/part'));
  expect(asked[2]?.isInFront()).toBe(false);
  asked[2]?.answer();
  await wait(60);
  expect(asked).toHaveLength(3);
  act(() => router.back());
  await wait(5);
  expect(asked).toHaveLength(4);
});
