import { act, renderHook, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { AppState } from 'react-native';
import { HttpError, raw } from '../server/request';
import { cacheGet, cacheSet, clearDataCache } from './cache';
import { type DataQuery, useData } from './useData';

/** The requests under way, in the order of asking; the test answers them. */
let requests: { project: number; answer(data: string): Promise<void>; fail(error: unknown): Promise<void> }[];

const load = (project: number) =>
  new Promise<string>((resolve, reject) => {
    requests.push({
      project,
      answer: data => act(async () => resolve(data)),
      fail: error => act(async () => reject(error)),
    });
  });

beforeEach(() => {
  requests = [];
  clearDataCache();
});

type Props = { project: number; prefix?: string };

/** A screen that shows the parts of a project. */
function open(initialProps: Props) {
  const use = ({ project, prefix }: Props) =>
    useData(() => load(project), [project], { key: prefix && `${prefix}|${project}` });
  const { result, rerender, unmount } = renderHook(use, { initialProps });
  return { shown: () => result.current, show: rerender, close: unmount };
}

const brief = ({ data, err, status, loading, refreshing }: DataQuery<string>) => [
  data,
  [loading && 'loading', refreshing && 'refreshing', err, status].filter(word => word || word === 0).join(' '),
];

test('only the load begun last counts, whatever comes in when', async () => {
  const { shown, show, close } = open({ project: 7 });
  expect(brief(shown())).toEqual([null, 'loading']);
  show({ project: 12 });
  await requests[1]?.answer('twelve');
  await requests[0]?.answer('seven');
  expect(brief(shown())).toEqual(['twelve', '']);

  act(() => void shown().refresh());
  expect(brief(shown())).toEqual(['twelve', 'refreshing']);
  act(() => void shown().reload());
  await requests[3]?.fail(new HttpError('Geht nicht', 409));
  await requests[2]?.answer('late');
  expect(brief(shown())).toEqual(['twelve', 'Geht nicht 409']);

  act(() => void shown().reload());
  expect(brief(shown())).toEqual(['twelve', '409']);
  await requests[4]?.fail({ message: 'Keine Verbindung', net: true });
  expect(brief(shown())).toEqual(['twelve', 'Keine Verbindung 0']);
  act(() => void shown().reload());
  await requests[5]?.answer('thirteen');
  expect(brief(shown())).toEqual(['thirteen', '']);
  expect(requests.map(({ project }) => project)).toEqual([7, 12, 12, 12, 12, 12]);
  close();
});

test('without a line the last answer serves, however old, but never after a refusal', async () => {
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now);
  cacheSet('punch|7', 'morning');
  clock.mockReturnValue(now + 8 * 3_600_000);
  const use = () => useData(() => load(7), [], { offline: 'punch|7' });
  const { result } = renderHook(use);
  expect(brief(result.current)).toEqual([null, 'loading']);
  await requests[0]?.fail({ message: 'Keine Verbindung', net: true });
  expect([...brief(result.current), result.current.asOf]).toEqual(['morning', 'Keine Verbindung 0', now]);
  // Any answer tells that the line is back.
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response('{}'));
  await act(async () => void (await raw('/api/notify.php?a=count')));
  await requests[1]?.answer('evening');
  expect([...brief(result.current), result.current.asOf]).toEqual(['evening', '', undefined]);

  act(() => void result.current.reload());
  await requests[2]?.fail(new HttpError('Kein Zugriff', 403));
  const { result: again } = renderHook(use);
  await requests[3]?.fail({ message: 'Keine Verbindung', net: true });
  expect([result.current.data, again.current.data]).toEqual([null, null]);
  clock.mockRestore();
});

test('a page that opened without a line, with what was just loaded, says hours later how old that is', async () => {
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now);
  cacheSet('parts|7', 'morning');
  clock.mockReturnValue(now + 600_000);
  const { shown } = open({ project: 7, prefix: 'parts' });
  await requests[0]?.fail({ message: 'Keine Verbindung', net: true });
  expect([shown().data, shown().asOf]).toEqual(['morning', undefined]);
  clock.mockReturnValue(now + 8 * 3_600_000);
  act(() => void shown().reload());
  await requests[1]?.fail({ message: 'Keine Verbindung', net: true });
  expect([shown().data, shown().asOf]).toEqual(['morning', now]);
  clock.mockRestore();
});

test('an answer that is left from yesterday knows what day it is; a fresh one goes by the clock of the server', async () => {
  jest.useFakeTimers({ now: new Date('2030-05-07T00:30') });
  const days = { '2030-05-06': 8 };
  const { result } = renderHook(() => useData(async () => ({ of: 'hours', month: { today: '2030-05-06', days } })));
  await waitFor(() => expect(result.current.data?.month.today).toBe('2030-05-06'));

  jest.setSystemTime(new Date('2030-05-08T07:00'));
  act(() => {
    for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener('active');
  });
  expect(result.current.data).toEqual({ of: 'hours', month: { today: '2030-05-08', days } });
  expect(result.current.data?.month.days).toBe(days);
  jest.useRealTimers();
});

test('what is cached shows at once and is renewed', async () => {
  cacheSet('parts|7', 'old');
  cacheSet('parts|12', 'other');
  const { shown, show, close } = open({ project: 7, prefix: 'parts' });
  expect(brief(shown())).toEqual(['old', '']);
  await requests[0]?.answer('new');
  expect([shown().data, cacheGet('parts|7')]).toEqual(['new', 'new']);
  show({ project: 12, prefix: 'parts' });
  expect(brief(shown())).toEqual(['other', '']);

  // Nothing cached: the old data stays until the answer comes, and isn't taken for the new project's.
  show({ project: 3, prefix: 'parts' });
  act(() => shown().setData(data => `${data}, changed`));
  expect([...brief(shown()), cacheGet('parts|3')]).toEqual(['other, changed', '', undefined]);
  await requests[2]?.answer('three');
  act(() => shown().setData('saved'));
  expect([shown().data, cacheGet('parts|3')]).toEqual(['saved', 'saved']);

  act(() => void shown().reload());
  close();
  await requests[3]?.answer('after all');
  expect(cacheGet('parts|3')).toBe('saved');
});

test('whoever is refused has nothing left, not even when he comes back', async () => {
  const { shown, close } = open({ project: 7, prefix: 'parts' });
  await requests[0]?.answer('seven');
  act(() => void shown().reload());
  await requests[1]?.fail(new HttpError('Kein Zugriff', 403));
  expect([...brief(shown()), cacheGet('parts|7')]).toEqual([null, 'Kein Zugriff 403', undefined]);

  const refusal = new HttpError('Kein Zugriff', 403);
  for (const attempt of [() => shown().look(), () => shown().change(() => Promise.reject(refusal))]) {
    act(() => void shown().reload());
    await requests.at(-1)?.answer('seven');
    const failed = jest.fn();
    await act(async () => void attempt().catch(failed));
    await requests.at(-1)?.fail(refusal);
    expect(failed).toHaveBeenCalled();
    expect([...brief(shown()), cacheGet('parts|7')]).toEqual([null, 'Kein Zugriff 403', undefined]);
  }
  close();
});

test('a change is not undone by a load from before it, and changes take turns', async () => {
  const { shown } = open({ project: 7 });
  await requests[0]?.answer('seven');
  const replies: ((reply: string) => void)[] = [];
  const save = () => new Promise<string>(resolve => void replies.push(resolve));
  const answer = (i: number, reply: string) => act(async () => replies[i]?.(reply));

  act(() => void shown().reload());
  act(() => void shown().change(save, (data, reply) => `${data} + ${reply}`));
  act(() => void shown().change(save));
  expect([shown().busy, replies.length]).toEqual([true, 0]);
  await act(async () => {});
  expect(replies).toHaveLength(1);
  await answer(0, 'one');
  await requests[1]?.answer('seven, without it');
  expect([shown().data, shown().busy, requests.length]).toEqual(['seven + one', true, 2]);

  // The second one didn't say what becomes of the data, so it is loaded again: once, after the last change.
  await answer(1, 'two');
  expect([shown().busy, requests.length]).toEqual([true, 3]);
  await requests[2]?.answer('one and two');
  expect([shown().data, shown().busy]).toEqual(['one and two', false]);

  await act(async () => {
    await expect(shown().change(() => Promise.reject(new HttpError('Değişti', 409)))).rejects.toMatchObject({
      status: 409,
    });
  });
  expect([shown().data, shown().busy, requests.length]).toEqual(['one and two', false, 3]);
});

test('where changes are dropped, a second press sends nothing', async () => {
  const { result } = renderHook(() => useData(() => load(7), [], { changes: 'drop' }));
  await requests[0]?.answer('old');
  const send = jest.fn(async () => 'new');
  await act(() => Promise.all([result.current.change(send, 'reply'), result.current.change(send, 'reply')]));
  expect([send.mock.calls.length, result.current.data, requests.length]).toEqual([1, 'new', 1]);
});

test('with focus the data is loaded again on every return to the screen', async () => {
  function Parts() {
    useData(() => load(7), [], { focus: true });
    return null;
  }
  renderRouter({ index: Parts, ncr: () => null });
  expect(requests).toHaveLength(1);
  act(() => router.push('/ncr'));
  expect(requests).toHaveLength(1);
  act(() => router.back());
  expect(requests).toHaveLength(2);
});
