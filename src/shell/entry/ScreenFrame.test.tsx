import { act, fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { setPid } from '@/core/session/session';
import { TrText } from '@/ui/TrText';
import { standinInTest } from '../../../standin/inTests';
import { OTHER } from '../frame/testing/OtherScreen';
import { openApp } from '../frame/testing/openApp';
import { press } from '../frame/testing/press';
import { useHere } from '../nav/route';

const Projects = jest.fn(() => null);

test('a screen that a role may not open is never mounted', async () => {
  standinInTest();
  await openApp('petra', '/projects', { projects: Projects });
  await screen.findByText('Kein Zugriff auf diese Seite');
  expect(Projects).not.toHaveBeenCalled();
});

test('what an administrator opens to a single user is open, and nothing else', async () => {
  const { state, fail } = standinInTest();
  for (const user of state.users) if (user.username === 'petra') user.own = { claims: 'w' };
  fail('/api/app_inbox.php?a=side', 'lostRequest', 2);
  await openApp('petra', '/nachtrag?pid=7');
  // Only the menu knows.
  expect(screen.queryByText('Kein Zugriff auf diese Seite')).toBeNull();
  await press('Erneut versuchen');
  await screen.findByText(OTHER);
  act(() => router.replace('/ntform?pid=7'));
  await screen.findByText(OTHER);
  act(() => router.replace('/maliyet?pid=7'));
  await screen.findByText('Kein Zugriff auf diese Seite');
});

test('after a switch of the project, nothing of the last one stands under its name', async () => {
  standinInTest();
  const load = (pid: number) => (pid === 7 ? Promise.resolve('61 %') : new Promise<string>(() => {}));
  function Finish() {
    const { pid } = useHere();
    const { data } = useData(() => load(pid), [pid]);
    return <TrText>{`${pid}: ${data ?? 'leer'}`}</TrText>;
  }
  await openApp('markus', '/finish', { finish: Finish });
  await screen.findByText('7: 61 %');
  await act(() => setPid(12));
  screen.getByText('12: leer');
});

test('a page that was open in the morning opens without a line, and says how old it is', async () => {
  const server = standinInTest();
  const Finish = () => (
    <TrText>{useData(() => api('/api/notify.php?a=count'), [], { offline: 'count' }).data && 'da'}</TrText>
  );
  await openApp('markus', '/finish', { finish: Finish });
  await screen.findByText('da');
  expect(screen.queryByText(/^Server nicht/)).toBeNull();
  act(() => router.back());
  server.isOffline = true;
  act(() => router.push('/finish'));
  await screen.findByText('da');
  screen.getByText(/^Server nicht erreichbar — Stand \d\d\.\d\d\.\d{4} \d\d:\d\d$/);
});

test('what one bad reply breaks, the next try mends', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  standinInTest();
  const load = jest.fn(async () => ({ no: 'A-12' }) as { no: string | null });
  load.mockResolvedValueOnce({ no: null });
  function Finish() {
    const { data } = useData(load, [], { key: 'tasks' });
    return <TrText>{data && (data.no as string).trim()}</TrText>;
  }
  await openApp('markus', '/finish', { finish: Finish });
  fireEvent.press(await screen.findByRole('button', { name: 'Erneut versuchen' }));
  await screen.findByText('A-12');
});
