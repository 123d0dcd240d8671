import { act, render, screen } from '@testing-library/react-native';
import { clearDataCache } from '@/core/data/cache';
import { TrText } from '@/ui/TrText';
import { standinInTest } from '../../../standin/inTests';
import { useInbox } from './inbox';
import { useSideData } from './side';

const server = standinInTest();
const asked = () => server.received.filter(({ path }) => path.startsWith('/api/app_inbox.php')).map(({ path }) => path);

function Menu({ pid }: { pid: number }) {
  const side = useSideData(pid);
  const { chats } = useInbox();
  return <TrText>{`${side?.projects.length ?? 'no'} projects, ${chats} chats`}</TrText>;
}

beforeEach(async () => {
  await server.signIn('markus');
  server.received.length = 0;
});

test('the record and the counts are shared, and leave with their user', async () => {
  render(<Menu pid={7} />);
  await screen.findByText('2 projects, 4 chats');
  render(<Menu pid={12} />);
  await screen.findByText('2 projects, 4 chats');
  expect(asked().sort()).toEqual(['/api/app_inbox.php?a=boot', '/api/app_inbox.php?a=side&pid=7']);

  act(clearDataCache);
  screen.getByText('no projects, 0 chats');
});

test('a project that the user may no longer see leaves him the rest of the menu', async () => {
  render(<Menu pid={99} />);
  await screen.findByText('2 projects, 4 chats');
});

test('answers under way at a change of user are dropped', async () => {
  render(<Menu pid={7} />);
  act(clearDataCache);
  await act(() => new Promise(resolve => setTimeout(resolve, 200)));
  expect(server.received.map(({ status }) => status)).toEqual([200, 200]);
  screen.getByText('no projects, 0 chats');
});

test('an odd answer leaves the menu as it was', async () => {
  render(<Menu pid={7} />);
  await screen.findByText('2 projects, 4 chats');
  const later = Date.now() + 31_000;
  jest.spyOn(Date, 'now').mockImplementation(() => later);
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ ok: true }));
  render(<Menu pid={12} />);
  await screen.findByText('2 projects, 0 chats');
});
