import { act, render, screen } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { clearDataCache } from '@/core/data/cache';
import { session } from '@/core/session/session';
import { phone } from '@/platform/__mocks__/push';
import { TrText } from '@/ui/TrText';
import { standinInTest } from '../../../standin/inTests';
import { openRoute, registerNative, useNotifySetup } from './notifications';
import { refreshUnread, setUnread, useUnread } from './unread';

const { opened } = jest.requireMock<typeof import('@/platform/__mocks__/links')>('@/platform/links');

const server = standinInTest();
const asked = (path: string) => server.received.filter(request => request.path.startsWith(path)).length;

const Unread = () => <TrText>{`${useUnread()} unread`}</TrText>;

function Header() {
  useNotifySetup();
  return <Unread />;
}

async function open() {
  const Blank = () => null;
  const app = renderRouter({ index: Header, ncr: Header, tasks: Blank, notifications: Blank, web: Blank });
  await screen.findByText('3 unread');
  return app;
}

beforeEach(() => server.signIn('markus'));

test.each([
  ['/app/ncr.php?pid=3&open=5', '/ncr?pid=3&open=5'],
  ['/tasks', '/tasks'],
  ['/app/tasks?open=5', '/tasks?open=5'],
  ['/tasks#x', '/notifications'],
  ['//other.host/tasks', '/notifications'],
  ['/\\other.host', '/notifications'],
  ['https://other.host', '/notifications'],
  ['https://other.host/ncr.php?pid=3', '/notifications'],
  ['tel:110?x.php', '/notifications'],
  [undefined, '/notifications'],
])('a notification about %s opens %s', async (route, path) => {
  const app = await open();
  await act(async () => openRoute(route));
  expect([app.getPathnameWithParams(), opened]).toEqual([path, []]);
});

test.each([
  [true, true, { ok: true }],
  [true, false, { ok: false, why: 'denied' }],
  [false, true, { ok: false, why: 'denied' }],
])('registering: asked %s, willing %s', async (ask, willAllow, result) => {
  Object.assign(phone, { isAllowed: false, willAllow });
  for (const session of server.state.sessions) session.push = undefined;
  expect(await registerNative(ask)).toEqual(result);
  expect(server.state.sessions.filter(({ push }) => push)).toHaveLength(result.ok ? 1 : 0);
});

test('a tapped notification chooses its project, opens once and is read; the count is asked for by one header', async () => {
  const app = await open();
  const tap = { id: 'a', data: { route: '/ncr.php?pid=12', pid: '12', id: 901 } };
  await act(async () => {
    phone.tap(tap);
    phone.tap(tap);
    phone.tap({ id: 'b', data: { id: 902 } });
  });
  expect(app.getPathnameWithParams()).toBe('/ncr?pid=12');
  expect(session.read().pid).toBe(12);
  await screen.findByText('2 unread');
  expect(asked('/api/notify.php?a=read')).toBe(1);
  // He has left that project since.
  await act(async () => openRoute('/ncr.php?pid=3', 3));
  expect(session.read().pid).toBe(12);

  // Two headers are mounted now; the count is still asked for once a minute.
  const before = asked('/api/notify.php?a=count');
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(asked('/api/notify.php?a=count')).toBe(before + 1);

  app.unmount();
  await jest.advanceTimersByTimeAsync(120_000);
  expect(asked('/api/notify.php?a=count')).toBe(before + 1);
});

test("the next user doesn't see the last one's count", async () => {
  render(<Unread />);
  const late = refreshUnread();
  act(clearDataCache);
  await act(async () => void (await late));
  screen.getByText('0 unread');
});

test.each([
  ['7', 7],
  [-3, 0],
  ['many', 0],
  [undefined, 0],
])('an unread count of %s is %i', (count, shown) => {
  render(<Unread />);
  act(() => setUnread(count));
  screen.getByText(`${shown} unread`);
});
