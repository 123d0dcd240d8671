import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { cacheGet, cacheSet } from '@/core/data/cache';
import { setLang } from '@/core/texts';
import * as updates from '@/platform/updates';
import { TrText } from '@/ui/TrText';
import { standinInTest } from '../../../standin/inTests';
import { openApp } from '../frame/testing/openApp';
import { ScreenBoundary } from './ScreenBoundary';

let fault: unknown = null;

function Part() {
  if (fault) throw fault;
  return <TrText>B-204</TrText>;
}

const mockBar = () => <Part />;
jest.mock('../frame/BottomBar', () => ({ BottomBar: () => mockBar() }));

const Layout = () => (
  <>
    <Stack screenLayout={({ children }) => <ScreenBoundary>{children}</ScreenBoundary>} />
    <TrText>Menü</TrText>
  </>
);

beforeEach(() => {
  setLang('tr');
  // React tells the console of every fault that a boundary catches.
  jest.spyOn(console, 'error').mockImplementation(() => {});
});

test('a screen that fails is reported, and the way on stays open', async () => {
  const server = standinInTest();
  await server.signIn('markus');
  setLang('tr');
  const reports = () => server.received.filter(({ path }) => path.includes('a=err')).map(({ body }) => body);
  renderRouter({ _layout: Layout, index: () => <TrText>Giriş</TrText>, part: Part, ncr: () => null });

  fault = new Error('x'.repeat(1000));
  act(() => router.push('/part'));
  expect(screen.getByText('Bu ekran açılamadı')).toBeVisible();
  expect(screen.getByText(`/part · ${'x'.repeat(300)}`)).toBeVisible();
  expect(screen.getByText('Menü')).toBeVisible();

  act(() => router.push('/ncr'));
  act(() => router.back());
  await waitFor(() => expect(reports()).toEqual([expect.objectContaining({ screen: '/part' })]));

  fault = null;
  await userEvent.press(screen.getByRole('button', { name: 'Tekrar dene' }));
  expect(screen.getByText('B-204')).toBeVisible();

  act(() => router.back());
  fault = 'only a text';
  act(() => router.push('/part'));
  expect(screen.getByText('/part · only a text')).toBeVisible();
  await userEvent.press(screen.getByRole('button', { name: 'Ana ekrana dön' }));
  expect(screen.getByText('Giriş')).toBeVisible();
  expect(screen.queryByText('Bu ekran açılamadı')).toBeNull();
});

test('a screen whose file did not come is fetched on a page loaded anew', async () => {
  const reload = jest.spyOn(updates, 'reload').mockResolvedValue();
  fault = Object.assign(new Error('Loading module failed'), { name: 'AsyncRequireError' });
  renderRouter({ _layout: Layout, index: Part });
  await userEvent.press(screen.getByRole('button', { name: 'Tekrar dene' }));
  expect(reload).toHaveBeenCalledTimes(1);
});

test('who meets a fault of the frame itself can try again with fresh records, or sign out', async () => {
  const server = standinInTest();
  fault = new Error('no list');
  await openApp('markus');
  cacheSet('parts', 'odd');
  await userEvent.press(await screen.findByRole('button', { name: 'Erneut versuchen' }));
  expect(cacheGet('parts')).toBeUndefined();
  await userEvent.press(screen.getByRole('button', { name: 'Abmelden' }));
  await screen.findByLabelText('Benutzername');
  expect(server.received.at(-1)?.path).toContain('op=logout');
});
